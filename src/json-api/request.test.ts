/*
 * Pins down the exact text that addressOf builds from a path, a query and an optional id. Whole
 * addresses are compared, so the order of the parameters and the encoding of filter values count
 * as much as what they say.
 */
import { addressOf, type ListQuery } from './request';

describe('addressOf', () => {
  // An empty filter list and an undefined value leave no parameter at all, while null and 0 are
  // written out as text.
  const cases: [string, ListQuery, string][] = [
    ['nothing for an empty query', { remotefilter: {}, sort: [], include: [], page: {} }, 'v1/clients'],
    ['no number for the first page', { page: { number: 1, size: 15 } }, 'v1/clients?page[size]=15'],
    [
      'everything in its order',
      {
        include: ['avatar', 'groups.discounts'],
        sort: ['-active', 'first_name'],
        page: { number: 2, size: 10 },
        remotefilter: { active: '1', keywords: 'Мария & co' },
        fields: { clients: ['first_name', 'phone'], media: ['url'] },
      },
      'v1/clients?fields[clients]=first_name,phone&fields[media]=url&filter[active]=1' +
        '&filter[keywords]=%D0%9C%D0%B0%D1%80%D0%B8%D1%8F%20%26%20co&page[number]=2&page[size]=10' +
        '&sort=-active,first_name&include=avatar,groups.discounts',
    ],
    [
      'lists element by element, null as text and nothing for a missing value',
      { remotefilter: { ids: [7, 'a b'], none: [], x: null, y: undefined, zero: 0 } },
      'v1/clients?filter[ids][0]=7&filter[ids][1]=a%20b&filter[x]=null&filter[zero]=0',
    ],
    ['the segment in front', { beforepath: 'businesses/1' }, 'v1/businesses/1/clients'],
  ];
  for (const [title, query, address] of cases) {
    it(`writes ${title}`, () => expect(addressOf('clients', query)).toBe(address));
  }

  it('keeps an id in its place, whatever it holds', () => {
    // The slash becomes %2F and the question mark %3F, so the id stays one segment and the real
    // query starts at include.
    expect(addressOf('clients', { include: ['avatar'] }, '../users?x')).toBe(
      'v1/clients/..%2Fusers%3Fx?include=avatar',
    );
  });
});
