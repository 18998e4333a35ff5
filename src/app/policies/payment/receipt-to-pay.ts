import { Injectable, signal } from '@angular/core';
import type { Policy, Receipt } from '../../core/backend/poliza.service';
import { onPersonChange } from '../../core/stores/session';

/** The receipt that the user has tapped to pay. Only the payment page reads it. */
@Injectable({ providedIn: 'root' })
export class ReceiptToPay {
  /** `place` is the receipt's in its endorsement: "2 de 4". */
  readonly chosen = signal<
    { policy: Policy; endoso: string; place: string; receipt: Receipt } | undefined
  >(undefined);

  constructor() {
    onPersonChange(() => this.chosen.set(undefined));
  }
}
