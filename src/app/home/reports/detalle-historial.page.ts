import { Component, computed, effect, inject, input, linkedSignal, viewChild } from '@angular/core';
import { form, maxLength, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonListHeader } from '@ionic/angular/ion-list-header';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import caretDownBold from '@phosphor-icons/core/bold/caret-down-bold.svg';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import paperPlaneTiltDuotone from '@phosphor-icons/core/duotone/paper-plane-tilt-duotone.svg';
import { ChosenPlace } from '../../claims/chosen-place';
import { Cause } from '../../claims/codes';
import { titleOf } from '../../claims/report-list';
import { ReporteService } from '../../claims/reporte.service';
import { watchCard } from '../../claims/flow/watch';
import { MapFinderComponent } from '../../claims/flow/map-finder.component';
import type { AdjustmentDocument } from '../../core/backend/poliza.service';
import { ifRefused } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { Language, TextKey } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { Dialler } from '../../core/platform/dialler';
import { settings } from '../../core/settings';
import { Session } from '../../core/stores/session';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { FORM } from '../../core/ui/form';
import { HeaderComponent } from '../../core/ui/header.component';
import { useIcons } from '../../core/ui/icons';
import { load } from '../../core/ui/load';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { PictureComponent } from '../../core/ui/picture.component';
import { resetOn } from '../../core/ui/reset-on';
import { StepTitleDirective } from '../../core/ui/step-title.directive';
import { task } from '../../core/ui/task';
import { Windows } from '../../core/ui/windows.service';
import { ModalHistorialAjustesComponent } from './modal-historial-ajustes.component';
import { ReporteHistoricoService } from './reporte-historico.service';

useIcons({
  caretDownBold,
  headsetDuotone,
  paperPlaneTiltDuotone,
});

/** The papers of an adjustment, in their order on the page. */
const DOCUMENTS = {
  KS08: 'REPORT_DETAIL.ADMISSION_ORDER',
  KSD1: 'REPORT_DETAIL.ACCIDENT_DECLARATION',
  KS03: 'REPORT_DETAIL.TOW_INVENTORY',
  KS07: 'REPORT_DETAIL.MEDICAL_PASS',
} as const;

const REASONS = {
  '001': 'REPORT_DETAIL.WANT_ADMISSION_ORDER',
  '002': 'REPORT_DETAIL.WANT_MEDICAL_PASS',
  '003': 'REPORT_DETAIL.WANT_CHANGE_ADMISSION',
  '004': 'REPORT_DETAIL.WANT_REQUEST_ATTENTION',
  '005': 'REPORT_DETAIL.OTHERS',
};

/** By what the phone says when it cannot keep or open a document; the first that fits. */
const PDF_FAILURES: [RegExp, string][] = [
  [
    /No app|Activity not found/,
    'No hay una aplicación para abrir archivos PDF. Por favor instala un lector de PDF.',
  ],
  [/not found|not exist/, 'No se pudo encontrar el archivo PDF'],
  [/permission/, 'No hay permisos para guardar el archivo'],
  [/^/, 'El servicio no contiene un documento PDF'],
];

/** By what the server says. */
const REFUSALS: Record<string, string> = {
  'El reporte ya tiene una segunda atención': 'Tu solicitud está siendo atendida.',
  'Error de conexion con DEX': 'Intenta nuevamente en unos minutos.',
};

/** An attended claim: its papers, and the request to be attended once more. */
@Component({
  selector: 'app-detalle-historial',
  imports: [
    CallButtonComponent,
    FORM,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonIcon,
    IonInput,
    IonLabel,
    IonListHeader,
    IonRadio,
    IonRadioGroup,
    IonSegment,
    IonSegmentButton,
    IonSkeletonText,
    IonSpinner,
    IonTextarea,
    MainButtonComponent,
    MapFinderComponent,
    PictureComponent,
    StepTitleDirective,
    TranslatePipe,
  ],
  templateUrl: './detalle-historial.page.html',
})
export default class DetalleHistorialPage {
  private readonly alerts = inject(AlertsService);
  private readonly common = inject(CommonsFunctionsService);
  private readonly dialler = inject(Dialler);
  private readonly history = inject(ReporteHistoricoService);
  private readonly nav = inject(Navigation);
  private readonly reporte = inject(ReporteService);
  private readonly language = inject(Language);
  private readonly windows = inject(Windows);

  readonly report = input('');
  readonly alias = input('');
  /** Who usually drives. */
  readonly nombre = input('');
  readonly poliza = input('');
  readonly inciso = input('');

  private readonly record = this.reporte.watch(this.report);
  private readonly card = watchCard(this.report);
  private readonly cause = computed(
    () => this.card()?.causa ?? this.record()?.causa ?? this.record()?.tipoReporte ?? '',
  );
  protected readonly tipoReporte = computed(() => titleOf(this.cause(), this.language.text));
  protected readonly isSolicitudEnviada = computed(() => !!this.record()?.segundaAtencionEnviada);

  /** The page is the same for the next claim, and begins anew. */
  protected readonly view = resetOn<string | number | undefined>(this.report, 'documentos');
  protected readonly views = computed(() => [
    { value: 'documentos', label: 'REPORT_DETAIL.DOCUMENTS' },
    ...(this.cause() === Cause.roadside
      ? []
      : [{ value: 'ayuda', label: 'REPORT_DETAIL.ADDITIONAL_HELP' }]),
  ]);

  protected readonly documents = load({
    params: () => this.report(),
    loader: ({ params }) => this.history.getAdjustDocuments(params),
  });
  protected readonly found = computed(() => {
    const listed = this.documents.value() ?? [];
    return Object.entries(DOCUMENTS).flatMap(([code, title]) => {
      const document = listed.find(({ claveDocumento }) => claveDocumento === code);
      return document ? [{ title, text: `${title}_DESC` satisfies TextKey, document }] : [];
    });
  });
  private claimReport!: Promise<string>;

  protected readonly reasons = Object.entries(REASONS);
  private readonly phone = inject(Session).phone;
  protected readonly formAyuda = form(
    linkedSignal({
      source: () => [this.report(), this.phone()],
      computation: ([, phone]) => ({
        ayudaOpcion: '',
        ayudaNombre: '',
        ayudaTelefono: phone,
        comentario: '',
      }),
    }),
    (path) => {
      required(path.ayudaOpcion);
      required(path.ayudaNombre, { message: 'COMMON.REQUIRED' });
      required(path.ayudaTelefono, { message: 'COMMON.REQUIRED' });
      maxLength(path.comentario, 200);
    },
    { submission: { action: () => Promise.resolve(this.view.set('mapa')) } },
  );

  constructor() {
    effect(() => {
      this.claimReport = this.history.getInformeSiniestro(this.report());
      this.claimReport.catch(console.warn);
    });
  }

  protected readonly saveAndOpenPdfDocuments = task(async (document: AdjustmentDocument) => {
    const { contenidoDocumento, nombreDocumento } = document;
    await this.openPdf(contenidoDocumento, nombreDocumento, 'documento');
  });

  /** Waits for a report that is still on its way, and asks again for one that did not arrive. */
  protected readonly saveAndOpenPdf = task(async () => {
    const report = this.report();
    const pdf = await this.claimReport.catch(() => this.history.getInformeSiniestro(report));
    await this.openPdf(pdf, 'informe-siniestro.pdf', 'informe');
  });

  private readonly finder = viewChild(MapFinderComponent);
  protected readonly place = resetOn<ChosenPlace | undefined>(this.report, undefined);

  protected readonly send = task(
    async () => {
      const report = this.report();
      const poliza = this.poliza();
      const inciso = this.inciso();
      const { ayudaOpcion, ayudaNombre, ayudaTelefono, comentario } = this.formAyuda().value();
      // What was typed is shown on the map first; the next tap sends.
      if ((await this.finder()?.lookUp()) !== undefined) return false;
      const place = this.place()?.at;
      if (!place) {
        await this.alerts.showAlert('Indica en el mapa dónde necesitas la atención.');
        return false;
      }
      await this.history.secondAttention({
        reporte: report,
        motivo: ayudaOpcion,
        enAtencion: ayudaNombre,
        nombreAsegurado: ayudaNombre,
        telefonoContacto: ayudaTelefono,
        latitud: String(place.lat),
        longitud: String(place.lng),
        observaciones: comentario,
      });
      const kept = await this.reporte.change(report, { segundaAtencionEnviada: true });
      if (!kept) void this.reporte.addReportActive(poliza, inciso, true, report);
      return true;
    },
    (isSent) => isSent && this.viewPopModal(),
    {
      failed: ifRefused((refusal) => {
        if (!REFUSALS[refusal.mensaje]) throw refusal;
        return this.alerts.showAlert(REFUSALS[refusal.mensaje]);
      }),
    },
  );

  protected popPageView() {
    if (this.view() === 'mapa') this.view.set('ayuda');
    else void this.nav.back();
  }

  protected callBtnAction() {
    this.dialler.call(settings.CLAIMS_LINE);
  }

  private async openPdf(content: string, name: string, what: string) {
    if (!content) return this.alerts.showAlert(`No hay ${what} disponible para descargar`);
    const base64 = content.replace(/^[^,]+,/, '').trim(); // without "data:application/pdf;base64,"
    if (!base64) return this.alerts.showAlert('Error al procesar el documento PDF');
    try {
      await this.common.downloadPDF(base64, name);
    } catch (error) {
      const [, message] = PDF_FAILURES.find(([words]) => words.test(String(error)))!;
      await this.alerts.showAlert(message);
    }
  }

  /** Its button leads home; a tap beside it only closes it. */
  private async viewPopModal() {
    const title = 'MODAL_HISTORIAL_AJUSTES.TITLE';
    const window = await this.windows.notice(ModalHistorialAjustesComponent, title);
    void window.onWillDismiss().then(({ role }) => (role === 'ok' ? this.nav.home() : undefined));
  }
}
