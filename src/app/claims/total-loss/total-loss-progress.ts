import { signal } from '@angular/core';
import { fields, Read, text } from '../../core/common/shapes';
import { storedKey } from '../../core/stores/keys';
import { localTexts } from '../../core/stores/local-texts';

/**
 * How far the insured has come in the total-loss procedure: plain texts in the web view's local storage. They are those
 * of the claim that was opened last.
 */
export interface TotalLossProgress {
  indexStep: 'initProcess' | 'infoBank' | 'checkDigital' | 'deliverDocs' | 'payConfirm';
  /** The insured has started the procedure. */
  proccesStatus: 'started';
  /** The owner form was sent. */
  initialForm: 'completed';
  /** The documents were sent a first time. */
  doctosForm: 'submited';
  /** The step of the owner form to go on with. */
  formNext: 'secondForm' | 'thirdForm';
  /** How many steps the owner form has. */
  stepper: '2' | '3';
  rfc: string;
}

/** What the total-loss procedure keeps as texts in the web view's local storage, for all claims of the user. */
export const TOTAL_LOSS_KEYS = [
  'indexStep',
  'initialForm',
  'proccesStatus',
  'doctosForm',
  'formNext',
  'stepper',
  'rfc',
] as const;

const OwnerData = fields({
  reporteCompleto: text,
  tipoPersona: text,
  nombreAsegurado: text,
  apPaterno: text,
  apMaterno: text,
  correoAsegurado: text,
  poblacion: text,
  telefonoAsegurado: text,
});
export type OwnerData = Read<typeof OwnerData>;

/** What the owner form's first step sent last; it counts only for the report that it names. */
export const OWNER_BODY = storedKey('OBJECT_BODY_PT', OwnerData);

type Key = keyof TotalLossProgress;

const changes = signal(0);

/** A template or a `computed` that reads it follows its changes. */
export function getProgress<K extends Key>(key: K) {
  changes();
  return localTexts.get(key) as TotalLossProgress[K] | null;
}

export const setProgress = <K extends Key>(key: K, value: TotalLossProgress[K]) =>
  restoreProgress({ ...allProgress(), [key]: value });

/** All of it, to be put back with `restoreProgress`. */
export const allProgress = () =>
  Object.fromEntries(TOTAL_LOSS_KEYS.map((key) => [key, getProgress(key)]));

export function restoreProgress(progress: Record<string, string | null | undefined>): void {
  for (const key of TOTAL_LOSS_KEYS) localTexts.set(key, progress[key] || null);
  changes.update((count) => count + 1);
}
