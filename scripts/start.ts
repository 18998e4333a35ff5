// npm start: the sandbox and the app, rebuilt at every change, until Ctrl+C.
import { type ChildProcess, spawn } from 'node:child_process';
import { CODE } from '../sandbox/agentes.ts';
import { table } from '../sandbox/table.ts';
import { freePort } from './free-port.ts';

const port = await freePort(4200);
const sandboxPort = await freePort(4300);
const [, customer] = table; // the first one has no policy
const children: ChildProcess[] = [];
function stop(code: number) {
  for (const child of children) child.kill();
  process.exitCode ??= code;
}
process.on('SIGINT', () => stop(0)).on('SIGTERM', () => stop(0));

const sandbox = spawn('node', ['sandbox/main.ts', '--port', `${sandboxPort}`], {
  stdio: 'inherit',
});
const app = spawn('ng', ['serve', '--port', `${port}`, '--proxy-config', 'scripts/proxy.mjs'], {
  stdio: ['ignore', 'pipe', 'inherit'],
  env: { ...process.env, SANDBOX: `http://localhost:${sandboxPort}` },
});
children.push(sandbox, app);
for (const child of children) child.on('exit', (code) => stop(code ?? 1));

// Of its long reports, the times of the builds are worth a line; errors come by themselves.
let told = false;
app.stdout.on('data', (text) => {
  const [, seconds] = /generation complete\. \[([\d.]+) seconds/.exec(text) ?? [];
  if (!seconds) return;
  console.log(
    told
      ? `Built in ${seconds} s`
      : `\nZintra: http://localhost:${port}\n` +
          `Sign in with ${customer.phone} (${customer.who}) and the code ${CODE}. Ctrl+C ends it.`,
  );
  told = true;
});
