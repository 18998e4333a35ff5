import { Component, inject, input } from '@angular/core';
import { ExpressTrack } from '../claims/flow/express-track';
import { ColisionService, ExpressAdjustRequest } from '../core/backend/colision.service';
import { ifRefused } from '../core/backend/refusal';
import { AlertsService } from '../core/common/alerts.service';
import { dropped } from '../core/common/dropped';
import { Navigation } from '../core/common/navigation';
import { SanitizerService } from '../core/common/sanitizer.service';
import { task } from '../core/ui/task';
import { ContactLinkComponent } from './contact-link.component';
import { expressAnalytics } from './express-analytics';
import { LastDetailsComponent } from './last-details.component';

/** What can have happened: the insurer's code, its label, and its name in analytics. */
const INCIDENTS = [
  { value: '1', text: 'AJUSTE_EXPRES.DAMAGED_PARKED_CAR', event: 'daños_a_vehiculo_estacionado' },
  {
    value: '2',
    text: 'AJUSTE_EXPRES.FIXED_OBJECT_COLLISION',
    event: 'colision_contra_objetivo_fijo',
  },
  { value: '3', text: 'AJUSTE_EXPRES.HIT_AND_RUN', event: 'tercero_pego_y_se_fugo' },
  { value: '4', text: 'AJUSTE_EXPRES.PARTIAL_THEFT', event: 'robo_parcial' },
  { value: '5', text: 'AJUSTE_EXPRES.FLOOD', event: 'inundacion' },
];

/** Sends the last details of a collision, and opens its photo step. */
@Component({
  selector: 'app-form-ajuste-expres',
  imports: [ContactLinkComponent, LastDetailsComponent],
  styles: ':host { display: contents }',
  template: `
    <app-last-details
      filtered
      [report]="paramReport()"
      [of]="3"
      [incidents]="incidents"
      [busy]="submitAjusteExpres.busy()"
      (send)="submitAjusteExpres($event)"
    >
      <app-contact-link [track]="track" />
    </app-last-details>
  `,
})
export class FormAjusteExpresComponent {
  readonly paramReport = input.required<string>();
  readonly paramName = input<string | null>();

  private readonly alerts = inject(AlertsService);
  private readonly colision = inject(ColisionService);
  private readonly express = inject(ExpressTrack);
  private readonly nav = inject(Navigation);
  private readonly sanitizer = inject(SanitizerService);

  protected readonly incidents = INCIDENTS.map(({ value, text }) => [value, text] as const);
  protected readonly track = expressAnalytics('ultimos_detalles');

  protected readonly submitAjusteExpres = task(
    async (details: ExpressAdjustRequest) => {
      const eventDetail = INCIDENTS.find(({ value }) => value === details.tipo)?.event;
      this.track.click('continuar', { eventDetail });
      const narracion = this.sanitizer.sanitize(details.narracion, 'alfanumerico');
      await this.colision
        .updateExpressAdjust({ ...details, narracion })
        .catch(ifRefused(() => this.tellRefused()));
      await this.express.reach(details.reporte, 'detailsSent');
    },
    () =>
      this.nav.replaceAll('/ajuste-expres-fotos', {
        report: this.paramReport(),
        nameCond: this.paramName() || undefined,
      }),
  );

  constructor() {
    this.track.view();
  }

  /** Refused details have an alert of their own; a refused status gets the common one. */
  private async tellRefused(): Promise<never> {
    await this.alerts.tell('COMMON.TRY_LATER', 'Intenta más tarde', 'ACEPTAR');
    throw dropped();
  }
}
