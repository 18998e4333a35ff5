import { OpenClaimEntry } from '../core/backend/colision.service';
import { Address } from '../core/common/navigation';
import { ActiveReportRecord } from './claim';
import { isRoadside } from './roadside';

type Field = keyof ActiveReportRecord;

/** Steps of an express adjustment and of a glass claim, which the server knows nothing of. */
export const LOCAL_SCREENS: (Address | '')[] = [
  '/ajuste-expres',
  '/ajuste-expres-fotos',
  '/seguir-ajuste-expres',
  '/cristales-info-personal',
  '/cristales-fotos',
  '/reparacion-cristales',
  '/seguir-cristales',
  '/cristaleras',
];

const ALWAYS_LOCAL: Field[] = [
  ...(['nameCond', 'latitud', 'longitud', 'cristales', 'wind'] as const),
  ...(['segundaAtencionEnviada', 'textoPT', 'progreso', 'express'] as const),
];
const STEP_FIELDS: Field[] = [
  ...(['paso', 'urlPage', 'pantalla', 'tituloSeguir', 'expressColition'] as const),
  ...(['mensaje', 'mensajeNotificacion'] as const),
];

/**
 * The record made from the server's entry, with the fields of the stored record that only the phone knows. The phone's
 * local steps end when the server names an end, or an adjuster who comes: that of an express adjustment telephones.
 */
export function withLocalFields(
  entry: OpenClaimEntry,
  fromServer: ActiveReportRecord,
  stored: ActiveReportRecord | null,
): ActiveReportRecord {
  if (!stored || isRoadside(entry)) return fromServer;
  const isUnassigned = !entry.claveAjustador && !entry.asignado;
  const nobodyComes = isUnassigned || (entry.ajusteExpress && !entry.seguir);
  const fields = [...ALWAYS_LOCAL];
  if (nobodyComes && !entry.fechaTerminoAjuste) {
    fields.push('esAjustador');
    if (isAtLocalStep(entry, stored)) fields.push(...STEP_FIELDS);
  }
  if (entry.claveAjustador && entry.claveAjustador === stored.claveAjustador) {
    fields.push('latAjustador', 'lngAjustador');
    // Only a push message tells the plates of the adjuster's car. Earlier versions stored a text in their place.
    if (stored.placas && !stored.placas.includes('PENDIENTE')) {
      fields.push('placas', 'vehiculoAjustador');
    }
  }
  const localFields = Object.fromEntries(
    fields.filter((field) => field in stored).map((field) => [field, stored[field]]),
  );
  const text = entry.pt && stored.textoPT;
  const totalLossText = text && { mensaje: text, mensajeNotificacion: text };
  return { ...fromServer, ...localFields, ...totalLossText };
}

/** The offer of an express adjustment counts too: the server lists the claim as express before the user has accepted. */
function isAtLocalStep(entry: OpenClaimEntry, stored: ActiveReportRecord): boolean {
  const { urlPage, express, expressColition, esAjustador } = stored;
  const isOffered = express || expressColition === '1' || esAjustador === true;
  if (urlPage === '/seguir-ajustador') return isOffered && !!entry.ajusteExpress && !entry.cita;
  return !!urlPage && LOCAL_SCREENS.includes(urlPage);
}
