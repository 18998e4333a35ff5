import { HttpInterceptorFn, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { AuthService } from './auth.service';
import { ColisionService } from './colision.service';
import { GruaService } from './grua.service';
import { PolizaService } from './poliza.service';
import { tokenInterceptor } from './token.interceptor';

const { spawn } = process.getBuiltinModule('node:child_process');

let auth: AuthService;
let policies: PolizaService;
let claims: ColisionService;
let help: GruaService;

const form = new FormData();
const phone = { telefono: '5500000055', uuid: 'u', hash: '', whats: true };
const token = { token: 't', uuid: 'u' };
const policy = {
  poliza: '7',
  inciso: '1',
  noSerie: '00007',
  token: 't',
  tipoDispositivo: 'ANDROID',
  alias: '',
  uuid: 'u',
  numeroTelefono: '55',
  placa: '',
  color: '',
};
const linkedPolicy = {
  ...policy,
  nombreConductor: 'ANA',
  apePatConductor: 'SOTO',
  apeMatConductor: 'RUIZ',
  ingresoCondicionesGenerales: false,
};
const unlinked = { poliza: '7', inciso: '1', numPoliza: 1, telefono: '55' };
const conditions = { poliza: '040000000007000', destino: 'W', telefono: '55', copia: '' };
const driver = {
  nombreCond: 'ANA',
  apCond: 'SOTO',
  amCond: 'RUIZ',
  telefono: '55',
  latitud: '19.4',
  longitud: '-99.1',
  usuCab: 'ZINTRA',
};
const collision = {
  ...driver,
  poliza: '0000000007',
  inciso: '0001',
  tipoBeneficio: 'COLISION',
  preguntas: {
    fechaHora: '31/01/2026 08:30',
    comoOcurrio: 1,
    tercero: false,
    lesionados: false,
    grua: false,
  },
} as const;
const jumpStart = {
  ...driver,
  tipoBeneficio: 'PASO_CORRIENTE',
  km: '',
  preguntas: { intentoPasar: true },
} as const;
const jumpStartWithPolicy = { ...jumpStart, poliza: '0000000007', inciso: '0001' };
const jumpStartWithCar = {
  ...jumpStart,
  marca: 'NISSAN',
  modelo: '2020',
  color: 'ROJO',
  tipo: 'VERSA',
  placas: 'ABC123',
  descripcion: '',
};
const express = {
  edad: '30',
  sexo: 'F',
  correo: 'ana@correo.mx',
  reporte: '9',
  narracion: '',
  km: '',
  trans: '',
  zona: '',
  tipo: '',
} as const;
const photos = [{ contenido: 'AA==', nombreArchivo: 'Placas', tipoFoto: 'GN', subTipoFoto: 'K' }];
const today = new Date().toLocaleDateString('en-GB').replaceAll('/', '-');

const requests: [request: string, run: () => Promise<unknown>, body?: unknown][] = [
  ['POST agentes/registro/telefono', () => auth.registerPhone(phone), phone],
  [
    'GET agentes/solicita-token/uuid/u/telefono/55/hash/a/+',
    () => auth.requestToken('55', 'u', 'a/+'),
  ],
  ['GET agentes/solicita-token/uuid/u/telefono/55', () => auth.requestTokenWithoutHash('55', 'u')],
  ['GET agentes/confirmar-token/token/%20123456/uuid/u', () => auth.confirmToken('123456', 'u')],
  ['POST agentes/actualiza/token/', () => auth.updateTokenFb(token), token],
  [
    'PUT agentes/actualiza/token/telefono/',
    () => auth.updateTokenPhone('t', '55'),
    { telefono: '55', token: 't' },
  ],
  ['GET agentes/version-info/tipo/ANDROID', () => auth.updateApp('ANDROID')],
  ['POST vosmera/login', () => auth.loginVosmera('55', 'u'), { telefono: '55', uuid: 'u' }],
  ['POST agentes/login', () => auth.loginBrevanta('55', 'u'), { telefono: '55', uuid: 'u' }],

  ['GET agentes/polizas/telefono/55/uuid/u', () => policies.consultPolicyByPhone('55', 'u')],
  ['GET agentes/consulta-poliza/poliza/7/inciso/1', () => policies.getDetailPolicy('7', '1')],
  [
    'GET agentes/consulta-poliza/poliza/7/inciso/1',
    () => policies.getConsultRecivePolicy('7', '1'),
  ],
  ['GET agentes/consulta-numero-incisos/poliza/7', () => policies.consultSubsectionPolicy('7')],
  ['GET agentes/descrga-poliza/poliza/7/inciso/1', () => policies.getdownPolicy('7', '1')],
  ['POST agentes/registro/poliza', () => policies.savePolicy(linkedPolicy), linkedPolicy],
  ['POST agentes/registro/poliza', () => policies.savePolicyReportNum(policy), policy],
  ['POST agentes/eliminar/poliza/telefono', () => policies.deletePolicy(unlinked), unlinked],
  ['POST agentes/obtieneDatosImagen', () => policies.uploadData(form), form],
  ['GET agentes/documentosAjuste/reporte/9', () => policies.getUrlAdjustDocument('9')],
  [
    'POST vosmera/consulta-condiciones-genenerales',
    () => policies.registerGeneralConditions(conditions),
    conditions,
  ],
  [
    'GET vosmera/consulta-condiciones-generales/poliza/7/inciso/1/endoso/000',
    () => policies.getdownConditions('7', '1', '000'),
  ],
  ['GET vosmera/consulta-reporte-tel/telefono/55', () => policies.getReportNum('55')],
  [
    `GET vosmera/consulta-serie/serie/..%2F3G%201/fecha/${today}`,
    () => policies.getPolicyFromSerialNumber('../3G 1'),
  ],

  ['POST vosmera/alta-reporte', () => claims.postColisionReport(collision), collision],
  ['GET agentes/tronco-comun/telefono/55', () => claims.getCommonBase('55')],
  [
    'GET agentes/consulta-siniestro-abierto/poliza/7/inciso/1',
    () => claims.getConsultSinesterOpen('7', '1'),
  ],
  ['GET agentes/seguir/ajustador/reporte/9/clave/20', () => claims.followAdjuster('9', '20')],
  [
    'GET agentes/seguir/ajustador/tiempo/clave/20/latitud/19.432608/longitud/-99.133209',
    () => claims.followAdjusterCoord('20', 19.432608, -99.133209),
  ],
  ['GET vosmera/consulta-reporte-dex/reporte/9', () => claims.getInfoDEX('9')],
  ['GET agentes/cancela-reporte/reporte/9', () => claims.cancelReport('9')],
  [
    'PUT vosmera/actualizar-ubic-aseg/latitud/19.4/longitud/-99.1/reporte/9',
    () => claims.updatePosition('19.4', '-99.1', '9'),
    {},
  ],
  ['PUT vosmera/ajuste-express/actuajuste', () => claims.updateExpressAdjust(express), express],
  ['PUT vosmera/ajuste-express/reporte/9/status/5', () => claims.updateExpressStatus('9', 5), {}],

  [
    'POST vosmera/alta-reporte',
    () => help.altaAsistenciaServicio('corriente', jumpStartWithPolicy),
    jumpStartWithPolicy,
  ],
  [
    'POST vosmera/avb-sin-poliza',
    () => help.altaAsistenciaServicioSinPoliza('corriente', jumpStartWithCar),
    jumpStartWithCar,
  ],
  ['GET agentes/consultaAV/9', () => help.getGruaInfo('9')],
  ['POST agentes/guarda-imagenes-morla/reporte/9', () => help.postImagesGrua('9', photos), photos],
  ['POST agentes/guarda-imagenes-morla/reporte/9', () => help.postImagesGrua('9', []), []],
];

/** The sandbox answers with an error what it does not know and what is signed wrongly, and refuses a wrong body. */
describe('The sandbox understands', () => {
  let sandbox: ReturnType<typeof spawn>;
  let origin: string;
  let sent: unknown[];

  const toSandbox: HttpInterceptorFn = (request, next) => {
    const { method, url, body } = request;
    const operation = url.replace('zintra-serv/rest/', '').replace('-api/rest', '').slice(1);
    sent.push([`${method} ${operation}`, body]);
    return next(request.clone({ url: origin + url }));
  };
  const order = (what: object) =>
    fetch(`${origin}/sandbox/control`, { method: 'POST', body: JSON.stringify(what) });

  beforeAll(async () => {
    const options = ['sandbox/main.ts', '--port', '0'];
    sandbox = spawn(process.execPath, options, { stdio: ['ignore', 'pipe', 'inherit'] });
    origin = await new Promise((ready) =>
      sandbox.stdout!.once('data', (text) => ready(/http:\S+/.exec(text)![0])),
    );
    await order({
      phone: '55',
      customer: {
        policies: [{ poliza: '7', vin: '3G1TA5AF4DL100007', conditions: 'whatsapp' }],
        claims: [{ reporte: '9' }],
      },
    });
  });
  afterAll(() => sandbox.kill());

  beforeEach(() => {
    sent = [];
    const interceptors = withInterceptors([tokenInterceptor, toSandbox]);
    TestBed.configureTestingModule({ providers: [provideHttpClient(interceptors)] });
    auth = TestBed.inject(AuthService);
    policies = TestBed.inject(PolizaService);
    claims = TestBed.inject(ColisionService);
    help = TestBed.inject(GruaService);
  });

  it.each(requests)('%s', async (request, run, body = null) => {
    await run();
    expect(sent).toEqual([[request, body]]);
  });

  it('a registration that is answered with the number 1, and a provider without a place', async () => {
    const respuesta = { reporte: '9', latAjus: 'null' };
    await order({ phone: '55', fail: { body: { codigo: 1, respuesta }, always: true } });
    expect(await help.altaAsistenciaServicio('corriente', jumpStartWithPolicy)).toMatchObject({
      reporte: '9',
    });
    expect(await help.getGruaInfo('9')).toMatchObject({ latAjus: null });
  });

  it('the refusal of a document', async () => {
    const fail = [{ body: { codigo: '2', mensaje: 'No existe' } }];
    await order({ phone: '55', customer: { policies: [{ poliza: '7' }] }, fail });
    await expect(policies.getdownPolicy('7', '1')).rejects.toThrow('No existe');
  });

  it('no service that does not exist', async () => {
    const answer = help.altaAsistenciaServicio('llantas', jumpStartWithPolicy);
    await expect(answer).rejects.toThrow('Tipo de servicio no válido');
    expect(sent).toEqual([]);
  });
});
