import { fields, maybe, Read, text } from '../core/common/shapes';

/** One tagged value of a legal case. */
export const LegalStatusRow = fields({ Tag: text, Value: text });
export type LegalStatusRow = Read<typeof LegalStatusRow>;

/** Only the lawyer has a `fecha`, the day of arrival. */
export const LegalTeamContact = fields({
  nombre: text,
  telefono: text,
  correo: text,
  fecha: maybe(text),
});
export type LegalTeamContact = Read<typeof LegalTeamContact>;

export type LegalTeam = LegalSituation['team'];
export type LegalSituation = ReturnType<typeof readSituation>;

/** Any other status is step 1, the wait for the lawyer's call. */
const VEHICLE_STEPS = new Map([
  ['Solicitud de documentación', 2],
  ['Liberación de vehículo', 3],
]);

/** What the rows say. Tags and values count only as spelt here, and of several rows with one tag only the first. */
export function readSituation(rows: LegalStatusRow[]) {
  const row = (tag: string) => rows.find(({ Tag }) => Tag === tag) ?? null;
  const value = (tag: string) => row(tag)?.Value ?? '';
  const contact = (role: string, more?: { fecha: string }): LegalTeamContact | null =>
    row(`NOMBRE ${role}`) && {
      nombre: value(`NOMBRE ${role}`),
      telefono: value(`TELEFONO ${role}`),
      correo: value(`CORREO ${role}`),
      ...more,
    };
  const arrival = value('FECHA ARRIBO'); // YYYYMMDD
  const fecha = arrival && `${arrival.slice(6, 8)}/${arrival.slice(4, 6)}/${arrival.slice(0, 4)}`;
  return {
    isVehicle: value('VEHÍCULO DETENIDO') === 'Si',
    isDriver: value('CONDUCTOR DETENIDO') === 'Si',
    stepViewVehicle: VEHICLE_STEPS.get(value('ESTATUS VEHÍCULO')) ?? 1,
    stepViewDriver: fecha ? 2 : 1,
    fecha,
    tipoPersona: value('TIPO_PERSONA'),
    corralon: row('NOMBRE CORRALON') && {
      nombre: value('NOMBRE CORRALON'),
      domicilio: value('DOMICILIO CORRALON'),
    },
    team: {
      abogado: contact('ABOGADO', { fecha }),
      coordinador: contact('COORDINADOR'),
      gerente: contact('GERENTE'),
      notas: row('NOTAS AL ASEGURADO'),
    },
  };
}
