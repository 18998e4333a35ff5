import { settings } from '../../core/settings';
import { Action, ContactCard, Optional, present, Repair } from './explanation';

/** How a scenario's contacts differ from the usual ones. */
export interface ContactRules {
  noContacts?: true;
  /** The workshop shows only once the parts have a supplier. */
  needsSupplier?: true;
  noWorkshopPhone?: true;
  /** A call is offered although the supervisor is known. */
  alwaysCall?: true;
}

export const callBrevanta = (dials: string): Action => ({ text: 'COMMON.CALL_BREVANTA', dials });

export const callPlace = ({ isAgency, telefono }: Repair): Optional<Action> =>
  telefono && {
    text: isAgency ? 'DELIVERY_CONTACT.CALL_AGENCY' : 'DELIVERY_CONTACT.CALL_WORKSHOP',
    dials: telefono,
  };

/** The workshop of a car in transit, else the supervisor, else the insurer at `otherwise`. */
export function callContact(repair: Repair, otherwise = settings.REPAIR_LINE): Action {
  const { isWorkshop, isAgency, unidadTransito, telefonoSupervisor: dials } = repair;
  const isSupervised = isAgency || (isWorkshop && unidadTransito === '0');
  return (
    (isWorkshop && unidadTransito === '1' && callPlace(repair)) ||
    (isSupervised && dials && { text: 'DELIVERY_CONTACT.CALL_SUPERVISOR', dials }) ||
    callBrevanta(otherwise)
  );
}

export const supervisorCard = (repair: Repair): Optional<ContactCard> =>
  repair.nombreSupervisor && {
    title: 'DELIVERY_CONTACT.SUPERVISOR_DATA',
    name: repair.nombreSupervisor,
    phone: repair.telefonoSupervisor,
  };

/** Whom the customer can turn to: the cards to unfold, and the call. */
export function contactsOf(repair: Repair, rules: ContactRules) {
  if (rules.noContacts) return { cards: [] };
  const { nombre, direccion, telefono, proveedor, nombreSupervisor, telefonoSupervisor } = repair;
  const hasWorkshop = proveedor ? nombre || direccion || telefono : !rules.needsSupplier && nombre;
  const workshop: Optional<ContactCard> = hasWorkshop && {
    title: [
      'DELIVERY_CONTACT.WORKSHOP_DATA',
      repair.isWorkshop ? 'DELIVERY_CONTACT.OF_WORKSHOP' : 'DELIVERY_CONTACT.OF_AGENCY',
    ],
    name: nombre,
    rows: [['map-pin', direccion]],
    phone: !rules.noWorkshopPhone && telefono,
  };
  const offersCall = rules.alwaysCall || !nombreSupervisor || !telefonoSupervisor;
  return {
    cards: present([workshop, supervisorCard(repair)]),
    call: offersCall ? callContact(repair) : undefined,
  };
}
