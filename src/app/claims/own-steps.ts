import { OpenClaimEntry } from '../core/backend/colision.service';
import { ActiveReportRecord } from './claim';

type Field = keyof ActiveReportRecord;

/** Steps of an express adjustment and of a glass claim, which the server knows nothing of. */
const OWN_SCREENS = [
  '/ajuste-expres',
  '/ajuste-expres-fotos',
  '/seguir-ajuste-expres',
  '/cristales-info-personal',
  '/cristales-fotos',
  '/reparacion-cristales',
  '/seguir-cristales',
  '/cristaleras',
];

const ALWAYS: Field[] = [
  ...(['nameCond', 'latitud', 'longitud', 'cristales', 'wind'] as const),
  ...(['segundaAtencionEnviada', 'textoPT', 'progreso'] as const),
];
const STEP: Field[] = [
  ...(['paso', 'urlPage', 'pantalla', 'tituloSeguir', 'expressColition'] as const),
  ...(['mensaje', 'mensajeNotificacion'] as const),
];

/**
 * The record that the server's flags give, with what only the phone knows of the claim. An adjuster or an end that the
 * server names ends the phone's own steps.
 */
export function keepOwn(
  entry: OpenClaimEntry,
  found: ActiveReportRecord,
  stored: ActiveReportRecord | null,
): ActiveReportRecord {
  if (!stored) return found;
  const alone = !entry.claveAjustador && !entry.asignado && !entry.fechaTerminoAjuste;
  const fields = [...ALWAYS];
  if (alone) fields.push('esAjustador');
  if (alone && OWN_SCREENS.includes(stored.urlPage ?? '')) fields.push(...STEP);
  const own = Object.fromEntries(
    fields.filter((field) => field in stored).map((field) => [field, stored[field]]),
  );
  const text = entry.pt && stored.textoPT;
  return { ...found, ...own, ...(text && { mensaje: text, mensajeNotificacion: text }) };
}
