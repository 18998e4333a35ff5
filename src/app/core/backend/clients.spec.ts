import { HttpInterceptorFn, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { AuthService } from './auth.service';
import { ColisionService } from './colision.service';
import { GruaService } from './grua.service';
import { PolizaService } from './poliza.service';
import { ifRefused } from './refusal';
import { tokenInterceptor } from './token.interceptor';

const { spawn } = process.getBuiltinModule('node:child_process');

let auth: AuthService;
let policies: PolizaService;
let claims: ColisionService;
let help: GruaService;

const form = new FormData();
const record = { telefono: '55', poliza: '7', reporte: '9', preguntas: {} } as any;
const photos = [{ contenido: 'AA==', nombreArchivo: 'Placas', tipoFoto: 'GN', subTipoFoto: 'K' }];
const today = new Date().toLocaleDateString('en-GB').replaceAll('/', '-');

const requests: [request: string, run: () => Promise<unknown>, body?: unknown][] = [
  ['POST agentes/registro/telefono', () => auth.registerPhone(record), record],
  [
    'GET agentes/solicita-token/uuid/u/telefono/55/hash/a/+',
    () => auth.requestToken('55', 'u', 'a/+'),
  ],
  ['GET agentes/solicita-token/uuid/u/telefono/55', () => auth.requestTokenWithoutHash('55', 'u')],
  ['GET agentes/confirmar-token/token/%20123/uuid/u', () => auth.confirmToken('123', 'u')],
  ['POST agentes/actualiza/token/', () => auth.updateTokenFb(record), record],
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
  ['POST agentes/registro/poliza', () => policies.savePolicy(record), record],
  ['POST agentes/registro/poliza', () => policies.savePolicyReportNum(record), record],
  ['POST agentes/eliminar/poliza/telefono', () => policies.deletePolicy(record), record],
  ['POST agentes/obtieneDatosImagen', () => policies.uploadData(form), form],
  ['GET agentes/documentosAjuste/reporte/9', () => policies.getUrlAdjustDocument('9')],
  [
    'POST vosmera/consulta-condiciones-genenerales',
    () => policies.registerGeneralConditions(record),
    record,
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

  ['POST vosmera/alta-reporte', () => claims.postColisionReport(record), record],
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
  ['PUT vosmera/ajuste-express/actuajuste', () => claims.updateExpressAdjust(record), record],
  ['PUT vosmera/ajuste-express/reporte/9/status/5', () => claims.updateExpressStatus('9', 5), {}],

  ['POST vosmera/alta-reporte', () => help.altaAsistenciaServicio('grua', record), record],
  [
    'POST vosmera/avb-sin-poliza',
    () => help.altaAsistenciaServicioSinPoliza('llanta', record),
    record,
  ],
  ['GET agentes/consultaAV/9', () => help.getGruaInfo('9')],
  ['POST agentes/guarda-imagenes-morla/reporte/9', () => help.postImagesGrua('9', photos), photos],
  ['POST agentes/guarda-imagenes-morla/reporte/9', () => help.postImagesGrua('9', []), []],
];

/** The sandbox answers with an error what it does not know and what is signed wrongly. */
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
      customer: { policies: [{ poliza: '7' }], claims: [{ reporte: '9' }] },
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
    await run().catch(ifRefused(() => undefined));
    expect(sent).toEqual([[request, body]]);
  });

  it('a registration that is answered with the number 1, and a provider without a place', async () => {
    const respuesta = { reporte: '9', latAjus: 'null' };
    await order({ phone: '55', fail: { body: { codigo: 1, respuesta }, always: true } });
    expect(await help.altaAsistenciaServicio('grua', record)).toMatchObject({ reporte: '9' });
    expect(await help.getGruaInfo('9')).toMatchObject({ latAjus: null });
  });

  it('the refusal of a document', async () => {
    const fail = [{ body: { codigo: '2', mensaje: 'No existe' } }];
    await order({ phone: '55', customer: { policies: [{ poliza: '7' }] }, fail });
    await expect(policies.getdownPolicy('7', '1')).rejects.toThrow('No existe');
  });

  it('no service that does not exist', async () => {
    const answer = help.altaAsistenciaServicio('llantas', record);
    await expect(answer).rejects.toThrow('Tipo de servicio no válido');
    expect(sent).toEqual([]);
  });
});
