import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { TotalLossRecord } from '../../claims/total-loss/total-loss-record';
import { read } from '../../core/common/shapes';
import { checklistViews, embeddedViews, View } from './checklist-views';
import { FormCheckDigitalComponent } from './form-check-digital.component';
import { reviewNotes } from './review-notes';
import { reviewRequest, sortDocuments } from './review-request';

const DESCRIPTIONS: Record<string, string> = {
  E0007: 'Abierto',
  E0019: 'Acción Back',
  E0020: 'Revisión con Pendientes',
};

/** `more` holds any of: sent, atReview, continued, undescribed, originals, complete (no document is left to approve). */
const state = (statusCrm: string, tipoPoliza: string, more: string) => ({
  statusCrm,
  tipoPoliza,
  fechaOriginales: more.includes('originals') ? '2026-03-05 10:00:00' : '',
  statusDescripcion: more.includes('undescribed') ? '' : DESCRIPTIONS[statusCrm],
  sent: more.includes('sent'),
  atReview: more.includes('atReview'),
  continued: more.includes('continued'),
  checkList: [{ status: 'A' }, { status: more.includes('complete') ? 'A' : 'P' }],
});

it.each<[string, string, string, View[]]>([
  ['E0007', 'I', 'atReview', ['upload']],
  ['E0007', 'I', 'atReview sent', ['inReview']],
  ['E0007', 'F', '', ['contactWhileOpen']],
  ['E0007', 'E', '', ['specialAccount']],
  ['E0007', 'E', 'atReview', ['contactWhileOpen', 'specialAccount']],
  ['E0007', '', 'atReview', ['upload', 'contactWhileOpen']],
  ['E0016', 'I', '', ['upload']],
  ['E0016', 'I', 'complete', ['approved']],
  ['E0016', 'I', 'sent', ['approved']],
  ['E0016', 'F', '', ['contact', 'approved']],
  ['E0016', '', '', ['approved']],
  ['E0019', 'I', '', ['inReviewShort']],
  ['E0019', 'I', 'sent', ['inReview']],
  ['E0019', 'E', 'undescribed', ['inReview']],
  ['E0019', 'I', 'originals', ['received']],
  ['E0020', 'I', '', ['resend']],
  ['E0020', 'I', 'undescribed sent', ['resend']],
  ['E0020', 'I', 'undescribed', ['resend']],
  ['E0020', 'E', '', ['readOnly']],
  ['E0020', 'E', 'undescribed', ['readOnly']],
  ['E0020', 'F', '', ['observations']],
  ['E0020', 'F', 'continued', ['notesOnly']],
  ['E0009', 'I', 'sent', ['noInfo']],
])('the checklist of a file in %s, policy "%s", %s', (status, type, more, views) => {
  expect(checklistViews(state(status, type, more))).toEqual(views);
});

it.each<[string, string, string, View[]]>([
  ['E0007', 'E', '', ['upload']],
  ['E0016', 'E', '', ['contact', 'approved']],
  ['E0016', 'I', '', ['upload']],
  ['E0016', 'I', 'complete', ['approved']],
  ['E0019', 'F', 'sent', ['inReview', 'resend']],
  ['E0020', 'I', 'sent', ['observations']],
  ['E0020', 'E', 'continued', ['resend']],
  ['E0020', 'I', 'continued undescribed', ['resend']],
  ['E0009', 'I', '', ['noInfo']],
])('the embedded form of a file in %s, policy "%s", %s', (status, type, more, views) => {
  expect(embeddedViews(state(status, type, more))).toEqual(views);
});

const checkList = [
  { clave: 'GN79', status: 'A', contenidos: [{ ddocname: 'KSCPT-PT01PT-1' }] },
  { clave: 'GN19', status: 'R', comentarios: 'Ilegible', orden: '001' },
  { clave: 'PT05', status: 'R' },
  { clave: 'GN58', status: 'R' },
  { clave: 'AJ15', status: 'P' },
];
const fileWith = (fields: object) => read(TotalLossRecord, { checkList, ...fields });
const uploads = [
  {
    item: fileWith({}).checkList[1],
    file: new File(['a'], 'ine.pdf', { type: 'application/pdf' }),
  },
];
const codes = (items: { clave: string }[]) => items.map(({ clave }) => clave).join(' ');

it('sorts the documents by what is left to do', () => {
  const sorted = (statusCrm: string) =>
    Object.values(sortDocuments(fileWith({ statusCrm }), uploads)).map(codes);
  expect(sorted('E0007')).toEqual(['PT05 GN58 AJ15', 'PT05', 'GN58', 'GN79']);
  expect(sorted('E0016')[0]).toBe('PT05 GN58 AJ15');
});

it('answers the reviewers with what was not rejected, then the replacements', async () => {
  const file = fileWith({});
  const sent = (await reviewRequest(file, uploads, undefined, true)).checkList;
  expect(codes(sent)).toBe('GN79 AJ15 GN19');
  expect(sent[0]).toMatchObject(checkList[0]);
  expect(sent[2]).toMatchObject({
    ...checkList[1],
    status: 'C',
    contenidosEnviar: [{ fileName: 'ine.pdf', file: 'data:application/pdf;base64,YQ==' }],
  });
  expect(file).toEqual(fileWith({}));
});

it.each([
  ['', undefined, false, 'N/A', ''],
  ['Jalisco', undefined, true, 'Jalisco', ' '],
  [undefined, '', true, undefined, ''],
])('state %j and comment %j, again: %j', async (state, comment, again, poblacion, comentarios) => {
  const body = await reviewRequest(fileWith({ poblacion: state }), [], comment, again);
  expect(body).toMatchObject({ poblacion, comentarios });
});

it("lists the insurer's notes before the insured's, with their dates", () => {
  const note = (tipoNota: string, fechaUsuario: string) => ({
    tipoNota,
    fechaUsuario,
    comentario: '',
  });
  expect(
    reviewNotes([
      note('OTRA', '09.12.2022          13:19:30            ASEGURADO'),
      note('NOTAS EJECUTIVO BACK', '01.13.2022'),
      note('NOTAS PARA BROKER', '01.03.2022          08:05:00            REVISOR'),
    ]),
  ).toMatchObject([
    { own: false, fecha: '', hora: '' },
    { own: false, fecha: '01/ Marzo /2022', hora: '08:05' },
    { own: true, fecha: '09/ Diciembre /2022', hora: '13:19' },
  ]);
});

it("the embedded form shows the active file's documents", async () => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideRouter([]), provideIonicAngular()],
  });
  TestBed.inject(ReportsStore).setActive(fileWith({ statusCrm: 'E0007', tipoPoliza: 'E' }));
  const form = TestBed.createComponent(FormCheckDigitalComponent);
  await form.whenStable();
  expect(form.nativeElement.querySelectorAll('app-document-row')).toHaveLength(4);
});
