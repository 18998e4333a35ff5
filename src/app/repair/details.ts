import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import creditCardDuotone from '@phosphor-icons/core/duotone/credit-card-duotone.svg';
import fileMagnifyingGlassDuotone from '@phosphor-icons/core/duotone/file-magnifying-glass-duotone.svg';
import hourglassMediumDuotone from '@phosphor-icons/core/duotone/hourglass-medium-duotone.svg';
import packageDuotone from '@phosphor-icons/core/duotone/package-duotone.svg';
import phoneDuotone from '@phosphor-icons/core/duotone/phone-duotone.svg';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import truckTrailerDuotone from '@phosphor-icons/core/duotone/truck-trailer-duotone.svg';
import wrenchDuotone from '@phosphor-icons/core/duotone/wrench-duotone.svg';
import type { TextKey } from '../core/common/language';
import { PhoneNumberPipe } from '../core/common/pipes';
import { settings } from '../core/settings';
import { amountsDue } from './explanation/amounts';
import { callBrevanta, callPlace } from './explanation/contacts';
import {
  bold,
  dateRow,
  DIVIDER,
  Explanation,
  Line,
  Optional,
  Repair,
  Words,
} from './explanation/explanation';

// What the detail page says in each scenario. `SCENARIOS` names the one for each code.

export type Detail = (repair: Repair) => Explanation;

const WAITING = { hourglassMediumDuotone, carProfileDuotone };
const TOW_TRUCK = { truckTrailerDuotone, carProfileDuotone };
const PARTS = { wrenchDuotone, packageDuotone };
const REPAIRING = { carProfileDuotone, wrenchDuotone };

const CALL = callBrevanta(settings.CUSTOMER_LINE);
const AREA_CODE = 'DELIVERY_DELAY.LADA_55';

const place = (r: Repair) =>
  r.isWorkshop ? 'DELIVER_GENERAL.THE_WORKSHOP' : 'DELIVER_GENERAL.THE_AGENCY';

// Notices in place of the tracker

const notice =
  (title: string, line: Words, dials: string): Detail =>
  () => ({
    picture: { fileMagnifyingGlassDuotone, phoneDuotone },
    title,
    lines: [line],
    actions: [{ text: 'REPAIR_ENTRY.CALL', dials }],
  });
export const validatingFile = notice(
  'REPAIR_ENTRY.VALIDATING_FILE',
  [...bold('REPAIR_ENTRY.PLEASE_CALL'), 'REPAIR_ENTRY.ATTENTION_CENTER'],
  settings.CLAIMS_LINE,
);
export const noAttention = notice(
  'REPAIR_ENTRY.REPAIR',
  [
    'REPAIR_ENTRY.NO_ATTENTION_MESSAGE',
    `<strong>${new PhoneNumberPipe().transform(settings.CUSTOMER_LINE)}</strong>.`,
  ],
  settings.CUSTOMER_LINE,
);

// Transfer and valuation

const transfer =
  (title: string, ...lines: Words[]): Detail =>
  () => ({ picture: TOW_TRUCK, title, lines, actions: [CALL] });
export const transferring = transfer(
  'DELIVER_GENERAL.TRANSFER_IN_PROCESS',
  'DELIVER_GENERAL.TRANSFERRING_VEHICLE_2DAYS',
);
export const transferLate = transfer('DELIVER_GENERAL.TRANSFER_DELAY', [
  'DELIVER_GENERAL.TRANSFER_DELAYED',
  AREA_CODE,
]);
export const transferNegotiated = transfer(
  'DELIVER_GENERAL.TRANSFER_IN_PROCESS',
  'DELIVER_GENERAL.NEGOTIATING_COSTS',
  'DELIVER_GENERAL.MANAGING_TRANSFER',
  'DELIVER_GENERAL.CHECK_STATUS_AFTER',
);

const evaluatingUntil = (date: string): Explanation => ({
  picture: WAITING,
  title: 'DELIVER_GENERAL.DAMAGE_VALUATION_IN_PROCESS',
  lines: [
    'DELIVER_GENERAL.EVALUATING_DAMAGES',
    date && [
      'DELIVER_GENERAL.AFTER_DATE',
      ...bold(date),
      'DELIVER_GENERAL.CHECK_STATUS_AFTER_DATE',
    ],
  ],
});
export const evaluating: Detail = (r) => evaluatingUntil(r.afterAdjudication(r.fechaIngreso));
export const evaluating72Hours: Detail = (r) => evaluatingUntil(r.day(r.fechaAdjudicacionMas72hrs));

export const valuing: Detail = (r) => ({
  picture: PARTS,
  title: 'DELIVER_GENERAL.VALUATION_IN_PROCESS',
  lines: ['DELIVER_GENERAL.VALUING_DAMAGES', r.isWorkshop && 'DELIVER_GENERAL.CHECK_NEXT_STEPS'],
});

// Delays

const late =
  (title: string, ...sentence: string[]): Detail =>
  () => ({ picture: WAITING, title, lines: [[...sentence, AREA_CODE]] });
export const withCall =
  (detail: Detail): Detail =>
  (r) => ({ ...detail(r), actions: [CALL] });

const lateRepair = (text: 'REPAIR_DELAY_ALT' | 'PARTS_DELAY' | 'DELAY_MESSAGE') =>
  late(
    'DELIVERY_DELAY.REPAIR_DELAY',
    ...([1, 2, 3, 4, 5] as const).map((n) => `DELIVERY_DELAY.${text}_${n}` satisfies TextKey),
  );

export const valuationLate = late(
  'DELIVER_GENERAL.VALUATION_DELAY',
  'DELIVER_GENERAL.REVIEWING_VEHICLE',
);
export const workshopLate = lateRepair('REPAIR_DELAY_ALT');
export const partsLate = withCall(lateRepair('PARTS_DELAY'));
export const repairLate = withCall(lateRepair('DELAY_MESSAGE'));

// Parts and repair

const VALUED = 'DELIVER_PROMISE.DAMAGE_VALUATION_COMPLETE';
const IN_PROGRESS = 'DELIVER_PROMISE.REPAIR_IN_PROGRESS';
const ON_THE_WAY = 'DELIVER_PROMISE.PARTS_ON_THE_WAY';
const ABOUT_TO_BE_SENT = 'DELIVER_PROMISE.PARTS_ABOUT_TO_BE_SENT';
const ASK_WORKSHOP = 'DELIVER_PROMISE.CHECK_WITH_WORKSHOP_ENTRY_DATE';
const AGENCY_HAS_PARTS = [
  'DELIVER_PROMISE.CHECK_AGENCY_PARTS_STATUS',
  '.',
  'DELIVER_PROMISE.PARTS_RESPONSIBILITY',
];
const AGENCY_RESPONSIBLE = 'DELIVER_PROMISE.AGENCY_RESPONSIBLE_PARTS';
const TIME_VARIES = 'DELIVER_PROMISE.PARTS_DELIVERY_TIME_VARIES';
const LOOK_AGAIN = 'DELIVER_PROMISE.CONSULT_REPAIR_STATUS_AGAIN';
const DATE_SOON = 'DELIVER_PROMISE.SOON_SHOW_DELIVERY_DATE';
const WE_ARE_REPAIRING = ['DELIVER_PROMISE.REPAIRING_VEHICLE_1', '.'];
const ESTIMATED_WEEK = 'DELIVER_PROMISE.WEEK_ESTIMATED_DELIVERY';
const ESTIMATED_DATE = 'DELIVER_PROMISE.DATE_ESTIMATED_DELIVERY';
const PROOF_AT_DELIVERY = 'DELIVER_PROMISE.FOR_DELIVERY_WITH_PAYMENT';

const askAgency = (r: Repair) =>
  !r.hasPromise &&
  !r.isWorkshop && [
    'DELIVER_PROMISE.CHECK_STATUS_1',
    'DELIVER_PROMISE.CHECK_STATUS_2',
    'DELIVER_PROMISE.CHECK_STATUS_3',
  ];
const proofToAgency = (r: Repair) => r.pagaDeducible && 'DELIVER_PROMISE.AFTER_DEDUCTIBLE_PAYMENT';

/** What the proof of payment is for. */
function paidItems({ pagaDeducible, pagaDemerito }: Repair): string {
  if (pagaDeducible && pagaDemerito) return 'DELIVERY_DELAY.DEDUCTIBLE_AND_DEMERIT_DOT';
  if (pagaDeducible) return 'DELIVERY_DELAY.DEDUCTIBLE_DOT';
  return pagaDemerito ? 'DELIVER_PROMISE.DEMERIT' : '';
}

/** The amounts below these sentences, for whoever has something to pay. */
const payment = (r: Repair, ...lines: Optional<Words>[]) =>
  (r.pagaDeducible || r.pagaDemerito) && { lines, amounts: amountsDue(r) };

/** A concluded valuation. */
const valued = (
  r: Repair,
  lines: Optional<Line>[],
  proof: Optional<Words>[] = [PROOF_AT_DELIVERY],
): Explanation => ({
  picture: PARTS,
  title: VALUED,
  lines,
  payment: payment(r, ...proof),
  params: { txtPaid: paidItems(r) },
});

const fromDate = (r: Repair) =>
  dateRow('DELIVER_PROMISE.FROM_LABEL', r.day(r.fechaPromesaMasPeriodo));

export const partsOrdered: Detail = (r) =>
  valued(
    r,
    [
      r.hasPromise && ON_THE_WAY,
      r.isWorkshop && ASK_WORKSHOP,
      DIVIDER,
      !r.isWorkshop && AGENCY_HAS_PARTS,
    ],
    [PROOF_AT_DELIVERY, proofToAgency(r)],
  );

export const partsWithWeek: Detail = (r) => {
  const located = r.banderaHoras === '1';
  const locating = r.banderaHoras === '0';
  return valued(r, [
    r.hasPromise && located && ON_THE_WAY,
    r.hasPromise &&
      locating && ['DELIVER_PROMISE.PROCESS_STARTED_1', 'DELIVER_PROMISE.PROCESS_STARTED_2'],
    dateRow(located ? ESTIMATED_WEEK : locating ? ESTIMATED_DATE : '', r.week),
    DIVIDER,
    r.isWorkshop && located && TIME_VARIES,
    locating && DATE_SOON,
  ]);
};

export const partsBySupervisor: Detail = (r) =>
  valued(r, [
    ON_THE_WAY,
    fromDate(r),
    'DELIVER_PROMISE.CHECK_WITH_SUPERVISOR_SERVICE_DELIVERY',
    DIVIDER,
    TIME_VARIES,
  ]);

export const partsWithDate: Detail = (r) =>
  valued(
    r,
    [
      r.hasPromise && ON_THE_WAY,
      !r.fechaPromesaMasPeriodo && dateRow(ESTIMATED_DATE, r.day(r.fechaPromesa)),
      r.isWorkshop && ASK_WORKSHOP,
      DIVIDER,
      r.hasPromise && AGENCY_HAS_PARTS,
      r.banderaHoras === '0' && DATE_SOON,
    ],
    [proofToAgency(r)],
  );

export const partsBeforeEntry: Detail = (r) =>
  valued(
    r,
    [
      r.hasPromise && ON_THE_WAY,
      r.isWorkshop && ASK_WORKSHOP,
      DIVIDER,
      !r.isWorkshop && AGENCY_RESPONSIBLE,
    ],
    [proofToAgency(r)],
  );

export const entryBySupervisor: Detail = (r) =>
  valued(r, [
    r.hasPromise && ON_THE_WAY,
    fromDate(r),
    'DELIVER_PROMISE.CHECK_WITH_SUPERVISOR_SERVICE_PARTS',
    DIVIDER,
    TIME_VARIES,
  ]);

export const partsComplete: Detail = (r) =>
  valued(r, [
    r.hasPromise && [
      'DELIVER_PROMISE.PARTS_SUPPLY_COMPLETE_1',
      'DELIVER_PROMISE.PARTS_SUPPLY_COMPLETE_2',
    ],
    dateRow('DELIVER_PROMISE.SUGGESTED_ENTRY_DATE', r.day(r.fechaRecepcionMas15dias)),
    'DELIVER_PROMISE.SUGGESTED_DATE_PARTS_PROTECTION',
  ]);

export const entryByAgency: Detail = (r) =>
  valued(
    r,
    [askAgency(r), r.isWorkshop && ASK_WORKSHOP, DIVIDER, AGENCY_RESPONSIBLE],
    [!r.isWorkshop && proofToAgency(r)],
  );

export const partsUnsent: Detail = (r) =>
  valued(r, [ABOUT_TO_BE_SENT, askAgency(r), LOOK_AGAIN, DIVIDER, AGENCY_RESPONSIBLE], []);

const waitingForShipment =
  (...more: Words[]): Detail =>
  (r) => {
    const dateBussinesDays = r.afterAdjudication(r.fechaPromesaMasPeriodo);
    return {
      picture: WAITING,
      title: VALUED,
      lines: [
        ABOUT_TO_BE_SENT,
        dateBussinesDays && 'DELIVER_PROMISE.CONSULT_AFTER_BUSINESS_DAYS',
        ...more,
      ],
      params: { dateBussinesDays },
    };
  };
export const shipmentPending = waitingForShipment();
export const agencyShipmentPending = waitingForShipment(AGENCY_RESPONSIBLE);

export const partsShipped: Detail = (r) =>
  valued(r, [ON_THE_WAY, askAgency(r), fromDate(r), LOOK_AGAIN]);

export const readyForEntry: Detail = (r) =>
  valued(r, [
    [
      'DELIVER_PROMISE.CONTACT_WORKSHOP_1',
      place(r),
      'DELIVER_PROMISE.CONTACT_WORKSHOP_2',
      'DELIVER_PROMISE.CONTACT_WORKSHOP_3',
      'DELIVER_PROMISE.CONTACT_WORKSHOP_4',
    ],
  ]);

const started = (r: Repair, date?: Optional<Line>): Explanation => ({
  ...valued(r, [['DELIVER_PROMISE.REPAIR_STARTED_1', 'DELIVER_PROMISE.REPAIR_STARTED_2'], date]),
  picture: REPAIRING,
});
export const repairStarted: Detail = (r) => ({ ...started(r), title: undefined });
export const startedWithWeek: Detail = (r) => started(r, dateRow(ESTIMATED_WEEK, r.week));
export const startedWithDate: Detail = (r) =>
  started(r, dateRow(ESTIMATED_DATE, r.day(r.fechaPromesa)));

const postponed = (r: Repair, ...dates: string[]): Explanation => ({
  ...valued(r, [
    WE_ARE_REPAIRING,
    dateRow('DELIVER_PROMISE.NEW_ESTIMATED_DELIVERY_DATE', ...dates),
    DIVIDER,
    'DELIVER_PROMISE.QUALITY_COMMITMENT',
    'DELIVER_PROMISE.MORE_INFO_CONTACT_SUPERVISOR',
  ]),
  picture: REPAIRING,
  title: IN_PROGRESS,
});
export const newWeek: Detail = (r) => postponed(r, r.week);
export const newDate: Detail = (r) => postponed(r, r.afterAdjudication(r.fechaPromesaMasPeriodo));
export const newPromise: Detail = (r) =>
  postponed(r, r.afterAdjudication(r.fechaPromesaMasPeriodo), r.day(r.nuevaFechaPromesa));

const repairing = (r: Repair, ...lines: Optional<Line>[]) =>
  valued(r, lines, [
    [
      'DELIVERY_DELAY.VEHICLE_DELIVERY_1',
      'DELIVERY_DELAY.VEHICLE_DELIVERY_2',
      'DELIVERY_DELAY.VEHICLE_DELIVERY_3',
      paidItems(r),
    ],
  ]);
export const repairingWithWeek: Detail = (r) =>
  repairing(r, r.proveedor && WE_ARE_REPAIRING, r.hasPromise && dateRow(ESTIMATED_WEEK, r.week));
export const repairingWithoutDate: Detail = (r) =>
  repairing(r, WE_ARE_REPAIRING, 'DELIVER_PROMISE.CONSULT_WITH_SUPERVISOR_DELIVERY_DATE');

export const repairingAtAgency: Detail = (r) => ({
  picture: PARTS,
  title: IN_PROGRESS,
  lines: [
    r.isAgency && WE_ARE_REPAIRING,
    dateRow(ESTIMATED_DATE, r.day(r.fechaPromesa)),
    DIVIDER,
    AGENCY_HAS_PARTS,
  ],
  payment: payment(
    r,
    r.pagaDeducible && r.pagaDemerito
      ? 'DELIVER_PROMISE.AFTER_DEDUCTIBLE_DEMERIT_PAYMENT'
      : proofToAgency(r),
  ),
});

// Delivery

export const repaired: Detail = (r) => ({
  picture: { carProfileDuotone, creditCardDuotone },
  title: 'DELIVER_GENERAL.WE_REPAIRED',
  lines: [
    [
      ...bold(
        r.isWorkshop ? 'DELIVER_GENERAL.CALL_THE_WORKSHOP' : 'DELIVER_GENERAL.CALL_THE_AGENCY',
      ),
      'DELIVER_GENERAL.CALL_TO_COORDINATE',
    ],
  ],
  payment: payment(r, ['DELIVER_GENERAL.FOR_DELIVERY', paidItems(r)]),
  actions: [callPlace(r)],
});

export const delivered: Detail = (r) => ({
  picture: { shieldCheckDuotone, carProfileDuotone },
  title: 'DELIVER_GENERAL.DELIVERED',
  lines: [['DELIVER_GENERAL.VEHICLE_DELIVERED_IN', place(r)]],
  actions: [{ text: 'DELIVER_GENERAL.FINISH', opens: '/menu/tabs/tab1' }],
});
