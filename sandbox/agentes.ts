/*
 * Answers the app's requests about sign-in, policies and claims from invented customers. Each key
 * of the table is a method with a path pattern; its handler gets the ids of the request, the
 * customer and, where a report is concerned, the claim. Handlers change these objects directly, so
 * one call shows in the next: a registered policy appears in the list, and a cancelled claim
 * leaves the open ones. The functions at the end work out positions and the provider's status anew
 * for each request.
 */
import * as v from 'valibot';
import { banners } from './banners.ts';
import { type Claim, entry, helperKey, PROVIDER_NAME } from './claims.ts';
import { helperAt } from './clock.ts';
import { bindToken, countIncisos, type Customer, findPolicy, same } from './customers.ts';
import { glass } from './glass.ts';
import { pdf } from './pdf.ts';
import { repairOperations } from './repair.ts';
import { Answer, checked, done, filled, type Operations, pick, refused } from './replies.ts';

/** What the user's own link to a policy holds. */
const OWN_FIELDS =
  'alias nombreConductor apePatConductor apeMatConductor color placa numeroTelefono ingresoCondicionesGenerales';

/** The same for everybody, so that nobody needs a real message to sign in. */
export const CODE = '123456';
const sendCode = (phone: string) => console.log(`Code for ${phone}: ${CODE}`);

const photo = v.object({ contenido: filled, nombreArchivo: v.string() });

export const agentes: Operations = {
  'GET version-info/tipo/:tipo': () => done({ version: 1 }),
  'POST login': ({ ids }) => done(`agentes-${ids.telefono}`),
  'POST registro/telefono': ({ ids, customer }) => {
    // Exactly ten digits; a missing number becomes an empty text and is refused too. The test
    // comes first, so a refused request neither adds a device nor prints a code.
    if (!/^\d{10}$/.test(ids.telefono ?? '')) return refused('Teléfono no válido');
    customer.devices.add(ids.uuid);
    sendCode(ids.telefono);
    return done();
  },
  'GET solicita-token/uuid/:uuid/telefono/:telefono(?:/hash/[^?]+)?': ({ ids, customer }) => {
    customer.devices.add(ids.uuid);
    sendCode(ids.telefono);
    return done();
  },
  'GET confirmar-token/token/%20:codigo/uuid/:uuid': ({ ids }) =>
    ids.codigo === CODE ? done() : refused('Token inválido'),
  'POST actualiza/token/': ({ ids, customer }) => {
    bindToken(customer, ids.token);
    return done();
  },
  'PUT actualiza/token/telefono/': ({ ids, customer }) => {
    // Without a phone number the token is left unbound, yet the reply is still a success.
    if (ids.telefono) bindToken(customer, ids.token);
    return done();
  },

  'GET polizas/telefono/:telefono/uuid/:uuid': ({ customer }) =>
    done(
      customer.policies
        .filter(({ linked }) => linked)
        .map((policy) => pick(policy, `poliza inciso vehiculo ${OWN_FIELDS}`)),
    ),
  'GET consulta-poliza/poliza/:poliza/inciso/:inciso': ({ ids, customer }) => {
    // The reply pads the numbers with zeros, so policy 12345 with inciso 1 comes back as
    // 0000012345 and 0001. Longer numbers stay as they are. The list of policies above gives both
    // without padding.
    const policy = findPolicy(customer, ids.poliza, ids.inciso);
    if (!policy) return refused('La póliza no existe');
    return done({
      ...pick(
        policy,
        'endoso tipoEndoso estatus estado contratacion vencimiento renuevaPor claveAgente recibos ' +
          'coberturas conCendrix proveedorSatelital descripcionAuto nombreAsegurado vin color',
      ),
      poliza: policy.poliza.padStart(10, '0'),
      inciso: policy.inciso.padStart(4, '0'),
      placas: policy.placa,
    });
  },
  'GET consulta-numero-incisos/poliza/:poliza': ({ ids }) => {
    const incisos = countIncisos(ids.poliza);
    return incisos ? done({ incisos }) : refused('El número de póliza no existe');
  },
  'GET descrga-poliza/poliza/:poliza/inciso/:inciso': ({ ids, customer }) => {
    const policy = findPolicy(customer, ids.poliza, ids.inciso);
    if (!policy) return new Answer('No existe', undefined, 404);
    const { nombreAsegurado, descripcionAuto, vencimiento } = policy;
    const page = pdf(`Póliza ${ids.poliza}`, nombreAsegurado, descripcionAuto, vencimiento);
    return new Answer(page, 'application/octet-stream');
  },
  'POST registro/poliza': ({ ids, body, customer }) => {
    const known = findPolicy(customer, ids.poliza, ids.inciso);
    // The serial number sent need only match the end of the car's `vin`. An unknown policy gives
    // the same refusal, because `known?.` yields undefined.
    if (!known?.vin.endsWith(ids.noSerie)) return refused('Los datos no coinciden');
    // `findPolicy` can also return a policy that is not in the customer's own list; then
    // `customer.policy` supplies the object to change. Only the `OWN_FIELDS` of the body are
    // copied, so a request cannot alter dates, cover or receipts.
    const policy = customer.policies.includes(known) ? known : customer.policy(known);
    Object.assign(policy, pick(body, OWN_FIELDS), { linked: true });
    return done();
  },
  'POST eliminar/poliza/telefono': ({ ids, customer }) => {
    const policy = findPolicy(customer, ids.poliza, ids.inciso);
    if (!policy?.linked || !customer.policies.includes(policy)) return refused('No existe');
    // Only the flag changes. The policy stays in `customer.policies`, so registering it again
    // finds the same object and links it anew.
    policy.linked = false;
    return done();
  },
  'POST obtieneDatosImagen': ({ customer: { card } }) =>
    done({
      success: card !== null,
      campos: card === null ? [] : [{ fieldName: 'NUMERO_SERIE', fieldValue: card }],
    }),

  'GET tronco-comun/telefono/:telefono': ({ customer }) => {
    const open = openClaims(customer).filter(({ poliza }) => poliza !== 'SIN POLIZA');
    // With no open claim under a policy the reply holds null, not an empty list.
    return done(open.length ? open.map(entry) : null);
  },
  'GET consulta-siniestro-abierto/poliza/:poliza/inciso/:inciso': ({ ids, customer }) => {
    // Where several open claims fit the policy, the last in the customer's list wins. Without one,
    // `done` gets undefined.
    const claim = openClaims(customer).findLast(
      ({ poliza, inciso }) => same(poliza, ids.poliza) && same(inciso, ids.inciso),
    );
    return done(claim && entry(claim));
  },
  'GET seguir/ajustador/reporte/:reporte/clave/:clave': ({ claim, customer }) =>
    done(claim && position(customer, claim)),
  'GET seguir/ajustador/tiempo/clave/:clave/latitud/:latitud/longitud/:longitud': ({
    ids,
    customer,
  }) => {
    // This path carries the adjuster's key and no report number, so the claim is looked up here.
    // The coordinates in the path are not used.
    const claim = customer.claims.findLast(({ claveAjustador }) => claveAjustador === ids.clave);
    if (!claim) return done();
    const { minutes } = helperAt(customer, claim);
    // Both values come from the same minutes, but only the time is rounded up: 9.2 minutes give
    // `10 min` and a distance of 2.3.
    const tiempo = `${Math.ceil(minutes)} min`;
    const distancia = (minutes / 4).toFixed(1);
    return done({ ...position(customer, claim), tiempo, distancia });
  },
  'GET cancela-reporte/reporte/:reporte': ({ claim }) => {
    if (!claim || claim.scene.cancelled) return refused('El reporte no se puede cancelar');
    claim.scene.cancelled = true;
    // Both changes are needed: the flag takes the claim off the open ones and refuses a second
    // cancellation, while `av` makes the provider's status say CANCELADO. The new object also
    // drops any other fields that `av` held.
    claim.av = { status: 'CANCELADO' };
    return done();
  },

  'GET consultaAV/:reporte': ({ claim, customer }) => {
    if (!claim?.descripcionTipoAV) return refused('Sin información del proveedor');
    return done(providerStatus(customer, claim));
  },
  'POST guarda-imagenes-morla/reporte/:reporte': checked(v.array(photo), () => done()),
  ...glass,

  ...repairOperations,

  'GET consultaBanner': ({ customer, origin }) => {
    const all = banners.map(({ title, more }, n) => ({
      imagen: `${origin}/sandbox/banner/${n}.svg`,
      tituloPromocion: title,
      descripcionPromocion: more,
    }));
    // Undefined means that nothing was set for this customer, so he gets all the banners. Null
    // counts as set and is sent as it is, which `??` would not allow.
    return done(customer.banner === undefined ? all : customer.banner);
  },
  'GET consulta-reportes-historico/:telefono': ({ customer: { claims } }) =>
    done(claims.map(({ reporte, poliza, causa }) => ({ numeroReporte: reporte, poliza, causa }))),
  'GET documentosAjuste/reporte/:reporte': ({ claim }) => {
    // The date is null until the adjustment is finished, so a claim still being attended has no
    // documents.
    if (!claim?.fechaTerminoAjuste) return refused('Sin documentos', '9999');
    return done(
      Object.entries(documents).map(([claveDocumento, name]) => ({
        claveDocumento,
        nombreDocumento: `${name} ${claim.reporte}.pdf`,
        contenidoDocumento: pdf(name, `Reporte ${claim.reporte}`).toString('base64'),
      })),
    );
  },
  'POST segundaAtencion': ({ claim }) => {
    if (!claim) return refused('El reporte no existe');
    if (claim.scene.secondAttention) return refused('El reporte ya tiene una segunda atención');
    claim.scene.secondAttention = true;
    return done();
  },
};

/**
 * Read only when a handler runs, so it may stand below `agentes`. Using it while that table is
 * being built would throw a ReferenceError.
 */
const documents = {
  KS08: 'Orden de admisión',
  KSD1: 'Declaración de accidente',
  KS03: 'Inventario de grúa',
  KS07: 'Pase médico',
};

/**
 * Looks only at the cancellation, so a claim whose adjustment is finished still counts as open.
 * Cancelled claims stay in `customer.claims`, where the history still lists them.
 */
const openClaims = ({ claims }: Customer) => claims.filter(({ scene }) => !scene.cancelled);

/** The adjuster's position. The key 44444 stands for every adjuster who is not tracked. */
function position(customer: Customer, claim: Claim) {
  if (claim.claveAjustador === '44444') return { latitud: null, longitud: null };
  const { lat, lng } = helperAt(customer, claim);
  return { latitud: lat.toFixed(6), longitud: lng.toFixed(6) };
}

function providerStatus(customer: Customer, claim: Claim) {
  const { at, help, helper } = claim.scene;
  const { status = null } = claim.av;
  // Arrival implies assignment. ARRIBO sets both, ASIGNADO only the second, and CANCELADO or no
  // status neither; in that case the helper's name, plates, colour and time all travel as `null`
  // texts.
  const arrived = /^(ARRIBO|PENDIENTE TERMINO|CERRADO)$/.test(status ?? '');
  const assigned = arrived || /^(ASIGNADO|PENDIENTE ARRIBO)$/.test(status ?? '');
  // No value travels as the text "null".
  const known = (value: string) => (assigned ? value : 'null');
  const { lat, lng, minutes } = helperAt(customer, claim);
  // `claim.av` is spread last, so a field given there replaces the value worked out here. That is
  // how a claim can show a reply that its status alone would not give.
  return {
    status,
    asignado: assigned,
    arribo: arrived,
    termino: status && status === 'CERRADO',
    cancelado: status === 'CANCELADO',
    ubicSin: help !== 'generic',
    latAjus: help === 'tracked' ? known(lat.toFixed(6)) : 'null',
    longAjus: help === 'tracked' ? known(lng.toFixed(6)) : 'null',
    latSin: String(at.lat),
    longSin: String(at.lng),
    nombreProveedor: known(PROVIDER_NAME),
    // Despite its name, the provider's key.
    nombreAjus: known(helperKey(claim)),
    placasGrua: known(helper.placas),
    colorGrua: known(helper.color),
    tiempo: known(`${Math.ceil(minutes)} min`),
    ...claim.av,
  };
}
