import type { TextKey } from '../core/common/language';
import { findService } from './roadside-services';

const TITLES: Partial<Record<string, TextKey>> = {
  colision: 'COLLISION_REPORT.TITLE',
  cristales: 'CRISTALES.TITLE',
  'robo-parcial': 'ROBO.PARTIAL_THEFT',
  'robo-total': 'ROBO_TOTAL.TITLE',
};

/** What a report of this type is called where its own page is not shown. */
export const reportTitle = (type: string): TextKey =>
  TITLES[type] ?? findService(type)?.header ?? 'ROADSIDE_ASSISTANCE.TITLE';

const CAR_NAMES = ['alias', 'descripcionAuto', 'vehiculo', 'tipo', 'poliza'] as const;

/** What the user calls a car, or else what tells it from his others. */
export const carName = (car: Partial<Record<(typeof CAR_NAMES)[number], string | null>> = {}) =>
  CAR_NAMES.map((name) => car[name]).find(Boolean) ?? '';
