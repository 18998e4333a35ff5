import type { Policy } from '../core/backend/poliza.service';
import { readDate, writeDate } from '../core/common/dates';

/** Puts in the slashes as a date is typed. A text that got shorter stays, so that a slash can be deleted. */
export function maskDate(text: string, before: string): string {
  // The phone's autofill gives the year first.
  if (/^\d{4}-\d\d-\d\d$/.test(text)) return writeDate(text);
  if (text.length < before.length) return text;
  const digits = text.replace(/\D/g, '').slice(0, 8);
  return digits.replace(/^(\d\d)(\d\d)?/, (_, day: string, month?: string) =>
    month ? `${day}/${month}/` : `${day}/`,
  );
}

export const isDate = (text: string) => /^\d\d\/\d\d\/\d{4}$/.test(text) && !!readDate(text);

/** The platform takes only policies in these states. */
export const isEligible = ({ estatus }: Policy) => estatus === 'REVISAR' || estatus === 'PROCEDE';

/** The fields of the form that a chosen policy fills. The driver whom the user entered comes before the insurer's. */
export const fieldsOf = (policy: Policy) => ({
  poliza: policy.poliza,
  nombre: policy.conductorNombre || policy.nombreConductor || '',
  apellido: [
    policy.conductorPaterno || policy.apePatConductor,
    policy.conductorMaterno || policy.apeMatConductor,
  ]
    .filter(Boolean)
    .join(' '),
  inciso: policy.inciso.trim().slice(-4).padStart(4, '0'),
  vinUlt5: String(policy.vin || policy.noSerie || '')
    .trim()
    .slice(-5),
});
