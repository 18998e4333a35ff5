import { Component, computed, inject, input, signal } from '@angular/core';
import calendarCheckDuotone from '@phosphor-icons/core/duotone/calendar-check-duotone.svg';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import { ActiveReportRecord } from '../../claims/claim';
import { Scenario } from '../../claims/codes';
import { AdjusterLookup } from '../../claims/flow/adjuster-lookup';
import { callButton } from '../../claims/flow/call-button';
import { cancelClaim } from '../../claims/flow/cancel';
import { goOnTo, timedSteps, Turn } from '../../claims/flow/claim-timers';
import { headerOf } from '../../claims/flow/claim-title';
import { ROADSIDE_CATEGORIES, roadsideEvents, WITHOUT_POLICY } from '../../claims/flow/events';
import { greeting } from '../../claims/flow/names';
import { ADJUSTER, GENERATING, PROVIDER } from '../../claims/flow/parties';
import { providerScreen, roadsideFields } from '../../claims/flow/provider-status';
import { Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { refreshRoadside, watchCard, watchService } from '../../claims/flow/watch';
import { ReporteService } from '../../claims/reporte.service';
import { pagesOf } from '../../claims/roadside-services';
import { analytics } from '../../core/analytics/analytics';
import { GruaService } from '../../core/backend/grua.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { Fact } from '../../core/ui/facts.component';
import { after, asSoonAs } from '../../core/ui/timers';
import { RequestSender } from '../request/request-sender';
import { FollowView, followView, helperOf } from './follow-view';

const partyOf = (record: ActiveReportRecord) =>
  helperOf(record) === 'ajustador' ? ADJUSTER : PROVIDER;

/** Every roadside request waits here until a provider or an adjuster is on the way. */
@Component({
  selector: 'app-seguir-asistencia',
  imports: [WaitingComponent],
  template: '<app-waiting header="ROADSIDE_ASSISTANCE.TITLE" [view]="view()" />',
})
export default class SeguirAsistenciaPage {
  readonly report = input<string>();

  private readonly alerts = inject(AlertsService);
  private readonly lookup = inject(AdjusterLookup);
  private readonly providers = inject(GruaService);
  private readonly nav = inject(Navigation);
  private readonly reporte = inject(ReporteService);
  private readonly sender = inject(RequestSender);
  private readonly text = inject(Language).text;
  private readonly record = this.reporte.watch(this.report);
  private readonly card = watchCard(this.report);
  private readonly asked = watchService(this.report);
  private readonly mostrarReporte = signal(false);

  private readonly towEvents = roadsideEvents('proveedor');
  private readonly otherEvents = roadsideEvents('ajustador');
  private readonly trackAssigning = analytics(async () => {
    const values = await this.towEvents();
    return values?.eventCategory === ROADSIDE_CATEGORIES['1'] ? values : this.otherEvents();
  });

  private readonly state = timedSteps<FollowView>(this.report, followView, {
    generating: { wait: 8_000, run: (turn) => this.assign(turn) },
    connecting: {
      wait: 5_000,
      run: (turn) =>
        partyOf(turn.record) === ADJUSTER ? this.lookup.openMap(turn) : this.followProvider(turn),
    },
  });
  private readonly call = callButton();
  private readonly cancelReport = cancelClaim(this.report, {
    asked: () =>
      this.state() !== 'connecting' && this.trackAssigning.click('cancelar', WITHOUT_POLICY),
  });

  protected readonly view = computed<Waiting | null | undefined>(() => {
    const record = this.record();
    const state = this.state();
    if (record === null) return null;
    if (!record || !state || state === 'elsewhere') return undefined;
    return {
      header: headerOf(record) || 'ROADSIDE_ASSISTANCE.TITLE',
      back: () => this.nav.home(),
      ...this.views(record)[state],
    };
  });

  constructor() {
    analytics(roadsideEvents('generar_reporte')).view();
    after(4_000, () => this.mostrarReporte.set(true));
    const haveFailed = () => {
      const record = this.record();
      const isOver = !this.sender.uploading().includes(this.report()!);
      return record?.fotosPendientes && isOver && record.escenario !== Scenario.cancelled;
    };
    asSoonAs(haveFailed, () => this.tellPhotosFailed(this.report()!));
    refreshRoadside(this.report);
    goOnTo(
      this.report,
      () => (this.state() === 'elsewhere' && this.record()?.urlPage) || undefined,
    );
  }

  private async tellPhotosFailed(report: string): Promise<void> {
    await this.reporte.change(report, { fotosPendientes: undefined });
    await this.alerts.tell('GRUA_FOTOS.NOT_SENT', 'GRUA_FOTOS.HELP_IS_COMING');
  }

  private views(record: ActiveReportRecord) {
    const { text } = this;
    const party = partyOf(record);
    const params = this.service(record);
    const wait = greeting(record.nameCond, text('ROADSIDE_ASSISTANCE.WAIT_MINUTES'));
    const facts: Fact[] = [['ROADSIDE_ASSISTANCE.REPORT_NUMBER', this.report()]];
    const ok = { text: 'COMMON.OK', action: () => this.nav.home() };
    const cancel = { text: 'ROADSIDE_ASSISTANCE.CANCEL', action: this.cancelReport, quiet: true };
    const cita = this.card()?.citas?.at(0);
    const ended: Waiting = {
      picture: { headsetDuotone },
      title: 'TAB1_MESSAGES.WE_ATTENDED_YOUR_REPORT',
      facts,
      buttons: [ok, this.call],
    };
    const unattended: Waiting = {
      ...ended,
      text: 'ROADSIDE_ASSISTANCE.STILL_NEED_HELP',
      buttons: [
        this.call,
        { text: 'ROADSIDE_ASSISTANCE.ASK_AGAIN', action: () => this.askAgain() },
      ],
    };

    const generating: Waiting = {
      ...GENERATING,
      stepName:
        record.tituloSeguir === 'Solicitud de grúa'
          ? 'ROADSIDE_ASSISTANCE.TOW_REQUEST'
          : 'ROADSIDE_ASSISTANCE.TITLE',
      title: 'ROADSIDE_ASSISTANCE.GENERATING_REPORT',
      ...(this.mostrarReporte()
        ? { text: 'ROADSIDE_ASSISTANCE.CHECK_ANYTIME', facts }
        : { text: wait }),
    };
    const assigning: Waiting = {
      ...party.assigning,
      stepName: 'ROADSIDE_ASSISTANCE.TITLE',
      title: 'ROADSIDE_ASSISTANCE.ASSIGNING_SERVICE',
      params,
      text: `${wait}...`,
      facts,
      buttons: [ok, cancel],
    };
    return {
      generating,
      registered: generating,
      assigning,
      untracked: {
        ...assigning,
        ...party.onTheWay,
        title: 'ROADSIDE_ASSISTANCE.YOUR_PROVIDER_ON_WAY',
      },
      connecting: {
        ...assigning,
        stepName: 'ROADSIDE_ASSISTANCE.SENT_REPORT',
        title: `${text('ROADSIDE_ASSISTANCE.CONNECTING_TO')} ${params.service}...`,
        buttons: [cancel],
      },
      express: {
        picture: { headsetDuotone },
        title: 'ROADSIDE_ASSISTANCE.EXPRESS_ADJUSTMENT',
        text: 'ROADSIDE_ASSISTANCE.BEING_ATTENDED',
        facts: [['ROADSIDE_ASSISTANCE.REPORT_NUM', this.report()]],
        buttons: [{ ...ok, text: 'ROADSIDE_ASSISTANCE.CONTINUE' }, this.call],
      },
      appointment: {
        picture: { calendarCheckDuotone },
        title: 'ROADSIDE_ASSISTANCE.SCHEDULED_APPOINTMENT',
        text:
          cita?.fechaCita &&
          `${text('ROADSIDE_ASSISTANCE.APPOINTMENT_ON')} ${cita.fechaCita} ${text('ROADSIDE_ASSISTANCE.AT_TIME')} ${cita.horaCita}`,
        facts,
        buttons: [ok],
      },
      finished: ended,
      notAttended: { ...unattended, title: 'TAB1_MESSAGES.NOBODY_CAME' },
      cancelled: { ...unattended, title: 'TAB1_MESSAGES.REQUEST_CANCELLED' },
    } satisfies Record<Exclude<FollowView, 'elsewhere'>, Waiting>;
  }

  /** Opens a new request for the same service, or the home with all of them when it is unknown. */
  private askAgain() {
    const service = this.asked();
    return service
      ? this.nav.open(pagesOf(service).start, { asistencia: service.key })
      : this.nav.home();
  }

  private service(record: ActiveReportRecord) {
    return { service: this.text(partyOf(record).name).toLowerCase() };
  }

  private assign({ record, advance }: Turn): Promise<void> {
    this.trackAssigning.view();
    return advance({
      paso: 3,
      pantalla: this.text('ROADSIDE_ASSISTANCE.ASSIGNING_SERVICE', this.service(record)),
      mensaje: this.text('ROADSIDE_ASSISTANCE.SEARCHING_NEAREST_SERVICE', this.service(record)),
    });
  }

  private async followProvider({ report, record, advance }: Turn): Promise<void> {
    const status = await this.providers.getGruaInfo(report).catch(console.warn);
    if (!status) return;
    const urlPage = providerScreen(status, record.claveAjustador);
    const screens = {
      '/mapa-grua': { pantalla: 'mapa grua', tipoMapa: 'asistencia' },
      '/sinmapa-grua': { pantalla: 'sin mapa grua' },
      '/clave-grua': { pantalla: 'clave grua' },
    };
    const claim = { tipo: record.tipoReporte ?? '' };
    await advance({
      ...screens[urlPage],
      paso: 5,
      urlPage,
      mensaje: this.text('TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY'),
      ...roadsideFields(claim, status, record, this.text), // help can have arrived or ended by now
    });
  }
}
