/*
 * Drives a `PhoneList` with requests that the test answers by hand, so that answers can come late,
 * fail or overlap. `answer` and `fail` settle a request by its address, and `scroll` plays the
 * table's part. `ids` joins the ids of the rows now held, which makes order, gaps and duplicates
 * visible in one string.
 */
import { Component, inject } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { room, RoomsService, startServices } from '../../testing/records';
import { MobileTableService } from './mobile-table/mobile-table.service';
import { PhoneList } from './phone-list';
import { RowOrder } from './row-order';

@Component({ template: '' })
class RoomsComponent {
  private readonly service = inject(RoomsService);
  name = '';
  /**
   * The name is read whenever a page is asked for, so a test changes the filter by setting `name`
   * before it loads.
   */
  readonly rooms = new PhoneList((number) =>
    this.service.all({ remotefilter: this.name ? { name: this.name } : {}, page: { number } }),
  );
}

describe('PhoneList', () => {
  let fixture: ComponentFixture<RoomsComponent>;
  let screen: RoomsComponent;
  let server: ReturnType<typeof startServices>;
  const answer = (address: string, ids: string[], total = 9, last?: number) => {
    // The page reported back is read off the address, and is 1 where the address names none.
    const page = Number(/page\[number\]=(\d)/.exec(address)?.[1] ?? 1);
    server.next(`GET v1/rooms${address}`).flush({
      data: ids.map((id) => room(id)),
      meta: { page: { 'current-page': page, total, ...(last ? { 'last-page': last } : {}) } },
    });
  };
  const fail = (address: string) => server.next(`GET v1/rooms${address}`).error(new ProgressEvent('error'));
  /** As the table does when the user comes to the end. */
  const scroll = () => {
    const tables = TestBed.inject(MobileTableService);
    const id = screen.rooms.tableId;
    // The counter goes up first, as in the table: the first scroll after page 1 hands over page 2.
    tables.increaseInfinityScrollCurrentPage(id);
    screen.rooms.loadNext({ id, page: tables.getInfinityScrollCurrentPage(id)! });
  };
  const ids = () => screen.rooms.list.data.map(({ id }) => id).join('');

  beforeEach(() => {
    server = startServices();
    fixture = TestBed.createComponent(RoomsComponent);
    screen = fixture.componentInstance;
    // Each test therefore starts with the first page asked for and not yet answered.
    screen.rooms.load();
  });

  it('asks for a page that failed once more, and keeps the rows', () => {
    answer('', ['1', '2']);
    scroll();
    answer('?page[number]=2', ['3', '4']);
    scroll();
    fail('?page[number]=3');
    expect(ids()).toBe('1234');

    // This scroll raises the counter once more, yet page 3 is expected again, not page 4.
    scroll();
    answer('?page[number]=3', ['5']);
    expect(ids()).toBe('12345');
  });

  it('asks for one page at a time, and for none after the last', () => {
    // The first page is still on its way, so this must not ask for a second one.
    scroll();
    answer('', ['1', '2'], 3);
    scroll();
    scroll();
    scroll();
    answer('?page[number]=2', ['3'], 3);
    scroll();

    expect(server.requests()).toEqual([]);
    expect(ids()).toBe('123');
  });

  it('shows no row that was deleted, and comes to the last one all the same', () => {
    answer('', ['1', '2'], 5, 3);
    scroll();
    answer('?page[number]=2', ['3', '4'], 5, 3);
    screen.rooms.load();
    answer('', ['1', '2'], 4, 2);
    scroll();
    // Loading anew has dropped rows 3 and 4 of the earlier second page.
    expect(ids()).toBe('12');
    // Somebody deleted room 3, and its place was taken by the next one.
    answer('?page[number]=2', ['4', '5'], 4, 2);
    expect(ids()).toBe('1245');
  });

  it('asks up to the last page, however many rows have come or gone since the first', () => {
    answer('', ['1', '2'], 5, 3);
    scroll();
    // A new first row has pushed the others on.
    answer('?page[number]=2', ['2', '3'], 6, 3);
    scroll();
    answer('?page[number]=3', ['4', '5'], 6, 3);
    scroll();
    // Row 2 came twice but stands once. Five rows against a total of 6 would suggest another page,
    // but page 3 was the last.
    expect([server.requests(), ids()]).toEqual([[], '12345']);
  });

  it('drops what was asked for before the filters changed', () => {
    answer('', ['1', '2']);
    scroll();
    screen.name = 'Blue';
    screen.rooms.load();
    answer('?filter[name]=Blue', ['7']);
    // This answer belongs to the old filter and comes after the new first page, so 3 and 4 must
    // not join row 7.
    answer('?page[number]=2', ['3', '4']);
    expect(ids()).toBe('7');

    scroll();
    answer('?filter[name]=Blue&page[number]=2', ['8']);
    expect(ids()).toBe('78');
  });

  it('begins anew when the first page of new filters failed', () => {
    answer('', ['1', '2']);
    screen.name = 'Blue';
    screen.rooms.load();
    fail('?filter[name]=Blue');
    expect(ids()).toBe('12');

    // The old rows are still shown, but the next request is for page 1 under the new filter, and
    // its answer replaces them.
    scroll();
    answer('?filter[name]=Blue', ['7']);
    expect(ids()).toBe('7');
  });

  it('keeps the order that the user gives it while it loads', async () => {
    // `RowOrder` is created outside a component here, so it needs an injection context lent to it.
    const order = TestBed.runInInjectionContext(() => new RowOrder());
    const saveOrder = async () => {
      // Other loads may be waiting too, so the request that belongs to saving is picked by its
      // page size.
      server.next(server.requests().find((request) => request.includes('page[size]=9999'))!).flush({ data: [] });
      await vi.waitFor(() => server.next('POST v1/reorder').flush({}));
      await vi.waitFor(() => expect(order.isSaving()).toBe(false));
    };
    answer('', ['1', '2']);
    screen.rooms.load();
    order.move(screen.rooms.list, { from: 0, to: 1 });
    // This answer was asked for before the move and still has the old order. The rows stay 21, and
    // after saving the list is loaded once more.
    answer('', ['1', '2']);
    expect(ids()).toBe('21');
    await saveOrder();
    expect(ids()).toBe('21');
    answer('', ['2', '1']);
    expect(ids()).toBe('21');

    order.move(screen.rooms.list, { from: 0, to: 1 });
    screen.rooms.load();
    answer('', ['2', '1']);
    await saveOrder();
    answer('', ['1', '2']);
    expect(ids()).toBe('12');

    order.move(screen.rooms.list, { from: 0, to: 1 });
    await saveOrder();
    // Nothing was loaded during this move, so saving it is followed by no further load.
    expect(server.requests()).toEqual([]);
  });

  it('takes no answer any more once its screen is gone', () => {
    answer('', ['1']);
    fixture.destroy();
    screen.rooms.load();
    // The request still goes out after the screen is destroyed, but its rows are not taken in.
    answer('', ['1', '2']);
    expect(ids()).toBe('1');
  });

  it('claims nothing when it could not load at all', () => {
    fail('');
    const { list } = screen.rooms;

    // After a failed first load the list is neither loading, filled nor known to be empty.
    expect([list.showSkeleton(), list.showData(), list.showNotFound()]).toEqual([false, false, false]);
  });
});
