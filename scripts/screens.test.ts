import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import { screens } from '../e2e/screens/index.ts';

test('the sweep opens every address: a row of e2e/screens/ has it as its `path`, or `reaches` it', () => {
  const opened = screens.map(({ path, reaches }) => `${path.split('?')[0]}/ ${reaches}/`).join();
  const routes = readFileSync('src/app/app.routes.ts', 'utf8');
  const paths = Array.from(routes.matchAll(/\bpath: '([^']+)'/g), ([, path]) => path);
  assert.ok(paths.includes('login'), 'the route table was read');
  const isOpened = (path: string) => new RegExp(`/${path.replace(/:\w+/g, '[^/]+')}/`).test(opened);
  assert.deepEqual(
    paths.filter((path) => !isOpened(path)),
    [],
  );
});
