/*
 * Places the filter cells of a table in one screen and checks which queries they send, and when.
 * Four of them share a single query object, so each load also carries what the others have set.
 * The screen records a copy of the filters at every load, and the tests compare these records
 * after typing, clearing or choosing. The plain select stands apart: it has no query and only
 * reports the chosen value.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { CurrentSession } from '../../../core/session/current-session';
import type { ListQuery } from '../../../json-api/request';
import { TableFilterBaseSelectComponent } from './table-filter-base-select.component';
import { TableFilterDateComponent } from './table-filter-date.component';
import { TableFilterEmployeeComponent } from './table-filter-employee.component';
import { TableFilterKeywordComponent } from './table-filter-keyword.component';

@Component({
  imports: [
    TableFilterBaseSelectComponent,
    TableFilterDateComponent,
    TableFilterEmployeeComponent,
    TableFilterKeywordComponent,
  ],
  template: `
    <vn-table-filter-keyword [query]="query" (stateChange)="load($event)" />
    <vn-table-filter-date [query]="query" (stateChange)="load($event)" />
    <vn-table-filter-date type="between" [query]="query" (stateChange)="load($event)" />
    <vn-table-filter-employee [query]="query" (stateChange)="load($event)" />
    <vn-table-filter-base-select placeHolder="All" [options]="options" (stateChange)="chosen.push($event)" />
  `,
})
class VisitsComponent {
  /**
   * The client is a filter of the page itself and has to survive whatever the cells add or remove.
   */
  readonly query: ListQuery = { remotefilter: { client_id: '5' } };
  readonly options = [{ id: '3', attributes: { name: 'Lake Street' } }, 'Anywhere', { title: 'Nowhere' }];
  readonly chosen: unknown[] = [];
  readonly loads: unknown[] = [];

  load({ remotefilter }: ListQuery): void {
    // The cells go on changing the same query, so without a copy the earlier entries would turn
    // into the latest state.
    this.loads.push(structuredClone(remotefilter));
  }
}

describe('filters in the tool bar of a table', () => {
  let fixture: ComponentFixture<VisitsComponent>;
  const find = <Field extends HTMLElement>(selector: string) =>
    (fixture.nativeElement as HTMLElement).querySelector<Field>(selector)!;
  // Sends both events, as a browser does when a field is edited and then left, so it serves cells
  // that listen to either.
  const write = (selector: string, value: string) => {
    const field = find<HTMLInputElement>(selector);
    field.value = value;
    field.dispatchEvent(new Event('input'));
    field.dispatchEvent(new Event('change'));
  };

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [provideHttpClientTesting(), { provide: CurrentSession, useValue: { business: () => ({ id: '1' }) } }],
    });
    fixture = TestBed.createComponent(VisitsComponent);
    await fixture.whenStable();
  });
  // Restores the clock even when a test fails halfway, so that the waiting in the next test does
  // not hang on a stopped one.
  afterEach(() => vi.useRealTimers());

  it('load once the typing pauses, while another filter sends the words at once', () => {
    const { loads } = fixture.componentInstance;
    vi.useFakeTimers();
    write('vn-table-filter-keyword input', 'a');
    write('vn-table-filter-keyword input', 'ana');
    // The date does not wait for the pause and takes along the word typed so far. That makes one
    // load with 'ana' and none with 'a'.
    write('vn-table-filter-date input', '2024-03-05');
    expect(loads).toEqual([{ client_id: '5', keywords: 'ana', date: '2024-03-05' }]);

    write('vn-table-filter-keyword input', '');
    // Goes well past the pause. Exactly one more load may follow, without the key for the words,
    // so the pause begun by 'ana' must not add another.
    vi.advanceTimersByTime(1000);
    expect(loads.slice(1)).toEqual([{ client_id: '5', date: '2024-03-05' }]);
  });

  it('send the business’s day as two moments wherever the device is, and nothing once it is cleared', () => {
    const { loads } = fixture.componentInstance;
    write('[type=between] input', '2024-03-05');
    write('[type=between] input', '');

    // The day runs from its first to its last millisecond, written in UTC. Clearing the field then
    // removes the key from the filters altogether.
    const bounds = ['2024-03-05T00:00:00.000Z', '2024-03-05T23:59:59.999Z'];
    expect(loads).toEqual([{ client_id: '5', between: bounds }, { client_id: '5' }]);
  });

  it('wait for a whole day while one is typed, and go back to the last one when it stays unfinished', () => {
    const { loads } = fixture.componentInstance;
    // Typing the year 2024 digit by digit passes through the years 2, 20 and 202, each a valid
    // date to the browser. Only the last entry may load.
    for (const typed of ['0002-03-05', '0020-03-05', '0202-03-05', '2024-03-05']) write('[type=between] input', typed);
    write('[type=between] input', '0002-03-05');
    // Leaving the field with the year 2 in it puts back the last whole day and sends nothing, so
    // the count of loads stays at one.
    find('[type=between] input').dispatchEvent(new Event('blur'));

    expect(loads).toHaveLength(1);
    expect(find<HTMLInputElement>('[type=between] input').value).toBe('2024-03-05');
  });

  it('send a person of the salon, and nobody in particular', async () => {
    const ana = { type: 'employees', id: '7', attributes: { first_name: 'Ana', last_name: 'Todorova' } };
    // The id of the business comes from the session set up above. The check fails unless exactly
    // one request has this address.
    TestBed.inject(HttpTestingController)
      .expectOne('v1/employees?filter[business_id]=1&page[size]=9999')
      .flush({ data: [ana] });
    await fixture.whenStable();
    const select = find<HTMLSelectElement>('vn-table-filter-employee select');
    const choices = [...select.options].map(({ text }) => text);
    // First Ana, then back to the entry for everyone, which has to take employee_id out of the
    // query again.
    for (const index of [1, 0]) {
      select.selectedIndex = index;
      select.dispatchEvent(new Event('change'));
    }

    await fixture.whenStable();
    expect(choices).toEqual(['All employees', 'Ana Todorova']);
    // Else a dialog around it would not close with Escape, as if something could get lost.
    expect(select.matches('.ng-dirty')).toBe(false);
    expect(fixture.componentInstance.loads).toEqual([{ client_id: '5', employee_id: '7' }, { client_id: '5' }]);
  });

  it('name their choices, and give a record or the place in the list', () => {
    const select = find<HTMLSelectElement>('[placeHolder] select');
    const names = [...select.options].map(({ text }) => text);
    // The entry without a value holds place 0, so index 2 of the select is index 1 of the options.
    for (const index of [1, 2, 0]) {
      select.selectedIndex = index;
      select.dispatchEvent(new Event('change'));
    }

    const { chosen, options } = fixture.componentInstance;
    expect(names).toEqual(['All', 'Lake Street', 'Anywhere', 'Nowhere']);
    // The record comes back as the same object, the plain text as its place '1', and the entry
    // without a value as null.
    expect(chosen).toEqual([options[0], '1', null]);
  });
});
