import type { Browser } from './bare-chromium.ts';

export type Storage = Record<string, string>;

export interface SlowPhone {
  /** From the launch until the first target could be tapped, in ms. */
  startTime: number;
  /** Taps `selector`; gives the ms until `target` can be tapped, or without one until the next frame. */
  tap(selector: string, target?: string): Promise<number>;
  storage(): Promise<Storage>;
  /** Taps `selector`; gives the longest time, in ms, that the app does not answer in the next five seconds. */
  longestTask(selector: string): Promise<number>;
}

const NEXT_FRAME = 'new Promise(requestAnimationFrame).then(() => performance.now())';

/** Runs in the page: the time of the first frame that shows `target` where a finger reaches it. */
function usable(target: string) {
  return new Promise((resolve) => {
    const look = () => {
      const element = document.querySelector(target);
      const { x = 0, y = 0, width = 0, height = 0 } = element?.getBoundingClientRect() ?? {};
      const top = width && document.elementFromPoint(x + width / 2, y + height / 2);
      if (!top || !element!.contains(top) || !element!.checkVisibility({ opacityProperty: true }))
        return void requestAnimationFrame(look);
      const { port1, port2 } = new MessageChannel(); // heard once the frame is drawn
      port1.onmessage = () => resolve(performance.now());
      port2.postMessage(0);
    };
    new MutationObserver((_, observer) => {
      if (!document.querySelector(target)) return;
      observer.disconnect();
      requestAnimationFrame(look);
    }).observe(document, { childList: true, subtree: true });
  });
}

/**
 * Starts an app as on a slow phone that has none of its code cached, waits until `target` can be tapped, and gives what
 * `measure` finds.
 */
export async function onSlowPhone<T>(
  browser: Browser,
  { url, target, storage = {} }: { url: string; target: string; storage?: Storage },
  measure: (phone: SlowPhone) => T | Promise<T>,
): Promise<T> {
  const context = await browser<object>('Target.createBrowserContext');
  const tab = await browser<object>('Target.createTarget', { ...context, url: 'about:blank' });
  const { sessionId } = await browser<{ sessionId: string }>('Target.attachToTarget', {
    ...tab,
    flatten: true,
  });
  const page = <R>(method: string, params = {}) => browser<R>(method, params, sessionId);
  const evaluate = async <R>(code: string) => {
    const expression = `Promise.race([${code}, new Promise((end) => setTimeout(end, 60_000))])`;
    const options = { expression, awaitPromise: true, returnByValue: true };
    const { result, exceptionDetails } = await page<{
      result: { value?: R };
      exceptionDetails?: object;
    }>('Runtime.evaluate', options);
    if (exceptionDetails || result.value === undefined)
      throw new Error(`${url}: no result of ${code}`);
    return result.value;
  };

  await page('Page.enable');
  await page('Emulation.setDeviceMetricsOverride', {
    width: 390,
    height: 844,
    deviceScaleFactor: 1,
    mobile: true,
  });
  await page('Emulation.setTouchEmulationEnabled', { enabled: true });
  await page('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page('Page.addScriptToEvaluateOnNewDocument', {
    source: `Object.assign(localStorage, ${JSON.stringify(storage)});
      usable = ${usable.toString()};
      started = usable(${JSON.stringify(target)});`,
  });
  await page('Page.navigate', { url });
  const result = await measure({
    startTime: await evaluate('started'),
    tap: (selector, next) =>
      evaluate(`(async (shown, tapped) => {
        document.querySelector(${JSON.stringify(selector)}).click();
        return (await shown) - tapped;
      })(${next ? `usable(${JSON.stringify(next)})` : NEXT_FRAME}, performance.now())`),
    longestTask: (selector) =>
      evaluate(`new Promise((done) => {
        const times = [0];
        new PerformanceObserver((tasks) => times.push(...tasks.getEntries().map((task) => task.duration)))
          .observe({ type: 'longtask' });
        document.querySelector(${JSON.stringify(selector)}).click();
        setTimeout(() => done(Math.max(...times)), 5000);
      })`),
    storage: () => evaluate('{ ...localStorage }'),
  });
  await browser('Target.disposeBrowserContext', context);
  return result;
}
