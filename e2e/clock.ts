import type { Page } from '@playwright/test';

/**
 * Call it before the app opens. Time then passes only by `page.clock.runFor`, however slow the machine is; after
 * `page.clock.install` alone it also runs on by itself.
 */
export async function stopClock(page: Page) {
  await page.clock.pauseAt(Date.now() + 3_600_000);
  // Ionic needs frames to draw and to change pages. The clock leaves their older name alone.
  await page.addInitScript('window.requestAnimationFrame = webkitRequestAnimationFrame');
}
