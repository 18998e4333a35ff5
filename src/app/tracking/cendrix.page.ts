import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../core/common/navigation';
import { HeaderComponent } from '../core/ui/header.component';
import { MyPoliciesComponent } from '../policies/picker/my-policies.component';

/** The start of satellite tracking: which car. */
@Component({
  selector: 'app-cendrix',
  imports: [HeaderComponent, IonContent, MyPoliciesComponent, TranslatePipe],
  template: `
    <app-header [heading]="'CENDRIX.TITLE' | translate" (back)="nav.home()" />
    <ion-content class="page">
      <h1>{{ 'CENDRIX.SELECT_POLICY' | translate }}</h1>
      <app-my-policies mode="tracking" (chosen)="nav.open('/cendrix-code')" />
    </ion-content>
  `,
})
export default class CendrixPage {
  protected readonly nav = inject(Navigation);
}
