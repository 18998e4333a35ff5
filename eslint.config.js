import eslint from '@eslint/js';
import angular from 'angular-eslint';
import { dirname, relative, resolve } from 'node:path';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';

const app = resolve(import.meta.dirname, 'src/app');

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
      if (target === home || target === 'core') return;
      const feature = home !== 'core';
      const shared = target === 'claims' || to.startsWith('policies/records/');
      if (feature && (shared || to.endsWith('.component'))) return;
      const message = feature
        ? `${home}/ may import core/, claims/, policies/records/ and other features' *.component.ts, not ${to}`
        : `core/ may not import ${to}: it knows no feature`;
      context.report({ node, message });
    },
  }),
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
    plugins: { zintra: { rules: { folders } } },
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: { 'zintra/folders': 'error', '@angular-eslint/no-output-native': 'off' },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
);
