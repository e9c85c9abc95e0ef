import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();

describe('a form with a fault', () => {
  it('shows the field, however far away it is', async () => {
    const { page } = await open({ layout: 'phone', user: 'owner', path: '/clients' });
    await page.getByRole('button', { name: 'Add new client' }).first().click();
    const dialog = page.getByRole('dialog');
    const name = dialog.getByLabel('First Name');
    await name.waitFor();
    await dialog.locator('.modal-body').evaluate((body) => body.scrollTo(0, body.scrollHeight));
    await dialog.getByRole('button', { name: 'Create' }).click();
    await expectEventually(() => name.evaluate((field) => field === document.activeElement), true);
    const top = await name.evaluate((field) => field.getBoundingClientRect().top);
    assert.ok(top > 56 && top < 800, `${top} px from the top`);
  });
});
