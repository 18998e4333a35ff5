import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import bankDuotone from '@phosphor-icons/core/duotone/bank-duotone.svg';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import filesDuotone from '@phosphor-icons/core/duotone/files-duotone.svg';
import moneyDuotone from '@phosphor-icons/core/duotone/money-duotone.svg';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

useIcons({ bankDuotone, checkCircleDuotone, filesDuotone, moneyDuotone });

/** Good news about a total loss, in a window of its own. The button closes it with the role "ok". */
@Component({
  selector: 'app-notice',
  imports: [IonButton, PictureComponent, TranslatePipe],
  styles: ':host { display: contents }',
  template: `
    <h2>{{ heading() | translate }}</h2>
    <app-picture color="success" [icons]="['check-circle-duotone', icon()]" />
    <p>{{ message() | translate }}</p>
    <ion-button (click)="modals.dismiss(undefined, 'ok')">{{ 'COMMON.OK' | translate }}</ion-button>
  `,
})
export class NoticeComponent {
  readonly heading = input.required<string>();
  readonly message = input.required<string>();
  readonly icon = input.required<string>();
  protected readonly modals = inject(ModalController);
}

@Component({
  selector: 'app-originals-received',
  imports: [NoticeComponent],
  template: `
    <app-notice
      [heading]="'ORIGINALS_RECEIVED.TITLE'"
      [message]="'ORIGINALS_RECEIVED.MESSAGE'"
      [icon]="'files-duotone'"
    />
  `,
})
export class OriginalsReceivedComponent {}

@Component({
  selector: 'app-succes-pay-transfer',
  imports: [NoticeComponent],
  template: `
    <app-notice
      [heading]="'SUCCESS_PAY_TRANSFER.TITLE'"
      [message]="'SUCCESS_PAY_TRANSFER.MESSAGE'"
      [icon]="'bank-duotone'"
    />
  `,
})
export class SuccesPayTransferComponent {}

@Component({
  selector: 'app-succes-pay-cheq',
  imports: [NoticeComponent],
  template: `
    <app-notice
      [heading]="'SUCCESS_PAY_CHEQUE.TITLE'"
      [message]="'SUCCESS_PAY_CHEQUE.MESSAGE'"
      [icon]="'money-duotone'"
    />
  `,
})
export class SuccesPayCheqComponent {}

/** The two for a car that is still being paid off; they speak Spanish only. */
@Component({
  selector: 'app-received-doctos',
  imports: [NoticeComponent],
  template: `
    <app-notice
      [heading]="'Originales recibidos'"
      [message]="'Notificaremos a tu financiera una vez concluido el pago. El tiempo estimado es de 3 días hábiles a partir de la entrega de documentos originales a Brevanta.'"
      [icon]="'files-duotone'"
    />
  `,
})
export class ReceivedDoctosComponent {}

@Component({
  selector: 'app-paid-out',
  imports: [NoticeComponent],
  template: `
    <app-notice
      [heading]="'Pago realizado'"
      [message]="'El pago se realizó a tu financiera, acercate con ellos para confirmar la aplicación en tu crédito.'"
      [icon]="'bank-duotone'"
    />
  `,
})
export class PaidOutComponent {}
