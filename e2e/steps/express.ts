// What the journeys and screens of the express adjustment share, for a collision and for glass.
import { expect, type Page } from '@playwright/test';
import type { Order, Result } from '../../sandbox/control.ts';
import { field, pickRadio } from '../taps.ts';

/**
 * A screen of an express claim whose record stands there. The sandbox tells customers apart by the report number, so
 * each journey has its own.
 */
export const claimAt = (
  kind: 'collision' | 'glass',
  urlPage: string,
  record: object,
  report = '04260000810',
) => ({
  path: `${urlPage}?report=${report}`,
  order: {
    customer: { policies: 1, claims: [{ kind, state: 'express', reporte: report }] },
  } satisfies Order,
  store: {
    [`repActivo-${report}`]: {
      numReport: report,
      poliza: '0010638965',
      nameCond: 'ANA',
      urlPage,
      ...record,
    },
  },
});

/** Fills the first empty tiles. */
export async function takePhotos(page: Page, count: number) {
  const tiles = page.locator('app-photo-step .card > button');
  for (let n = 0; n < count; n++) {
    await tiles.nth(n).tap();
    await expect(tiles.nth(n).locator('img')).toBeVisible();
  }
}

export async function fillDetails(page: Page, age: string, email: string) {
  await field(page, 'Edad').fill(age);
  await pickRadio(page, 'Femenino');
  await field(page, 'Correo').fill(email);
}

/** The statuses and uploads among the requests, in their order: "status 5", "Placas VE47 KSIN, ...". */
export const expressRequests = ({ log = [] }: Result) =>
  log.flatMap(({ path, body }) => {
    if (path.includes('/status/')) return `status ${path.at(-1)}`;
    if (!path.includes('guarda-imagenes')) return [];
    return (body as Record<string, string>[])
      .map(
        ({ nombreArchivo, tipoFoto, subTipoFoto }) => `${nombreArchivo} ${tipoFoto} ${subTipoFoto}`,
      )
      .join(', ');
  });
