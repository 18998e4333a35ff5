import assert from 'node:assert/strict';
import { globSync, readFileSync } from 'node:fs';
import { test } from 'node:test';

type Dictionary = { [key: string]: string | Dictionary };

const texts = (dictionary: Dictionary, path = ''): [key: string, text: string][] =>
  Object.entries(dictionary).flatMap(([key, value]) =>
    typeof value === 'string' ? [[path + key, value]] : texts(value, `${path}${key}.`),
  );
const read = (lang: string) =>
  new Map(texts(JSON.parse(readFileSync(`src/assets/i18n/${lang}.json`, 'utf8'))));
const [es, en] = [read('es'), read('en')];

test('both dictionaries say the same, with the same placeholders', () => {
  const shape = (dictionary: typeof es) =>
    [...dictionary]
      .map(
        ([key, text]) =>
          `${key} ${
            text
              .match(/{{.*?}}/g)
              ?.sort()
              .join() ?? ''
          }`,
      )
      .sort();
  assert.deepEqual(shape(en), shape(es));
});

test('every text that the app asks for is there', () => {
  const groups = new Set([...es.keys()].map((key) => key.split('.')[0]));
  const missing = globSync('src/app/**/*.{ts,html}').flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/['"`]([A-Z][A-Z\d_]*)((?:\.[A-Z\d_]+)+)['"`](?! \+)/g)]
      .filter(([, group, rest]) => groups.has(group) && !es.has(group + rest))
      .map(([, group, rest]) => `${file}: ${group + rest}`),
  );
  assert.deepEqual(missing, []);
});
