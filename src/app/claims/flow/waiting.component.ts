import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { CarLoaderComponent } from '../../core/ui/car-loader.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { StepsComponent } from '../../core/ui/steps.component';

/** Where a claim stands on the progress bar. */
export const Step = { reported: 1, assigning: 2, onTheWay: 3, arrived: 4 } as const;

export interface Waiting extends Notice {
  /** Without one there is no progress bar. */
  step?: (typeof Step)[keyof typeof Step];
  stepName?: string;
}

/** A whole page that says where a claim stands. `view` is undefined while it loads, and null when there is no claim. */
@Component({
  selector: 'app-waiting',
  imports: [
    CarLoaderComponent,
    HeaderComponent,
    IonContent,
    MissingDataComponent,
    NoticePageComponent,
    StepsComponent,
    TranslatePipe,
  ],
  styles: ':host { display: contents }',
  template: `
    @if (view(); as view) {
      <app-notice-page [notice]="view">
        @if (view.step) {
          <app-steps [at]="view.step" [of]="4" [name]="view.stepName ?? '' | translate" />
        }
        <ng-content />
      </app-notice-page>
    } @else if (view() === null) {
      <app-missing-data [header]="header()" />
    } @else {
      <app-header [heading]="header() | translate" />
      <ion-content class="page"><app-car-loader /></ion-content>
    }
  `,
})
export class WaitingComponent {
  readonly view = input.required<Waiting | null | undefined>();
  /** The key of the header's title while there is no view. */
  readonly header = input('MAPA_AJUSTADOR.TITLE');
}
