/*
 * Sets the lint rules for TypeScript, Angular templates and plain scripts, with one block for each
 * kind of file. A file takes every block whose patterns match it, and where two blocks set the
 * same rule, the later one wins. So a test under `src` gets the type-checked rules and Angular's,
 * but not the demand for on-push components. The local `folders` rule reaches ESLint as a plugin
 * defined inside the block that turns it on.
 */
import eslint from '@eslint/js';
import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';
import { folders } from './scripts/lint/folders.js';

/**
 * The first object holds `ignores` and nothing else, which makes it count for the whole run;
 * beside another key it would narrow that block alone.
 */
export default defineConfig(
  { ignores: ['dist/', '.angular/', 'screens/', 'public/', 'node_modules/'] },
  {
    files: ['**/*.ts'],
    extends: [eslint.configs.recommended, tseslint.configs.recommendedTypeChecked, tseslint.configs.stylistic],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    rules: {
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      '@typescript-eslint/unbound-method': ['error', { ignoreStatic: true }],
      // Attributes of records are unknown until a type says more.
      '@typescript-eslint/no-base-to-string': 'off',
      'no-console': ['error', { allow: ['error'] }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { varnel: { rules: { folders } } },
    rules: {
      'varnel/folders': 'error',
      // Screens are declared by their feature's module; pieces of the kit stand alone.
      '@angular-eslint/prefer-standalone': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
    },
  },
  {
    files: ['src/**/*.test.ts'],
    rules: { '@angular-eslint/prefer-on-push-component-change-detection': 'off' },
  },
  {
    files: ['**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
  {
    files: ['scripts/**/*.ts', 'server/**/*.ts', 'tests/**/*.ts'],
    rules: {
      'no-console': 'off',
      // `node:test` collects what describe and it return.
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'package', package: 'node:test', name: ['describe', 'it', 'test'] }] },
      ],
    },
  },
  {
    files: ['**/*.js', '**/*.mjs'],
    extends: [eslint.configs.recommended],
    languageOptions: { globals: { process: 'readonly', console: 'readonly' } },
  },
);
