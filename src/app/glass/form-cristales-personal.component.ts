import { Component, inject, input } from '@angular/core';
import { ExpressTrack } from '../claims/flow/express-track';
import { ColisionService, ExpressAdjustRequest } from '../core/backend/colision.service';
import { ifRefused } from '../core/backend/refusal';
import { AlertsService } from '../core/common/alerts.service';
import { Navigation } from '../core/common/navigation';
import { task } from '../core/ui/task';
import { LastDetailsComponent } from '../express/last-details.component';
import { glassAnalytics } from './glass-analytics';
import { expressSteps } from './panes';

/** Sends the last details of a glass claim, and opens its photo step. */
@Component({
  selector: 'app-form-cristales-personal',
  imports: [LastDetailsComponent],
  styles: ':host { display: contents }',
  template: `
    <app-last-details
      [report]="paramReport()"
      [of]="expressSteps(paramWind())"
      [busy]="submitAjusteExpres.busy()"
      (send)="submitAjusteExpres($event)"
    />
  `,
})
export class FormCristalesPersonalComponent {
  readonly paramReport = input.required<string>();
  readonly paramName = input<string | null>();
  readonly paramWind = input<string | null>();
  readonly paramCristals = input<string[] | null>();

  private readonly alerts = inject(AlertsService);
  private readonly colision = inject(ColisionService);
  private readonly express = inject(ExpressTrack);
  private readonly nav = inject(Navigation);
  private readonly track = glassAnalytics('datos_adicionales');

  protected readonly expressSteps = expressSteps;

  protected readonly submitAjusteExpres = task(
    async (details: ExpressAdjustRequest) => {
      this.track.click('continuar');
      await this.colision.updateExpressAdjust(details);
      await this.express.reach(details.reporte, 'glassDetailsSent');
    },
    () =>
      this.nav.replaceAll('/cristales-fotos', {
        report: this.paramReport(),
        nameCond: this.paramName() || undefined,
        wind: this.paramWind(),
        cristales: this.paramCristals(),
      }),
    {
      failed: ifRefused(() =>
        this.alerts.tell('No se pudo enviar la información', 'COMMON.TRY_LATER', 'ACEPTAR'),
      ),
    },
  );
}
