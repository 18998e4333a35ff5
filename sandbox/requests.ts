// The bodies that register a collision or a request for roadside help. A field too many is refused as well.
import * as v from 'valibot';
import { degrees, filled, texts } from './replies.ts';

const yesOrNo = v.boolean();

const always = {
  nombreCond: filled,
  apCond: filled,
  amCond: filled,
  telefono: filled,
  latitud: degrees,
  longitud: degrees,
  referencia: v.optional(v.string()),
  usuCab: v.literal('ZINTRA'),
};
const policy = { poliza: v.pipe(v.string(), v.digits(), v.minLength(10)), inciso: filled };
const car = { marca: filled, color: filled, tipo: filled, placas: filled, descripcion: v.string() };
const km = v.string();

const collision = {
  ...always,
  tipoBeneficio: v.literal('COLISION'),
  preguntas: v.strictObject({
    fechaHora: v.pipe(v.string(), v.regex(/^\d\d\/\d\d\/\d{4} \d\d:\d\d$/)),
    comoOcurrio: v.picklist([1, 2, 3]),
    tercero: yesOrNo,
    lesionados: yesOrNo,
    grua: yesOrNo,
    colisionTercero: v.optional(v.object({ marca: filled, color: filled, placas: filled })),
  }),
};

const questions = {
  GRUA: {
    acompanaGrua: yesOrNo,
    estacionamiento: yesOrNo,
    neutral: yesOrNo,
    blindada: yesOrNo,
    llantaGira: yesOrNo,
    unidadCargada: yesOrNo,
    fallaMecanica: filled,
    tipoVehiculo: filled,
    transmision: filled,
    numPasajeros: v.nullable(v.number()),
    quienEntrega: filled,
    quienRecibe: filled,
    latitud: degrees,
    longitud: degrees,
    referenciaDestino: v.optional(v.string()),
  },
  LLANTAS: { birloSeguridad: yesOrNo, birloSeguridadMano: yesOrNo, refaccionBuenEstado: yesOrNo },
  LLAVES: { llavesDentro: yesOrNo, roboLlaves: yesOrNo },
  GASOLINA: {
    litrosAdicionales: v.picklist([0, 5, 10]),
    tipoGasolina: v.picklist(['MAGNA', 'PREMIUM', 'DIESEL']),
  },
  PASO_CORRIENTE: { intentoPasar: yesOrNo },
};

const roadside = (owner: v.ObjectEntries) =>
  Object.entries(questions).map(([service, preguntas]) =>
    v.strictObject({
      ...always,
      ...owner,
      km,
      tipoBeneficio: v.literal(service),
      tipoLugar: v.optional(v.literal('CIUDAD')),
      preguntas: v.strictObject(preguntas),
    }),
  );

export const Report = v.variant('tipoBeneficio', [
  v.strictObject({ ...collision, ...policy, pushToken: v.optional(v.string()) }),
  v.strictObject({ ...collision, ...car, km, poliza: v.literal('SIN POLIZA') }),
  ...roadside(policy),
]);

export const RoadsideWithoutPolicy = v.variant(
  'tipoBeneficio',
  roadside({ ...car, modelo: filled }),
);

export const ExpressDetails = v.object({
  ...v.entriesFromList(['edad', 'correo', 'reporte'], filled),
  ...texts('narracion km trans zona tipo'),
  sexo: v.picklist(['M', 'F']),
});
