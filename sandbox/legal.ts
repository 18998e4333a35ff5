/*
 * Answers the query for a claim's legal case as a list of tagged rows, and defines the table's
 * customers who have such cases. Every case starts from `usualCase`, and the claim's `scene.legal`
 * holds only what differs from it. The customers below set those differences, so a change to the
 * usual case reaches them all.
 */
import { chance, fullName, isoDay, person } from './invented.ts';
import type { Operations } from './replies.ts';
import type { Row } from './table.ts';

/** A legal case by its tags; null takes a row away. */
export type LegalTags = Record<string, string | null>;

/**
 * Report and role together are the seed, so a claim keeps the same people on every request while
 * its roles draw theirs separately.
 */
function member(role: string, reporte: string): LegalTags {
  // The number added to the phone below runs from 10 to 99, which keeps its length fixed.
  const seed = `${reporte} ${role}`;
  return {
    [`NOMBRE ${role}`]: fullName(person(seed)),
    [`TELEFONO ${role}`]: `55555501${10 + chance(seed, 90)}`,
    [`CORREO ${role}`]: `${role.toLowerCase()}@brevanta.example`,
  };
}

/** Car and driver are detained, and the lawyer asks for the owner's documents. */
const usualCase = (reporte: string): LegalTags => ({
  'ESTATUS REPORTE': 'Abierto',
  'VEHÍCULO DETENIDO': 'Si',
  'CONDUCTOR DETENIDO': 'Si',
  'ESTATUS VEHÍCULO': 'Solicitud de documentación',
  'FECHA ARRIBO': isoDay().replaceAll('-', ''),
  TIPO_PERSONA: '1',
  ...member('ABOGADO', reporte),
  ...member('COORDINADOR', reporte),
  ...member('GERENTE', reporte),
  'NOMBRE CORRALON': 'Depósito vehicular La Noria',
  'DOMICILIO CORRALON': 'Av. de los Talleres 240, Col. Industrial, Ciudad de México',
  'NOTAS AL ASEGURADO':
    'Tu abogado ya revisó el expediente. Ten a la mano tu identificación y la factura.',
});

export const legal: Operations = {
  'GET crmapi/consultapenal': ({ ids: { reporte }, claim }) => {
    // Only null means that no case is found. An undefined `legal` passes, and spreading it below
    // adds nothing, which leaves the usual case.
    if (!claim?.juridico || claim.scene.legal === null) {
      return { d: { results: [] }, message: 'Sin expediente', status: 1 };
    }
    // The claim's tags come last so that they win. An empty string stays as a row with an empty
    // value; only null drops the row.
    const results = Object.entries({ ...usualCase(reporte), ...claim.scene.legal })
      .filter(([, Value]) => Value !== null)
      .map(([Tag, Value]) => ({
        Reporte: reporte,
        Tag,
        Value,
        TxtMsg: 'Respuesta exitosa',
        TyMsg: 'I',
        NoMsg: 'I02',
      }));
    return { d: { results }, message: 'Consulta Exitosa', status: 0 };
  },
};

/**
 * The usual case has both detained, so each of these releases one, and the two together leave
 * nobody detained.
 */
const onlyCar = { 'CONDUCTOR DETENIDO': 'No' };
const onlyDriver = { 'VEHÍCULO DETENIDO': 'No' };

/**
 * A customer's phone ends in the position in this list: the first gets 5580000020, the ninth
 * 5580000028. An entry put in between shifts the phones of those after it.
 */
export const legalCustomers: Row[] = Object.entries<LegalTags | null>({
  'a detained car, the lawyer about to call': { ...onlyCar, 'ESTATUS VEHÍCULO': 'Detenido' },
  'a detained car of a person, documents asked for': onlyCar,
  'a detained car of a company, documents asked for': { ...onlyCar, TIPO_PERSONA: '2' },
  'a detained car, released': { ...onlyCar, 'ESTATUS VEHÍCULO': 'Liberación de vehículo' },
  'a detained driver, the lawyer on the way': { ...onlyDriver, 'FECHA ARRIBO': '' },
  'a detained driver, the lawyer there': onlyDriver,
  'car and driver detained': {},
  'a legal case with nobody detained': { ...onlyCar, ...onlyDriver },
  'a legal case that the office does not find': null,
}).map(([who, legal], n) => ({
  phone: `558000002${n}`,
  who,
  has(c) {
    // The policy must come first, as `claim` copies its number and vehicle from the customer's
    // first policy.
    c.policy();
    c.claim('collision', 'legal', { scene: { legal } });
  },
}));
