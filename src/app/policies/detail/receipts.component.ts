import { TitleCasePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import caretDownBold from '@phosphor-icons/core/bold/caret-down-bold.svg';
import { analytics } from '../../core/analytics/analytics';
import type { Policy, Receipt } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { PhoneNumberPipe } from '../../core/common/pipes';
import { Dialler } from '../../core/platform/dialler';
import { settings } from '../../core/settings';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { useIcons } from '../../core/ui/icons';
import { task } from '../../core/ui/task';
import { ReceiptToPay } from '../payment/receipt-to-pay';
import { PolicyRecords } from '../records/policy-records.service';
import { hasEnded, policyStatus } from '../records/policy-status';
import { calculatePayType, deadlineOf, payDecision, ReceiptGroup, receiptGroups } from './receipts';

useIcons({ caretDownBold });

const states: Record<string, { text: string; kind: string }> = {
  PAGADO: { text: 'POLICY_DETAIL.PAID', kind: 'good' },
  PENDIENTE: { text: 'POLICY_DETAIL.TO_PAY', kind: 'warn' },
  VENCIDO: { text: 'POLICY_DETAIL.PENDING_PAYMENT', kind: 'bad' },
  CANCELADO: { text: 'POLICY_DETAIL.CANCELED', kind: '' },
};

const refusals = {
  refuse: 'POLICY_DETAIL.PAYMENT_NOT_POSSIBLE_MESSAGE',
  special: 'POLICY_DETAIL.PAYMENT_SPECIAL_BUSINESS_MESSAGE',
};

/** A policy's receipts by endorsement, to be paid where the rules allow it. */
@Component({
  selector: 'app-receipts',
  imports: [CallButtonComponent, IonButton, IonIcon, PhoneNumberPipe, TranslatePipe],
  host: { class: 'stack' },
  styles: '.bar { align-items: center }',
  templateUrl: './receipts.component.html',
})
export class ReceiptsComponent {
  private readonly alerts = inject(AlertsService);
  protected readonly dialler = inject(Dialler);
  private readonly nav = inject(Navigation);
  private readonly records = inject(PolicyRecords);
  private readonly toPay = inject(ReceiptToPay);
  private readonly titleCase = new TitleCasePipe();
  private readonly language = inject(Language);
  private readonly track = analytics({
    screenName: 'mis_polizas_poliza_recibos',
    eventCategory: 'poliza',
  });

  readonly policy = input.required<Policy>();
  readonly receipts = input.required<Receipt[] | null | undefined>();

  protected readonly phone = settings.CUSTOMER_LINE;
  protected readonly groups = computed(() => receiptGroups(this.receipts() ?? []));
  protected readonly periodicityType = computed(() => calculatePayType(this.groups()));
  protected readonly deadlineOf = deadlineOf;
  /** Where there is nothing to pay in the app, what to do instead. */
  protected readonly notice = computed(() => {
    if (policyStatus(this.policy()) === 'conditional') return 'POLICY_DETAIL.CONTACT_AGENT';
    return hasEnded(this.policy()) && 'POLICY_DETAIL.NO_PENDING_RECEIPTS';
  });

  protected state({ estado }: Receipt) {
    return (
      states[estado?.includes('VENCIDO') ? 'VENCIDO' : estado] ?? {
        text: this.titleCase.transform(estado),
        kind: '',
      }
    );
  }

  protected readonly makePayment = task(async (group: ReceiptGroup, receipt: Receipt) => {
    const policy = this.policy();
    const decision = payDecision(this.records.withZeros(policy), this.groups(), group, receipt);
    if (decision !== 'special') {
      this.track.click('pagar', { eventProduct: policy.alias, eventStatus: receipt.estado });
    }
    if (decision === 'pay') {
      const place = `${group.recibos.indexOf(receipt) + 1} de ${group.recibos.length}`;
      this.toPay.chosen.set({ policy, endoso: group.endoso, place, receipt });
      await this.nav.open('/payment');
    } else {
      const message = this.language.text(refusals[decision], { phone: this.phone });
      await this.alerts.tell('POLICY_DETAIL.PAYMENT_NOT_POSSIBLE', message, 'COMMON.OK');
    }
  });
}
