import type { KeyIn, TextKey } from '../core/common/language';
import type { Address } from '../core/common/navigation';
import * as details from './details';
import type { ContactRules } from './explanation/contacts';
import type { RepairRecord } from './repair-reports.service';

export const STAGES = ['ADMISSION', 'VALUATION', 'REPAIR', 'DELIVERY'] as const;
type Stage = (typeof STAGES)[number];

export interface RepairScenario extends ContactRules {
  /** The stages under way. Without any, the dashboard shows `detail` in place of the tracker. */
  stages: Stage[];
  /** The status line, also of the claim's card on the home. */
  message?: TextKey;
  /** A second line about the parts. */
  caption?: TextKey;
  /** What the customer has to do, besides paying. */
  todo?: TextKey;
  /** Where a tap on the current stage leads. */
  opens: Address;
  detail?: details.Detail;
  /** The detail page leaves out the contacts. */
  detailOnly?: true;
  /** Shown as it is even while the insurer asks for the entry date. */
  needsNoEntryDate?: true;
}

const DETAIL_PAGE: Address = '/deliver-promise-repair';

/** A row: the message, the detail page's content or another page, and what else differs. */
const at =
  (...stages: Stage[]) =>
  (
    message: KeyIn<'REPAIR_ENTRY'>,
    next: details.Detail | Address,
    ...more: Partial<RepairScenario>[]
  ): RepairScenario =>
    Object.assign(
      { stages, message: `REPAIR_ENTRY.${message}` satisfies TextKey },
      typeof next === 'string' ? { opens: next } : { opens: DETAIL_PAGE, detail: next },
      more.reduce((all, one) => ({ ...all, ...one }), {}),
    );
const admission = at('ADMISSION');
const transfer = at('ADMISSION', 'VALUATION');
const valuation = at('VALUATION');
const repair = at('REPAIR');
const delivery = at('DELIVERY');
const notice = at();

const todo = (todo: TextKey) => ({ todo });
const awaitCall = todo('REPAIR_STEPS.AWAIT_CALL');
const arrangeEntry = todo('REPAIR_STEPS.ARRANGE_ENTRY');
const readResult = todo('REPAIR_STEPS.READ_RESULT');
const reactivate = todo('REPAIR_STEPS.REACTIVATE_ORDER');

const parts = { caption: 'REPAIR_ENTRY.WAITING_PARTS' } as const;
const lateParts = { caption: 'ATRASO_REFACCIONES.PARTS_DELAY' } as const;
const inRepair = { caption: 'REPAIR_ENTRY.VEHICLE_IN_REPAIR' } as const;

const detailOnly = { detailOnly: true } as const;
const needsNoEntryDate = { needsNoEntryDate: true } as const;
const unassigned = { needsSupplier: true, alwaysCall: true } as const;

const NO_ATTENTION: RepairScenario = {
  stages: [],
  opens: DETAIL_PAGE,
  detail: details.noAttention,
};
const ENTRY_DATE = admission(
  'CONFIRM_ENTRY_DATE',
  '/admision',
  todo('ADMISION.CONFIRM_ENTRY_DATE_DESC'),
);

/** Every `escenario` that the insurer sends. Codes are texts: "3.10" is not "3.1". */
// prettier-ignore
export const SCENARIOS = new Map<string, RepairScenario>(Object.entries({
  '0': NO_ATTENTION,
  '32': notice('VALIDATING_FILE', details.validatingFile),

  '28': admission('REACTIVATE_ADMISSION', '/admision', reactivate),
  '30': admission('REACTIVATE_ADMISSION', '/admision', reactivate),
  '31': admission('REACTIVATE_ADMISSION', '/admision', reactivate),
  '29': admission('VALUATION_DELAY', '/valuacion', todo('REPAIR_STEPS.CALL_SUPERVISOR')),
  '3.1': transfer('TRANSFER_IN_PROCESS', details.transferring, detailOnly),
  '3.2': transfer('TRANSFER_DELAY', details.transferLate, detailOnly, awaitCall),
  '3.3': transfer('TRANSFER_IN_PROCESS', details.transferNegotiated, detailOnly),

  '1': valuation('EVALUATING_DAMAGES', details.evaluating, needsNoEntryDate, { needsSupplier: true }),
  '3': valuation('EVALUATING_DAMAGES', details.valuationLate, unassigned, awaitCall),
  '4': valuation('EVALUATING_DAMAGES', details.evaluating72Hours, needsNoEntryDate),
  '6': valuation('EVALUATING_DAMAGES', details.withCall(details.valuationLate), awaitCall),
  '7': valuation('EVALUATING_DAMAGES', details.withCall(details.valuationLate), awaitCall),
  '33': valuation('EVALUATING_DAMAGES', details.valuing, unassigned, detailOnly),
  '34': valuation('VALUATION_DELAY', details.withCall(details.valuationLate), detailOnly, awaitCall),
  '26': valuation('EVALUATING_DAMAGES_SHORT', '/valuacion', awaitCall),
  '27': valuation('EVALUATING_DAMAGES', '/valuacion', needsNoEntryDate),
  '9': valuation('START_TOTAL_LOSS', '/perdida-total', readResult),
  '10': valuation('START_TOTAL_LOSS', '/perdida-total-end', readResult),
  '20': valuation('DAMAGE_PAYMENT', '/pago-danos', readResult),
  '21': valuation('DAMAGE_PAYMENT', '/pago-danos', readResult),
  '22': valuation('DAMAGE_PAYMENT', '/pago-danos', readResult),
  '23': valuation('DAMAGE_LESS_DEDUCTIBLE', '/pago-danos', readResult),
  '24': valuation('DAMAGE_LESS_DEDUCTIBLE', '/pago-danos', readResult),

  '11': repair('REPAIRING_VEHICLE', details.partsOrdered, parts, detailOnly, arrangeEntry),
  '11.1': repair('WAITING_PARTS', details.partsWithWeek, parts),
  '11.2': repair('WAITING_PARTS', details.partsBySupervisor, parts),
  '11.3': repair('WAITING_PARTS', details.partsWithDate, parts, arrangeEntry),
  '12': repair('REPAIRING_VEHICLE', details.partsBeforeEntry, parts, detailOnly, arrangeEntry),
  '12.1': repair('WAITING_PARTS', details.entryBySupervisor, parts, arrangeEntry),
  '12.2': repair('WAITING_PARTS', details.partsComplete, parts, arrangeEntry),
  '12.3': repair('WAITING_PARTS', details.entryByAgency, parts, arrangeEntry),
  '13': repair('REPAIRING_VEHICLE', details.partsUnsent, parts, detailOnly),
  '13.1': repair('VALUATION_COMPLETED', details.shipmentPending, parts),
  '13.2': repair('VALUATION_COMPLETED', details.agencyShipmentPending, parts),
  '14': repair('VEHICLE_IN_REPAIR', details.repairStarted, inRepair, detailOnly),
  '14.1': repair('VEHICLE_IN_REPAIR', details.startedWithWeek, inRepair),
  '14.2': repair('VEHICLE_IN_REPAIR', details.startedWithDate, inRepair),
  '14.3': repair('VEHICLE_IN_REPAIR', details.workshopLate, inRepair, unassigned, awaitCall),
  '14.4': repair('VEHICLE_IN_REPAIR', details.workshopLate, inRepair, unassigned, awaitCall),
  '15': repair('VALUATION_COMPLETED', details.readyForEntry, inRepair, arrangeEntry),
  '16': repair('REPAIRING_VEHICLE', details.repairingWithWeek, lateParts, detailOnly),
  '16.1': repair('REPAIR_DELAY', details.partsLate, lateParts, awaitCall),
  '16.2': repair('REPAIR_DELAY', details.repairLate, lateParts, awaitCall, { noWorkshopPhone: true }),
  '16.3': repair('VALUATION_COMPLETED', details.repairingWithWeek, inRepair),
  '16.4': repair('VALUATION_COMPLETED', details.repairingWithoutDate, lateParts),
  '17': repair('REPAIRING_VEHICLE', details.repairingAtAgency, parts, detailOnly),
  '17.1': repair('REPAIR_DELAY', details.repairLate, parts, awaitCall),
  '17.2': repair('REPAIR_IN_PROCESS', details.repairingAtAgency, parts),
  '18': repair('REPAIRING_VEHICLE', details.partsShipped, parts),
  '19': repair('REPAIRING_VEHICLE', details.partsShipped, parts),
  '35': repair('REPAIR_IN_PROCESS', details.newWeek, inRepair),
  '36': repair('REPAIR_IN_PROCESS', details.newDate, inRepair),
  '37': repair('REPAIR_IN_PROCESS', details.newPromise, inRepair),

  '8': delivery('WE_REPAIRED_VEHICLE', details.repaired, todo('REPAIR_STEPS.ARRANGE_DELIVERY')),
  '25': delivery('VEHICLE_DELIVERED', details.delivered, { noContacts: true }, todo('REPAIR_STEPS.ALL_DONE')),
}));

/** The server's scenario. With a code that this app does not know, the user is asked to call. */
export const serverScenario = ({ escenario }: RepairRecord) =>
  SCENARIOS.get(escenario) ?? NO_ATTENTION;

/** The scenario that the dashboard shows: the entry date comes before all others. */
export const scenarioOf = (record: RepairRecord) =>
  record.needsEntryDate ? ENTRY_DATE : serverScenario(record);
