import { booleanAttribute, Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * A page's main button, with a spinner while it is busy: `<app-main-button [busy]="send.busy()" (click)="send()">Enviar</app-main-button>`
 * In a form: `type="submit" form="its-id"`. While busy it keeps its size and is disabled.
 */
@Component({
  selector: 'app-main-button',
  imports: [IonButton, IonSpinner, TranslatePipe],
  styles: ':host { display: contents }',
  template: `
    <ion-button
      [type]="type()"
      [form]="form()"
      [fill]="fill()"
      [disabled]="disabled() || busy()"
      [attr.aria-busy]="busy()"
    >
      @if (busy()) {
        <ion-spinner aria-hidden="true" /> {{ waiting() | translate }}
      }
      <span [hidden]="busy()"><ng-content /></span>
    </ion-button>
  `,
})
export class MainButtonComponent {
  readonly busy = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly fill = input<'clear' | 'outline' | 'solid'>('solid');
  readonly type = input<'button' | 'submit'>('button');
  readonly form = input<string>();
  /** The key of its text while it is busy. */
  readonly waiting = input('COMMON.SENDING');
}
