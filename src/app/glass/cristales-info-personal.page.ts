import { Component, inject, input, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { recordAtStep } from '../claims/flow/express-track';
import { Navigation } from '../core/common/navigation';
import { HeaderComponent } from '../core/ui/header.component';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { FormCristalesPersonalComponent } from './form-cristales-personal.component';
import { glassClaimAnalytics } from './glass-analytics';

/** The first step of the express adjustment of glass: the last details. */
@Component({
  selector: 'app-cristales-info-personal',
  imports: [FormCristalesPersonalComponent, HeaderComponent, MissingDataComponent, TranslatePipe],
  template: `
    <app-header [heading]="'CRISTALES.TITLE' | translate" (back)="nav.home()" />
    @if (record(); as record) {
      <app-form-cristales-personal
        [paramReport]="report()!"
        [paramName]="record.nameCond"
        [paramWind]="record.wind"
        [paramCristals]="record.cristales"
      />
    } @else if (record() === null) {
      <app-missing-data />
    }
  `,
})
export default class CristalesInfoPersonalPage implements OnInit {
  readonly report = input<string>();

  private readonly track = glassClaimAnalytics('datos_adicionales', this.report);

  protected readonly nav = inject(Navigation);
  protected readonly record = recordAtStep(this.report, 4);

  ngOnInit(): void {
    this.track.view();
  }
}
