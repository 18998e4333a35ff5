import * as v from 'valibot';
import { report } from './clock.ts';
import { checked, done, filled, type Operations } from './replies.ts';
import { pointOf } from './roads.ts';

const theft = {
  telefono: filled,
  nombreCond: filled,
  apCond: filled,
  amCond: filled,
  inciso: v.string(),
  colorVehiculo: v.string(),
  referencia: v.optional(v.string()),
  tipoBeneficio: v.literal('ROBO'),
  claveTipoEstacionamiento: v.picklist(['', '04', '05', '06', '07', '08']),
  fechaOcurrido: v.pipe(v.string(), v.regex(/^[\d-]{10}T[\d:]+[+-]\d\d:\d\d$/)),
};

const withPolicy = v.object({
  ...theft,
  poliza: v.pipe(v.string(), v.minLength(10)),
  latitud: v.number(),
  longitud: v.number(),
  tipoRobo: v.picklist(['01', '02', '03']),
  preguntas: v.literal(''),
});

const withVehicle = v.object({
  ...theft,
  poliza: v.literal(''),
  latitud: filled,
  longitud: filled,
  tipoRobo: v.literal('03'),
  vehiculo: v.object({ marca: filled, modelo: filled, placas: filled, tipo: filled }),
  preguntas: v.object({ fechaHora: filled, lesionados: v.boolean() }),
});

export const thefts: Operations = {
  'POST registraRobos': checked(v.union([withPolicy, withVehicle]), ({ ids, body, customer }) => {
    const { poliza, inciso, tipoRobo } = body;
    const scene = { at: pointOf(ids) };
    const kind = tipoRobo === '03' ? 'partial theft' : 'theft';
    const { reporte } = report(customer, kind, { poliza, inciso, scene });
    return done({ reporte, ajusteExpress: false });
  }),
};
