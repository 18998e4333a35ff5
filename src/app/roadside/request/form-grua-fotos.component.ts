import { Component, computed, inject, input, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { kept, ReportInProgress } from '../../claims/report-in-progress';
import { roadsideEvent, roadsideEvents } from '../../claims/flow/events';
import { getDocsGrua, Photos, uploadList } from '../../claims/flow/photo-slots';
import { PhotoStepComponent } from '../../claims/flow/photo-step.component';
import { analytics } from '../../core/analytics/analytics';
import { AssistanceRequest } from '../../core/backend/grua.service';
import { AlertsService } from '../../core/common/alerts.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { task } from '../../core/ui/task';
import { RequestSender } from './request-sender';
import { ANY_SERVICE, findService, Service } from '../../claims/roadside-services';

/** The whole last page of a request for any roadside service: three photos, and the button that sends it. */
@Component({
  selector: 'app-form-grua-fotos',
  imports: [HeaderComponent, MissingDataComponent, PhotoStepComponent, TranslatePipe],
  styles: ':host { display: contents }',
  template: `
    @let service = this.service();
    @let heading = header() ?? service?.header ?? anyService;
    @if (service && request && request.tipoBeneficio === service.tipoBeneficio) {
      <app-header [heading]="heading | translate" />
      <app-photo-step
        button="GRUA_FOTOS.SEND_REPORT"
        [at]="3"
        [of]="3"
        [slots]="slots"
        [busy]="uploadPhotos.busy() || !!report.sending()"
        [hasFailed]="report.hasFailed()"
        [(photos)]="photos"
        (send)="uploadPhotos(service, request)"
      />
    } @else {
      <app-missing-data [header]="heading" />
    }
  `,
})
export class FormGruaFotosComponent implements OnInit {
  /** The service's type. */
  readonly dataAv = input<string>();
  /** A title in place of the service's. Such a page reports no screen view. */
  readonly header = input<string>();

  private readonly alerts = inject(AlertsService);
  private readonly sender = inject(RequestSender);

  protected readonly anyService = ANY_SERVICE;
  protected readonly report = inject(ReportInProgress).current;
  protected readonly request = this.report.request;
  protected readonly service = computed(() => findService(this.dataAv()));
  protected readonly slots = getDocsGrua();
  protected readonly photos = kept<Photos>('roadsidePhotos', {});

  private readonly lastRequest = roadsideEvents('fotos');
  private readonly track = analytics(() =>
    roadsideEvent('fotos', { keyAssistance: this.service()?.key }),
  );

  protected readonly uploadPhotos = task(
    async (service: Service, request: AssistanceRequest) => {
      this.track.click('enviar_reporte');
      await this.sender.send(
        this.report,
        service,
        request,
        await uploadList(this.slots, this.photos()),
      );
    },
    undefined,
    { failed: () => this.alerts.showErrorAlert('GRUA_FOTOS.REPORT') },
  );

  ngOnInit(): void {
    if (!this.header()) void this.reportView();
  }

  private async reportView(): Promise<void> {
    const { eventProduct, eventProductDetail, eventStatus } = (await this.lastRequest()) ?? {};
    this.track.view({ eventProduct, eventProductDetail, eventStatus });
  }
}
