import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import cameraDuotone from '@phosphor-icons/core/duotone/camera-duotone.svg';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import deviceMobileDuotone from '@phosphor-icons/core/duotone/device-mobile-duotone.svg';
import fileTextDuotone from '@phosphor-icons/core/duotone/file-text-duotone.svg';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import lightningDuotone from '@phosphor-icons/core/duotone/lightning-duotone.svg';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import { ActiveReportRecord } from '../../claims/claim';
import { AdjusterLookup } from '../../claims/flow/adjuster-lookup';
import { callButton } from '../../claims/flow/call-button';
import { cancelClaim } from '../../claims/flow/cancel';
import { goOnTo, timedSteps, Turn } from '../../claims/flow/claim-timers';
import { headerOf } from '../../claims/flow/claim-title';
import { ExpressTrack } from '../../claims/flow/express-track';
import { greeting } from '../../claims/flow/names';
import { ADJUSTER, GENERATING } from '../../claims/flow/parties';
import { Step, Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { refreshClaims } from '../../claims/flow/watch';
import { ReporteService } from '../../claims/reporte.service';
import { analytics } from '../../core/analytics/analytics';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { Fact } from '../../core/ui/facts.component';
import { helpSheet } from '../../core/ui/help.component';
import { resetOn } from '../../core/ui/reset-on';
import { task } from '../../core/ui/task';
import { after, asSoonAs, poll } from '../../core/ui/timers';
import { adjusterAnalytics, categoryOf } from './adjuster-events';
import { AdjusterState, adjusterState, kindOf } from './adjuster-state';

/** The states of the record, and two that a tap leads to without storing anything. */
type View = AdjusterState | 'theftAccepted' | 'theftWillCall';

const EXPRESS = 'ajuste_expres_colision';

/** The screens' names by the claim's category and step. */
const SCREENS: Record<string, Partial<Record<number, string>>> = {
  reporte_de_colision: { 1: 'generar_reporte', 2: 'ajustador' },
  rotura_de_cristales: { 1: 'generar_reporte', 2: 'datos_adicionales' },
};

/** A collision, glass or theft claim from its report until an adjuster is on the way. */
@Component({
  selector: 'app-seguir-ajustador',
  imports: [IonButton, TranslatePipe, WaitingComponent],
  template: `
    <app-waiting [view]="view()">
      @if (shown() === 'expressChoice' && isLocated()) {
        <ion-button
          fill="clear"
          (click)="
            help('TRACK_ADJUSTER.ATTENTION_TYPES', 'TRACK_ADJUSTER.EXPRESS_DIGITAL_ADJUSTMENT_DESC')
          "
        >
          {{ 'TRACK_ADJUSTER.ATTENTION_TYPES' | translate }}
        </ion-button>
      }
    </app-waiting>
  `,
})
export default class SeguirAjustadorComponent {
  readonly report = input<string>();
  /** "true" after a collision report that was offered the express adjustment; only analytics asks. */
  readonly isAjusteExpress = input<string>();

  private readonly lookup = inject(AdjusterLookup);
  private readonly express = inject(ExpressTrack);
  private readonly nav = inject(Navigation);
  private readonly text = inject(Language).text;
  private readonly record = inject(ReporteService).watch(this.report);
  protected readonly help = helpSheet();

  private readonly isExpress = computed(() => this.isAjusteExpress() === 'true');
  private readonly track = analytics({});
  private readonly trackExpress = analytics(() => this.isExpress() && { eventCategory: EXPRESS });
  private readonly trackStep = adjusterAnalytics(
    () => (this.isExpress() ? null : this.record()),
    (category) => SCREENS[category][this.record()?.paso ?? 0],
  );

  /** Whether the dispatch knows the claim's place. No step starts before its first answer. */
  protected readonly isLocated = resetOn<boolean | undefined>(this.report, undefined);
  /** That answer can take a minute. */
  private readonly isSlow = resetOn(this.report, false);

  private readonly state = timedSteps<AdjusterState>(
    this.report,
    (record) => {
      const isLocated = this.isLocated();
      return isLocated === undefined ? undefined : adjusterState(record, isLocated);
    },
    {
      generating: {
        wait: 5_000,
        run: (turn) =>
          this.generated(
            turn,
            'TRACK_ADJUSTER.SEARCHING_ADJUSTER',
            'TRACK_ADJUSTER.SEARCHING_NEAREST_ADJUSTER',
          ),
      },
      expressGenerating: {
        wait: 9_000,
        run: (turn) => {
          this.trackExpress.view({ screenName: `${EXPRESS}_generar_reporte_2` });
          return this.generated(
            turn,
            'TRACK_ADJUSTER.GENERATING_REPORT',
            'TRACK_ADJUSTER.SEARCHING_NEAREST_ADJUSTER',
          );
        },
      },
      expressGenerated: {
        wait: 9_000,
        run: ({ advance }) => {
          this.trackExpress.view({ screenName: `${EXPRESS}_num_de_poliza` });
          return advance({ paso: 3, pantalla: 'Selección ajuste express o tradicional' });
        },
      },
      glassGenerating: {
        wait: 9_000,
        run: (turn) => this.generated(turn, 'TRACK_ADJUSTER.GENERATING_REPORT'),
      },
      theftGenerating: {
        wait: 9_000,
        run: (turn) => this.generated(turn, 'TRACK_ADJUSTER.ASSIGNING_ADJUSTER'),
      },
      connecting: { wait: 5_000, run: (turn) => this.lookup.openMap(turn) },
      following: { wait: 0, silent: true, run: (turn) => this.lookup.openMap(turn) },
    },
  );
  protected readonly shown = linkedSignal<View | undefined>(this.state);

  private readonly goToAjusteExpres = task(
    () => {
      this.clickExpress('continuar', 'num_de_poliza');
      return this.express.reach(this.report()!, 'accepted');
    },
    () => this.nav.replace('/ajuste-expres', { report: this.report() }),
  );
  private readonly traditionalAdjust = task(() => {
    this.clickExpress('ajuste_tradicional', 'num_de_poliza');
    return this.express.reach(this.report()!, 'declined');
  });
  private readonly navigateToCristalesPersonal = task(
    () => this.express.reach(this.report()!, 'glassAccepted'),
    () => this.nav.replace('/cristales-info-personal', { report: this.report() }),
  );
  private readonly cancelReport = cancelClaim(this.report, {
    asked: () => this.clickExpress('cancelar', 'generar_reporte_2'),
    done: () => this.trackCancelled(),
  });
  private readonly call = callButton(() =>
    this.clickExpress('llamar_a_brevanta', 'generar_reporte', 'call'),
  );

  protected readonly view = computed(() => {
    const record = this.record();
    if (!record) return record;
    // Before the dispatch has answered, the first two steps need no more than the record.
    const isKnown = record.paso === 1 || record.paso === 2 || this.isSlow();
    const shown = this.shown() ?? (isKnown ? adjusterState(record, false) : undefined);
    if (!shown || shown === 'elsewhere') return undefined;
    const views = this.views(record);
    const withoutPlace = record.nombreAjustador ? views.onTheWay : views.assigning;
    const header = headerOf(record) || 'MAPA_AJUSTADOR.TITLE';
    return { header, ...((this.isLocated() ?? record.paso === 1) ? views[shown] : withoutPlace) };
  });

  constructor() {
    const needsPlace = computed(() => !!this.record() && !this.isLocated());
    poll(
      () => (needsPlace() ? 15_000 : undefined),
      () => this.lookup.getDEX(this.report()!).catch(console.warn),
      (place) => this.isLocated.set(!!place),
      { atOnce: true },
    );
    after(4_000, () => this.isSlow.set(true));
    refreshClaims();
    goOnTo(
      this.report,
      () => (this.state() === 'elsewhere' && this.record()?.urlPage) || undefined,
    );

    asSoonAs(this.state, () => {
      this.trackExpress.view({ screenName: `${EXPRESS}_generar_reporte` });
      this.viewStep(this.record());
    });
  }

  private views(record: ActiveReportRecord) {
    const greet = (key: string) => greeting(record.nameCond, this.text(key));
    const ok = (action: () => unknown = () => this.nav.home()) => ({ text: 'COMMON.OK', action });
    const cancel = { text: 'TRACK_ADJUSTER.CANCEL', action: this.cancelReport, quiet: true };
    const stepName = 'TRACK_ADJUSTER.REPORT_SENT';

    const facts: Fact[] = [['TRACK_ADJUSTER.REPORT_NUMBER', this.report()]];

    const generating: Waiting = {
      ...GENERATING,
      stepName,
      title: 'TRACK_ADJUSTER.GENERATING_REPORT',
      text: greet('TRACK_ADJUSTER.WAIT_A_FEW_MINUTES'),
      facts,
    };
    const assigning: Waiting = {
      ...ADJUSTER.assigning,
      stepName,
      title: 'TRACK_ADJUSTER.ASSIGNING_ADJUSTER',
      text: greeting('', this.text('TRACK_ADJUSTER.REPORT_REGISTERED_SUCCESS')),
      facts,
      buttons: [ok(), cancel],
    };
    const searching: Waiting = { ...assigning, title: 'TRACK_ADJUSTER.SEARCHING_ADJUSTER' };
    const registered: Waiting = {
      ...assigning,
      step: Step.reported,
      busy: false,
      picture: { fileTextDuotone, checkCircleDuotone },
      title: 'TRACK_ADJUSTER.REPORT_GENERATED_SUCCESSFULLY',
    };
    const glassOk = record.esAjustador ? this.navigateToCristalesPersonal : () => this.awaitGlass();
    const acceptTheft = () => this.shown.set('theftAccepted');

    return {
      generating,
      expressGenerating: generating,
      glassGenerating: generating,
      theftGenerating: generating,
      assigning,
      theftAssigning: assigning,
      searching,
      connecting: searching,
      following: searching,
      registered,
      expressGenerated: { ...registered, buttons: [cancel] },
      glassGenerated: { ...registered, buttons: [ok(glassOk), cancel] },
      untracked: {
        ...assigning,
        ...ADJUSTER.onTheWay,
        title: 'TRACK_ADJUSTER.ADJUSTER_ON_THE_WAY_TO_LOCATION',
      },
      expressChoice: {
        picture: { deviceMobileDuotone, lightningDuotone, cameraDuotone },
        title: 'TRACK_ADJUSTER.EXPRESS_DIGITAL_ADJUSTMENT',
        text: greet('TRACK_ADJUSTER.CONTINUE_PROCESS_FAST'),
        buttons: [
          {
            text: 'TRACK_ADJUSTER.START_DIGITAL_ADJUSTMENT',
            action: kindOf(record) === '4' ? acceptTheft : this.unlessChosen(this.goToAjusteExpres),
          },
          {
            text: 'TRACK_ADJUSTER.CHOOSE_TRADITIONAL_ADJUSTMENT',
            action: this.unlessChosen(this.traditionalAdjust),
          },
        ],
      },
      theftAccepted: {
        ...assigning,
        picture: { headsetDuotone },
        text: greet('TRACK_ADJUSTER.TRACK_REPORT_WITH_NUMBER'),
        buttons: [ok(() => this.shown.set('theftWillCall')), cancel],
      },
      theftWillCall: {
        header: 'TRACK_ADJUSTER.EXPRESS_DIGITAL_ADJUSTMENT',
        step: Step.arrived,
        picture: { shieldCheckDuotone, headsetDuotone },
        title: 'TRACK_ADJUSTER.YOUR_ADJUSTER_WILL_CALL',
        text: ['TRACK_ADJUSTER.CHECK_REVIEW_RESULT', greet('TRACK_ADJUSTER.WE_ARE_REVIEWING_INFO')],
        buttons: [this.call],
      },
      onTheWay: {
        ...ADJUSTER.onTheWay,
        title: 'TRACK_ADJUSTER.YOUR_ADJUSTER_IS_ON_THE_WAY',
        text: 'TRACK_ADJUSTER.CONTACT_US_FOR_INFO',
        facts: [
          ['TRACK_ADJUSTER.NAME', record.nombreAjustador],
          ['TRACK_ADJUSTER.PLATES', record.placas],
          ['TRACK_ADJUSTER.VEHICLE', record.vehiculoAjustador],
        ],
        buttons: [ok(), this.call],
      },
    } satisfies Record<Exclude<View, 'elsewhere'> | 'onTheWay', Waiting>;
  }

  /** While one of the two adjustments is being sent, the other takes no tap. */
  private unlessChosen(choice: typeof this.traditionalAdjust) {
    const isChosen = () => this.goToAjusteExpres.busy() || this.traditionalAdjust.busy();
    return Object.assign(() => isChosen() || choice(), { busy: choice.busy });
  }

  private generated({ record, advance }: Turn, pantalla: string, mensaje = '') {
    this.viewStep(record);
    const texts = { pantalla: this.text(pantalla), mensaje: this.text(mensaje) };
    return advance({ paso: 2, expressColition: kindOf(record), ...texts });
  }

  private awaitGlass(): void {
    const eventCategory = 'rotura_de_cristales';
    this.track.click('ok', { eventCategory, screenName: `${eventCategory}_ajustador` });
    this.shown.set('searching');
  }

  private viewStep(record: ActiveReportRecord | null | undefined): void {
    const hasView = record && ['2', '3'].includes(kindOf(record)) && (record.paso ?? 0) <= 2;
    if (hasView) this.trackStep.view();
  }

  private clickExpress(label: string, screen: string, eventAction = 'click'): void {
    this.trackExpress.click(label, { eventAction, screenName: `${EXPRESS}_${screen}` });
  }

  private trackCancelled(): void {
    const eventCategory = categoryOf(this.record());
    const collision = ['reporte_de_colision', 'reporte_de_colision_ajustador'];
    const screenName =
      eventCategory === 'reporte_de_colision'
        ? collision[(this.record()?.paso ?? 0) - 1]
        : eventCategory && `${eventCategory}_generar_reporte`;
    this.track.click('cancelar', { eventCategory, screenName });
  }
}
