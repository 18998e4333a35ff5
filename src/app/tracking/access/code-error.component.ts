import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import lockKeyDuotone from '@phosphor-icons/core/duotone/lock-key-duotone.svg';
import warningCircleDuotone from '@phosphor-icons/core/duotone/warning-circle-duotone.svg';
import { Navigation } from '../../core/common/navigation';
import { Dialler } from '../../core/platform/dialler';
import { settings } from '../../core/settings';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';
import { secretAnswer } from './secrets';

/** What is left after a wrong code: the security question, or a call. */
@Component({
  selector: 'app-code-error',
  imports: [CallButtonComponent, IonButton, PictureComponent, TranslatePipe],
  template: `
    <h2>{{ 'CODE_ERROR.TITLE' | translate }}</h2>
    <app-picture [icons]="icons" />
    <p>{{ 'CODE_ERROR.MESSAGE' | translate }}</p>
    <ion-button (click)="answerQuestionNavigate()">
      {{ 'CODE_ERROR.ANSWER_QUESTION_BTN' | translate }}
    </ion-button>
    <app-call-button fill="outline" (click)="callToBrevanta()">
      {{ 'CODE_ERROR.CALL_BREVANTA_BTN' | translate }}
    </app-call-button>
  `,
})
export class CodeErrorComponent {
  private readonly dialler = inject(Dialler);
  private readonly modals = inject(ModalController);
  private readonly nav = inject(Navigation);

  protected readonly icons = useIcons({ lockKeyDuotone, warningCircleDuotone });

  protected answerQuestionNavigate(): void {
    this.nav.open(secretAnswer.exists() ? '/cendrix-question' : '/cendrix-restart');
    this.modals.dismiss();
  }

  protected callToBrevanta(): void {
    this.modals.dismiss();
    this.dialler.call(settings.CLAIMS_LINE);
  }
}
