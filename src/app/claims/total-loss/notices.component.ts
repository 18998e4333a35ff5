import { Component } from '@angular/core';
import bankDuotone from '@phosphor-icons/core/duotone/bank-duotone.svg';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import filesDuotone from '@phosphor-icons/core/duotone/files-duotone.svg';
import moneyDuotone from '@phosphor-icons/core/duotone/money-duotone.svg';
import { NoticeBody } from '../../core/ui/notice-body';
import { NoticeWindowComponent } from '../../core/ui/notice-window.component';

const template = '<app-notice-window [notice]="notice" />';

const goodNews = (title: string, text: string, subject: NoticeBody['picture']): NoticeBody => ({
  picture: { checkCircleDuotone, ...subject },
  tone: 'success',
  title,
  text,
});

@Component({
  selector: 'app-originals-received',
  imports: [NoticeWindowComponent],
  template,
})
export class OriginalsReceivedComponent {
  protected readonly notice = goodNews('ORIGINALS_RECEIVED.TITLE', 'ORIGINALS_RECEIVED.MESSAGE', {
    filesDuotone,
  });
}

@Component({
  selector: 'app-succes-pay-transfer',
  imports: [NoticeWindowComponent],
  template,
})
export class SuccesPayTransferComponent {
  protected readonly notice = goodNews(
    'SUCCESS_PAY_TRANSFER.TITLE',
    'SUCCESS_PAY_TRANSFER.MESSAGE',
    { bankDuotone },
  );
}

@Component({
  selector: 'app-succes-pay-cheq',
  imports: [NoticeWindowComponent],
  template,
})
export class SuccesPayCheqComponent {
  protected readonly notice = goodNews('SUCCESS_PAY_CHEQUE.TITLE', 'SUCCESS_PAY_CHEQUE.MESSAGE', {
    moneyDuotone,
  });
}

/** The two for a car that is still being paid off; they speak Spanish only. */
@Component({
  selector: 'app-received-doctos',
  imports: [NoticeWindowComponent],
  template,
})
export class ReceivedDoctosComponent {
  protected readonly notice = goodNews(
    'Originales recibidos',
    'Notificaremos a tu financiera una vez concluido el pago. El tiempo estimado es de 3 días hábiles a partir de la entrega de documentos originales a Brevanta.',
    { filesDuotone },
  );
}

@Component({
  selector: 'app-paid-out',
  imports: [NoticeWindowComponent],
  template,
})
export class PaidOutComponent {
  protected readonly notice = goodNews(
    'Pago realizado',
    'El pago se realizó a tu financiera, acercate con ellos para confirmar la aplicación en tu crédito.',
    { bankDuotone },
  );
}
