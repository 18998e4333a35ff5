import { inject } from '@angular/core';
import type { Policy } from '../core/backend/poliza.service';
import { Language } from '../core/common/language';
import { policyStatus, STATUS_TEXTS } from './records/policy-status';

/** What the policy screens tell analytics of a policy: its alias, and its status as the user reads it. */
export function policyEventFields() {
  const language = inject(Language);
  return (policy?: Policy) => {
    const status = policy && policyStatus(policy);
    // Analytics knows a cancelled policy by its Spanish text alone.
    const text = status === 'cancelled' ? 'Cancelada a Solicitud' : status && STATUS_TEXTS[status];
    return { eventProduct: policy?.alias, eventStatus: text && language.text(text) };
  };
}
