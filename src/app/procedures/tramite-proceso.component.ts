import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '../core/common/pipes';
import { Guide } from './guide';

@Component({
  selector: 'app-tramite-proceso',
  imports: [PhoneNumberPipe, TranslatePipe],
  host: { class: 'stack' },
  template: `
    <h2>{{ 'TAB2.STEPS_TO_FOLLOW' | translate }}</h2>
    <ol class="numbered">
      @for (step of guide().steps; track step) {
        <li class="card">
          <span [innerHTML]="step | translate: { phone: guide().phone ?? '' | phoneNumber }"></span>
        </li>
      }
    </ol>
  `,
})
export class TramiteProcesoComponent {
  readonly guide = input.required<Guide>();
}
