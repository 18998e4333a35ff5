import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Dialler } from '../core/platform/dialler';
import { settings } from '../core/settings';
import { CallButtonComponent } from '../core/ui/call-button.component';
import { expressAnalytics } from './express-analytics';

/** Calls the claims line from a step of the express adjustment. */
@Component({
  selector: 'app-contact-link',
  imports: [CallButtonComponent, TranslatePipe],
  template: `
    <app-call-button fill="clear" size="small" (click)="launchDialer()">
      {{ 'AJUSTE_EXPRES.CONTACT' | translate }}
    </app-call-button>
  `,
})
export class ContactLinkComponent {
  /** The analytics of the screen that shows it. */
  readonly track = input.required<ReturnType<typeof expressAnalytics>>();

  private readonly dialler = inject(Dialler);

  protected launchDialer(): void {
    this.track().click('llamar_a_brevanta', { eventAction: 'call' });
    this.dialler.call(settings.CLAIMS_LINE);
  }
}
