import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '../core/common/pipes';
import { digitsToDial } from '../core/platform/dialler';
import { Guide } from './guide';

@Component({
  selector: 'app-tramite-proceso',
  imports: [TranslatePipe],
  host: { class: 'stack' },
  template: `
    <h2>{{ 'TAB2.STEPS_TO_FOLLOW' | translate }}</h2>
    <ol class="numbered">
      @for (step of guide().steps; track step) {
        <li class="card">
          <span [innerHTML]="step | translate: phones()"></span>
        </li>
      }
    </ol>
  `,
})
export class TramiteProcesoComponent {
  readonly guide = input.required<Guide>();

  /** Every number in a step is a placeholder, so that a tap on it dials. */
  protected readonly phones = computed(() => ({
    phone: dialLink(this.guide().phone),
    emergencies: dialLink('911'),
  }));
}

const dialLink = (phone = '') =>
  `<a href="tel:${digitsToDial(phone)}">${new PhoneNumberPipe().transform(phone)}</a>`;
