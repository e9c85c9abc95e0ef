/*
 * Drives a real table, its list and its filters through clicks and keys, and answers the requests
 * by hand. A press sends a request, `answer` or `tellOrder` takes it and returns what it asked
 * for, and the test then looks at the page. These helpers expect a single open request, so each
 * one has to be answered before the next press.
 */
import { Component, inject } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { room, RoomsService, startServices } from '../../../testing/records';
import { FilterService } from '../../filters/filter.service';
import { KeywordsFilter } from '../../filters/keywords.filter';
import { SortOrderEnum } from '../../filters/sort-option';
import { DesktopList } from '../desktop-list';
import { TableCellDirective, TableColumnComponent } from './table-column.component';
import { VnTableComponent } from './table.component';

@Component({
  imports: [TableCellDirective, TableColumnComponent, VnTableComponent],
  template: `
    <vn-table
      [data]="rooms.list()"
      [query]="rooms.query()"
      [order]="true"
      [selectable]="true"
      (stateChange)="rooms.load($event)"
      (addEvent)="rooms.load()"
    >
      <vn-table-column field="id" title="Number" />
      <vn-table-column field="name" title="Name">
        <ng-template vn-table-cell let-room>Room {{ room.attributes.name }}</ng-template>
      </vn-table-column>
    </vn-table>
  `,
})
class RoomsComponent {
  private readonly service = inject(RoomsService);
  readonly filters = inject(FilterService).init(
    [new KeywordsFilter()],
    [{ field: 'name', order: SortOrderEnum.asc, label: 'By name' }],
  );
  readonly rooms = new DesktopList({}, (query) => this.service.all(query));
}

describe('VnTableComponent', () => {
  let fixture: ComponentFixture<RoomsComponent>;
  let server: ReturnType<typeof startServices>;
  const screen = () => fixture.nativeElement as HTMLElement;
  const text = async () => {
    await fixture.whenStable();
    return screen().textContent.replace(/\s+/g, ' ').trim();
  };
  // Icon buttons have no text, so their label counts too. A name that isn't there gives undefined,
  // and `press` then throws.
  const button = (name: string) =>
    [...screen().querySelectorAll('button')].find(
      (button) => button.textContent.trim() === name || button.getAttribute('aria-label') === name,
    )!;
  const press = async (name: string) => {
    button(name).click();
    await fixture.whenStable();
  };
  /** Answers the only request, and tells what it asked for. */
  const answer = async (names: string[], total = 40): Promise<string> => {
    const [request] = server.requests();
    // The first page is asked for without a number, hence the 1. Only one digit is read, so tests
    // must stay below page 10.
    const page = Number(/page\[number\]=(\d)/.exec(request!)?.[1] ?? 1);
    server.next(request!).flush({
      data: names.map((name, index) => room(String(page * 100 + index), { name, order_index: 0 })),
      meta: { page: { 'current-page': page, total } },
    });
    await fixture.whenStable();
    return decodeURI(request!.replace('GET v1/rooms?', ''));
  };

  beforeEach(async () => {
    window.innerWidth = 1440;
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    server = startServices();
    fixture = TestBed.createComponent(RoomsComponent);
    await fixture.whenStable();
    // Tests begin with this request still open.
    fixture.componentInstance.rooms.load();
    await fixture.whenStable();
  });

  // The width outlives a test, so it is put back for whatever runs next.
  afterEach(() => (window.innerWidth = 1024));

  it('sorts up, down and not at all, from the first page, and keeps the order on the next one', async () => {
    // As many placeholders as the page size asks for; further down there are two, like the rows
    // that were shown before.
    expect(screen().querySelectorAll('.skeleton')).toHaveLength(15);
    expect(await answer(['Blue', 'Red'])).toBe('page[size]=15');
    // 40 rows at 15 a page make three pages, so there are buttons up to 3.
    await press('2');
    expect(screen().querySelectorAll('.skeleton')).toHaveLength(2);
    await answer(['Gold']);

    const asked: string[] = [];
    // The second press changes only the page and must keep the sorting. The third sorts the other
    // way and must drop the page number.
    for (const name of ['Name', '2', 'Name', 'Name']) {
      await press(name);
      asked.push(await answer(['Blue']));
    }
    expect(asked).toEqual([
      'page[size]=15&sort=name',
      'page[number]=2&page[size]=15&sort=name',
      'page[size]=15&sort=-name',
      'page[size]=15&sort=',
    ]);
  });

  it('shows the rows of the last page again when the next one fails, so that it can be asked for once more', async () => {
    await answer(['Blue']);
    await press('3');
    server.next(server.requests()[0]!).error(new ProgressEvent('error'));
    expect(await text()).toContain('Room Blue');
    expect(screen().querySelector('[aria-current]')!.textContent).toBe('1');

    // This sends a request only because page 1 is the current one again.
    await press('3');
    expect(await answer(['Gold'])).toContain('page[number]=3');
    expect(await text()).toContain('Room Gold');
  });

  it('goes back to the first page when a later one has become empty', async () => {
    await answer(['Blue']);
    await press('2');
    // A total of 15 fits on one page, so page 2 no longer exists. Nobody presses anything before
    // the next answer: the table asks for page 1 by itself.
    await answer([], 15);

    expect(await answer(['Red'], 15)).toBe('page[size]=15');
    expect(await text()).toContain('Room Red');
  });

  it('offers to create the first record, if the screen can', async () => {
    await answer([], 0);
    expect(await text()).toBe('No data has been added. You have to add one. Create new');
    await press('Create new');
    // The host binds `addEvent` to a load, so a request proves that the button has emitted.
    expect(server.requests()).toHaveLength(1);
  });

  it('keeps the selection of one page while the user selects on another', async () => {
    const tick = async (name: string) => {
      // The first match is taken, so "Select" ticks the top row of the page.
      screen().querySelector<HTMLInputElement>(`input[aria-label="${name}"]`)!.click();
      await fixture.whenStable();
    };
    const table = fixture.debugElement.children[0]!.componentInstance as VnTableComponent<never>;
    const selected = () => table.getSelected().map(({ id }) => id);
    await answer(['Blue', 'Red']);
    await tick('Select');
    await press('2');
    await answer(['Gold', 'Lime']);
    await tick('Select all');
    expect(selected()).toEqual(['100', '200', '201']);
    // All rows of this page are ticked by now, so the same box takes them out and leaves 100 from
    // the other page.
    await tick('Select all');
    expect(selected()).toEqual(['100']);
  });

  it('moves one row in the whole list and no other, and puts it back when that cannot be saved', async () => {
    const names = async () => (await text()).match(/Room \w+/g)!.join(' ');
    const move = (name: string, key: string) => {
      const row = [...screen().querySelectorAll('tr')].find((row) => row.textContent.includes(name))!;
      // The event must bubble, as the listener sits on an element around the rows.
      row.querySelector('.order-item')!.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
    };
    // Takes the whole list as "place:id" and answers the reading of it. The save is handed back
    // unanswered, so that the test decides whether it succeeds.
    const tellOrder = async (...places: string[]) => {
      const [request] = server.requests();
      expect(request).toContain('page[size]=9999');
      const data = places
        .map((place) => place.split(':'))
        .map(([order_index, id]) => room(id!, { order_index: Number(order_index) }));
      server.next(request!).flush({ data, meta: {} });
      // The save follows in a later microtask, once the answer has passed through promises.
      await vi.waitFor(() => expect(server.requests()).toHaveLength(1));
      const save = server.next('POST v1/reorder');
      const { order } = save.request.body as { order: { id: string; order_index: number }[] };
      return { save, sent: order.map(({ id, order_index }) => `${order_index}:${id}`).join(' ') };
    };
    await answer(['Blue', 'Red']);
    await press('2');
    await answer(['Gold', 'Lime', 'Rose']);

    move('Rose', 'ArrowUp');
    expect(await names()).toBe('Room Gold Room Rose Room Lime');
    const failed = await tellOrder('0:100', '0:101', '0:200', '0:201', '0:202', '0:300');
    // Rose goes in behind Gold, and the list is counted anew. All places were 0, so only 100,
    // which stays at 0, is left out.
    expect(failed.sent).toBe('1:101 2:200 3:202 4:201 5:300');
    // The first save is still open, so this key must do nothing. A second move would put other
    // rows in the list, and the failure could no longer bring back the old ones.
    move('Rose', 'ArrowUp');
    failed.save.error(new ProgressEvent('error'));
    await vi.waitFor(async () => expect(await names()).toBe('Room Gold Room Lime Room Rose'));

    // A record of which this page shows nothing keeps its neighbours.
    move('Gold', 'ArrowDown');
    const { save, sent } = await tellOrder('0:100', '1:200', '2:7', '3:201', '4:202');
    // Without Gold the list is 100, 7, 201, 202. Gold goes in behind 201 at place 3, while 202
    // keeps its 4 and isn't sent.
    expect(sent).toBe('1:7 2:201 3:200');
    save.flush({});
    await vi.waitFor(async () => expect(await names()).toBe('Room Lime Room Gold Room Rose'));
    await press('Name');
    await answer(['Blue', 'Red']);
    move('Blue', 'ArrowDown');
    // While the name decides the order, a key on a row must not even ask for the whole list.
    expect(server.requests()).toEqual([]);
  });
});
