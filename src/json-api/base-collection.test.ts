/*
 * Checks how a list for screens chooses what to show and how it joins the pages that
 * `infinitySync` gives it. The helpers build such pages, and `names` puts the rows into one
 * string, so a single comparison covers both the rows and their order. A page with `loaded` false
 * stands for rows left from an earlier answer while the new one is still awaited; most of the
 * rules tested here turn on that difference.
 */
import { effect } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BaseCollection } from './base-collection';
import { firstPage } from './record-list';
import { tablePages } from './table-pages';
import { Room } from '../testing/records';

/**
 * Takes pairs so that a test can put the ids in any order.
 */
const pageOf = (currentPage: number, ...rows: [id: string, name: string][]) => {
  const data = rows.map(([id, name]) => Object.assign(new Room(), { id, attributes: { name } }));
  return Object.assign(new BaseCollection<Room>(), { data, loaded: true, page: { ...firstPage, currentPage } });
};
/**
 * Ids that are whole numbers come out of an object in ascending order, however they are written.
 * For another order use `pageOf`.
 */
const list = (currentPage: number, names: Record<string, string>, loaded = true) =>
  Object.assign(pageOf(currentPage, ...Object.entries(names)), { loaded });
const names = ({ data }: BaseCollection<Room>) => data.map(({ attributes }) => attributes.name).join(' ');

describe('BaseCollection', () => {
  const states: [string, () => BaseCollection<Room>, object][] = [
    ['placeholders before the first answer', () => new BaseCollection<Room>(), { skeleton: true }],
    ['rows, also those of an earlier answer', () => list(1, { 1: 'Blue' }, false), { data: true }],
    ['the empty state after an empty answer', () => list(1, {}), { notFound: true }],
    [
      'none of them after a failure',
      () => {
        const collection = new BaseCollection<Room>();
        // A failure counts as loaded, which ends the placeholders, and its error keeps the empty
        // state away.
        collection.errorHandle(new Error('offline'));
        return collection;
      },
      {},
    ],
  ];
  for (const [title, make, expected] of states) {
    it(`shows ${title}`, () => {
      const collection = make();
      const shown = {
        skeleton: collection.showSkeleton(),
        data: collection.showData(),
        notFound: collection.showNotFound(),
      };
      // Each case names only what is shown; everything else has to be false.
      expect(shown).toEqual({ skeleton: false, data: false, notFound: false, ...expected });
    });
  }

  it('adds pages in their order, replaces rows in place, and starts anew with page 1', () => {
    const collection = new BaseCollection<Room>();
    collection.infinitySync(list(1, { 1: 'Blue', 2: 'Red' }), { id: 'table', page: 1 });
    // Row 2 comes a second time: it keeps its place and takes the new name, while row 3 goes to
    // the end.
    collection.infinitySync(list(2, { 2: 'Rose', 3: 'Gold' }), { id: 'table', page: 2 });
    expect([names(collection), tablePages.get('table')]).toEqual(['Blue Rose Gold', 2]);
    // Page 1 clears the list first, so nothing of the three rows is left.
    collection.infinitySync(list(1, { 4: 'Lime' }));
    expect(names(collection)).toBe('Lime');
  });

  it('takes what is known of a later page for the page only where nothing else can show', () => {
    const collection = new BaseCollection<Room>();
    collection.infinitySync(list(1, { 1: 'Blue', 2: 'Red' }));
    // Neither an answer nor page 1, and there are rows on the screen already: the list drops it,
    // deleted row included.
    collection.infinitySync(list(2, { 3: 'Deleted', 4: 'Gold' }, false));
    expect(names(collection)).toBe('Blue Red');
    // The page has 4 before 1, but Blue is listed first. As the order differs, both leave their
    // places and go to the end as the page has them, behind Red.
    collection.infinitySync(pageOf(2, ['4', 'Gold'], ['1', 'Blue']));
    expect(names(collection)).toBe('Red Gold Blue');

    const empty = new BaseCollection<Room>();
    // With no rows to lose, even old ones are better than none. The list notes that they are old,
    // so the answer below replaces them although it is page 2.
    empty.infinitySync(list(2, { 3: 'Deleted', 4: 'Gold' }, false));
    expect(names(empty)).toBe('Deleted Gold');
    empty.infinitySync(list(2, { 4: 'Gold' }));
    expect(names(empty)).toBe('Gold');
  });

  it('keeps its rows until the answer is there', () => {
    const collection = list(1, { 1: 'Blue' });
    // Empty and without an answer, this says nothing about the rows. The same page with `loaded`
    // true does empty the list.
    collection.infinitySync(list(1, {}, false));
    expect(names(collection)).toBe('Blue');
    collection.infinitySync(list(1, {}));
    expect([names(collection), collection.showNotFound()]).toEqual(['', true]);
  });

  it('forgets an error with the next answer', () => {
    const collection = new BaseCollection<Room>();
    collection.errorHandle(new Error('offline'));
    // Only a page with `loaded` true clears the errors, and without that the empty state would
    // stay hidden.
    collection.infinitySync(list(1, {}));
    expect(collection.showNotFound()).toBe(true);
  });

  it('takes copies: the rows of the answer stay as they are', () => {
    const answer = list(1, { 1: 'Blue' });
    const collection = new BaseCollection<Room>();
    collection.infinitySync(answer);
    // Changes a value inside the row, so copying the array alone would not be enough.
    collection.data[0]!.attributes.name = 'Red';
    expect(names(answer)).toBe('Blue');
  });

  it('tells templates that it has changed', () => {
    const collection = new BaseCollection<Room>();
    const shown: string[] = [];
    TestBed.runInInjectionContext(() => effect(() => void shown.push(names(collection))));
    // Effects run with the tick, not at once: the first one records the empty list, the second the
    // new row.
    TestBed.tick();
    // A signal compares arrays by identity, so the row has to arrive in a new array for the effect
    // to run again.
    collection.replaceOrAdd(Object.assign(new Room(), { attributes: { name: 'Blue' } }));
    TestBed.tick();
    expect(shown).toEqual(['', 'Blue']);
  });
});
