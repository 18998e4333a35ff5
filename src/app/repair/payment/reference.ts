import { writeDate } from '../../core/common/dates';

export interface Deductible {
  reporte: string;
  siniestro: string;
  /** "$ 1,000.00" */
  montoDeducible: string;
}

/** The weights repeat, from the rightmost digit on. */
const weightedSum = (digits: string, weights: number[]) =>
  [...digits]
    .reverse()
    .reduce((sum, digit, n) => sum + Number(digit) * weights[n % weights.length], 0);

/** The 20 digits with which a bank or a shop takes a deductible on this day. Throws when the claim gives none. */
export function generarReferenciaDeducible(
  { reporte, siniestro, montoDeducible }: Deductible,
  today: Date,
): string {
  if (!/^\d{4,}$/.test(reporte))
    throw new Error('El número de reporte debe tener al menos 4 dígitos numéricos.');
  const amount = montoDeducible ? parseFloat(montoDeducible.replace(/[^\d.]/g, '')) : 0;
  if (Number.isNaN(amount)) throw new Error(`Importe inválido: ${montoDeducible}`);
  // The cover, the report's year, the claim, and the kind of income: a deductible for damages.
  const base = `01${reporte.slice(2, 4)}${siniestro}0`;
  if (!/^\d{12}$/.test(base)) throw new Error('La base debe tener exactamente 12 dígitos.');

  // For the bank every month has 31 days.
  const [day, month, year] = writeDate(today).split('/').map(Number);
  const date = String((year - 2014) * 372 + (month - 1) * 31 + (day - 1)).padStart(4, '0');
  const amountDigit = weightedSum(amount.toFixed(2).replace('.', ''), [7, 3, 1]) % 10;
  const digits = `${base}${date}${amountDigit}2`;
  const check = (weightedSum(digits, [11, 13, 17, 19, 23]) % 97) + 1;
  return digits + String(check).padStart(2, '0');
}
