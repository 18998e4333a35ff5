import { ActiveReportRecord } from '../claim';
import { SERVICES } from '../roadside-services';

/** Records keep their title in Spanish, whatever the language on screen. */
const TITLES: Partial<Record<string, string>> = {
  'Reporte de colisión': 'COLLISION_REPORT.TITLE',
  'Reporte de colision': 'COLLISION_REPORT.TITLE',
  'Reporte de asistencia vial': 'ROADSIDE_ASSISTANCE.TITLE',
  'Reporte de robo': 'ROBO.ROBO_REPORT',
  'Robo parcial': 'ROBO.PARTIAL_THEFT',
  'Rotura de cristales': 'CRISTALES.TITLE',
  ...Object.fromEntries(
    SERVICES.map((one) => [one.titles.tituloSeguir, one.label ?? one.waitingHeader]),
  ),
  Llanta: 'ASSISTANCE_PAGES.TIRE_CHANGE', // of earlier versions of the app
};

/**
 * The header of a claim's waiting screen. A record made from the server's entry has "Reporte de 27 COLISION", and
 * calls broken glass a collision.
 */
export function headerOf({ tituloSeguir, cristales }: ActiveReportRecord) {
  if (cristales?.length) return 'CRISTALES.TITLE';
  const title = tituloSeguir?.replace(/ \d+( .*)/, (_, cause: string) => cause.toLowerCase());
  return TITLES[title ?? ''] ?? title;
}
