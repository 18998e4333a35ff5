import { expect, test } from './fixtures.ts';
import { bodies, hold } from './requests.ts';
import {
  currentStep,
  download,
  enter,
  fill,
  fillBank,
  fillOwner,
  FINANCED_VEHICLE,
} from './steps/total-loss.ts';
import {
  alert,
  answerAlert,
  button,
  choose,
  closeWindow,
  field,
  pickFile,
  pickRadio,
  shown,
  tap,
} from './taps.ts';

const started = { proccesStatus: 'started' };
const first = /Compártenos tus datos/;

test('a total loss goes from the welcome to the payment', async ({ page, sandbox, open }) => {
  await sandbox({ customer: { like: '5570000000' } });
  await page.clock.install();
  await open();
  await enter(page);
  await download(page, 'Descargar requisitos');
  await page.clock.runFor(2000);
  await tap(page, 'Iniciar trámite');

  await tap(page, first);
  await fillOwner(page, 'Persona física');
  await tap(page, 'Continuar');

  await pickRadio(page, 'No');
  await download(page, 'Descargar guía');
  await expect(page.getByRole('radio', { name: 'No' })).not.toBeChecked();
  await pickRadio(page, 'Sí');
  await choose(page, 'Elige tu régimen', 'Otros');
  await fill(page, { 'Especifica tu régimen': 'Arrendamiento' });
  await choose(page, 'Selecciona tu población', 'Jalisco');
  await fill(page, { RFC: 'lona850312ab1', CURP: 'LONA850312MDFPXN01', 'Código postal': '06700' });
  await fill(page, { Alcaldía: 'Zapopan', Colonia: 'Centro', Calle: 'Sur', 'Núm. Exterior': '4B' });
  await tap(page, 'Continuar');
  await closeWindow(page, 'Para continuar, descarga la carta de consentimiento', 'Entendido');
  await download(page, 'Descargar');
  await sandbox({
    fail: { path: 'consentimiento', body: { status: 2, message: 'RFC no válido' } },
  });
  await tap(page, 'Continuar');
  await answerAlert(page, 'RFC no válido');
  await tap(page, 'Continuar');

  await fill(page, { Placas: 'NUE-VA-01' });
  await tap(page, 'No tramitar baja de placas');
  await sandbox({ fail: { path: 'deslinde', status: 500 } });
  await tap(page, 'Descargar carta');
  await answerAlert(page, 'Favor de intentarlo más tarde');
  await download(page, 'Descargar carta');
  await tap(page, 'Cerrar');
  await expect(field(page, /^Placas/)).toHaveValue('NUE-VA-01');
  await tap(page, 'Continuar');

  await expect(currentStep(page)).toContainText('Datos bancarios');
  await currentStep(page).tap();
  await fillBank(page);
  await shown(page, 'Formato autorización').tap();
  await download(page, 'Descargar formato');
  await tap(page, 'Continuar');
  await expect(currentStep(page)).toContainText('Revisión digital');

  const sent = await sandbox({ log: true });
  const [owner, vehicle] = bodies(sent, 'datospt');
  expect(owner).toMatchObject({
    tipoPersona: '03',
    nombreAsegurado: 'Ana',
    apMaterno: 'Núñez',
    poblacion: 'Ciudad De Mexico',
    telefonoAsegurado: '0512345678',
  });
  expect(vehicle).toEqual({ ...owner, placas: 'NUE-VA-01' });
  const [consent, consentAgain] = bodies(sent, 'formatoconsentimiento');
  expect(consent).toMatchObject({ rfc: 'LONA850312AB1', poblacion: ' Jalisco ' });
  expect(consent).toMatchObject({ idRegimen: '2', otroRegimen: 'Arrendamiento' });
  expect(consentAgain).toEqual(consent);
  expect(bodies(sent, 'formatodeslinde')[0].nombreAsegurado).toBe('Ana López Núñez');
  const [transfer, transferAgain] = bodies(sent, 'formatotransferecia');
  expect(transfer).toMatchObject({
    titular: 'Ana López Núñez',
    rfc: 'LONA850312AB1',
    email: 'ana@example.com',
    idbanco: '010',
    cuentaBanco: '0012345678',
    clabeInterbancaria: '012180001234567891',
    sucursalBanco: ' ',
    plazaBanco: ' ',
  });
  expect(transferAgain).toEqual(transfer);

  const sendDocuments = async () => {
    await tap(page, 'Enviar');
    await expect(page).toHaveURL('/active-reports');
    await sandbox({ advance: 5_000 });
    await expect(currentStep(page)).toContainText('Revisión digital');
    await tap(page, 'Cerrar');
    await expect(shown(page, 'en proceso de revisión')).toBeVisible();
    await sandbox({ advance: 20_000 });
  };
  await currentStep(page).tap();
  for (const name of [/^Identificación/, /^Comprobante/, /^Carátula/]) {
    await tap(page, name);
    await pickFile(page, 'Cargar archivo', 'documento.pdf');
  }
  await sendDocuments();

  await tap(page, /existen +comentarios/);
  await currentStep(page).tap();
  await tap(page, /^Comprobante/);
  await tap(page, 'Subir archivo');
  await pickFile(page, 'Cargar archivo', 'reciente.pdf');
  await sendDocuments();

  await expect(page).toHaveURL(/aprobed-documents/);
  await sandbox({ advance: 60_000 });
  await expect(page.locator('ion-modal')).toContainText(/Espera tu pago el próximo\s*\d\d \/ \w+/);
  await closeWindow(page, 'Originales recibidos', 'OK');
  await sandbox({ advance: 60_000 });
  await closeWindow(page, 'Pago realizado', 'OK');
  await tap(page, /El pago fue realizado/);
  await tap(page, /Confirmación de pago/);
  await expect(page).toHaveURL('/paid-out-info');
});

test('the owner of a stolen car corrects what the CRM refuses', async ({ page, sandbox, open }) => {
  await sandbox({ customer: { like: '5570000020' }, file: { motor: '' } });
  await open('/', { local: { ...started, formNext: 'secondForm' } });
  await enter(page);
  await expect(page.locator('app-total-lost-advice ion-title')).toHaveText('Robo total');
  await tap(page, first);
  await fillOwner(page, 'Persona física', 'ana');
  await tap(page, 'Continuar');
  await answerAlert(page, 'El correo electrónico no es válido');
  await fill(page, { 'Correo electrónico': 'ana@example.com' });
  await tap(page, 'Continuar');
  await expect(shown(page, 'Los correos no coinciden')).toBeVisible();
  await fill(page, { 'Confirma correo': 'ana@example.com' });
  await tap(page, 'Continuar');

  await expect(shown(page, 'Paso 2 de 2')).toBeVisible();
  await fill(page, { 'Núm. de motor': 'M12' });
  await sandbox({ fail: { path: 'datospt', status: 400, body: { message: 'Revisa el nombre' } } });
  await tap(page, 'Continuar');
  await answerAlert(page, 'Revisa el nombre');
  expect(await page.evaluate(() => localStorage.getItem('initialForm'))).toBeNull();
  await tap(page, 'Corregir mis datos');
  await fill(page, { 'Nombre(s)': 'Ana María' });
  await tap(page, 'Continuar');
  await expect(shown(page, 'Ana María López Núñez')).toBeVisible();
  await tap(page, 'Tramitar baja de placas');
  await download(page, 'Descargar carta');
  await tap(page, 'Cerrar');

  // The last step sends the owner's data again, also on another visit.
  await tap(page, 'Regresar');
  await tap(page, first);
  await fill(page, { 'Núm. de motor': 'M12' });
  await tap(page, 'Continuar');
  await expect(currentStep(page)).toContainText('Datos bancarios');
  const sent = await sandbox({ log: true });
  expect(bodies(sent, 'bajaplacas')[0].nombrePropietario).toBe('Ana María López Núñez');
  const last = bodies(sent, 'datospt').at(-1);
  expect(last).toMatchObject({ nombreAsegurado: 'Ana María', correoAsegurado: 'ana@example.com' });
});

test('only an account that was confirmed and downloaded is registered', async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { like: '5570000000' } });
  await open('/', { local: { ...started, initialForm: 'completed', rfc: 'LONA850312AB1' } });
  await enter(page);
  await tap(page, /Datos bancarios/);
  await fillBank(page);
  await fill(page, { Titular: '', 'Número de cuenta': '0012345679' });
  await shown(page, 'Formato autorización').tap();
  await tap(page, 'Descargar formato');
  await closeWindow(page, 'completa todos los campos', 'Entendido');
  await expect(shown(page, 'Los números de cuenta no coinciden')).toBeInViewport();
  await fill(page, { 'Confirma el número': '0012345679' });

  await sandbox({ fail: { path: 'transferecia', body: { status: 2, message: 'Sin formato' } } });
  await tap(page, 'Descargar formato');
  await answerAlert(page, 'Sin formato');
  await tap(page, 'Continuar');
  await closeWindow(page, 'descarga el documento de autorización', 'Entendido');
  await download(page, 'Descargar formato');
  await fill(page, { Sucursal: 'Centro' });
  await tap(page, 'Continuar');
  await closeWindow(page, 'descarga el documento de autorización', 'Entendido');
  await sandbox({ fail: { path: 'transferecia', body: { status: 1, message: 'OK' } } });
  await tap(page, 'Descargar formato');
  await answerAlert(page, 'No recibimos el documento');

  await sandbox({ fail: { path: 'consultareporte', status: 500 } });
  await tap(page, 'Continuar');
  await answerAlert(page, 'Favor de intentarlo más tarde');
  await tap(page, 'Continuar');
  await expect(currentStep(page)).toContainText('Revisión digital');
  const sent = bodies(await sandbox({ log: true }), 'transferecia');
  expect(new Set(sent.map(({ cuentaBanco }) => cuentaBanco))).toEqual(new Set(['0012345679']));
  expect(sent.at(-1).sucursalBanco).toBe('Centro');
  expect(sent.at(-1).titular).toMatch(/^[A-Z]+( [A-Z]+){2,}$/);
});

test('a company names itself as the owner, and its representative signs', async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { like: '5570000000' } });
  await open('/', { local: started });
  await enter(page);
  await tap(page, first);
  await fillOwner(page, 'Persona moral');
  await fill(page, { 'Nombre de Razón Social': 'Flotilla SA', 'Correo electrónico': '' });
  await field(page, /^Correo/).pressSequentially('ana@example.com ');
  await tap(page, 'Continuar');
  await expect(field(page, 'Nombre del propietario')).toHaveValue('Flotilla SA');
  await fill(page, { 'Nombre del propietario': '' });
  await expect(button(page, 'Tramitar baja de placas')).toBeHidden();
  await fill(page, { 'Nombre del propietario': 'Flotilla del Sur SA' });
  await tap(page, 'Tramitar baja de placas');
  await download(page, 'Descargar carta');
  await tap(page, 'Cerrar');
  await tap(page, 'Continuar');

  await currentStep(page).tap();
  await fillBank(page);
  await fill(page, { RFC: 'ABC850312AB1', Titular: '' });
  await shown(page, 'Formato autorización').tap();
  await download(page, 'Descargar formato');

  const sent = await sandbox({ log: true });
  expect(bodies(sent, 'datospt')[0].correoAsegurado).toBe('ana@example.com');
  expect(bodies(sent, 'bajaplacas')[0].nombrePropietario).toBe('Flotilla del Sur SA');
  const [transfer] = bodies(sent, 'transferecia');
  expect(transfer).toMatchObject({
    titular: 'Flotilla del Sur SA',
    nombreApoderado: 'Ana López Núñez',
  });

  // The name of a company is not kept at the insurer's.
  await page.goto('/');
  await enter(page);
  await currentStep(page).tap();
  await fillBank(page);
  await fill(page, { RFC: 'ABC850312AB1', Titular: '' });
  await tap(page, 'Continuar');
  await expect(shown(page, 'Este campo es obligatorio')).toBeVisible();
});

test('a financed car gets the letter for its plates', async ({ page, sandbox, open }) => {
  await sandbox({ customer: { like: '5570000001' } });
  await open('/', { local: started });
  await enter(page);
  await tap(page, first);
  await expect(field(page, /^Placas/)).toHaveValue('');
  await expect(button(page, 'Tramitar baja de placas')).toBeHidden();
  await fill(page, FINANCED_VEHICLE);
  await tap(page, 'Tramitar baja de placas');
  await download(page, 'Descargar carta');
  const message = 'Se ha excedido el limite permito de descargas';
  await sandbox({ fail: { path: 'bajaplacas', body: { status: 2, message } } });
  await tap(page, 'Descargar carta');
  await closeWindow(page, 'Alcanzaste el límite', 'Entendido');
  await tap(page, 'Cerrar');

  await sandbox({ fail: { path: 'bajaplacas', body: { status: 2, message: 'Serie no válida' } } });
  await tap(page, 'Continuar');
  await answerAlert(page, 'Serie no válida');
  const release = await hold(page, /bajaplacas/);
  await tap(page, 'Continuar');
  await tap(page, 'Regresar');
  await tap(page, first);
  await expect(field(page, /^Placas/)).toHaveValue('xyz-12');
  await expect(button(page, /Enviando/)).toBeVisible();
  release();
  await expect(page).toHaveURL('/active-reports');
  const sent = bodies(await sandbox({ log: true }), 'bajaplacas');
  expect(sent).toHaveLength(4);
  expect(sent[0]).toMatchObject({ nombrePropietario: 'Crédito Alameda', correoAsegurado: '' });
  expect(sent.at(-1)).toMatchObject({
    marca: 'Nissan Versa',
    modelo: '2015',
    serie: 'abc123',
    placas: 'xyz-12',
    correoAsegurado: 'sin-correo@brevanta.example',
  });
  await tap(page, 'Cerrar');
  await enter(page);
  await expect(currentStep(page)).toContainText('Revisión digital');
});

test('a start that brings no file says so and leaves', async ({ page, sandbox, open }) => {
  await sandbox({ customer: { like: '5570000000' } });
  await page.clock.install();
  await open();
  await enter(page);
  await download(page, 'Descargar requisitos');
  await page.clock.runFor(2000);
  await sandbox({ fail: { path: 'consultareporte', status: 500 } });
  await tap(page, 'Iniciar trámite');
  await expect(alert(page)).toContainText('Error en la comunicación con el servicio');
  await expect(page).toHaveURL('/active-reports');
});

test('a claim that is already at the insurer needs no welcome', async ({ page, sandbox, open }) => {
  await sandbox({ customer: { like: '5570000010' } });
  await open();
  await enter(page);
  await expect(currentStep(page)).toContainText('Confirmación de pago');
});

test('of two claims each end is told, with its own date', async ({ page, sandbox, open }) => {
  const day = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
  const { claims } = await sandbox({
    customer: { policies: 1, claims: [{ state: 'total loss' }, { state: 'total loss' }] },
  });
  await open();
  for (const [n, { reporte }] of claims.entries()) {
    await sandbox({ file: { reporte, statusCrm: 'E0018', fechaOriginales: day(7 * n) } });
    await sandbox({ push: { code: 'ABACKORIG', reporte } });
    await expect(page.locator('ion-modal').first()).toContainText('Espera tu pago');
  }
  await page.reload();
  const dates = new Set();
  const notice = page.locator('ion-modal');
  while (dates.size < claims.length) {
    await expect(notice).toContainText(/\d\d \/ \w+ \/ \d{4}/);
    const [date] = /\d\d \/ \w+/.exec(await notice.innerText())!;
    dates.add(date);
    await tap(page, 'OK');
    await expect(notice.filter({ hasText: date })).toHaveCount(0);
  }
  await expect(notice).toHaveCount(0);
});
