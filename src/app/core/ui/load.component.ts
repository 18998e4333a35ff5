import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import cloudWarningDuotone from '@phosphor-icons/core/duotone/cloud-warning-duotone.svg';
import { useIcons } from './icons';
import { Load } from './load';
import { PictureComponent } from './picture.component';

useIcons({ cloudWarningDuotone });

/**
 * Stands in for what is not loaded yet: grey cards, or the failure with a button to try again.
 * `<app-load [of]="file" />`. Content replaces the grey cards: `<app-load [of]="file"><app-car-loader /></app-load>`.
 */
@Component({
  selector: 'app-load',
  imports: [IonButton, IonSkeletonText, PictureComponent, TranslatePipe],
  styles: ':host { display: contents }',
  template: `
    @if (of().failed()) {
      <section class="state">
        <app-picture [icons]="['cloud-warning-duotone']" />
        <h2>{{ heading() | translate }}</h2>
        @if (message(); as message) {
          <p>{{ message | translate }}</p>
        }
        <ion-button (click)="of().reload()">{{ 'COMMON.RETRY' | translate }}</ion-button>
      </section>
    } @else {
      <ng-content>
        <div class="stack" aria-busy="true">
          <ion-skeleton-text animated />
          <ion-skeleton-text animated />
        </div>
      </ng-content>
    }
  `,
})
export class LoadComponent {
  readonly of = input.required<Pick<Load<unknown>, 'failed' | 'reload'>>();
  /** Dictionary keys of what the failure says. */
  readonly heading = input('COMMON.TRY_LATER');
  readonly message = input<string>();
}
