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

/**
 * Call it before the app opens. A wait of 3 s or more then ends only by `page.clock.runFor`, so a slow machine misses no
 * screen that goes on by itself. Shorter timers, frames and the date run as always.
 */
export async function holdWaits(page: Page) {
  // The clock is a script of the context too: the first of these runs before it, the second after it.
  await page.context().addInitScript(`real = {
    Date, performance, requestAnimationFrame, cancelAnimationFrame, requestIdleCallback, cancelIdleCallback,
    setTimeout, setInterval, clearTimeout, clearInterval,
  }`);
  await page.clock.pauseAt(Date.now() + 3_600_000);
  await page.context().addInitScript(() => {
    const [held, { real }] = [
      { setTimeout, setInterval, clearTimeout, clearInterval },
      window,
    ] as any[];
    const starts =
      (name: string) =>
      (run: unknown, ms = 0, ...rest: unknown[]) =>
        (ms < 3_000 ? real : held)[name].call(window, run, ms, ...rest);
    // The clock numbers its timers from 1e12 on.
    const clears = (name: string) => (id: number) =>
      (id < 1e12 ? real : held)[name].call(window, id);
    Object.assign(window, real, {
      setTimeout: starts('setTimeout'),
      setInterval: starts('setInterval'),
      clearTimeout: clears('clearTimeout'),
      clearInterval: clears('clearInterval'),
    });
  });
}
