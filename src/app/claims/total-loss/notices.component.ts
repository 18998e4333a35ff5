import { Component, computed, inject, input } from '@angular/core';
import bankDuotone from '@phosphor-icons/core/duotone/bank-duotone.svg';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import filesDuotone from '@phosphor-icons/core/duotone/files-duotone.svg';
import moneyDuotone from '@phosphor-icons/core/duotone/money-duotone.svg';
import { load } from '../../core/ui/load';
import { NoticeBody } from '../../core/ui/notice-body';
import { NoticeWindowComponent } from '../../core/ui/notice-window.component';
import { paymentDay } from './payment-day';
import { PerdidaTotalService } from './perdida-total.service';

const template = '<app-notice-window [notice]="notice" />';

const goodNews = (
  title: string,
  text: NoticeBody['text'],
  subject: NoticeBody['picture'],
): NoticeBody => ({
  picture: { checkCircleDuotone, ...subject },
  tone: 'success',
  title,
  text,
});

@Component({
  selector: 'app-originals-received',
  imports: [NoticeWindowComponent],
  template: '<app-notice-window [notice]="notice()" />',
})
export class OriginalsReceivedComponent {
  readonly report = input.required<string>();

  private readonly crm = inject(PerdidaTotalService);

  /** The message does not say when the originals were delivered; the claim's file does. */
  private readonly file = load({
    params: this.report,
    loader: async ({ params }) => (params ? this.crm.getStatusReport(params) : undefined),
  });

  protected readonly notice = computed(() => {
    const day = paymentDay(this.file.value()?.fechaOriginales, new Date());
    const text = ['ORIGINALS_RECEIVED.MESSAGE', day && 'ORIGINALS_RECEIVED.WAIT_PAYMENT', day];
    return goodNews('ORIGINALS_RECEIVED.TITLE', text, { filesDuotone });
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
    'El pago se realizó a tu financiera, acércate con ellos para confirmar la aplicación en tu crédito.',
    { bankDuotone },
  );
}
