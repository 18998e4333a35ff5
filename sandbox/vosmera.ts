import { causes, services } from './claims.ts';
import { begin, helperAt, moveClaim, report } from './clock.ts';
import { type Customer, findPolicy, findSerial } from './customers.ts';
import { offices } from './offices.ts';
import { pdf } from './pdf.ts';
import { workshopOperations } from './repair.ts';
import { type Ask, checked, done, type Operations, pick, refused } from './replies.ts';
import { ExpressDetails, Report, RoadsideWithoutPolicy } from './requests.ts';
import { pointOf } from './roads.ts';

export const vosmera: Operations = {
  ...offices,
  'POST login': ({ ids }) => done(`vosmera-${ids.telefono}`),

  'POST consulta-condiciones-genenerales': ({ ids, customer }) => {
    // "04", the policy's ten characters and the endorsement in one.
    switch (findPolicy(customer, ids.poliza.slice(2, 12))?.conditions) {
      case 'whatsapp':
        return done('');
      case 'agent':
        return done(
          'POLIZA CON OFICINA 591 DE NEGOCIO ESPECIAL, SIN ENVIO DE CONDICIONES ESPECIALES',
        );
      default:
        return refused('Sin condiciones generales por este medio');
    }
  },
  'GET consulta-condiciones-generales/poliza/:poliza/inciso/:inciso/endoso/:endoso': ({
    ids,
    customer,
    origin,
  }) => {
    const web = findPolicy(customer, ids.poliza)?.conditions === 'web';
    return done({ url: web ? `${origin}/sandbox/condiciones.pdf` : '' });
  },

  'GET consulta-serie/serie/:serie/fecha/:fecha': ({ ids }) => {
    const policy = findSerial(ids.serie);
    if (!policy || !/^\d\d-\d\d-\d{4}$/.test(ids.fecha)) return refused('Sin cobertura');
    const { poliza, inciso, nombreAsegurado, marca, modelo, placa, descripcionAuto } = policy;
    const vehiculo = { conductor: nombreAsegurado, marca, modelo, placas: placa };
    return done([{ poliza, inciso, vehiculo: { ...vehiculo, vehiculo: descripcionAuto } }]);
  },

  'GET consulta-reporte-tel/telefono/:telefono': ({ customer }) => {
    const open = customer.claims.findLast(
      ({ fechaTerminoAjuste, scene }) => !fechaTerminoAjuste && !scene.cancelled,
    );
    return done(open?.reporte ?? '00000000000');
  },
  'GET consulta-reporte-dex/reporte/:reporte': dispatchRecord,
  'GET consulta-reporte/reporte/:reporte': dispatchRecord,

  'POST alta-reporte': checked(Report, ({ ids, body, customer }) => {
    const scene = { at: pointOf(ids) };
    const { poliza, inciso = '', tipoBeneficio } = ids;
    if (tipoBeneficio !== 'COLISION') return done(assistance(customer, ids));
    const { tercero, lesionados, grua } = body.preguntas as Record<string, unknown>;
    const ajusteExpress = !tercero && !lesionados && !grua;
    const claim = report(customer, 'collision', { poliza, inciso, ajusteExpress, scene });
    return done({ reporte: claim.reporte, ajusteExpress });
  }),
  'POST avb-sin-poliza': checked(RoadsideWithoutPolicy, ({ ids, customer }) =>
    done(assistance(customer, ids)),
  ),
  'PUT actualizar-ubic-aseg/latitud/:latitud/longitud/:longitud/reporte/:reporte': ({
    ids,
    claim,
    customer,
  }) => {
    if (!claim) return refused('El reporte no existe');
    moveClaim(customer, claim, pointOf(ids));
    return done();
  },
  'PUT ajuste-express/actuajuste': checked(ExpressDetails, ({ claim }) =>
    claim ? done() : refused('El reporte no existe'),
  ),
  'PUT ajuste-express/reporte/:reporte/status/:status': ({ ids, claim, customer }) => {
    if (!claim) return refused('El reporte no existe');
    claim.ajusteExpress = ids.status !== '3';
    if (!claim.ajusteExpress) begin(customer, claim);
    if (ids.status === '8' && claim.causa === causes.glass) claim.scene.needsShop = true;
    return done();
  },

  ...workshopOperations,

  'GET get-pdf-siniestro/reporte/:reporte': ({ claim }) => {
    if (!claim?.fechaTerminoAjuste) return refused('Sin informe', '9999');
    const page = pdf('Informe del siniestro', `Reporte ${claim.reporte}`, claim.vehiculo ?? '');
    return done(`data:application/pdf;base64,${page.toString('base64')}`);
  },
};

function assistance(customer: Customer, ids: Record<string, string>) {
  const { poliza = '', inciso = '', tipoBeneficio } = ids;
  const { reporte } = report(customer, 'roadside', {
    poliza,
    inciso,
    claveTipoAV: String(Object.keys(services).indexOf(tipoBeneficio) + 1),
    descripcionTipoAV: services[tipoBeneficio],
    av: { status: 'PENDIENDE ASIGNAR' },
    scene: { at: pointOf(ids) },
  });
  return { reporte, wunt: true };
}

/** What the dispatch of the adjusters knows of a claim. */
function dispatchRecord({ claim, customer }: Ask) {
  if (!claim) return done();
  const { at, helper } = claim.scene;
  const policy = findPolicy(customer, claim.poliza, claim.inciso);
  const { lat, lng } = helperAt(customer, claim);
  return done({
    mapaTelefonia: { latitud: String(at.lat), longitud: String(at.lng) },
    ajustadorAB: claim.asignado && {
      ...pick(helper, 'nombre placas vehiculo'),
      latitudActual: lat.toFixed(6),
      longitudActual: lng.toFixed(6),
    },
    vehiculo: policy && {
      placas: policy.placa,
      marca: policy.marca,
      color: policy.color,
      serie: policy.vin,
    },
    asegurado: policy && {
      poliza: policy.poliza,
      inciso: policy.inciso,
      inicioVig: policy.contratacion,
      nombreAsegurado: policy.nombreAsegurado,
      vigencia: policy.vencimiento,
    },
    status: { status: policy?.estatus ?? null },
  });
}
