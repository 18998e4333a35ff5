// Installs what the other scripts need, and only what is missing. Runs before anything is installed: plain JavaScript
// for Node 20 on, nothing imported from packages. `--browser`: a Chromium for the tests, too.
import { spawnSync } from 'node:child_process';
import { existsSync, lstatSync, readFileSync, statSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');

/** The Chromium to test with, the lightest first; none: Playwright looks for the one it downloaded. */
export const findChromium = () =>
  process.env.CHROMIUM_PATH ||
  ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome']
    .flatMap((name) =>
      (process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name)),
    )
    .find((file) => existsSync(file));

/** @param {string} command @param {string} advice what to do when it fails */
function run(command, advice) {
  const { status, stdout, stderr } = spawnSync(command, {
    cwd: root,
    shell: true,
    encoding: 'utf8',
  });
  if (!status) return;
  console.error(`${stdout}${stderr}\n"${command}" failed. ${advice}`);
  process.exit(1);
}

function installPackages() {
  const packages = join(root, 'node_modules');
  const installed = join(packages, '.package-lock.json'); // npm writes it last
  if (lstatSync(packages, { throwIfNoEntry: false })?.isSymbolicLink()) return; // another checkout's
  const lock = join(root, 'package-lock.json');
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync(lock).mtimeMs) return;
  console.log('Installing packages (about a minute)');
  run(
    'npm ci --loglevel=error',
    'Is the npm registry within reach? Then run the same command again.',
  );
}

function installBrowser() {
  if (findChromium()) return;
  console.log('Installing Chromium for the tests');
  const advice =
    'Install Chromium yourself, or name one in CHROMIUM_PATH, and run the same command again.';
  const system = existsSync('/etc/os-release') ? readFileSync('/etc/os-release', 'utf8') : '';
  if (/^ID=debian$/m.test(system) && process.getuid?.() === 0)
    run(
      'apt-get update -qq && apt-get install -qq --no-install-recommends chromium-headless-shell',
      advice,
    );
  else run('npx playwright install chromium', advice);
}

if (process.argv[1] === import.meta.filename) {
  installPackages();
  if (process.argv.includes('--browser')) installBrowser();
}
