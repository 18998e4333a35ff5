import { Component } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/** A spinner, where a small part of a page is still loading. */
@Component({
  selector: 'app-loader-icon',
  imports: [IonSpinner, TranslatePipe],
  host: { role: 'status' },
  styles: ':host { display: grid; place-items: center  }',
  template: `<ion-spinner [attr.aria-label]="'COMMON.LOADING' | translate" />`,
})
export class LoaderIconComponent {}
