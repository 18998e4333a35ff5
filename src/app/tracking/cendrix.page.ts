import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../core/common/navigation';
import { HeaderComponent } from '../core/ui/header.component';
import { MyPoliciesComponent, PolicyChoice } from '../policies/picker/my-policies.component';
import { TrackingMarks } from './access/tracking-marks';

/** The start of satellite tracking: which car. */
@Component({
  selector: 'app-cendrix',
  imports: [HeaderComponent, IonContent, MyPoliciesComponent, TranslatePipe],
  template: `
    <app-header [heading]="'CENDRIX.TITLE' | translate" (back)="nav.home()" />
    <ion-content class="page">
      <h1>{{ 'CENDRIX.SELECT_POLICY' | translate }}</h1>
      <app-my-policies mode="tracking" (chosen)="open($event)" />
    </ion-content>
  `,
})
export default class CendrixPage {
  private readonly marks = inject(TrackingMarks);
  protected readonly nav = inject(Navigation);

  protected open({ policy }: PolicyChoice): Promise<void> {
    this.marks.car.set(policy);
    return this.nav.open('/cendrix-code');
  }
}
