/*
 * Sets the lint rules for the app, its tests and its tools: ready-made presets plus three project
 * rules, which decide what a folder may import, who may talk to the back end and which file owns a
 * job. Loading it first reads the sources below src/app into a map of folder imports, which the
 * folder rule later searches for circles. Where two config blocks set the same rule for a file,
 * the later one wins, so the relaxations for tests must stay below the blocks they relax.
 */
import eslint from '@eslint/js';
import angular from 'angular-eslint';
import { globSync, readFileSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';

/**
 * Absolute and taken from the place of the config, so it does not depend on where ESLint is
 * started.
 */
const app = resolve(import.meta.dirname, 'src/app');

/**
 * Gives the first part of a path below src/app: `src/app/claims/list/row.ts` becomes `claims`. A
 * path outside gives `..`, and a file directly in src/app gives its own name; neither becomes a
 * key of `imported`, so a search ends there.
 */
const folderOf = (path) => relative(app, path).split('/')[0];

/** The folders that each folder of src/app imports. */
const imported = new Map();
// Runs once, when the config is loaded. A process that stays open, such as an editor's, keeps the
// graph it started with until it loads the config again.
for (const file of globSync(`${app}/*/**/*.ts`)) {
  const folder = folderOf(file);
  if (!imported.has(folder)) imported.set(folder, new Set());
  // Searches the text without parsing it: relative paths in single quotes after `from` or
  // `import(`. Type imports and specs therefore count as well, and packages drop out because their
  // names do not start with a dot.
  for (const [, source] of readFileSync(file, 'utf8').matchAll(/(?:from |import\()'(\.[^']+)'/g)) {
    imported.get(folder).add(folderOf(resolve(dirname(file), source)));
  }
}

/** Whether a folder imports another one, directly or through others. */
function reaches(from, to) {
  const reached = new Set([from]);
  // The loop over a Set also visits what is added while it runs, so this goes on from folder to
  // folder. A folder already in the Set is not added again, which ends the loop even in a circle.
  // If a imports b and b imports c, `reaches('a', 'c')` collects a, b and c and is true.
  for (const folder of reached) imported.get(folder)?.forEach((next) => reached.add(next));
  return reached.has(to);
}

/** The shared folders, lowest first. Each imports only those before it; features come after them all. */
const SHARED = ['core', 'policies', 'claims'];

/** Who may import whom below src/app; the folders are explained in docs/architecture.md. */
const folders = {
  create: (context) => ({
    'ImportDeclaration, ImportExpression, ExportNamedDeclaration, ExportAllDeclaration'(node) {
      // An export without `from` has no source, and an `import()` of a computed path has no string
      // value. Both leave on the next line, together with the packages.
      const source = node.source?.value;
      if (typeof source !== 'string' || !source.startsWith('.')) return;
      const from = relative(app, context.filename);
      // Keeps the path as the import writes it, usually without `.ts`. The tests below for
      // `app.routes` and for the ending `.component` rely on that.
      const to = relative(app, resolve(dirname(context.filename), source));
      const [home, target] = [from, to].map((path) => path.split('/')[0]);
      // Files outside src/app, files directly in it and shell/ may import from any folder.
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
      // The slice holds the shared folders below `home`. It is empty for core, which may thus
      // import no other folder, and holds core and policies for claims. So policies/ importing
      // claims/ fails here, while claims/ importing policies/records/ passes this test and the
      // next. Only the first test that fails is reported.
      if (SHARED.includes(home) && !SHARED.slice(0, SHARED.indexOf(home)).includes(target)) {
        forbid(`the order is ${SHARED.join(', ')}, then the features`);
      } else if (!isOffered)
        forbid('only core/, claims/, policies/records/ and *.component.ts are shared');
      else if (!SHARED.includes(target) && reaches(target, home)) {
        // Reached only when a feature imports another feature's component. If a/ imports a
        // component of b/, and b/ imports a/ directly or through c/, the import is refused. Shared
        // targets need no search, since the order above already keeps them from importing
        // features.
        forbid('that closes a circle; move what both need to claims/');
      }
    },
  }),
};

/** Only clients (core/backend/, a feature's *.service.ts that uses `BackEnd`) send requests and know reply codes. */
const replies = {
  create(context) {
    if (/core.backend|\.spec\.ts$/.test(context.filename)) return {};
    // Both parts are needed: a service that never injects `BackEnd` is held to the same limits as
    // a screen. The text is searched for exactly `inject(BackEnd)`, so another way of writing it
    // does not count.
    const isClient =
      context.filename.endsWith('.service.ts') &&
      context.sourceCode.text.includes('inject(BackEnd)');
    const forbid = (message) => (node) => context.report({ node, message });
    // Gives clients a listener that does nothing, so the selectors below stay the same for every
    // file. `HttpClient` uses `forbid` directly and is refused even in a client.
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

/** Calls that never reject, so nobody has to wait for them. Any other promise is awaited, returned or marked `void`. */
const safeCalls = [
  ...[
    ['core/ui/task.ts', ['Task']],
    ['core/common/navigation.ts', ['open', 'replace', 'replaceAll', 'back', 'backTo', 'home']],
    [
      'core/common/alerts.service.ts',
      ['tell', 'toast', 'showAlert', 'showErrorAlert', 'alertServiceError'],
    ],
  ].map(([file, name]) => ({ from: 'file', path: `src/app/${file}`, name })),
  { from: 'package', package: '@ionic/angular', name: ['close', 'dismiss', 'enable'] },
  { from: 'package', package: '@ionic/core', name: ['complete', 'dismiss', 'scrollToTop'] },
  { from: 'package', package: 'node:test', name: ['test', 'describe'] },
];

/** Jobs that have one way, and the other ways of doing them. Only the file that is that way may use them. */
const oneWay = [
  { file: 'core/stores/local-texts.ts', selectors: ['Identifier[name="localStorage"]'] },
  {
    file: 'core/common/navigation.ts',
    selectors: [
      'ImportSpecifier[imported.name=/^(NavController|(Ion)?RouterLink.*|RouterModule)$/]',
      'MemberExpression[property.name=/^navigate(ByUrl)?$/]',
    ],
  },
  {
    file: 'core/analytics/analytics.ts',
    selectors: ['ImportSpecifier[imported.name="AnalyticsEventsService"]'],
  },
  { file: 'core/common/language.ts', selectors: ['MemberExpression[property.name="instant"]'] },
  {
    file: 'core/common/dates.ts',
    selectors: [
      'ImportDeclaration[source.value=/^date-fns/]',
      'ImportSpecifier[imported.name=/^(DatePipe|formatDate)$/]',
      'NewExpression[callee.name="Date"][arguments.length>0]',
      'MemberExpression[object.name="Date"][property.name!="now"]',
      'MemberExpression[object.name="Intl"][property.name="DateTimeFormat"]',
      'MemberExpression[property.name=/^(toLocale(Date|Time)String|[gs]et(FullYear|Month|Date|Hours|Minutes))$/]',
      'CallExpression[callee.object.callee.name="Date"][callee.property.name="toLocaleString"]',
    ],
  },
];
/**
 * Builds one listener for each entry of `oneWay`, with its selectors joined into one, and leaves
 * out the entry that the linted file owns. So dates.ts may use `DatePipe` but still not
 * `localStorage`. The joined selectors are the key of the listener; two entries with the same list
 * would overwrite each other.
 */
const ways = {
  create: (context) =>
    Object.fromEntries(
      oneWay
        .filter(({ file }) => context.filename !== resolve(app, file))
        .map(({ file, selectors }) => [
          selectors.join(', '),
          (node) => context.report({ node, message: `This is done through ${file}` }),
        ]),
    ),
};

/**
 * Rules such as `no-floating-promises` need type information, so a new TypeScript file must belong
 * to one of the projects listed under `parserOptions`, or ESLint cannot parse it. The block for
 * capacitor.config.ts switches this off for that file.
 */
export default defineConfig(
  { ignores: ['dist', 'release', '.angular', 'android', 'ios', 'test-results'] },
  {
    files: ['**/*.ts'],
    extends: [eslint.configs.recommended, tseslint.configs.recommendedTypeChecked],
    languageOptions: {
      parserOptions: {
        project: ['tsconfig.spec.json', 'tsconfig.node.json'],
        tsconfigRootDir: import.meta.dirname,
      },
    },
    rules: {
      '@typescript-eslint/no-floating-promises': ['error', { allowForKnownSafeCalls: safeCalls }],
      // Timers and listeners may be async: what they throw reaches the global error handler.
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      '@typescript-eslint/require-await': 'off', // `async` is also how a method fulfils an interface

      // The compiler then finds fields that are misspelt or set twice.
      'no-restricted-syntax': [
        'error',
        {
          selector: 'ObjectExpression > SpreadElement > ObjectExpression',
          message: 'Write one property a line.',
        },
        {
          selector: 'VariableDeclarator[id.type="ArrayPattern"][init.type="ArrayExpression"]',
          message: 'Write one constant a line.',
        },
      ],
      'no-duplicate-imports': ['error', { allowSeparateTypeImports: true }],

      '@typescript-eslint/unbound-method': 'off', // signals and fixtures are handed around
      'no-empty-pattern': ['error', { allowObjectPatternsAsParameters: true }], // Playwright's fixtures
      '@typescript-eslint/no-unused-expressions': [
        'error',
        { allowShortCircuit: true, allowTernary: true },
      ],
    },
  },
  {
    files: ['src/**/*.ts'],
    plugins: { zintra: { rules: { folders, replies, ways } } },
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      'zintra/folders': 'error',
      'zintra/replies': 'error',
      'zintra/ways': 'error',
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
    // Tests and tools read raw JSON, where a wrong guess fails at once and reaches no user.
    files: ['src/**/*.{spec,testing}.ts', '{e2e,sandbox,scripts}/**/*.ts'],
    rules: {
      'zintra/ways': 'off',
      '@typescript-eslint/no-explicit-any': 'off',
      ...Object.fromEntries(
        ['argument', 'assignment', 'call', 'member-access', 'return'].map((use) => [
          `@typescript-eslint/no-unsafe-${use}`,
          'off',
        ]),
      ),
    },
  },
  { files: ['capacitor.config.ts'], extends: [tseslint.configs.disableTypeChecked] },
  {
    files: ['src/**/*.ts'],
    ignores: ['**/*.spec.ts', '**/data-behavior.service.ts', '**/linked-policies.service.ts'],
    rules: {
      'no-restricted-properties': [
        'error',
        ...['savePolicyArray', 'bindDetailPoliciesObject', 'saveCendrixPolicies'].map(
          (property) => ({ property, message: 'Only LinkedPolicies writes the policies.' }),
        ),
      ],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
);
