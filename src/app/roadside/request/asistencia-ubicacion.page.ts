import { Component, inject } from '@angular/core';
import { ReportInProgress } from '../../claims/report-in-progress';
import { queryContext, roadsideEvent } from '../../claims/flow/events';
import { PlaceStepComponent, ReportFlow } from '../../claims/flow/place-step.component';
import { analytics } from '../../core/analytics/analytics';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { ANY_SERVICE, findService } from '../../claims/roadside-services';

@Component({
  selector: 'app-asistencia-ubicacion',
  imports: [MissingDataComponent, PlaceStepComponent],
  template: `
    @if (flow) {
      <app-place-step [flow]="flow" [query]="query" (pressed)="track.click('continuar')" />
    } @else {
      <app-missing-data [header]="anyService" />
    }
  `,
})
export default class AsistenciaUbicacionPage {
  private readonly context = queryContext();
  private readonly service = findService(inject(ReportInProgress).current.type);

  protected readonly anyService = ANY_SERVICE;
  protected readonly track = analytics(() => roadsideEvent('seleccionar_ubicacion', this.context));
  protected readonly query = {
    titleAv: this.service?.header,
    ...this.context,
    keyAssistance: this.service?.key,
  };
  protected readonly flow: ReportFlow | undefined = this.service && {
    header: this.service.header,
    form: '/asistencia-confirmar',
    steps: 3,
  };

  constructor() {
    this.track.view();
  }
}
