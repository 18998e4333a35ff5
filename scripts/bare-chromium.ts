// A Chromium for measuring. Playwright listens to the page's console and network, and a page that is listened to
// works out where each error and request came from: that costs Zintra far more than an empty app.
import { chromium } from '@playwright/test';
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Readable, Writable } from 'node:stream';
import { findChromium } from './setup.mjs';

/** Sends a command of the DevTools protocol; `Browser.close` ends the browser. */
export type Browser = <T>(method: string, params?: object, sessionId?: string) => Promise<T>;

interface Reply {
  id: number;
  result: never;
  error?: { message: string };
}

export function bareChromium(): Browser {
  const folder = mkdtempSync(join(tmpdir(), 'bench-'));
  const child = spawn(
    findChromium() ?? chromium.executablePath(),
    [
      '--headless',
      '--no-sandbox',
      '--disable-dev-shm-usage',
      '--remote-debugging-pipe',
      `--user-data-dir=${folder}`,
    ],
    { stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'] },
  );
  child.on('exit', () => rmSync(folder, { recursive: true, force: true, maxRetries: 5 }));
  const asked: ((reply: Reply) => void)[] = [];
  let rest = '';
  (child.stdio[4] as Readable).setEncoding('utf8').on('data', (text: string) => {
    const messages = (rest + text).split('\0');
    rest = messages.pop()!;
    for (const reply of messages.map((message) => JSON.parse(message) as Reply))
      asked[reply.id]?.(reply);
  });
  return (method, params = {}, sessionId) =>
    new Promise((resolve, reject) => {
      const id =
        asked.push(({ result, error }) =>
          error ? reject(new Error(`${method}: ${error.message}`)) : resolve(result),
        ) - 1;
      (child.stdio[3] as Writable).write(`${JSON.stringify({ id, method, params, sessionId })}\0`);
    });
}
