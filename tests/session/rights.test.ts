/*
 * Sends a stylist on the phone layout to the address of the client groups and checks that the page
 * says why not, moves on to the clients and requests no groups from the server.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import { applicationForTests } from '../helpers/application';

const open = applicationForTests();

it('the address of the client groups opens only for those who may see them', async () => {
  const { page } = await open({ layout: 'phone', path: '/robots.txt', user: 'stylist' });
  const requests: string[] = [];
  // Attached before the navigation, so that requests made during loading are recorded too.
  page.on('request', (request) => requests.push(request.url()));
  await page.goto('/clients/groups');

  await page.getByText('You`re not allowed to see the client groups.').waitFor();
  await page.waitForURL('**/clients');
  assert.deepEqual(
    requests.filter((url) => url.includes('/v1/client-groups')),
    [],
  );
});
