import type { Page } from '@playwright/test';
import { holdWaits } from './clock.ts';
import { expect, test } from './fixtures.ts';
import { fillDetails, takePhotos } from './steps/express.ts';
import {
  answer,
  choosePolicy,
  describeCollision,
  DETAILS,
  goOn,
  located,
  photo,
  position,
  searchField,
  takeUsualDriver,
} from './steps/report.ts';
import { toCheck, toDestination } from './steps/request.ts';
import {
  answerAlert,
  field,
  followedLinks,
  fromMenu,
  heading,
  heardEvents,
  tap,
  tapSegment,
} from './taps.ts';

/** A tap on what has this name, or all that a step takes; then what analytics hears of it, in this order. */
type Step = [what: string | RegExp | ((page: Page) => Promise<unknown>), ...events: string[]];

const type = (name: string, text: string) => (page: Page) => field(page, name).fill(text);
const search = (text: string) => (page: Page) =>
  page.locator('app-my-policies').getByRole('searchbox').fill(text);
const view = (name: string) => (page: Page) => tapSegment(page, name);
const choose = (name: string) => async (page: Page) => {
  await page.locator('ion-select').filter({ visible: true }).tap();
  await page.getByRole('radio', { name }).tap();
};
const menu = (name: string) => (page: Page) => fromMenu(page, name);
const wait = (title: string, ms: number) => async (page: Page) => {
  await heading(page, title).waitFor();
  await page.clock.runFor(ms);
};
const back = async (page: Page) => {
  // Analytics hears of a tap before its screen opens.
  await expect(page).not.toHaveURL(/\/menu\/|active-reports/);
  await page.goBack();
};

async function walk(page: Page, start: () => Promise<void>, steps: Step[]) {
  const heard = heardEvents(page);
  await start();
  const expected: string[] = [];
  for (const [what, ...events] of steps) {
    if (typeof what === 'function') await what(page);
    else await tap(page, what);
    expected.push(...events);
    await expect.poll(heard, String(what)).toEqual(expected);
  }
}

test('analytics hears who signs in', async ({ page, number, open }) => {
  await walk(page, () => open('/', { store: { phone: null } }), [
    [async () => {}, 'login_bienvenida'],
    ['Crear cuenta', 'click bienvenida crear_cuenta login_bienvenida', 'login_crear_cuenta_paso_1'],
    [type('Celular', number)],
    [
      'Enviar código',
      'click celular enviar_codigo login_crear_cuenta',
      'login_crear_cuenta_paso_2',
    ],
    ['Enviar un nuevo código', 'click nuevo_codigo enviar_nuevo_codigo login_crear_cuenta'],
    [type('Código', '123456')],
    [(page) => page.getByRole('checkbox').tap()],
    ['Validar', 'click codigo validar login_crear_cuenta'],
  ]);
});

test('analytics hears of the home, its menu and its tabs', async ({ page, open }) => {
  await walk(page, () => open(), [
    [async () => {}, 'home'],
    ['Crear reporte', 'click home_top crear_reporte home', 'reporte_de_colision_inicio'],
    [back],
    ['Colisión', 'click home_middle colision home', 'reporte_de_colision_inicio'],
    [back],
    [
      'Rotura de cristales',
      'click home_middle rotura_de_cristales home',
      'rotura_de_cristales_inicio',
    ],
    [back],
    ['Robo', 'click home_middle robo home'],
    [back],
    [
      'Notificaciones',
      'click home_header notificaciones home',
      'click home_menu_bar notificaciones home',
    ],
    [back],
    [menu('Asistencia satelital'), 'click home_menu_bar cendrix home'],
    [back],
    [menu('Contáctanos'), 'contactanos', 'click home_menu_bar contactanos home'],
    [back],
    [menu('Beneficios')],
    [back],
    ['Trámites', 'click home_menu tramites home', 'tramites'],
    ['Oficinas', 'click home_menu oficinas home', 'click home_menu_bar oficinas home'],
    [back],
    [/^Inicio$/, 'click home_menu inicio home'],
    [/^Mis pólizas$/, 'click home_menu pagos home', 'mis_polizas'],
  ]);
});

test('analytics hears of the guide to procedures', async ({ page, open }) => {
  const damage = 'tramites_pago_de_danos_inicio';
  const refund = 'tramites_reembolsos_inicio';
  const refunds: Step = ['Reembolsos', refund, 'click tramites_menu reembolsos tramites'];
  const leave = (selector: string) => async () => {
    await page.locator(selector).getByRole('button', { name: 'Cerrar' }).tap();
    await expect(page.locator(selector)).toHaveCount(0);
  };
  const again: Step[] = [
    [leave('app-tramite-descripcion')],
    ['Trámites', 'click home_menu tramites home'],
  ];
  await walk(page, () => open(), [
    [async () => {}, 'home'],
    ['Trámites', 'click home_menu tramites home', 'tramites'],
    ['Pago de daños', damage, 'click tramites_menu pago_de_danos tramites'],
    // A view with a label is known by that label.
    ['Fuera del taller', `click ubicacion_vehiculo fuera_del_taller ${damage}`, 'fuera_del_taller'],
    [/^Persona moral/, 'fuera_del_taller'],
    ...again,
    refunds,
    ['Grúa o cristales', `click tramites gruas_o_cristales ${refund}`],
    [/^Persona física/, 'gruas_o_cristales', 'gruas_o_cristales'],
    ...again,
    refunds,
    ['Gastos funerarios', `click tramites gastos_funerarios ${refund}`, 'gastos_funerarios'],
    ...again,
    ['Robo total', 'robo_total'],
    [view('Documentos')],
    ['Descargar', 'download descargar descargar tramites_robo_total_proceso_y_documentos'],
  ]);
});

test('analytics hears which line is called, and nothing of an office or the benefits', async ({
  page,
  open,
}) => {
  await followedLinks(page);
  await walk(page, () => open(), [
    [async () => {}, 'home'],
    ['Oficinas', 'click home_menu oficinas home', 'click home_menu_bar oficinas home'],
    [() => page.getByAltText('SANTA FE').tap()],
    [() => expect(page.locator('app-buscar-oficina')).toBeHidden()],
    ['Regresar', 'click home_menu_bar oficinas home'],
    [() => expect(page.locator('app-buscar-oficina-detalle')).toHaveCount(0)],
    ['Cerrar'],
    [menu('Beneficios')],
    [/^Universidad Brevanta/],
    [() => expect(page.locator('app-beneficios')).toBeHidden()],
    ['Cerrar'],
    [menu('Contáctanos'), 'contactanos', 'click home_menu_bar contactanos home'],
    [/0123$/, 'call contactanos cabina_nacional contactanos'],
    [/0199$/, 'call contactanos experiencia_del_cliente contactanos'],
    [/aviso-de-privacidad/],
    [/0150$/, 'call contactanos centro_de_contacto contactanos'],
    [/0177$/, 'call contactanos asistencia_vial contactanos'],
  ]);
});

test('analytics hears what is done with a policy', async ({ page, sandbox, open }) => {
  const [policy] = (await sandbox({ customer: { policies: [{ alias: 'Mi Coupé' }] } })).policies;
  const vocho = {
    linked: false,
    poliza: '1234567890',
    vehiculo: 'Vocho',
    descripcionAuto: 'Vocho',
  };
  await sandbox({ customer: { policies: [policy, { ...vocho, vin: '3VWW57BU4LM012345' }] } });
  const detail = 'mis_polizas_poliza';
  const list = 'click home_menu_bar mis_polizas home';
  const adding = 'mis_polizas_agregar';
  const done = (label: string) => `click poliza ${label} mi_coupe poliza_vigente ${detail}`;
  await walk(page, () => open(), [
    [async () => {}, 'home'],
    ['Mis Pólizas', 'click home_top gestionar_polizas home', 'mis_polizas', list],
    [/^Ver detalle/, 'click polizas ver_detalle mi_coupe poliza_vigente mis_polizas', detail],
    ['Descargar póliza', `${done('descargar_poliza')}_detalle`],
    ['Eliminar póliza', `${done('eliminar_poliza')}_detalle`],
    ['Cancelar'],
    [view('Coberturas')],
    ['Descargar condiciones generales', `${done('descargar_condiciones_generales')}_coberturas`],
    [/^OK$/],
    [view('Detalle')],
    ['Editar', `${done('editar')}_detalle`],
    ['Actualizar', `click poliza_editar actualizar mi_coupe poliza_vigente ${detail}_editar`, list],

    ['Añadir póliza', 'click polizas agregar mis_polizas', `${adding}_inicio`],
    [type('Número de póliza', vocho.poliza)],
    [
      'Buscar póliza',
      `search poliza buscar_poliza 1234567890 ${adding}_inicio`,
      `${adding}_datos_iniciales`,
    ],
    [type('5 últimos', '12345')],
    [
      'Continuar',
      `click poliza continuar 1234567890 ${adding}_datos_iniciales`,
      `${adding}_confirmar_datos`,
    ],
    [choose('Rojo')],
    [
      'Continuar',
      `click poliza continuar 1234567890 Vocho ${adding}_confirmar_datos`,
      `${adding}_datos_adicionales`,
    ],
    ['Agregar póliza', `click poliza agregar_poliza 1234567890 Vocho ${adding}_datos_adicionales`],
    [type('Apodo', 'Vocho')],
    [type('Nombre(s)', 'ANA')],
    [type('Apellido Paterno', 'RUIZ')],
    [type('Apellido Materno', 'MORA')],
    [
      'Agregar póliza',
      `click poliza agregar_poliza 1234567890 Vocho ${adding}_datos_adicionales`,
      `1234567890 Vocho ${adding}_exito`,
    ],
    [/^OK$/],
    ['Agregar otra póliza', `click poliza agregar_otra_poliza ${adding}_exito`, `${adding}_inicio`],
  ]);
});

test('analytics hears each step of a glass claim', async ({ page, sandbox, open }) => {
  test.slow(); // without a graphics card the car takes its time
  const policy = { alias: 'Coupé', poliza: '7654321098' };
  await sandbox({ customer: { policies: [policy] } });
  const glass = 'rotura_de_cristales';
  const car = 'coupe 7654321098 activa';
  const shown = (screen: string) => `${car} ${glass}_${screen}`;
  const click = (label: string, screen: string) => `click ${glass} ${label} ${glass}_${screen}`;
  const phone = { position, photo };
  const generated = async () => {
    await heading(page, 'Generando').waitFor();
    await page.clock.runFor(10_000);
  };
  await holdWaits(page);
  await walk(page, () => open('/rotura-cristales', { phone }), [
    [async () => {}, 'home', `${glass}_inicio`],
    [search('Coupé'), `search ${glass} coupe ${glass}_inicio`],
    [choosePolicy, click(`elegir ${car}`, 'inicio'), `${glass}_seleccionar_ubicacion`],
    [located],
    ['Continuar', click(`continuar ${car}`, 'seleccionar_ubicacion'), shown('detalles')],
    [takeUsualDriver],
    ['Continuar', click(`continuar ${car}`, 'detalles'), shown('seleccion_cristales')],
    ['Parabrisas'],
    ['Continuar', click('continuar', 'seleccion_cristales'), shown('generar_reporte')],
    [generated, shown('generar_reporte')],
    ['OK', shown('datos_adicionales')],
    [() => fillDetails(page, '34', 'ana@correo.mx')],
    ['Continuar', click('continuar', 'datos_adicionales'), shown('fotos')],
    [() => takePhotos(page, 3)],
    ['Enviar reporte', click('enviar_reporte', 'fotos'), shown('fotos_adicionales')],
    [() => expect(page.getByText('Parabrisas')).toBeVisible()],
    ['Enviar reporte', click('enviar_reporte', 'fotos_adicionales'), shown('area_de_dano')],
    [() => page.getByRole('radio', { name: 'Zona Azul' }).tap()],
    ['Continuar', click('continuar', 'area_dl_dano'), shown('beneficios')],
    ['Continuar', click('ok', 'area_dl_dano'), shown('ajustador')],
    ['OK', click('ok', 'ajustador'), shown('ajustador_llamada')],
    ['Cancelar'],
    ['OK', click('cancelar', 'ajustador_llamada'), 'home'],
  ]);
});

test('analytics hears what is done with a claim', async ({ page, sandbox, open }) => {
  const { claims } = await sandbox({
    customer: { policies: 1, claims: [{ state: 'total loss' }] },
  });
  const tracking = 'seguimiento_de_reportes';
  const history = 'mis_reportes_historial';
  const claim = `colision reporte_${claims[0].reporte} inicia_tu_tramite_de_perdida_total`;
  await walk(page, () => open(), [
    [async () => {}, 'home'],
    [/^Seguimiento/, `click home_top ${tracking} home`, tracking],
    [/^Ver detalle/, `click ${tracking} ver_detalle ${claim} ${tracking}`],
    [back],
    [/^Continuar/, `click ${tracking} continuar ${claim} ${history}`],
  ]);
});

test('analytics hears the wait for a tow truck, and how it was followed', async ({
  page,
  open,
  sandbox,
}) => {
  const claim = {
    kind: 'roadside',
    state: 'PENDIENTE',
    moves: true,
    scene: { help: 'untracked' },
  } as const;
  const { claims } = await sandbox({ customer: { policies: 1, claims: [claim] } });
  const [{ reporte }] = claims;
  const context = { keyAssistance: '1', alias: 'Coupé', product: '77', status: 'activa' };
  const store = { ...context, [`repActivo-${reporte}`]: { tipoReporte: 'grua', paso: 2 } };
  await holdWaits(page);
  await walk(page, () => open(`/seguir-asistencia?report=${reporte}`, { store }), [
    [async () => {}, 'home', 'coupe 77 activa asistencia_vial_grua_generar_reporte'],
    [wait('Generando', 8_000), 'coupe 77 activa asistencia_vial_grua_proveedor'],
    ['Cancelar', 'click asistencia_vial_grua cancelar asistencia_vial_grua_proveedor'],
    ['No'],
    [() => sandbox({ advance: 20_000 })],
    [wait('Conectando', 5_000), 'coupe 77 activa asistencia_vial_grua_solicitud_grua'],
    [
      'Llamar a Brevanta',
      'call asistencia_vial_grua llamar_a_brevanta asistencia_vial_grua_solicitud_grua',
    ],
    ['Cancelar', 'click asistencia_vial_grua cancelar asistencia_vial_grua_solicitud_grua'],
  ]);
  const key = 'asistencia_vial_cerrajero';
  const locksmith = { store: { ...store, keyAssistance: '3' } };
  await walk(page, () => open(`/clave-grua?report=${reporte}`, locksmith), [
    [async () => {}, 'home', `coupe 77 activa ${key}_generico`],
    ['Llamar a Brevanta', `call ${key} llamar_a_brevanta ${key}_generico`],
    ['Cancelar', `click ${key} cancelar ${key}_generico`],
  ]);
});

const collisionAnswers = (injured: 'Sí' | 'No'): Step[] => [
  [takeUsualDriver],
  [(page) => describeCollision(page, { how: 'Otro', injured })],
];

test('analytics hears the steps of a report', async ({ page, sandbox, open }) => {
  const [{ poliza }] = (await sandbox({ customer: { policies: [{ alias: 'Mi Coupé' }] } }))
    .policies;
  const confirmPlace = async (page: Page) => {
    await located(page);
    await goOn(page, DETAILS);
  };
  const collision = 'reporte_de_colision';
  const key = 'asistencia_vial_cerrajero';
  const active = `mi_coupe ${poliza} activa`;
  const paid = `mi_coupe ${poliza} pagado`;
  await holdWaits(page);
  await walk(page, () => open(), [
    [async () => {}, 'home'],
    ['Colisión', 'click home_middle colision home', `${collision}_inicio`],
    [
      choosePolicy,
      `click ${collision} elegir ${active} ${collision}_inicio`,
      `${collision}_seleccionar_ubicacion`,
    ],
    [
      confirmPlace,
      `click ${collision} continuar ${active} ${collision}_seleccionar_ubicacion`,
      `${active} ${collision}_detalles`,
    ],
    ...collisionAnswers('Sí'),
    [
      'Continuar',
      `click ${collision} continuar ${active} ${collision}_detalles`,
      `${active} ${collision}_generar_reporte`,
    ],
    [wait('Generando', 5_000), `${active} ${collision}_generar_reporte`],
    ['Cancelar'],
    [
      () => answerAlert(page, 'cancelar el reporte', 'OK'),
      `click ${collision} cancelar ${collision}_ajustador`,
      'home',
    ],
  ]);
  await walk(page, () => open('/reporte-asistencia?asistencia=3'), [
    [async () => {}, 'home', `${key}_inicio`],
    [
      choosePolicy,
      `click ${key} elegir ${paid} ${key}_inicio`,
      `${paid} ${key}_seleccionar_ubicacion`,
    ],
    [
      confirmPlace,
      `click ${key} continuar ${paid} ${key}_seleccionar_ubicacion`,
      `${paid} ${key}_detalles`,
    ],
  ]);
});

const COUPE = { alias: 'Coupé', poliza: '0000000077' };
const coupe = 'coupe 0000000077 activa';
/** From the home to the filled form of a collision. */
const collisionSteps = (injured: 'Sí' | 'No'): Step[] => {
  const report = 'reporte_de_colision';
  return [
    [async () => {}, 'home'],
    ['Colisión', 'click home_middle colision home', `${report}_inicio`],
    [
      choosePolicy,
      `click ${report} elegir ${coupe} ${report}_inicio`,
      `${report}_seleccionar_ubicacion`,
    ],
    [located],
    [
      'Continuar',
      `click ${report} continuar ${coupe} ${report}_seleccionar_ubicacion`,
      `${coupe} ${report}_detalles`,
    ],
    ...collisionAnswers(injured),
  ];
};

test('analytics hears a collision from its report to the arrival', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: [COUPE] } });
  const view = (screen: string) => `${coupe} reporte_de_colision_${screen}`;
  const click = (label: string, screen: string) =>
    `click reporte_de_colision ${label} ${view(screen)}`;
  await holdWaits(page);
  await walk(page, () => open(), [
    ...collisionSteps('Sí'),
    ['Continuar', click('continuar', 'detalles'), view('generar_reporte')],
    [() => page.clock.runFor(5_000), view('generar_reporte')],
    [() => sandbox({ advance: 20_000 })],
    [wait('Buscando', 5_000), view('seguimiento_ajustador')],
    ['Llamar a ajustador', click('llamar_a_ajustador', 'seguimiento_ajustador')],
    ['Llamar a Brevanta', click('llamar_a_brevanta', 'seguimiento_ajustador')],
    ['Editar ubicación'],
    [(page) => expect(searchField(page).last()).toHaveValue(/\d/)],
    ['Guardar', click('continuar', 'ajustador_editar_ubicacion'), view('seguimiento_ajustador')],
    [() => sandbox({ advance: 300_000 })],
    [(page) => heading(page, 'llegó').waitFor()],
    ['Llamar a Brevanta', click('llamar_a_brevanta', 'exito')],
    ['OK', click('ok', 'exito'), 'home'],
  ]);
});

test('analytics hears an express adjustment from its report to its end', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: [COUPE] } });
  const view = (screen: string) => `ajuste_expres_colision_${screen}`;
  const click = (label: string, screen: string) =>
    `click ajuste_expres_colision ${label} ${view(screen)}`;
  await holdWaits(page);
  await walk(page, () => open('/', { phone: { photo } }), [
    ...collisionSteps('No'),
    [
      'Continuar',
      `click reporte_de_colision continuar ${coupe} reporte_de_colision_detalles`,
      view('generar_reporte'),
    ],
    [wait('Generando', 9_000), view('generar_reporte_2')],
    [wait('Reporte generado', 9_000), view('num_de_poliza')],
    ['Iniciar Ajuste Digital', click('continuar', 'num_de_poliza'), view('ultimos_detalles')],
    [(page) => fillDetails(page, '34', 'ana@correo.mx')],
    [(page) => answer(page, '¿Qué pasó?', 'Inundación')],
    ['Continuar', click('continuar inundacion', 'ultimos_detalles'), view('fotos')],
    [(page) => takePhotos(page, 3)],
    ['Enviar reporte', click('enviar_reporte', 'fotos')],
    ['Panorámica de tu vehículo'],
    ['Enviar reporte', click('enviar_reporte', 'fotos'), view('ajustador')],
    ['Continuar', click('continuar', 'ajustador_llamada'), 'home'],
  ]);
});

test('analytics hears a tow truck from its request to its arrival', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: [{ ...COUPE, descripcionAuto: 'Mini Coupé' }] } });
  const tow = 'asistencia_vial_grua';
  const paid = 'coupe 0000000077 pagado';
  const view = (screen: string) => `${paid} ${tow}_${screen}`;
  const click = (label: string, screen: string, action = 'click') =>
    `${action} ${tow} ${label} ${view(screen)}`;
  const arrived = `${paid} con_seguimiento ${tow}_exito`;
  await holdWaits(page);
  await walk(page, () => open('/', { phone: { photo } }), [
    [async () => {}, 'home'],
    [/Asistencia vial/, 'click home_middle asistencia_vial home', 'asistencia_vial_menu'],
    ['Grúa'],
    [
      () => page.clock.runFor(4_000),
      'click asistencia_vial grua asistencia_vial_menu',
      `${tow}_inicio`,
    ],
    [search('77'), `search ${tow} 77 ${tow}_inicio`],
    [
      choosePolicy,
      `click ${tow} elegir 0000000077 Mini Coupé pagado ${tow}_inicio`,
      view('seleccionar_ubicacion'),
    ],
    [located],
    [toDestination],
    [toCheck],
    ['Continuar', click('continuar', 'seleccionar_ubicacion'), view('detalles')],
    [takeUsualDriver],
    [() => answer(page, 'pasajeros', 'Conductor + 1 pasajero')],
    [() => answer(page, 'estacionamiento', 'No')],
    [() => answer(page, 'neutral', 'Sí')],
    ['Continuar', click('continuar', 'detalles'), view('fotos')],
    [() => takePhotos(page, 3)],
    ['Enviar Reporte', `click ${tow} enviar_reporte ${tow}_fotos`, view('generar_reporte')],
    [wait('Generando', 8_000), view('proveedor')],
    [() => sandbox({ advance: 20_000 })],
    [wait('Conectando', 5_000), view('seguimiento_ajustador')],
    ['Llamar a Brevanta', click('llamar_a_brevanta', 'seguimiento_ajustador', 'call')],
    [() => sandbox({ advance: 600_000 })],
    ['Finalizar', 'home'],
    [/grúa llegó/, arrived],
    ['Llamar a Brevanta', `call ${tow} llamar_a_brevanta ${arrived}`],
    ['Ok', `click ${tow} ok ${arrived}`],
  ]);
});
