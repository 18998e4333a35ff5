/*
 * Fills the place of the list with a picture, a short text and a button. It does nothing itself on
 * a click but emit `add`, so the page around it decides what adding a policy means.
 */
import { Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import shieldPlusDuotone from '@phosphor-icons/core/duotone/shield-plus-duotone.svg';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

// Runs once, when the module is loaded. The template names the same two icons in kebab case.
useIcons({ carProfileDuotone, shieldPlusDuotone });

/** In place of a list, for a user who has linked no policy. */
@Component({
  selector: 'app-no-policies',
  imports: [IonButton, PictureComponent, TranslatePipe],
  styles: ':host { display: contents }',
  template: `
    <section class="state">
      <app-picture [icons]="['shield-plus-duotone', 'car-profile-duotone']" />
      <h2>{{ 'TAB3.NO_POLICIES_TITLE' | translate }}</h2>
      <p [innerHTML]="'TAB3.NO_POLICIES_MESSAGE' | translate"></p>
      <ion-button (click)="add.emit()">{{ 'TAB3.ADD_POLICY' | translate }}</ion-button>
    </section>
  `,
})
export class NoPoliciesComponent {
  /**
   * Carries no value.
   */
  readonly add = output();
}
