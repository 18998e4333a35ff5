import type { Policy } from '../../core/backend/poliza.service';
import type { CardLabels } from '../card/policy-card.component';
import { hasTracker } from '../records/linked-policies.service';

/** How the picker behaves in one mode. */
export interface ModeRules {
  labels: CardLabels;
  /** What takes the tap: the whole card, its button alone, or the whole card with an arrow for a button. */
  tap: 'card' | 'button' | 'arrow';
  /** What a user without policies gets: the circulation card, or the way to link one. */
  withoutPolicy: 'circulationCard' | 'link';
  /** Lists only these policies. The test needs their details. */
  only?: (policy: Policy) => boolean;
  /** Reminds the user of an alias or a usual driver that is missing, before the flow goes on. */
  asksForNames?: true;
  /** The next screen asks for the detail itself, so a tap does not wait for it. */
  skipsDetail?: true;
  /** After a recent collision report without a policy, the circulation card gives way to the call centre. */
  limitsReports?: true;
  showsReceiptState?: true;
  /** The circulation card says that a total theft is reported by telephone. */
  partialTheftOnly?: true;
}

/** Spanish in every language, like the labels of the theft mode. */
const cancelled = 'Cancelada a Solicitud';

const labels = {
  inciso: 'MY_POLICIES.INCISO',
  validity: 'MY_POLICIES.VALIDITY',
  vehicle: 'MY_POLICIES.VEHICLE',
};

export type PickerMode = 'report' | 'assistance' | 'theft' | 'tracking' | 'detail';

export const MODES: Record<PickerMode, ModeRules> = {
  report: {
    labels: { ...labels, cancelled },
    tap: 'card',
    withoutPolicy: 'circulationCard',
    asksForNames: true,
    limitsReports: true,
  },
  assistance: {
    labels: {
      inciso: 'POLICIES.ENDORSEMENT',
      validity: 'POLICIES.VALIDITY',
      vehicle: 'POLICIES.VEHICLE',
      cancelled,
    },
    tap: 'card',
    withoutPolicy: 'circulationCard',
    asksForNames: true,
  },
  theft: {
    labels: { inciso: 'Inciso', validity: 'Vigencia', vehicle: 'Vehículo', cancelled },
    tap: 'button',
    withoutPolicy: 'circulationCard',
    limitsReports: true,
    showsReceiptState: true,
    partialTheftOnly: true,
  },
  tracking: { labels, tap: 'arrow', withoutPolicy: 'link', only: hasTracker, asksForNames: true },
  detail: {
    labels: { ...labels, cancelled },
    tap: 'card',
    withoutPolicy: 'link',
    skipsDetail: true,
  },
};
