import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import { customerOf } from '../sandbox/customers.ts';

test('the sandbox has a repair in each scenario that the app knows: see `codes` in sandbox/repair.ts', () => {
  const scenarios = readFileSync('src/app/repair/scenarios.ts', 'utf8');
  const known = Array.from(scenarios.matchAll(/^ {2}'([\d.]+)': /gm), ([, code]) => code);
  const shown = customerOf('5550000002').claims.map(({ scene }) => scene.repair.escenario);
  assert.deepEqual(shown.sort(), known.sort());
});
