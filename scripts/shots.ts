// npm run shots -- [filter]: pictures of the screens in e2e/screens/ whose name fits, into test-results/.
import { spawnSync } from 'node:child_process';

const [filter = '', ...options] = process.argv.slice(2);
const { status } = spawnSync(
  'playwright',
  ['test', '-c', 'e2e', '--project=shots', '-g', filter, ...options],
  {
    stdio: 'inherit',
  },
);
process.exitCode = status ?? 1;
