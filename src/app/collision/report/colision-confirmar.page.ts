/*
 * Shows the collision form for the report in progress, once that report has both a car and an
 * origin. If either is missing, for instance when the page is opened before a place was chosen, a
 * notice takes the form's place.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReportInProgress } from '../../claims/report-in-progress';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { FormColisionReportComponent } from './form-colision-report.component';

@Component({
  selector: 'app-colision-confirmar',
  imports: [FormColisionReportComponent, HeaderComponent, MissingDataComponent, TranslatePipe],
  template: `
    @let car = report.car;
    @let origin = report.origin()?.at;
    @if (car && origin) {
      <app-header [heading]="'COLISION_CONFIRM.TITLE' | translate" />
      <app-form-colision-report [policy]="car" [origin]="origin" [paramReference]="reference()" />
    } @else {
      <app-missing-data header="COLISION_CONFIRM.TITLE" />
    }
  `,
})
export default class ColisionConfirmarPage {
  /**
   * Passed on to the form unchanged; it may be undefined.
   */
  readonly reference = input<string>();

  /**
   * The report is taken once, at creation, but its origin is read through a call in the template.
   */
  protected readonly report = inject(ReportInProgress).current;
}
