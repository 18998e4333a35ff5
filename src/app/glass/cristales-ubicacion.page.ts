import { Component, inject } from '@angular/core';
import { policyEvent } from '../claims/flow/events';
import { PlaceStepComponent } from '../claims/flow/place-step.component';
import { ReportInProgress } from '../claims/report-in-progress';
import { glassAnalytics } from './glass-analytics';
import { GLASS_FLOW } from './glass-report';

/** Where the car with the broken glass is. */
@Component({
  selector: 'app-cristales-ubicacion',
  imports: [PlaceStepComponent],
  template: `
    <app-place-step
      question="CRISTALES.WHATS_YOUR_LOCATION"
      [flow]="flow"
      (pressed)="track.click('continuar', policy)"
    />
  `,
})
export default class CristalesUbicacionPage {
  protected readonly flow = GLASS_FLOW;
  protected readonly policy = policyEvent(inject(ReportInProgress).current.car);
  protected readonly track = glassAnalytics('seleccionar_ubicacion');

  constructor() {
    this.track.view();
  }
}
