// A Chromium for measuring. Playwright listens to the page's console and network, and a page that is listened to
// works out where each error and request came from: that costs Zintra far more than an empty app.
import { chromium } from '@playwright/test';
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Readable, Writable } from 'node:stream';
import { findChromium } from './setup.mjs';

/** Gives a function that sends a command of the DevTools protocol; `Browser.close` ends it all. */
export function bareChromium() {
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
  const asked: ((reply: { result: any; error?: { message: string } }) => void)[] = [];
  let rest = '';
  (child.stdio[4] as Readable).setEncoding('utf8').on('data', (text) => {
    const messages = (rest + text).split('\0');
    rest = messages.pop()!;
    for (const reply of messages.map((message) => JSON.parse(message))) asked[reply.id]?.(reply);
  });
  return (method: string, params = {}, sessionId?: string) =>
    new Promise<any>((resolve, reject) => {
      const id =
        asked.push(({ result, error }) =>
          error ? reject(new Error(`${method}: ${error.message}`)) : resolve(result),
        ) - 1;
      (child.stdio[3] as Writable).write(`${JSON.stringify({ id, method, params, sessionId })}\0`);
    });
}
