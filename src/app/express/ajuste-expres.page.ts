import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { recordAtStep } from '../claims/flow/express-track';
import { Navigation } from '../core/common/navigation';
import { HeaderComponent } from '../core/ui/header.component';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { FormAjusteExpresComponent } from './form-ajuste-expres.component';

/** The first step of an express adjustment: the last details. */
@Component({
  selector: 'app-ajuste-expres',
  imports: [FormAjusteExpresComponent, HeaderComponent, MissingDataComponent, TranslatePipe],
  template: `
    <app-header [heading]="'AJUSTE_EXPRES.TITLE' | translate" (back)="nav.home()" />
    @if (record(); as record) {
      <app-form-ajuste-expres [paramReport]="report()!" [paramName]="record.nameCond" />
    } @else if (record() === null) {
      <app-missing-data />
    }
  `,
})
export default class AjusteExpresPage {
  readonly report = input<string>();

  protected readonly nav = inject(Navigation);
  protected readonly record = recordAtStep(this.report, 4);
}
