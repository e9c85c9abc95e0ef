import { RuleTester } from 'eslint';
import path from 'node:path';
import { test as nodeTest } from 'node:test';
import tseslint from 'typescript-eslint';
import { folders } from './folders.js';

RuleTester.describe = (_, run: () => void) => run();
RuleTester.it = (title: string, run: () => void) => void nodeTest(title, run);

const file = (name: string) => path.resolve('src', name);
const placedByOthers = ['features/notifications/notifications-list/notifications-list.component'];
const test = (filename: string, target: string) => ({
  name: `${filename} imports ${target}`,
  filename: file(filename),
  options: [{ placedByOthers }],
  code: `import { X } from '${target}';`,
});
const errors = [{ messageId: 'wrongWay' }];

new RuleTester({ languageOptions: { parser: tseslint.parser } }).run('folders', folders, {
  valid: [
    test('core/http/token.interceptor.ts', '../../features/auth/credentials.service'),
    test('core/shell/top-bar.component.ts', '../../resources/user'),
    test(
      'core/shell/top-bar.component.ts',
      '../../features/notifications/notifications-list/notifications-list.component',
    ),
    test('resources/client.ts', '../ui/filters/filter.service'),
    test('features/clients/mobile/client-list.component.ts', '../client-list.query'),
    test('features/clients/mobile/client-list.component.ts', '../../calendar/calendar-settings.service'),
    { name: 'a type', filename: file('core/time/x.ts'), code: `import type { X } from '../../resources/client';` },
    { name: 'a dialog', filename: file('resources/client.ts'), code: `import('../features/clients/form.component');` },
  ],
  invalid: [
    { ...test('core/time/date-time.service.ts', '../../resources/client'), errors },
    { ...test('core/time/date-time.service.ts', '../../features/clients/clients.service'), errors },
    { ...test('resources/client.ts', '../features/clients/form.component'), errors },
    { ...test('features/clients/mobile/client-list.component.ts', '../../sales/sale-form.component'), errors },
  ],
});
