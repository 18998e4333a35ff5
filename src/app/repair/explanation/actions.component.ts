import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { Dialler } from '../../core/platform/dialler';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { Action } from './explanation';

/** The footer of a repair screen. */
@Component({
  selector: 'app-repair-actions',
  imports: [CallButtonComponent, IonButton, IonFooter, TranslatePipe],
  styles: ':host { display: contents }',
  template: `
    @if (actions().length) {
      <ion-footer>
        @for (action of actions(); track $index) {
          @let fill = $first ? 'solid' : 'outline';
          @if ('dials' in action) {
            <app-call-button [fill]="fill" (click)="dialler.call(action.dials)">
              {{ action.text | translate }}
            </app-call-button>
          } @else {
            <ion-button [fill]="fill" (click)="nav.open(action.opens, action.query)">
              {{ action.text | translate }}
            </ion-button>
          }
        }
      </ion-footer>
    }
  `,
})
export class ActionsComponent {
  readonly actions = input.required<Action[]>();

  protected readonly dialler = inject(Dialler);
  protected readonly nav = inject(Navigation);
}
