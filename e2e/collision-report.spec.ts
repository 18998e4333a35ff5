import { expect, test } from './fixtures.ts';
import { bodies } from './requests.ts';
import {
  answer,
  choosePolicy,
  describeCollision,
  DETAILS,
  goBack,
  goOn,
  located,
  photo,
  searchField,
  searchPlace,
  takeUsualDriver,
  toMap,
  typeDriver,
  typeVehicle,
} from './steps/report.ts';
import { answerAlert, field, heading, heardEvents, pressBack, shown, tap } from './taps.ts';

const MAP = '¿Dónde está tu vehículo?';

test('a collision is reported from the home, also after a refusal and a failure', async ({
  page,
  open,
  sandbox,
  number,
}) => {
  const { policies } = await sandbox({ customer: { policies: 1 } });
  await open();
  await tap(page, /Colisión/);
  await toMap(page);
  await searchPlace(page, 'Puebla');
  await expect(searchField(page)).toHaveValue(/Puebla/);
  await tap(page, 'Mi ubicación actual');
  await expect(searchField(page)).not.toHaveValue(/Puebla/);
  await field(page, 'referencia').fill('Portón #3 & azul');
  await goOn(page, DETAILS);
  await takeUsualDriver(page);
  await tap(page, 'Continuar');
  await expect(shown(page, 'Este campo es obligatorio')).toHaveCount(4);
  await describeCollision(page, { otherCar: 'Sí', injured: 'Sí' });
  const date = page.getByLabel('Fecha de lo ocurrido');
  await date.fill('2099-01-01T10:00');
  await expect(page.getByText('no puede estar en el futuro')).toBeVisible();
  await date.fill('2026-03-05T14:07');

  await goBack(page, MAP);
  await tap(page, 'Regresar');
  await toMap(page);
  await expect(field(page, 'referencia')).toHaveValue('Portón #3 & azul');
  await goOn(page, DETAILS);
  await expect(page.getByRole('checkbox')).toBeChecked();
  await expect(date).toHaveValue('2026-03-05T14:07');

  for (const [reply, text] of [
    [{ body: { codigo: '2', mensaje: 'Póliza en revisión' } }, 'Póliza en revisión'],
    [{ status: 500 }, 'Favor de intentarlo más tarde'],
  ] as const) {
    await sandbox({ fail: { path: 'alta-reporte', ...reply } });
    await tap(page, 'Continuar');
    await answerAlert(page, text);
  }
  await answer(page, 'otro vehículo', 'No');
  await sandbox({ log: true });
  await tap(page, 'Continuar');
  await expect(page).toHaveURL(/seguir-ajustador\?report=\d+&isAjusteExpress=false/);
  const sent = await sandbox({ log: true });
  expect(bodies(sent, 'alta-reporte')[0]).toEqual({
    referencia: 'Portón #3 & azul',
    poliza: policies[0].poliza,
    inciso: '0001',
    nombreCond: policies[0].nombreConductor,
    apCond: policies[0].apePatConductor,
    amCond: policies[0].apeMatConductor,
    telefono: number,
    usuCab: 'ZINTRA',
    tipoBeneficio: 'COLISION',
    latitud: '19.4326',
    longitud: '-99.1332',
    preguntas: {
      fechaHora: '05/03/2026 14:07',
      comoOcurrio: 2,
      tercero: false,
      lesionados: true,
      grua: false,
    },
  });

  await expect(heading(page, DETAILS)).toHaveCount(0);
  await pressBack(page);
  await expect(page).toHaveURL('/menu/tabs/tab1');
  await expect(shown(page, sent.claims[0].reporte)).toBeVisible();
  await tap(page, /^Colisión/);
  await choosePolicy(page); // no question about a draft stands in the way
  await located(page);
  await goOn(page, DETAILS);
  await expect(field(page, 'Nombre').first()).toHaveValue('');
});

test("an earlier report's place is never sent, and a draft outlasts a restart with its own", async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  await open('/reporte-colision', {
    phone: { position: null },
    store: { latitude: 25.67, longitude: -100.31 },
  });
  await choosePolicy(page);
  await expect(page.getByText('No pudimos obtener tu ubicación')).toBeVisible();
  await tap(page, 'Continuar');
  await answerAlert(page, 'Falta la ubicación');
  await searchPlace(page, 'Guadalajara');
  await field(page, 'referencia').fill('50% + a&b');
  await goOn(page, DETAILS);

  await page.goto('/reporte-colision');
  await answerAlert(page, 'Continuar alta pendiente', 'Continuar');
  await takeUsualDriver(page);
  await describeCollision(page, { otherCar: 'Sí' });
  await tap(page, 'Continuar');
  await expect(page).toHaveURL(/seguir-ajustador/);
  expect(bodies(await sandbox({ log: true }), 'alta-reporte').at(-1)).toMatchObject({
    referencia: '50% + a&b',
    latitud: expect.stringMatching(/^20\./),
    preguntas: { colisionTercero: { marca: 'CH', color: '04' } },
  });
});

test('a missing usual driver can be entered first, and the report goes on', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: [{ nombreConductor: '' }] } });
  await open('/reporte-colision');
  await choosePolicy(page);
  await answerAlert(page, 'No tienes Alias', 'Editar póliza');
  await page.getByLabel('Nombre', { exact: true }).fill('Ana');
  await tap(page, 'Actualizar');
  await expect(page).toHaveURL('/reporte-colision');
  await toMap(page);
});

test('without a policy the card goes with the report, and a second report is for the call centre', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { card: null } });
  await open('/reporte-colision', { phone: { photo } });
  await typeVehicle(page);
  await goOn(page, MAP);
  await located(page);
  await goOn(page, DETAILS);
  await expect(page.getByRole('checkbox')).toHaveCount(0);
  await typeDriver(page);
  await describeCollision(page, { otherCar: 'Sí' });
  await tap(page, 'Continuar');
  await expect(page).toHaveURL(/seguir-ajustador/);

  await page.goto('/reporte-colision');
  await answerAlert(page, 'no es posible generar un reporte sin póliza', 'OK');
  const sent = await sandbox({ log: true });
  expect(bodies(sent, 'alta-reporte')[0]).toMatchObject({
    poliza: 'SIN POLIZA',
    nombreCond: 'JOSÉ Ü ',
    apCond: 'NÚÑEZ',
    placas: 'ABC123',
  });
  expect(bodies(sent, 'guarda-imagenes')[0]).toMatchObject([{ nombreArchivo: 'Tarjeta' }]);
});

for (const [screen, save, kind, withoutPlace] of [
  ['cambiar-ubicacion', 'Guardar', 'collision', 'Falta la ubicación'],
  ['editar-ubicacion', 'Continuar', 'roadside', 'No has elegido una nueva ubicación'],
] as const)
  test(`${screen} moves a claim only to a chosen place that the insurer takes`, async ({
    page,
    open,
    sandbox,
  }) => {
    const { claims } = await sandbox({ customer: { policies: 1, claims: [{ kind }] } });
    const { reporte } = claims[0];
    const heard = heardEvents(page);
    const store = { keyAssistance: '2' };
    await open(`/${screen}?report=${reporte}`, { phone: { position: null }, store });
    await tap(page, save);
    await expect(page.getByText(withoutPlace)).toBeVisible();
    if (kind === 'collision') await answerAlert(page, withoutPlace);
    await searchPlace(page, 'Puebla');
    await sandbox({ fail: { path: 'actualizar-ubic', body: { codigo: '2' } } });
    await tap(page, save);
    await answerAlert(page, 'No se pudo actualizar ubicación', 'OK');
    await tap(page, save);
    await expect(page).toHaveURL('/menu/tabs/tab1');
    expect((await sandbox({})).claims[0].scene.at.lng).toBeCloseTo(-98.2, 0);
    if (kind === 'collision') return;
    const tire = 'asistencia_vial_cambio_de_llanta';
    const name = `${tire}_ajustador_editar_ubicacion`;
    const labels = ['continuar', 'continuar', 'continuar', 'cancelar'];
    const clicks = labels.map((label) => `click ${tire} ${label} ${name}`);
    await expect.poll(heard).toEqual(['home', name, ...clicks]);
  });
