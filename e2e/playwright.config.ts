import { defineConfig } from '@playwright/test';
import { freePort } from '../scripts/free-port.ts';
import { findChromium } from '../scripts/setup.mjs';

// The workers read this file too, and inherit the port.
const port = (process.env.E2E_PORT ??= String(await freePort()));
const baseURL = `http://localhost:${port}`;

// One day for the browsers, the tests and the sandbox.
process.env.TZ = 'America/Mexico_City';

/** Journeys on the production build in dist/, which the sandbox serves. */
export default defineConfig({
  projects: [
    { name: 'journeys', testMatch: '*.spec.ts' },
    { name: 'shots', testMatch: 'shots.ts' },
  ],
  outputDir: '../test-results',
  reporter: 'dot',
  fullyParallel: true,
  timeout: 180_000, // a busy machine is slow, most of all at drawing the 3D car without a graphics card
  expect: { timeout: 45_000 },
  forbidOnly: !!process.env.CI,
  workers: '50%', // each has several busy processes; more workers only hold each other up
  webServer: {
    command: `node sandbox/main.ts --port ${port} --app dist --speed 0`,
    cwd: '..',
    url: baseURL,
  },
  use: {
    baseURL,
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'es-MX',
    timezoneId: process.env.TZ,
    contextOptions: { reducedMotion: 'reduce' }, // page changes take no time
    launchOptions: { executablePath: findChromium() },
    screenshot: 'only-on-failure',
  },
});
