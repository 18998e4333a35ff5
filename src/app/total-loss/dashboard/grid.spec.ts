import { cardTextOf } from './card-text';
import { GridFile, GridProgress, rowsOf } from './grid';

const open = { statusCrm: 'E0007', statusDescripcion: '', tipoPoliza: 'I', fechaOriginales: '' };
const paid = (formaPago: string) =>
  ({ statusCrm: 'E0009', datosPago: { formaPago } }) as Partial<GridFile>;
const review = { indexStep: 'checkDigital' } as const;
const sent = { ...review, doctosForm: 'submited' } as const;
const backOffice = { statusCrm: 'E0019', statusDescripcion: 'Acción Back' };
const SIGNS = { pending: 'o', waiting: '~', done: 'v', attention: '!' };

// prettier-ignore
it.each<[string, Partial<GridFile>, Partial<GridProgress>, marks: string, screens: string]>([
  ['a new file', {}, {}, '[o]oooo', '/init-procedure'],
  ['the owner given', {}, { indexStep: 'infoBank' }, 'v[o]ooo', '/init-procedure /bank-data'],
  ['documents to send', {}, review, 'vv[o]oo', '/init-procedure /bank-data /check-digital'],
  ['documents just sent', {}, sent, 'vv[~]oo', '/check-digital'],
  ['in the back office', backOffice, review, 'vv[~]oo', '/check-digital'],
  ['in the back office, undescribed', { statusCrm: 'E0019' }, sent, 'vv[~]oo', '/check-digital'],
  ['rejected, sent another way', { statusCrm: 'E0020' }, review, 'vv[!]oo', '/init-procedure /bank-data /check-digital'],
  ['rejected', { statusCrm: 'E0020' }, sent, 'vv[!]oo', '/check-digital'],
  ['rejected and sent again', { statusCrm: 'E0020' }, { ...sent, indexStep: 'deliverDocs' }, 'vv[!]oo', '/check-digital'],
  ['approved', { statusCrm: 'E0016' }, { indexStep: 'deliverDocs' }, 'vvv[o]o', '/doctos-delivery'],
  ['originals received', { ...backOffice, fechaOriginales: '2026-03-05 10:00:00' }, sent, 'vvvv[~]', '/pay-confirm'],
  ['an unknown status', { statusCrm: 'E9999' }, { indexStep: 'payConfirm' }, 'vvvv[~]', '/pay-confirm'],
  ['paid, no details yet', { statusCrm: 'E0009' }, {}, 'vvvv[v]', '/pay-confirm'],
  ['paid by transfer', paid('PAGO TRANSFERENCIA'), {}, 'vvvv[v]', '/paid-out-info'],
  ['paid by cheque', paid('PAGO CHEQUE HOY'), {}, 'vvvv[v]', '/check-paid-out'],
  ['financed', { tipoPoliza: 'F' }, {}, '[o]ooo', '/financial-form-init'],
  ['financed, the vehicle given', { tipoPoliza: 'F' }, review, 'v[o]oo', '/financial-form-init /check-digital'],
  ['a special account', { tipoPoliza: 'E' }, {}, '[o]oooo', '/init-procedure'],
])('the grid of %s', (_, file, progress, marks, screens) => {
  const rows = rowsOf({ ...open, ...file }, { indexStep: null, doctosForm: null, ...progress });
  const signs = rows.map(({ mark, isCurrent }) => (isCurrent ? `[${SIGNS[mark]}]` : SIGNS[mark]));
  expect(signs.join('')).toBe(marks);
  expect(rows.flatMap(({ opens }) => opens ?? []).join(' ')).toBe(screens);
});

it.each([
  [{ statusCrm: 'E0019', fechaOriginales: '' }, false, 'TOTAL_LOST_ADVICE.DOCUMENT_PROCESSING'],
  [{ statusCrm: 'E0019' }, true, 'TOTAL_LOST_ADVICE.DOCUMENT_PROCESSING'],
  [
    { statusCrm: 'E0019', fechaOriginales: '2026-03-05 10:00:00' },
    true,
    'TOTAL_LOST_ADVICE.DOCUMENTS_RECEIVED',
  ],
  [{ statusCrm: 'E0007' }, true, 'TOTAL_LOST_ADVICE.DOCUMENT_PROCESSING'],
  [{ statusCrm: 'E0007' }, false, 'TOTAL_LOST_ADVICE.START_LOSS_PROCESS'],
  [{ statusCrm: 'E9999' }, true, undefined],
])("the claim's card tells of %o, sent: %s", (file, isSent, text) => {
  expect(cardTextOf(file, isSent)).toBe(text);
});
