import * as v from 'valibot';
import { causes, type Claim, states } from './claims.ts';
import { begin, now } from './clock.ts';
import { type Customer, customers } from './customers.ts';
import { day, fullName, person } from './invented.ts';
import { checked, done, type Operations, refused } from './replies.ts';

/** A claim's `scene.repair`. Any other field replaces the one of the same name in the replies. */
export interface Repair {
  /** Without one, the repair goes through `STAGES` by the clock. */
  escenario?: string;
  /** The insurer asks for the day on which the car entered the workshop. */
  pedirFecha?: boolean;
  /** Null: no workshop is known. */
  taller?: null;
  /** The customer's times: when the adjuster finished, the entry date came, the payment link was sent. */
  attended?: number;
  entered?: number;
  linkSent?: number;
  [field: string]: unknown;
}

const MINUTE = 60_000;
/** From the entry date on, a minute each. The last lasts until the deductible is paid. */
const STAGES = ['4', '13.1', '11.1', '14.2', '8'];

/** A collision that moves by itself goes into the workshop a minute after the adjuster has finished. */
export function enterWorkshop(customer: Customer, claim: Claim) {
  const { scene, causa, fechaTerminoAjuste, reparacion, pt, juridico } = claim;
  if (causa !== causes.collision || !fechaTerminoAjuste || reparacion || pt || juridico) return;
  const attended = (scene.repair.attended ??= now(customer));
  if (now(customer) >= attended + MINUTE) Object.assign(claim, states.repair(scene.helper));
}

/** The customer pays on the link a minute after it was sent. */
export function deductibleLinkSent(reference: string) {
  for (const customer of customers.values()) {
    const claim = customer.claims.find(({ reporte }) => reporte === reference);
    if (claim) claim.scene.repair.linkSent ??= now(customer);
  }
}

function progress(customer: Customer, { scene: { repair, began } }: Claim) {
  if (began === undefined) return { escenario: '14.2', deduciblePagado: false };
  const minutesSince = (time = Infinity) => Math.floor((now(customer) - time) / MINUTE);
  const entered = minutesSince(repair.entered);
  const paid = minutesSince(repair.linkSent) - 1;
  const isDelivered = entered >= STAGES.length && paid >= 1;
  const stage = entered < 0 ? '6' : STAGES[Math.min(entered, STAGES.length - 1)];
  return { escenario: isDelivered ? '25' : stage, deduciblePagado: paid >= 0 };
}

function repairOf(customer: Customer, claim: Claim) {
  const digits = (after: number) => day(after).replaceAll('/', '');
  return {
    reporte: claim.reporte,
    poliza: claim.poliza.padStart(10, '0'),
    // So that the reference of the deductible ("04", the year, these digits) is the report's number.
    siniestro: claim.reporte.slice(4),
    tallerAgencia: 'T',
    unidadTransito: '0',
    nombrePersona: customer.person.nombre,
    montoDeducible: '$ 8,450.00',
    montoDemerito: '$ 1,200.00',
    montoDanios: '$ 23,780.50',
    pagaDeducible: true,
    pagaDemerito: false,
    demeritoPagado: false,
    fechaIngreso: '',
    fechaAdjudicacion: day(),
    fechaAdjudicacionMas72hrs: day(3),
    fechaPromesa: day(12),
    fechaPromesaMasPeriodo: day(15),
    semanaEstimada: `${digits(10)} - ${digits(16)}`,
    nuevaFechaPromesa: day(20),
    fechaRecepcionMas15dias: day(15),
    banderaHoras: '1',
    documentos: [],
    ...progress(customer, claim),
    ...claim.scene.repair,
  };
}

const query = v.object({
  fechaIngreso: v.pipe(v.string(), v.regex(/^(\d\d\/\d\d\/\d{4})?$/)),
  nombre: v.string(),
  telefono: v.string(),
});

export const repairOperations: Operations = {
  'POST consultaGrua/reporte/:reporte': ({ claim }) => {
    if (!claim) return refused('El reporte no existe');
    const { scene, fechaReporte } = claim;
    const { pedirFecha = scene.began !== undefined, fechaIngreso } = scene.repair;
    if (fechaIngreso) return done({ pedirFecha: false, fecha: fechaIngreso });
    return done({ pedirFecha, fecha: pedirFecha ? '' : fechaReporte });
  },
  'POST consulta-reparacion/reporte/:reporte': checked(query, ({ body, claim, customer }) => {
    if (!claim) return refused('El reporte no existe');
    if (body.fechaIngreso) {
      claim.scene.repair.fechaIngreso = body.fechaIngreso;
      claim.scene.repair.entered ??= now(customer);
    }
    return done(repairOf(customer, claim));
  }),
};

export const workshopOperations: Operations = {
  'GET get-taller/reporte/:reporte': ({ ids, claim }) => {
    const repair = claim?.scene.repair;
    if (!repair || repair.taller === null) return done();
    const workshop = {
      nombre: repair.tallerAgencia === 'A' ? 'AUTOMOTRIZ DEL VALLE' : 'CARROCERIAS LA VIGA',
      direccion: 'Calz. de la Viga 1180, El Triunfo, Iztapalapa, CDMX',
      telefono: '(55) 5550 0142 ext. 12',
      proveedor: 'REFACCIONES DEL CENTRO',
      nombreSupervisor: fullName(person(`${ids.reporte} supervisor`)),
      telefonoSupervisor: '5555500177',
      correoSupervisor: 'supervisor@brevanta.example',
    };
    const given = Object.entries(repair).filter(([field]) => field in workshop);
    return done({ ...workshop, ...Object.fromEntries(given) });
  },
};

/** A function, because the table of customers is read while this file may still be loading. */
export function repairCustomers() {
  const codes =
    '0 1 3 3.1 3.2 3.3 4 6 7 8 9 10 11 11.1 11.2 11.3 12 12.1 12.2 12.3 13 13.1 13.2 14 14.1 14.2 14.3 14.4 15 ' +
    '16 16.1 16.2 16.3 16.4 17 17.1 17.2 18 19 20 21 22 23 24 25 26 27 28 29 30 31 32 33 34 35 36 37';
  const everyScenario = (repair: Repair) => (c: Customer) => {
    c.policy();
    for (const escenario of codes.split(' ')) {
      const scene = { repair: { escenario, pagaDemerito: true, ...repair } };
      c.claim('collision', 'repair', { vehiculo: `Escenario ${escenario}`, scene });
    }
  };
  return [
    {
      phone: '5550000001',
      who: 'a repair that goes from the entry date to the delivery while you watch',
      has(c: Customer) {
        c.policy();
        // The adjuster's steps are over.
        begin(c, c.claim('collision', 'repair', { scene: { stepsDone: Infinity } }));
      },
    },
    {
      phone: '5550000002',
      who: 'a repair in each scenario, at a workshop, with deductible and demerit owed',
      has: everyScenario({}),
    },
    {
      phone: '5550000003',
      who: 'a repair in each scenario, at an agency, with both paid',
      has: everyScenario({ tallerAgencia: 'A', deduciblePagado: true, demeritoPagado: true }),
    },
  ];
}
