import { TitleCasePipe } from '@angular/common';
import { booleanAttribute, Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import magnifyingGlassBold from '@phosphor-icons/core/bold/magnifying-glass-bold.svg';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import fileTextDuotone from '@phosphor-icons/core/duotone/file-text-duotone.svg';
import { Scenario } from '../../claims/codes';
import { ClaimRouting } from '../../claims/claim-routing';
import { analytics } from '../../core/analytics/analytics';
import { compareDates, writeDate } from '../../core/common/dates';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { load } from '../../core/ui/load';
import { LoadComponent } from '../../core/ui/load.component';
import { NoPolicyReports } from '../../policies/records/no-policy-reports';
import { reportList, ReportListCard } from '../../claims/report-list';
import { ReporteService } from '../../claims/reporte.service';
import { statusOf, Translate } from '../../claims/status-text';
import { listDestinations, Destination } from '../../claims/destinations';
import { FilterReportsPipe } from '../../core/common/pipes';
import { AppState } from '../../core/platform/app-state';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { FactsComponent } from '../../core/ui/facts.component';
import { GraduallyPipe } from '../../core/ui/gradually.pipe';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';
import { SheetDirective } from '../../core/ui/sheet.directive';
import { task } from '../../core/ui/task';
import { whenShown } from '../../core/ui/when-shown';
import { ReporteHistoricoService } from './reporte-historico.service';

useIcons({
  carProfileDuotone,
  fileTextDuotone,
  magnifyingGlassBold,
});

type Compare = (one: ReportListCard, other: ReportListCard) => number;
const byNumber: Compare = (one, other) => one.reporte.localeCompare(other.reporte);
const byDate: Compare = (one, other) => compareDates(one.fechaReporte, other.fechaReporte);

const TRACKING = {
  screenName: 'seguimiento_de_reportes',
  eventCategory: 'seguimiento_de_reportes',
};
const HISTORY = { screenName: 'mis_reportes_historial', eventCategory: 'reportes_historial' };

const SORTS = [
  { name: 'ACTIVE_REPORTS.MOST_RECENT_REPORT', by: byNumber, order: -1 },
  { name: 'ACTIVE_REPORTS.OLDEST_REPORT', by: byNumber, order: 1 },
  { name: 'ACTIVE_REPORTS.MOST_RECENT_DATE', by: byDate, order: -1 },
  { name: 'ACTIVE_REPORTS.OLDEST_DATE', by: byDate, order: 1 },
];
type Sort = (typeof SORTS)[number];

const UNATTENDED: unknown[] = [Scenario.notAttended, Scenario.cancelled];

/** What the card says of the claim, each text with the links that lead on from there. */
function withLinks(card: ReportListCard, translate: Translate) {
  const destinations = listDestinations(card);
  const onward = destinations.filter(
    (destination) => destination !== 'detail' && destination !== 'legal',
  );
  return {
    ...card,
    detail: destinations.includes('detail'),
    tone: UNATTENDED.includes(card.escenario) ? 'warn' : 'good',
    states: [
      ...(card.juridico
        ? [
            {
              text: translate('ACTIVE_REPORTS.LEGAL_ASSISTANCE'),
              destinations: destinations.filter((destination) => destination === 'legal'),
            },
          ]
        : []),
      { text: translate(statusOf(card)), destinations: onward },
    ],
  };
}

/** The user's open claims, with the links that lead on, and the reports made without a policy. */
@Component({
  selector: 'app-list-reparation-reports',
  imports: [
    FactsComponent,
    FilterReportsPipe,
    GraduallyPipe,
    IonButton,
    IonIcon,
    IonInput,
    IonSelect,
    IonSelectOption,
    IonSpinner,
    LoadComponent,
    PictureComponent,
    SheetDirective,
    TitleCasePipe,
    TranslatePipe,
  ],
  styles: `
    :host {
      display: contents;
    }
    header {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 4px var(--gap-s);

      p {
        grid-column: 1 / -1;
      }
      ion-button {
        grid-area: 1 / 2;
        margin: -10px -12px;
      }
    }
    small {
      margin-bottom: -8px; /* it names what follows */
    }
    .status {
      justify-self: start;
      border-radius: var(--round-s);
    }
  `,
  templateUrl: './list-reparation-reports.component.html',
})
export class ListReparationReportsComponent {
  protected readonly nav = inject(Navigation);
  private readonly noPolicy = inject(NoPolicyReports);
  private readonly reporte = inject(ReporteService);
  private readonly routing = inject(ClaimRouting);
  private readonly shared = inject(DataBeahaviorService);
  private readonly language = inject(Language);

  /** To be filtered by report type, in place of a search and a sort. */
  readonly isHistoricReport = input(false, { transform: booleanAttribute });

  protected readonly sorts = SORTS;
  protected readonly types = load({ loader: inject(ReporteHistoricoService).getType });
  protected readonly pipeText = signal('');
  protected readonly sort = signal<Sort | undefined>(undefined);

  private readonly claims = toSignal(this.shared.$getActiveReports, { requireSync: true });
  private readonly policies = toSignal(this.shared.$getArrayPolicy, { requireSync: true });
  protected readonly cards = computed(() => {
    const { text } = this.language;
    const list = reportList(this.claims(), this.policies(), text);
    const cards = list.map((card) => withLinks(card, text));
    const sort = this.sort();
    if (!sort) return cards;
    const { by, order } = sort;
    return cards.sort((one, other) => order * by(one, other));
  });
  private readonly noPolicyReports = load({ loader: () => this.noPolicy.list() });
  /** Those that the server does not list as well; with `causa`, which the search looks at, and the claim's screen. */
  protected readonly offlineReports = computed(() =>
    (this.noPolicyReports.value() ?? [])
      .filter((entry) => !this.claims().some(({ reporte }) => reporte === entry.reporte))
      .map((entry) => ({
        ...entry,
        causa: entry.tipoReporte,
        fecha: writeDate(entry.fechaLevantamientoReporte, 'dd/MM/yyyy HH:mm'),
        screen: this.reporte.watch(() => entry.reporte)()?.urlPage,
      })),
  );
  /** How many open claims the server knows. */
  protected readonly openCount = load({ loader: () => this.reporte.findActiveReports() });

  private readonly track = analytics(() => (this.isHistoricReport() ? HISTORY : TRACKING));

  /** The link at work. */
  protected readonly tapped = signal('');
  protected readonly go = task(
    async (destination: Destination, card: ReportListCard) => {
      this.tapped.set(card.reporte + destination);
      this.trackLink(destination, card);
      await this.routing.go(destination, card);
    },
    undefined,
    { readOnly: true },
  );

  constructor() {
    const { resume$ } = inject(AppState);
    whenShown(() => {
      this.reload();
      const back = resume$.subscribe(() => this.reload());
      return () => back.unsubscribe();
    });
  }

  private reload() {
    this.noPolicyReports.reload();
    this.openCount.reload();
  }

  protected pipeFinder(text: string) {
    this.pipeText.set(text);
    this.track.click(text, { eventAction: this.isHistoricReport() ? 'filter' : 'search' });
  }

  /** Analytics know most links by the history's names, also where they are tapped in the other list. */
  private trackLink(destination: Destination, { causa, mensaje, reporte }: ReportListCard) {
    this.track.click(destination === 'detail' ? 'ver_detalle' : 'continuar', {
      ...(destination !== 'detail' && { screenName: HISTORY.screenName }),
      ...(destination !== 'detail' && destination !== 'totalLoss' && HISTORY),
      eventProduct: causa,
      eventProductDetail: `reporte_${reporte}`,
      eventStatus: mensaje,
    });
  }
}
