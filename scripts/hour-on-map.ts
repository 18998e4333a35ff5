import { chromium } from '@playwright/test';
import { sandbox } from '../sandbox/client.ts';
import { start } from '../sandbox/server.ts';
import { findChromium } from './setup.mjs';

const POLL = 30_000;

/**
 * Follows an adjuster who comes from far away, by the stepped clock. Gives the growth of the heap in that hour, and the
 * number of requests for his position in the five minutes after the map was closed.
 */
export async function hourOnMap(app: string) {
  const server = await start(0, app);
  const { url } = server;
  const scene = { at: { lat: 19.4189, lng: -99.1626 }, from: { lat: 19.7, lng: -99.45 } };
  const { phone, claims } = await sandbox(
    { customer: { policies: 1, claims: [{ moves: true, scene }] } },
    url,
  );

  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    const devTools = await page.context().newCDPSession(page);
    const heap = async () => {
      await devTools.send('HeapProfiler.collectGarbage');
      return (await devTools.send('Runtime.getHeapUsage')).usedSize / 1e6;
    };
    const isPoll = (request: { url(): string }) => request.url().includes('ajustador/tiempo');

    await page.clock.install();
    await page.addInitScript((phone) => {
      localStorage['CapacitorStorage.tutorial_seen'] = 'true';
      for (const [name, _value] of Object.entries({ phone, Uuid: phone, first: 'true' }))
        localStorage[`CapacitorStorage.${name}`] = JSON.stringify({ _value });
    }, phone);
    await page.goto(url);
    await page.getByText(claims[0].reporte).waitFor();
    await sandbox({ phone, advance: 40_000 }, url); // the dispatch's messages open the map
    await page.locator('app-mapa-ajustador .map-marker').nth(1).waitFor();

    await page.clock.runFor(5_000); // the waiting screen's last step
    const before = await heap();
    for (let passed = 0; passed < 3_600_000; passed += POLL) {
      await sandbox({ phone, advance: POLL }, url);
      await Promise.all([page.waitForResponse(isPoll), page.clock.runFor(POLL)]);
    }
    const megabytes = (await heap()) - before;

    await page.locator('app-mapa-ajustador').getByRole('button', { name: 'Cerrar' }).click();
    await page.locator('app-mapa-ajustador').waitFor({ state: 'detached' });
    let requests = 0;
    page.on('request', (request) => isPoll(request) && requests++);
    await page.clock.runFor(10 * POLL);
    return { megabytes, requests };
  } finally {
    await browser.close();
    server.close();
  }
}
