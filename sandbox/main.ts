import { parseArgs } from 'node:util';
import { start } from './server.ts';

const { values } = parseArgs({
  options: { port: { type: 'string', default: '4300' }, app: { type: 'string' } },
});
await start(Number(values.port), values.app);
console.log(`Sandbox: http://localhost:${values.port}`);
