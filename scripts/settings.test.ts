import { deepEqual, equal, match } from 'node:assert/strict';
import { test } from 'node:test';
import example from '../settings/example.json' with { type: 'json' };
import sandbox from '../settings/sandbox.json' with { type: 'json' };
import { problems } from './settings.ts';

const filledIn = JSON.stringify(example)
  .replaceAll('made-up', 'our-own')
  .replaceAll('800555', '800123');

/** The example, filled in with secrets and telephone numbers of the same form. */
const good = {
  ...(JSON.parse(filledIn) as typeof example),
  WPTOKENPAGO: 'f'.repeat(32),
};

test('takes the example once it is filled in, and the sandbox has the same settings', () => {
  deepEqual(problems(good), []);
  deepEqual(Object.keys(sandbox).sort(), Object.keys(example).sort());
});

for (const [name, value] of [
  ['API_URL', 'http://app.brevanta.example'],
  ['API_URL', 'http://localhost.brevanta.example'],
  ['API_URL', 'https://app.brevanta.example/'],
  ['API_VOSMERA', 'https://claims.brevanta.example'],
  ['API_KYB', undefined],
  ['API_KYB', sandbox.API_KYB],
  ['SECURE_STORAGE_KEY', sandbox.SECURE_STORAGE_KEY],
  ['password', example.password],
  ['CLAIMS_LINE', example.CLAIMS_LINE],
  ['environment', { production: 'true' }],
  ['kybPassword', 'short'],
  ['userPTCRM', 'with:colon'],
  ['SECURE_STORAGE_KEY', 'ñ'.repeat(32)],
  ['PASSWORD', 'misspelt'],
  ['MAPS_KEY', sandbox.MAPS_KEY],
] as const)
  test(`refuses ${name} ${JSON.stringify(value)}`, () => {
    const found = problems({ ...good, [name]: value });
    equal(found.length, 1);
    match(found[0], new RegExp(`^${name} `));
  });

test('takes a server on the own machine without HTTPS', () => {
  deepEqual(problems({ ...good, API_URL: 'http://localhost:8101' }), []);
});
