/*
 * Checks uploads, pictures of a service and payment of deposits over HTTP, against a test server
 * that all tests share. The owner signs in once before the tests, and what one test saves stays
 * for the next, so the tests use different records. Requests to the API go through the server's
 * helper, while plain fetch is used where headers, raw bytes or the absence of a token matter.
 */
import assert from 'node:assert/strict';
import { after, describe, it } from 'node:test';
import { startTestServer } from './testing';

const server = await startTestServer();
// Without this the open server could keep the test process running.
after(() => server.close());
await server.signIn('owner');

describe('files', () => {
  // Gives the raw response, for downloads that are not JSON. The token is read at each call, and
  // the language decides that of the invoice.
  const fetchAsUser = (path: string, language = 'en') => {
    const headers = { Authorization: `Bearer ${server.token()}`, 'Accept-Language': language };
    return fetch(`${server.apiUrl}${path}`, { headers });
  };

  it('are uploaded as data URLs and open without a token, from other origins too', async () => {
    // The bytes 0 and 255 would show if the content were handled as text anywhere on the way.
    const picture = Buffer.from([137, 80, 78, 71, 0, 255]);
    const attributes = {
      file_content: `data:image/png;base64,${picture.toString('base64')}`,
      file_name: 'before.png',
      url: 'data:ignored',
    };
    const model = { data: { type: 'services', id: '1' } };
    const { body } = await server.request('POST', 'v1/media', { data: { attributes, relationships: { model } } });
    const { url, conversions, size, file_content } = body.data.attributes as Record<string, string>;
    // Sent without a token on purpose. The address comes from the answer, not from the url in the
    // request.
    const opened = await fetch(url!);

    assert.deepEqual([size, file_content, conversions], [6, '', { thumbnail: { url }, avatar: { url } }]);
    assert.deepEqual(Buffer.from(await opened.arrayBuffer()), picture);
    assert.deepEqual(
      ['content-type', 'access-control-allow-origin'].map((name) => opened.headers.get(name)),
      ['image/png', '*'],
    );
    const { body: media } = await server.request(
      'GET',
      'v1/media?filter[resource_type]=services&filter[resource_id]=1',
    );
    assert.deepEqual(
      media.data.map(({ id }) => id),
      [body.data.id],
    );
    assert.equal((await fetchAsUser(`v1/media/download/${body.data.id}`)).headers.get('content-type'), 'image/png');
  });

  it('keep a picture when another is saved with its owner, and lose it when it is deleted', async () => {
    // Each call sends just its own picture, so the second shows whether the first survives. The
    // relationships are nested inside the attributes here, unlike in the upload above.
    const add = (file_name: string) => {
      const media = {
        data: [{ type: 'media', attributes: { file_name, file_content: 'data:image/png;base64,AA==' } }],
      };
      return server.request('PATCH', 'v1/services/2?include=media', {
        data: { attributes: { relationships: { media } } },
      });
    };
    await add('one.png');
    const { body } = await add('two.png');
    await server.request('DELETE', `v1/media/${body.included[0]!.id}`);

    const left = await server.request('GET', 'v1/services/2?include=media');
    // The first list was received before the deletion and the second after it. Names come back
    // without the file ending.
    const names = [body, left.body].map(({ included }) => included.map(({ attributes }) => attributes['name']));
    assert.deepEqual(names, [['one', 'two'], ['two']]);
  });

  it('let a deposit be paid once, then invoiced', async () => {
    const attributes = { transaction_type: 'deposit', amount: 40, payment_gateway: 'stripe' };
    const wallet = { data: { type: 'wallets', id: '1' } };
    const { body } = await server.request('POST', 'v1/wallet-transactions', {
      data: { attributes, relationships: { wallet } },
    });
    const path = `v1/wallet-transactions/${body.data.id}`;
    const page = String(body.data.attributes['payment_url']);
    assert.match(await (await fetch(page)).text(), /40\.00 EUR.*<button>Pay/);
    // Paid twice to show that the second payment adds nothing.
    await fetch(page, { method: 'POST' });
    await fetch(page, { method: 'POST' });

    const paid = await server.request('GET', path);
    const business = await server.request('GET', 'v1/businesses/1?include=wallet');
    assert.equal(paid.body.data.attributes['confirmed'], true);
    // The wallet starts at 100.00, so one payment of 40 makes 140.00, where two would make 180.00.
    assert.equal(business.body.included[0]!.attributes['balance'], '140.00');
    const address = `v1/wallet-transactions/download/${body.data.id}`;
    // The text can be matched because the PDF's content is not compressed, and [^]* also runs
    // across line breaks.
    assert.match(await (await fetchAsUser(address)).text(), /^%PDF[^]*Invoice INV-[^]*%%EOF/);
    // The Bulgarian invoice is expected in Latin letters, as textPdf transliterates each line.
    assert.match(await (await fetchAsUser(address, 'bg')).text(), /Faktura INV-[^]*Zahranvane: 40\.00 EUR/);
  });
});
