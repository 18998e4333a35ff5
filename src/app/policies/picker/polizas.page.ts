/*
 * Frames the policy picker with a header and a button for adding a policy. The picker runs in the
 * mode "detail", whose rules skip the wait for a policy's detail. By the time `chosen` is heard,
 * the picker has already stored the selection, so this page ignores the event's content and only
 * opens the detail page.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import plusBold from '@phosphor-icons/core/bold/plus-bold.svg';
import { Navigation } from '../../core/common/navigation';
import { useIcons } from '../../core/ui/icons';
import { HeaderComponent } from '../../core/ui/header.component';
import { MyPoliciesComponent } from './my-policies.component';

useIcons({ plusBold });

/** The policies outside the tabs; only a link from outside leads here. */
@Component({
  selector: 'app-polizas',
  imports: [IonButton, IonContent, IonIcon, MyPoliciesComponent, HeaderComponent, TranslatePipe],
  template: `
    <app-header heading="Zintra" />
    <ion-content class="page">
      <div class="bar">
        <h1>{{ 'POLIZAS.TITLE' | translate }}</h1>
        <ion-button size="small" fill="clear" (click)="nav.open('/agregar-poliza')"
          ><ion-icon slot="start" name="plus-bold" aria-hidden="true" />
          {{ 'TAB3.ADD_POLICY' | translate }}
        </ion-button>
      </div>
      <app-my-policies mode="detail" (chosen)="nav.open('/detalle-poliza')" />
    </ion-content>
  `,
})
export default class PolizasPage {
  /**
   * Used by the template alone, for both ways off this page that it offers.
   */
  protected readonly nav = inject(Navigation);
}
