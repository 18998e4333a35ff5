import eslint from '@eslint/js';
import angular from 'angular-eslint';
import { globSync, readFileSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';

const app = resolve(import.meta.dirname, 'src/app');

const folderOf = (path) => relative(app, path).split('/')[0];

/** The folders that each folder of src/app imports. */
const imported = new Map();
for (const file of globSync(`${app}/*/**/*.ts`)) {
  const folder = folderOf(file);
  if (!imported.has(folder)) imported.set(folder, new Set());
  for (const [, source] of readFileSync(file, 'utf8').matchAll(/(?:from |import\()'(\.[^']+)'/g)) {
    imported.get(folder).add(folderOf(resolve(dirname(file), source)));
  }
}

/** Whether a folder imports another one, directly or through others. */
function reaches(from, to) {
  const reached = new Set([from]);
  for (const folder of reached) imported.get(folder)?.forEach((next) => reached.add(next));
  return reached.has(to);
}

/** The shared folders, lowest first. Each imports only those before it; features come after them all. */
const SHARED = ['core', 'policies', 'claims'];

/** Who may import whom below src/app; the folders are explained in docs/architecture.md. */
const folders = {
  create: (context) => ({
    'ImportDeclaration, ImportExpression, ExportNamedDeclaration, ExportAllDeclaration'(node) {
      const source = node.source?.value;
      if (typeof source !== 'string' || !source.startsWith('.')) return;
      const from = relative(app, context.filename);
      const to = relative(app, resolve(dirname(context.filename), source));
      const [home, target] = [from, to].map((path) => path.split('/')[0]);
      if (from.startsWith('..') || !from.includes('/') || home === 'shell') return;
      if (to.startsWith('..')) return; // package.json, settings
      if (to === 'app.routes' && node.importKind === 'type') return; // the type `Address`
      if (target === home) return;
      const forbid = (reason) =>
        context.report({ node, message: `${home}/ may not import ${to}: ${reason}` });
      const isOffered =
        ['core', 'claims'].includes(target) ||
        to.startsWith('policies/records/') ||
        to.endsWith('.component');
      if (SHARED.includes(home) && !SHARED.slice(0, SHARED.indexOf(home)).includes(target)) {
        forbid(`the order is ${SHARED.join(', ')}, then the features`);
      } else if (!isOffered)
        forbid('only core/, claims/, policies/records/ and *.component.ts are shared');
      else if (!SHARED.includes(target) && reaches(target, home)) {
        forbid('that closes a circle; move what both need to claims/');
      }
    },
  }),
};

/** Only clients (core/backend/, a feature's *.service.ts that uses `BackEnd`) send requests and know reply codes. */
const replies = {
  create(context) {
    if (/core.backend|\.spec\.ts$/.test(context.filename)) return {};
    const isClient =
      context.filename.endsWith('.service.ts') &&
      context.sourceCode.text.includes('inject(BackEnd)');
    const forbid = (message) => (node) => context.report({ node, message });
    const forbidOutsideClients = (message) => (isClient ? () => {} : forbid(message));
    return {
      'ImportSpecifier[imported.name="HttpClient"]': forbid('Send requests with BackEnd'),
      'ImportSpecifier[imported.name="BackEnd"]': forbidOutsideClients(
        'Requests belong in a client: a *.service.ts',
      ),
      ':matches(BinaryExpression[operator=/^[!=]==?$/], SwitchStatement > .discriminant) Identifier[name="codigo"], SwitchStatement > Identifier[name="codigo"]':
        forbidOutsideClients('The client says what a code means; a screen handles a Refusal'),
    };
  },
};

export default defineConfig(
  { ignores: ['dist', 'release', '.angular', 'android', 'ios', 'test-results'] },
  {
    files: ['**/*.ts'],
    extends: [eslint.configs.recommended, tseslint.configs.recommended],
    rules: {
      '@typescript-eslint/no-explicit-any': 'off',
      'no-empty-pattern': ['error', { allowObjectPatternsAsParameters: true }], // Playwright's fixtures
      '@typescript-eslint/no-unused-expressions': [
        'error',
        { allowShortCircuit: true, allowTernary: true },
      ],
    },
  },
  {
    files: ['src/**/*.ts'],
    plugins: { zintra: { rules: { replies, folders } } },
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      'zintra/folders': 'error',
      'zintra/replies': 'error',
      '@angular-eslint/no-output-native': 'off',
    },
  },
  {
    files: ['src/app/**/*.ts'],
    ignores: ['src/app/core/**', '**/*.spec.ts'],
    rules: {
      'no-restricted-globals': ['error', { name: 'setInterval', message: 'Use poll.' }],
      '@typescript-eslint/no-restricted-imports': [
        'error',
        { name: '@angular/core', importNames: ['resource'], message: 'Use load.' },
        { name: '@ionic/angular/alert-controller', message: 'Use AlertsService.' },
        { name: '@ionic/angular/toast-controller', message: 'Use AlertsService.' },
      ],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
);
