import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import warningDuotone from '@phosphor-icons/core/duotone/warning-duotone.svg';
import { Language } from '../core/common/language';
import { NoticeBody } from '../core/ui/notice-body';
import { NoticeWindowComponent } from '../core/ui/notice-window.component';

const KINDS = { parcial: 'MODAL_ROBO.PARTIAL', total: 'MODAL_ROBO.TOTAL' } as const;

/** Asks whether the kind of theft is the right one; closes with the role "ok" when it is. */
@Component({
  selector: 'app-modal-robo',
  imports: [IonButton, NoticeWindowComponent, TranslatePipe],
  template: `
    <app-notice-window button="MODAL_ROBO.CONTINUE_BUTTON" [notice]="notice()">
      <ion-button fill="clear" (click)="modals.dismiss()">{{
        'MODAL_ROBO.CANCEL_BUTTON' | translate
      }}</ion-button>
    </app-notice-window>
  `,
})
export class ModalRoboComponent {
  readonly robo = input.required<keyof typeof KINDS>();

  private readonly language = inject(Language);
  protected readonly modals = inject(ModalController);
  protected readonly notice = computed<NoticeBody>(() => ({
    picture: { warningDuotone, carProfileDuotone },
    title: 'MODAL_ROBO.TITLE',
    text: 'MODAL_ROBO.CONFIRM_MESSAGE',
    params: { number: this.language.text(KINDS[this.robo()]) },
  }));
}
