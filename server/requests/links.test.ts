/*
 * Checks on a running test server that the addresses the owner gets for a location open with a
 * plain fetch and carry the right content type.
 */
import assert from 'node:assert/strict';
import { after, it } from 'node:test';
import { startTestServer } from '../testing';

const server = await startTestServer();
after(() => server.close());

it('booking links and their QR codes open for everybody', async () => {
  await server.signIn('owner');
  const { body } = await server.request('GET', 'v1/locations/2/links');
  const { qr, clients } = body.data as unknown as { qr: Record<string, string>; clients: Record<string, string> };

  // `fetch` sends no token here, so each address must open without a session. The charset after
  // the semicolon is cut off before comparing.
  const opened = await Promise.all(
    [qr['link'], qr['image'], qr['pdf'], clients['location_link'], clients['business_link']].map(async (address) => {
      const answer = await fetch(address!);
      return `${answer.status} ${answer.headers.get('content-type')?.split(';')[0]}`;
    }),
  );
  const page = '200 text/html';
  assert.deepEqual(opened, [page, '200 image/png', '200 application/pdf', page, page]);
});
