import { parseArgs } from 'node:util';
import { clock } from './clock.ts';
import { start } from './server.ts';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '4300' },
    app: { type: 'string' },
    speed: { type: 'string', default: '1' },
  },
});
clock.speed = Number(values.speed);
const server = await start(Number(values.port), values.app);
console.log(`Sandbox: ${server.url}`);
