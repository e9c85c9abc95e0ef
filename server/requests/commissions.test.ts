/*
 * Checks that saving commission rules in a batch replaces, adds and removes them as asked. The
 * saves build on each other, so their order matters, and the last one clears what the earlier ones
 * added.
 */
import assert from 'node:assert/strict';
import { after, it } from 'node:test';
import { startTestServer } from '../testing';

const server = await startTestServer();
after(() => server.close());
await server.signIn('owner');

/**
 * Turns each rule into a line such as '1 for 3: 10 percentage', so that whole sets can be compared
 * as sorted text.
 */
async function rules() {
  const { body } = await server.request('GET', 'v1/commissions?filter[business_id]=1&include=recipient&page[size]=999');
  return body.data.map(({ attributes, relationships }) => {
    const recipient = (relationships['recipient'] as { data: { id: string } | null }).data?.id ?? 'all';
    const { commissionable_id: service, commission_type: type, value } = attributes;
    return `${String(service ?? 'any')} for ${recipient}: ${String(value)} ${String(type)}`;
  });
}

it('commission rules replace those of the same service and employee, and a reset removes them', async () => {
  const before = await rules();
  const save = (ids: string[], recipient: object, value: number | null, type: string | null) => {
    const commissionable = ids.map((id) => ({ type: 'services', id }));
    const data = { commissionable, recipient, value, type, business_id: 1 };
    return server.request('POST', 'v1/commissions/batch/create', { data });
  };
  const martin = { type: 'employees', id: '3' };

  await save(['1', '2'], martin, 10, 'percentage');
  await save(['2', ''], martin, 5, 'fixed');
  // The employee's former default is left out, since the save with an empty id replaces it.
  const others = before.filter((rule) => !rule.startsWith('any for 3'));
  const added = ['1 for 3: 10 percentage', '2 for 3: 5 fixed', 'any for 3: 5 fixed'];
  assert.deepEqual((await rules()).sort(), [...others, ...added].sort());

  // A null value with a type is still a rule; only a null type removes it.
  await save(['2'], martin, null, 'fixed');
  assert.equal((await rules()).includes('2 for 3: null fixed'), true);

  await save(['1', '2', ''], martin, null, null);
  assert.deepEqual((await rules()).sort(), others.sort());
});
