import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import phoneBold from '@phosphor-icons/core/bold/phone-bold.svg';
import { Dialler } from '../core/platform/dialler';
import { settings } from '../core/settings';
import { useIcons } from '../core/ui/icons';
import { expressAnalytics } from './express-analytics';

useIcons({ phoneBold });

/** Calls the claims line from a step of the express adjustment. */
@Component({
  selector: 'app-contact-link',
  imports: [IonButton, IonIcon, TranslatePipe],
  template: `
    <ion-button fill="clear" size="small" (click)="launchDialer()">
      <ion-icon slot="start" name="phone-bold" aria-hidden="true" />
      {{ 'AJUSTE_EXPRES.CONTACT' | translate }}
    </ion-button>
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
