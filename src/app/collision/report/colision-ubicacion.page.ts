/*
 * Asks where the vehicle is, as one step of the collision flow. The shared step component does the
 * asking; this page hands it the flow and tracks the view and the press of its button.
 */
import { Component, inject } from '@angular/core';
import { policyEvent } from '../../claims/flow/events';
import { PlaceStepComponent } from '../../claims/flow/place-step.component';
import { ReportInProgress } from '../../claims/report-in-progress';
import { whenShown } from '../../core/ui/when-shown';
import { COLLISION, collisionAnalytics } from './collision-flow';

@Component({
  selector: 'app-colision-ubicacion',
  imports: [PlaceStepComponent],
  template: `
    <app-place-step
      question="COLISION_LOCATION.WHERE_IS_VEHICLE"
      [flow]="flow"
      (pressed)="track.click('continuar', policyFields)"
    />
  `,
})
export default class ColisionUbicacionPage {
  protected readonly flow = COLLISION;
  /**
   * Worked out once, from the car the report holds when the page is created.
   */
  protected readonly policyFields = policyEvent(inject(ReportInProgress).current.car);
  protected readonly track = collisionAnalytics('seleccionar_ubicacion');

  constructor() {
    whenShown(() => this.track.view());
  }
}
