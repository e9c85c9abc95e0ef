/*
 * Runs the import rule for the folders of `src/` over one-line sources, each given the path of the
 * importing file and a relative target. The rule judges both paths by their place in its list of
 * folders, so none of these files has to exist. RuleTester is first handed Node's test runner, and
 * the cases then become tests as this module loads.
 */
import { RuleTester } from 'eslint';
import path from 'node:path';
import { test as nodeTest } from 'node:test';
import tseslint from 'typescript-eslint';
import { folders } from './folders.js';

// Both hooks must be set before `run`, which reads them: groups run at once, and each case becomes
// a test of its own.
RuleTester.describe = (_, run: () => void) => run();
RuleTester.it = (title: string, run: () => void) => void nodeTest(title, run);

/**
 * Absolute, because the rule measures a file name against `src` in the working directory.
 */
const file = (name: string) => path.resolve('src', name);
const test = (filename: string, target: string) => ({
  name: `${filename} imports ${target}`,
  filename: file(filename),
  code: `import { X } from '${target}';`,
});
/**
 * One entry demands exactly one report; the hint inside its text is not compared.
 */
const errors = [{ messageId: 'wrongWay' }];

// The TypeScript parser is needed for the case with `import type`.
new RuleTester({ languageOptions: { parser: tseslint.parser } }).run('folders', folders, {
  valid: [
    test('shell/http/api-token.interceptor.ts', '../../core/session/credentials.service'),
    test('shell/top-menu/top-menu.component.ts', '../../features/notifications/shared/notifications.component'),
    test('records/clients/client.ts', '../../kit/filters/filter.service'),
    test('features/clients/mobile/client-list.component.ts', '../client-list'),
    test('features/clients/mobile/client-list.component.ts', '../../calendar/shared/calendar-settings.service'),
    test('features/development/controls.component.ts', '../clients/client-list'),
    {
      name: 'a type',
      filename: file('core/time/x.ts'),
      code: `import type { X } from '../../records/clients/client';`,
    },
    {
      name: 'a dialog',
      filename: file('records/clients/client.ts'),
      code: `import('../../features/clients/form.component');`,
    },
  ],
  invalid: [
    { ...test('core/time/date-time.service.ts', '../../records/clients/client'), errors },
    { ...test('kit/lists/phone-list.ts', '../../record-kit/media/lightbox.service'), errors },
    { ...test('records/clients/client.ts', '../../features/clients/shared/client-form.component'), errors },
    { ...test('features/clients/client-list.ts', '../development/samples/sample-list'), errors },
    { ...test('features/clients/mobile/client-list.component.ts', '../../sales/sale-form.component'), errors },
    { ...test('helpers/clock.ts', '../core/time/clock-time'), errors },
  ],
});
