// What comes between two steps of a report: it must not change which car is reported, nor where.
import { expect, test } from './fixtures.ts';
import { bodies } from './requests.ts';
import { takePhotos } from './steps/express.ts';
import { answer, describeCollision, goOn, photo, PHOTOS, toDetails } from './steps/report.ts';
import { tap } from './taps.ts';

const other = { poliza: '0000000099', inciso: '0001' };

for (const [start, finish] of [
  ['/reporte-colision', describeCollision],
  [
    '/reporte-asistencia?asistencia=3',
    async (page) => {
      await answer(page, 'llaves', 'Sí');
      await goOn(page, PHOTOS);
      await takePhotos(page, 3);
    },
  ],
] as const satisfies [string, (page: import('@playwright/test').Page) => Promise<void>][])
  test(`${start} is for its own car when a receipt of another one falls due`, async ({
    page,
    open,
    phone,
    sandbox,
  }) => {
    await sandbox({ customer: { policies: [{}, other] } });
    await open(start, { phone: { photo } });
    await toDetails(page);
    await phone('push', { idNotificacion: 'RECVEN', ...other });
    await finish(page);
    await tap(page, start === '/reporte-colision' ? 'Continuar' : 'Enviar Reporte');
    await expect(page).toHaveURL(/seguir-/);
    const [body] = bodies(await sandbox({ log: true }), 'alta-reporte');
    expect(body).not.toMatchObject({ poliza: other.poliza });
  });
