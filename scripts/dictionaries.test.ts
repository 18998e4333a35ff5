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
const es = read('es');
const en = read('en');

test('both dictionaries say the same, with the same placeholders', () => {
  const placeholders = (text: string) => [...(text.match(/{{.*?}}/g) ?? [])].sort().join();
  const shape = (dictionary: typeof es) =>
    [...dictionary].map(([key, text]) => `${key} ${placeholders(text)}`).sort();
  assert.deepEqual(shape(en), shape(es));
});

const sources = globSync('src/app/**/*.{ts,html}')
  .filter((file) => !file.endsWith('.spec.ts'))
  .map((file) => ({ file, source: readFileSync(file, 'utf8') }));
/** The first group of each match in the app's sources, unless `isRight` accepts it. */
const wrong = (pattern: RegExp, isRight: (found: string) => boolean = () => false) =>
  sources.flatMap(({ file, source }) =>
    [...source.replace(/^\s*(\/\/|\/?\*).*/gm, '').matchAll(pattern)]
      .filter(([, found]) => !isRight(found))
      .map(([, found]) => `${file}: ${found}`),
  );

test('every text that the app asks for is there', () => {
  const isKey = (key: string) => es.has(key);
  assert.deepEqual(wrong(/['`]([A-Z][A-Z\d_]+(?:\.\w+)+)['`](?!\s*\+)/g, isKey), []);
  assert.deepEqual(wrong(/="([A-Z][A-Z\d_]+(?:\.\w+)+)(?<!\.pdf)"/g, isKey), []);
  // What is translated on the spot is a key, however it is spelt.
  assert.deepEqual(wrong(/(?<!\+\s*)'([^'\n]+)'\s*\|\s*translate/g, isKey), []);
});

test('a key that is put together is checked by the compiler: see TextKey', () => {
  assert.deepEqual(wrong(/('[A-Z][A-Z\d_]+\.[\w.]*'\s*\+|\+\s*'[._][A-Z][A-Z\d_.]*')/g), []);
  assert.deepEqual(wrong(/(`[A-Z][A-Z\d_]+\.[\w.]*\$\{[^`]*`)(?! (satisfies|as) TextKey)/g), []);
  // The compiler believes `as`, so at least the beginning must be right.
  const begins = (start: string) => [...es.keys()].some((key) => key.startsWith(start));
  assert.deepEqual(wrong(/`([\w.]+)\$\{[^`]*` as TextKey/g, begins), []);
});
