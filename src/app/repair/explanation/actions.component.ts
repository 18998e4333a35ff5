import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { Dialler } from '../../core/platform/dialler';
import { Action } from './explanation';

/** The footer of a repair screen. */
@Component({
  selector: 'app-repair-actions',
  imports: [IonButton, IonFooter, TranslatePipe],
  styles: ':host { display: contents }',
  template: `
    @if (actions().length) {
      <ion-footer>
        @for (action of actions(); track $index) {
          <ion-button [attr.fill]="$first ? 'solid' : 'outline'" (click)="run(action)">
            {{ action.text | translate }}
          </ion-button>
        }
      </ion-footer>
    }
  `,
})
export class ActionsComponent {
  readonly actions = input.required<Action[]>();

  private readonly dialler = inject(Dialler);
  private readonly nav = inject(Navigation);

  protected run(action: Action): void {
    if ('dials' in action) this.dialler.call(action.dials);
    else this.nav.open(action.opens, action.query);
  }
}
