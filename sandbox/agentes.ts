import { findPolicy, same } from './customers.ts';
import { entry } from './claims.ts';
import { done, type Operations, pick, refused } from './replies.ts';

/** The same for everybody, so that nobody needs a real message to sign in. */
export const CODE = '123456';
const sendCode = (phone: string) => console.log(`Code for ${phone}: ${CODE}`);

export const agentes: Operations = {
  'GET version-info/tipo/:tipo': () => done({ version: 1 }),
  'POST login': ({ ids }) => done(`agentes-${ids.telefono}`),
  'POST registro/telefono': ({ ids, customer }) => {
    if (!/^\d{10}$/.test(ids.telefono ?? '')) return refused('Teléfono no válido');
    customer.signIn(ids.uuid);
    sendCode(ids.telefono);
    return done();
  },
  'GET solicita-token/uuid/:uuid/telefono/:telefono(?:/hash/.*)?': ({ ids, customer }) => {
    customer.signIn(ids.uuid);
    sendCode(ids.telefono);
    return done();
  },
  'GET confirmar-token/token/%20:codigo/uuid/:uuid': ({ ids }) =>
    ids.codigo === CODE ? done() : refused('Token inválido'),
  'POST actualiza/token/': ({ ids, customer }) => {
    customer.pushToken = ids.token;
    return done();
  },
  'PUT actualiza/token/telefono/': ({ ids, customer }) => {
    if (ids.telefono) customer.pushToken = ids.token;
    return done();
  },

  'GET polizas/telefono/:telefono/uuid/:uuid': ({ customer }) =>
    done(
      customer.policies
        .filter(({ linked }) => linked)
        .map((policy) =>
          pick(
            policy,
            ...(['poliza', 'inciso', 'alias', 'nombreConductor', 'apePatConductor'] as const),
            ...(['apeMatConductor', 'color', 'placa', 'numeroTelefono', 'vehiculo'] as const),
            'ingresoCondicionesGenerales',
          ),
        ),
    ),
  'GET consulta-poliza/poliza/:poliza/inciso/:inciso': ({ ids, customer }) => {
    const policy = findPolicy(customer, ids.poliza, ids.inciso);
    if (!policy) return refused('La póliza no existe');
    return done(
      pick(
        policy,
        ...(['poliza', 'inciso', 'endoso', 'tipoEndoso', 'estatus', 'estado'] as const),
        ...(['contratacion', 'vencimiento', 'renuevaPor', 'claveAgente', 'recibos'] as const),
        ...(['coberturas', 'conCendrix', 'proveedorSatelital', 'descripcionAuto'] as const),
        ...(['nombreAsegurado', 'vin', 'placas', 'color'] as const),
      ),
    );
  },

  'GET tronco-comun/telefono/:telefono': ({ customer: { claims } }) =>
    done(claims.length ? claims.map(entry) : null),
  'GET consulta-siniestro-abierto/poliza/:poliza/inciso/:inciso': ({ ids, customer }) =>
    done(customer.claims.filter(({ poliza }) => same(poliza, ids.poliza)).map(entry)[0]),
  'GET consultaBanner': ({ customer }) => done(customer.banner),
};
