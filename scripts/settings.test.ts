import { deepEqual, equal, match } from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import { problems } from './settings.ts';

const read = (name: string) =>
  JSON.parse(readFileSync(new URL(`../settings/${name}.json`, import.meta.url), 'utf8'));
const good = read('example');

test('the settings that come with the app are in order', () => {
  deepEqual(problems(good), []);
  deepEqual(problems(read('sandbox')), []);
});

for (const [name, value] of [
  ['API_URL', 'http://app.brevanta.example'],
  ['API_URL', 'http://localhost.brevanta.example'],
  ['API_URL', 'https://app.brevanta.example/'],
  ['API_URL', 'https://vosmera-api.brevanta.example'],
  ['API_PTC', 'https://agentes.brevanta.example/ptcrm/rest'],
  ['API_PAY', 'https://ptcrm.brevanta.example/api.php'],
  ['API_VOSMERA', 'https://claims.brevanta.example'],
  ['API_KYB', undefined],
  ['environment', { production: 'true' }],
  ['kybPassword', 'short'],
  ['userPTCRM', 'with:colon'],
  ['SECURE_STORAGE_KEY', 'ñ'.repeat(32)],
  ['PASSWORD', 'misspelt'],
] as const)
  test(`refuses ${name} ${JSON.stringify(value)}`, () => {
    const found = problems({ ...good, [name]: value });
    equal(found.length, 1);
    match(found[0], new RegExp(`^${name} `));
  });

test('takes a server on the own machine without HTTPS', () => {
  deepEqual(problems({ ...good, API_URL: 'http://localhost:8101' }), []);
});
