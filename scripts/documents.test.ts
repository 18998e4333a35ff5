import assert from 'node:assert/strict';
import { existsSync, globSync, readFileSync } from 'node:fs';
import { test } from 'node:test';

test('every shipped document that the app opens is there (npm run documents)', () => {
  const missing = globSync('src/app/**/*.ts', { exclude: ['**/*.spec.ts'] })
    .map((file) => readFileSync(file, 'utf8'))
    .filter((code) => code.includes('ShippedDocument'))
    .flatMap((code) => code.match(/(?<=')([\w-]+\.pdf|base64[\w-]*\.json)(?=')/g) ?? [])
    .filter(
      (name) => !['documents', 'json'].some((dir) => existsSync(`src/assets/${dir}/${name}`)),
    );
  assert.deepEqual(missing, []);
});
