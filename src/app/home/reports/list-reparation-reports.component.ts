import { TitleCasePipe } from '@angular/common';
import {
  booleanAttribute,
  Component,
  computed,
  inject,
  input,
  resource,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import magnifyingGlassBold from '@phosphor-icons/core/bold/magnifying-glass-bold.svg';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import fileTextDuotone from '@phosphor-icons/core/duotone/file-text-duotone.svg';
import { ClaimRouting } from '../../claims/claim-routing';
import { NoPolicyReportEntry, NoPolicyReports } from '../../policies/records/no-policy-reports';
import { reportList, ReportListCard } from '../../claims/report-list';
import { ReporteService } from '../../claims/reporte.service';
import { statusOf } from '../../claims/status-text';
import { listDestinations, Destination } from '../../claims/destinations';
import { AnalyticsEventsService } from '../../core/analytics/analytics-events.service';
import { FilterReportsPipe } from '../../core/common/pipes';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { FailedComponent } from '../../core/ui/failed.component';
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

const byNumber = ({ reporte }: ReportListCard) => reporte;
/** "31/12/2026" as "20261231", with its time if there is one. */
const byDate = ({ fechaReporte }: ReportListCard) =>
  (fechaReporte ?? '').replace(/^(\d\d)\/(\d\d)\/(\d{4})/, '$3$2$1');

const SORTS = [
  { name: 'ACTIVE_REPORTS.MOST_RECENT_REPORT', by: byNumber, order: -1 },
  { name: 'ACTIVE_REPORTS.OLDEST_REPORT', by: byNumber, order: 1 },
  { name: 'ACTIVE_REPORTS.MOST_RECENT_DATE', by: byDate, order: -1 },
  { name: 'ACTIVE_REPORTS.OLDEST_DATE', by: byDate, order: 1 },
];
type Sort = (typeof SORTS)[number];

/** What the card says of the claim, each text with the links that lead on from there. */
function withLinks(card: ReportListCard) {
  const destinations = listDestinations(card);
  const onward = destinations.filter(
    (destination) => destination !== 'detail' && destination !== 'legal',
  );
  return {
    ...card,
    detail: destinations.includes('detail'),
    states: [
      ...(card.juridico
        ? [
            {
              text: 'ACTIVE_REPORTS.LEGAL_ASSISTANCE',
              destinations: destinations.filter((destination) => destination === 'legal'),
            },
          ]
        : []),
      { text: statusOf(card), destinations: onward },
    ],
  };
}

/** The search looks at `causa`. */
const offlineCard = (entry: NoPolicyReportEntry) => ({ ...entry, causa: entry.tipoReporte });

/** The user's open claims, with the links that lead on, and the reports made without a policy. */
@Component({
  selector: 'app-list-reparation-reports',
  imports: [
    FailedComponent,
    FilterReportsPipe,
    IonButton,
    IonIcon,
    IonInput,
    IonSelect,
    IonSelectOption,
    IonSkeletonText,
    IonSpinner,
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
  private readonly analytics = inject(AnalyticsEventsService);
  private readonly noPolicy = inject(NoPolicyReports);
  private readonly reporte = inject(ReporteService);
  private readonly routing = inject(ClaimRouting);
  private readonly shared = inject(DataBeahaviorService);
  private readonly translate = inject(TranslateService);

  /** To be filtered by report type, in place of a search and a sort. */
  readonly isHistoricReport = input(false, { transform: booleanAttribute });

  protected readonly sorts = SORTS;
  protected readonly types = resource({ loader: inject(ReporteHistoricoService).getType });
  protected readonly pipeText = signal('');
  protected readonly sort = signal<Sort | undefined>(undefined);

  private readonly claims = toSignal(this.shared.$getActiveReports, { requireSync: true });
  private readonly policies = toSignal(this.shared.$getArrayPolicy, { requireSync: true });
  protected readonly cards = computed(() => {
    const translate = (key: string): string => this.translate.instant(key);
    const cards = reportList(this.claims(), this.policies(), translate).map(withLinks);
    const sort = this.sort();
    if (!sort) return cards;
    const { by, order } = sort;
    return cards.sort((one, other) => order * by(one).localeCompare(by(other)));
  });
  protected readonly offlineReports = signal<ReturnType<typeof offlineCard>[]>([]);
  /** How many claims the server knows; undefined until it says so. */
  protected readonly open = signal<number | undefined>(undefined);
  protected readonly failed = signal(false);

  /** The link at work. */
  protected readonly tapped = signal('');
  protected readonly go = task(async (destination: Destination, card: ReportListCard) => {
    this.tapped.set(card.reporte + destination);
    this.track(destination, card);
    await this.routing.go(destination, card);
  });

  constructor() {
    whenShown(() => void this.load());
  }

  protected async load() {
    this.failed.set(false);
    this.offlineReports.set((await this.noPolicy.list()).map(offlineCard));
    try {
      this.open.set(await this.reporte.findActiveReports());
    } catch (error) {
      console.warn(error);
      this.failed.set(true);
    }
  }

  protected pipeFinder(text: string) {
    this.pipeText.set(text);
    const [eventCategory, eventAction, screenName] = this.isHistoricReport()
      ? ['reportes_historial', 'filter', 'mis_reportes_historial']
      : ['seguimiento_de_reportes', 'search', 'seguimiento_de_reportes'];
    this.analytics.trackClickEventDynamicLabel({
      eventCategory,
      eventAction,
      eventLabel: text,
      screenName,
    });
  }

  /** Analytics know most links by the history's names, also where they are tapped in the other list. */
  private track(destination: Destination, { causa, mensaje, reporte }: ReportListCard) {
    const tracking = !this.isHistoricReport();
    const [list, screen] = [
      destination === 'detail' || destination === 'totalLoss',
      destination === 'detail',
    ];
    this.analytics.trackClickEvent({
      eventCategory: tracking && list ? 'seguimiento_de_reportes' : 'reportes_historial',
      eventAction: 'click',
      eventLabel: destination === 'detail' ? 'ver_detalle' : 'continuar',
      eventProduct: causa,
      eventProductDetail: `reporte_${reporte}`,
      eventStatus: mensaje,
      screenName: tracking && screen ? 'seguimiento_de_reportes' : 'mis_reportes_historial',
    });
  }
}
