import { computed, inject, Injectable, Signal } from '@angular/core';
import { ColisionService, ExpressStatus } from '../../core/backend/colision.service';
import { ifRefused } from '../../core/backend/refusal';
import { Language } from '../../core/common/language';
import { Address, Navigation } from '../../core/common/navigation';
import { resetOn } from '../../core/ui/reset-on';
import { whenShown } from '../../core/ui/when-shown';
import { ActiveReportRecord } from '../claim';
import { ReporteService } from '../reporte.service';

interface Milestone {
  /** What the insurer is told. */
  status?: ExpressStatus;
  /** A refused status does not stop the claim; a failed request still does. */
  anyReply?: true;
  /** What the claim's record says afterwards. A dictionary key is stored translated. */
  step?: { paso: number; pantalla: string; urlPage?: Address; mensaje?: string };
}

const FILL_IN = 'TRACK_ADJUSTER.FILL_INFO_TO_CONTINUE';
const SEND_PHOTOS = 'Envía tus fotografías para continuar con tu atención';
const WILL_CALL = 'SEGUIR_AJUSTE_EXPRES.ADJUSTER_CONTACT_LADA';
const GLASS_WILL_CALL = 'SEGUIR_CRISTALES.ADJUSTER_CONTACT_LADA';
/** The record's step once the insurer has assigned the glass shop that the user chose. */
export const SHOP_CHOSEN = 9;

export const MILESTONES = {
  declined: { status: 3, step: { paso: 4, pantalla: 'TRACK_ADJUSTER.YOUR_ADJUSTER_WILL_CALL' } },
  accepted: {
    status: 4,
    step: {
      paso: 4,
      pantalla: 'TRACK_ADJUSTER.ADJUSTING_EXPRESS',
      urlPage: '/ajuste-expres',
      mensaje: FILL_IN,
    },
  },
  detailsSent: {
    status: 5,
    step: {
      paso: 5,
      pantalla: 'Ajuste express fotos',
      urlPage: '/ajuste-expres-fotos',
      mensaje: SEND_PHOTOS,
    },
  },
  documentsSent: { status: 6 },
  damageSent: {
    status: 7,
    step: {
      paso: 6,
      pantalla: 'Seguir ajuste expres',
      urlPage: '/seguir-ajuste-expres',
      mensaje: WILL_CALL,
    },
  },
  closed: {
    status: 8,
    step: {
      paso: 7,
      pantalla: 'SEGUIR_AJUSTE_EXPRES.ADJUSTER_WILL_CALL_STATUS',
      urlPage: '/seguir-ajuste-expres',
      mensaje: WILL_CALL,
    },
  },

  glassAccepted: {
    status: 4,
    anyReply: true,
    step: {
      paso: 4,
      pantalla: 'Cristales info personal',
      urlPage: '/cristales-info-personal',
      mensaje: FILL_IN,
    },
  },
  glassDetailsSent: {
    step: {
      paso: 5,
      pantalla: 'Cristales info personal',
      urlPage: '/cristales-fotos',
      mensaje: SEND_PHOTOS,
    },
  },
  glassDocumentsTaken: { status: 5, anyReply: true },
  glassPhotosSent: { status: 7, anyReply: true },
  glassWithoutWindshield: {
    status: 8,
    anyReply: true,
    step: {
      paso: 6,
      pantalla: 'Seguir cristales',
      urlPage: '/seguir-cristales',
      mensaje: GLASS_WILL_CALL,
    },
  },
  glassWithWindshield: {
    step: {
      paso: 6,
      pantalla: 'Reparación cristales',
      urlPage: '/reparacion-cristales',
      mensaje: FILL_IN,
    },
  },
  glassZoneAsked: { status: 8, anyReply: true },
  glassZoneChosen: {
    step: {
      paso: 7,
      pantalla: 'Seguir cristales',
      urlPage: '/seguir-cristales',
      mensaje: GLASS_WILL_CALL,
    },
  },
  glassClosed: {
    step: {
      paso: 7,
      pantalla: 'SEGUIR_CRISTALES.ADJUSTER_WILL_CALL',
      urlPage: '/seguir-ajuste-expres',
      mensaje: GLASS_WILL_CALL,
    },
  },
  glassShopChosen: {
    step: {
      paso: SHOP_CHOSEN,
      pantalla: 'selección cristaleras',
      urlPage: '/cristaleras',
      mensaje: 'CRISTALERAS.SEE_CHOSEN',
    },
  },
} satisfies Record<string, Milestone>;

/** The progress of an adjustment that the user does alone, with a form and photos: of a collision, or of glass. */
@Injectable({ providedIn: 'root' })
export class ExpressTrack {
  private readonly colision = inject(ColisionService);
  private readonly language = inject(Language);
  private readonly reporte = inject(ReporteService);

  /**
   * Tells the insurer of a milestone, then moves the claim's record and card. Rejects, with nothing changed, when
   * the insurer did not take it. The screen opens the next page.
   */
  async reach(report: string, milestone: keyof typeof MILESTONES): Promise<void> {
    const { status, anyReply, step }: Milestone = MILESTONES[milestone];
    if (status) {
      const reply = this.colision.updateExpressStatus(report, status);
      await (anyReply ? reply.catch(ifRefused(() => undefined)) : reply);
    }
    // A message may have taken the claim further meanwhile, such as to the choice of a shop.
    if (!step || ((await this.reporte.read(report))?.paso ?? 0) > step.paso) return;
    const { text } = this.language;
    const mensaje = step.mensaje && { mensaje: text(step.mensaje) };
    await this.reporte.change(report, { ...step, pantalla: text(step.pantalla), ...mensaje });
  }
}

/**
 * The claim's record, for the page of this step. When the claim is past it, as after a tap on an old message, the page
 * gives its place to the screen where the claim stands.
 */
export function recordAtStep(
  report: () => string | undefined,
  step: number,
): Signal<ActiveReportRecord | null | undefined> {
  const reporte = inject(ReporteService);
  const nav = inject(Navigation);
  const record = reporte.watch(report);
  // Decided only when the page is shown: when it sends its own step, the claim moves on, and the page opens the next one.
  const isDue = resetOn(report, false);

  const check = async (left: AbortSignal) => {
    const { paso, urlPage } = (await reporte.read(report() ?? '')) ?? {};
    if (left.aborted) return;
    // A claim that is over has no step.
    if (urlPage && urlPage !== nav.path && (paso ?? Infinity) >= step) {
      await nav.replace(urlPage, { report: report() });
    } else isDue.set(true);
  };
  whenShown((left) => void check(left));
  return computed(() => (isDue() ? record() : undefined));
}
