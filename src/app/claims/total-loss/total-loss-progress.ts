/**
 * How far the insured has come in the total-loss procedure: plain texts in the web view's local storage. They stand for
 * the claim that was opened last.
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

type Key = keyof TotalLossProgress;

const KEYS: Key[] = [
  ...(['indexStep', 'proccesStatus', 'initialForm', 'doctosForm'] as const),
  ...(['formNext', 'stepper', 'rfc'] as const),
];

export const getProgress = <K extends Key>(key: K) =>
  localStorage.getItem(key) as TotalLossProgress[K] | null;

export const setProgress = <K extends Key>(key: K, value: TotalLossProgress[K]) =>
  localStorage.setItem(key, value);

/** Puts a claim's own progress in the place of the claim opened before, whose progress is kept for its next time. */
export function openProgress(report: string): void {
  const before = localStorage.getItem('progressOf');
  localStorage.setItem('progressOf', report);
  if (!before || before === report) return;
  const kept = KEYS.map((key) => [key, getProgress(key)]);
  localStorage.setItem(`progress-${before}`, JSON.stringify(Object.fromEntries(kept)));
  const own = JSON.parse(localStorage.getItem(`progress-${report}`) ?? '{}');
  for (const key of KEYS) {
    if (own[key]) localStorage.setItem(key, own[key]);
    else localStorage.removeItem(key);
  }
}
