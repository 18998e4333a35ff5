import { Component, inject, input } from '@angular/core';
import { ReportInProgress } from '../claims/report-in-progress';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { TheftFormComponent } from './theft-form.component';

/** Places the theft form for the chosen car. */
@Component({
  selector: 'app-robo',
  imports: [MissingDataComponent, TheftFormComponent],
  template: `
    @if (car && tipoRobo() === 'roboParcial') {
      <app-theft-form kind="parcial" [car]="car" />
    } @else if (car?.hasPolicy && tipoRobo() === 'roboTotal') {
      <app-theft-form kind="total" [car]="car!" />
    } @else {
      <app-missing-data header="ROBO.ROBO_REPORT" />
    }
  `,
})
export default class RoboPage {
  readonly tipoRobo = input<string>();

  protected readonly car = inject(ReportInProgress).current.car;
}
