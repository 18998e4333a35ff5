import { TotalLossProgress } from '../../claims/total-loss/total-loss-progress';
import { CrmStatus, TotalLossRecord } from '../../claims/total-loss/total-loss-record';
import { Address } from '../../core/common/navigation';

export type GridFile = Pick<
  TotalLossRecord,
  'statusCrm' | 'statusDescripcion' | 'tipoPoliza' | 'fechaOriginales' | 'datosPago'
>;

export interface GridProgress {
  indexStep: TotalLossProgress['indexStep'] | null;
  doctosForm: TotalLossProgress['doctosForm'] | null;
}

/** `waiting` is for the insurer, `attention` for the user. */
export type Mark = 'pending' | 'waiting' | 'done' | 'attention';

export interface Row {
  title: string;
  text: string;
  mark: Mark;
  isCurrent: boolean;
  /** A row without it takes no tap. */
  opens?: Address;
}

const STEPS = {
  owner: ['TOTAL_LOST_GRID.START_PROCEDURE', 'TOTAL_LOST_GRID.SHARE_YOUR_DATA'],
  bank: ['TOTAL_LOST_GRID.BANK_DETAILS', 'TOTAL_LOST_GRID.PAYMENT_BY_TRANSFER'],
  review: ['TOTAL_LOST_GRID.DIGITAL_REVIEW', 'TOTAL_LOST_GRID.OF_DOCUMENTS'],
  originals: ['TOTAL_LOST_GRID.DELIVERY_OF_ORIGINALS', 'TOTAL_LOST_GRID.AT_BREVANTA_OFFICE'],
  payment: ['TOTAL_LOST_GRID.PAYMENT_CONFIRMATION', 'TOTAL_LOST_GRID.FINALIZATION'],
};
type Step = keyof typeof STEPS;

/** The current step and its mark. Until the documents are sent, the forms before it can be opened again. */
type Stage = [step: Step, mark: Mark, forms?: 'open'];

/** The rows of the procedure. Exactly one is the current one, and it always leads somewhere. */
export function rowsOf(file: GridFile, progress: GridProgress): Row[] {
  const isFinanced = file.tipoPoliza === 'F';
  // The lender is paid for a financed car, so its owner gives no bank account.
  const steps = (Object.keys(STEPS) as Step[]).filter((step) => !isFinanced || step !== 'bank');
  const screens: Record<Step, Address> = {
    owner: isFinanced ? '/financial-form-init' : '/init-procedure',
    bank: '/bank-data',
    review: '/check-digital',
    originals: '/doctos-delivery',
    payment: paymentScreen(file),
  };
  const [current, mark, forms] = stageOf(file, progress);
  const at = Math.max(steps.indexOf(current), 0);
  return steps.map((step, n) => ({
    title: STEPS[step][0],
    text: STEPS[step][1],
    mark: n === at ? mark : n < at ? 'done' : 'pending',
    isCurrent: n === at,
    opens: n === at || (n < at && forms) ? screens[step] : undefined,
  }));
}

function stageOf(file: GridFile, { indexStep, doctosForm }: GridProgress): Stage {
  const { statusCrm: status, statusDescripcion: description, fechaOriginales } = file;
  const isSent = doctosForm === 'submited';
  const isRejected = status === CrmStatus.documentsRejected;
  const inBackOffice = status === CrmStatus.backOffice;
  const isPaying = !!fechaOriginales || description === 'Acción Ejecutivo';
  // The first that fits counts.
  const stages: [fits: boolean, Stage][] = [
    [status === CrmStatus.paid, ['payment', 'done']],
    [isRejected && isSent, ['review', 'attention']],
    [inBackOffice, [isPaying ? 'payment' : 'review', 'waiting']],
    [!indexStep || indexStep === 'initProcess', ['owner', 'pending']],
    [indexStep === 'infoBank', ['bank', 'pending', 'open']],
    [indexStep === 'payConfirm', ['payment', 'waiting']],
    [indexStep === 'deliverDocs' && !isRejected, ['originals', 'pending']],
    [isSent, ['review', status === CrmStatus.open ? 'waiting' : 'pending']],
    [isRejected || description === 'Acción Back', ['review', 'attention', 'open']],
  ];
  return stages.find(([fits]) => fits)?.[1] ?? ['review', 'pending', 'open'];
}

function paymentScreen({ datosPago }: GridFile): Address {
  if (!datosPago) return '/pay-confirm';
  return datosPago.formaPago === 'PAGO TRANSFERENCIA' ? '/paid-out-info' : '/check-paid-out';
}
