/*
 * Runs the filter dialog, the quick filters and the tags of the chosen filters together on a small
 * routed screen, through the real DOM. The screen records what it is asked to load, and the tests
 * compare these records with the state of the filter service and the address. They cover applying,
 * dismissing, half typed days, removing a filter and the pause after typing. Most steps wait for a
 * text or an element, because the dialog and the navigation finish asynchronously.
 */
import { Component, inject, type OnInit } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ActiveFilter, RadioSlideFilter, SelectFilter } from '../../../kit/filters/choice.filters';
import { DateRangeFilter } from '../../../kit/filters/date-range.filter';
import { FilterButtonComponent } from '../../../kit/filters/filter-button.component';
import { FilterService } from '../../../kit/filters/filter.service';
import { KeywordsFilter } from '../../../kit/filters/keywords.filter';
import type { ListQuery } from '../../../json-api/request';
import { BusinessFilter } from '../../../kit/filters/record.filters';
import { SelectedFiltersComponent } from '../selected-filters/selected-filters.component';
import { SortOrderEnum } from '../../../kit/filters/sort-option';
import { VnTableFiltersComponent } from '../table-filters/table-filters.component';

/**
 * The filters can change in three places here, and all of them end in load. The button and the
 * tags ask the service to complete the query, while the quick filters hand over a finished one.
 */
@Component({
  imports: [FilterButtonComponent, SelectedFiltersComponent, VnTableFiltersComponent],
  template: `
    <vn-filter-button (applied)="load(filters.getQuery(query))" />
    <vn-table-filters [query]="query" (stateChange)="load($event)" />
    <vn-selected-filters (update)="load(filters.getQuery(query))" />
  `,
})
class ClientsComponent implements OnInit {
  readonly filters = inject(FilterService);
  /**
   * Starts on page 4, so that the expected page 1 in the loads proves that a changed filter goes
   * back to the beginning.
   */
  readonly query: ListQuery = { page: { number: 4, size: 30 } };
  /** What the screen asked for. */
  readonly loads: string[] = [];

  ngOnInit(): void {
    // The business is preset to 1. It is expected in the loads, but neither in the count nor in
    // the address.
    this.filters.init(
      [
        new KeywordsFilter(),
        new BusinessFilter().setFormControlValue('1'),
        new RadioSlideFilter(),
        new ActiveFilter().setLabel('Only deleted').setParameterName('only_trashed').setFalseValue(null),
        new SelectFilter().setLabel('Reviews').setParameterName('rating').setQuickFilter(),
        new DateRangeFilter(),
      ],
      [{ field: 'first_name', order: SortOrderEnum.desc, label: 'By name (Z-A)' }],
    );
  }

  load({ page, remotefilter }: ListQuery): void {
    // Kept as text, because the query object is changed in place: a stored reference would show
    // later changes in earlier loads. The sort is left out.
    this.loads.push(JSON.stringify({ page, remotefilter }));
  }
}

describe('filters beside a list and in their dialog', () => {
  let screen: ClientsComponent;
  // Runs of white space become one space, so line breaks in the templates do not matter to the
  // comparisons.
  const text = () => document.body.textContent.replace(/\s+/g, ' ');
  // The exclamation mark only quiets the compiler: without a match the result is undefined, which
  // a test below uses to see that a tag is gone.
  const button = (name: string) =>
    [...document.querySelectorAll('button')].find((button) => button.textContent.trim() === name)!;
  // Takes the last match, because the dialog stands after the screen in the document and the same
  // text can occur in both.
  const label = (name: string) =>
    [...document.querySelectorAll('label')].filter((label) => label.textContent.trim() === name).at(-1)!;
  // Sends both events, so one helper serves controls that listen to input and those that listen to
  // change.
  const write = (field: HTMLInputElement | HTMLSelectElement, value: string) => {
    field.value = value;
    field.dispatchEvent(new Event('input'));
    field.dispatchEvent(new Event('change'));
  };
  const pickOption = (select: HTMLSelectElement, name: string) =>
    write(select, [...select.options].find((option) => option.text.trim() === name)!.value);

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: 'clients', component: ClientsComponent }])] });
    const harness = await RouterTestingHarness.create();
    screen = await harness.navigateByUrl('/clients', ClientsComponent);
    // The helpers search the document and not the fixture, so the screen has to stand in it. The
    // dialog opens later and comes after it.
    document.body.append(harness.fixture.nativeElement as HTMLElement);
  });

  // A window left from one test would be found by the helpers of the next.
  afterEach(() => vi.waitFor(() => expect(document.querySelector('ngb-modal-window')).toBeNull()));

  // Opens twice on purpose: the second call must not add another window. The returned promise
  // settles when the dialog closes, since an async function takes over the promise it returns.
  // Tests therefore keep it without awaiting and wait for a text of the dialog instead.
  const open = async () => {
    void screen.filters.openFilter();
    // Both outcomes become a word, so a dismissal is a value to compare and not a rejection.
    const result = screen.filters.openFilter().then(
      () => 'applied',
      () => 'dismissed',
    );
    await vi.waitFor(() => expect(text()).toContain('Apply filters'));
    expect(document.querySelectorAll('ngb-modal-window')).toHaveLength(1);
    return result;
  };

  it('narrows the list down when the dialog is applied, and says by what', async () => {
    const result = open();
    await vi.waitFor(() => expect(text()).toContain('Default sorting'));
    label('Inactive').click();
    document.querySelector<HTMLInputElement>('[role=switch]')!.click();
    pickOption(document.querySelector('[aria-label="Default sorting"]')!, 'By name (Z-A)');
    // What was set in the dialog does not count before the button is pressed.
    expect(screen.filters.count()).toBe(0);
    button('Apply filters').click();

    expect(await result).toBe('applied');
    // The inactive choice is sent as '0' and the switched on filter as '1'; the minus sign marks
    // the descending order.
    expect(screen.filters.getQuery()).toMatchObject({
      remotefilter: { active: '0', only_trashed: '1', business_id: '1' },
      sort: ['-first_name'],
    });
    // The navigation ends later than the dialog, so the address has to be waited for.
    await vi.waitFor(() =>
      expect(decodeURI(TestBed.inject(Router).url)).toBe(
        '/clients?filter[active]=0&filter[only_trashed]=1&sort=-first_name',
      ),
    );
    // This is the tag beside the list, as the dialog has closed. Its removal drops only_trashed
    // and leaves active as it was.
    button('Only deleted').click();
    expect(screen.loads.at(-1)).toBe('{"page":{"number":1,"size":30},"remotefilter":{"business_id":"1","active":"0"}}');
    await vi.waitFor(() => expect(button('Only deleted')).toBeUndefined());
  });

  it('says so when a day is not finished, and narrows nothing down before it is', async () => {
    const result = open();
    await vi.waitFor(() => expect(text()).toContain('All time'));
    const lastDay = document.querySelector<HTMLInputElement>('[role=group][aria-label="Date range"] [aria-label=To]')!;
    // A date field holds the year 0026 while 2026 is still being typed. The form is then invalid,
    // so apply stops before it sets anything and the dialog stays open for the second attempt.
    write(lastDay, '0026-05-12');
    button('Apply filters').click();
    await vi.waitFor(() => expect(text()).toContain('Invalid value for this field'));
    write(lastDay, '2026-05-12');
    button('Apply filters').click();

    expect(await result).toBe('applied');
    // With false the preset business is missing from the result, which leaves the one day that was
    // typed.
    expect(screen.filters.getRemoteFilters(false)).toEqual({ date_to: '2026-05-12' });
  });

  it('puts everything back when the dialog is dismissed', async () => {
    const result = open();
    await vi.waitFor(() => expect(text()).toContain('All time'));
    const shortcut = [...document.querySelectorAll('select')].find((select) =>
      select.textContent.includes('All time'),
    )!;
    pickOption(shortcut, 'Last year');
    pickOption(document.querySelector('[aria-label="Default sorting"]')!, 'By name (Z-A)');
    label('Inactive').click();
    // The changes already count while the dialog is open, so the dismissal below has something to
    // undo.
    expect(screen.filters.count()).toBe(2);
    document.querySelector<HTMLElement>('[aria-label="Close"]')!.click();

    expect(await result).toBe('dismissed');
    expect(screen.filters.getQuery()).toMatchObject({ remotefilter: { business_id: '1' }, sort: [null] });
    expect(screen.filters.getForm().value).toMatchObject({ active: null, date_from: null, date_range_shortcut: null });
  });

  it('loads the list as it was when a dismissed dialog had changed a quick filter', async () => {
    const result = open();
    await vi.waitFor(() => expect(text()).toContain('All time'));
    // Searched within the dialog, because the quick filter has a select beside the list too.
    const selects = [...document.querySelectorAll<HTMLSelectElement>('ngb-modal-window select')];
    pickOption(
      selects.find(({ textContent }) => textContent.includes('All time'))!,
      'Last year',
    );
    pickOption(
      selects.find(({ textContent }) => textContent.includes('Inactive'))!,
      'Inactive',
    );
    // The list has loaded with the new dates while the dialog was still open. Putting the filters
    // back is thus not enough: the dismissal has to cause one more load.
    expect(screen.loads.at(-1)).toContain('date_from');
    document.querySelector<HTMLElement>('[aria-label="Close"]')!.click();

    expect(await result).toBe('dismissed');
    expect(screen.loads.at(-1)).toBe('{"page":{"number":1,"size":30},"remotefilter":{"business_id":"1"}}');
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/clients'));
  });

  it('loads the list after the button of its filters only when they were applied, and counts them there', async () => {
    const filterButton = () => document.querySelector<HTMLElement>('vn-filter-button button')!;
    const openAndPick = async () => {
      filterButton().click();
      await vi.waitFor(() => expect(text()).toContain('Default sorting'));
      label('Inactive').click();
    };
    await openAndPick();
    document.querySelector<HTMLElement>('[aria-label="Close"]')!.click();
    await vi.waitFor(() => expect(document.querySelector('ngb-modal-window')).toBeNull());
    // A dismissal asks for no load, and the button shows no number.
    expect([screen.loads, filterButton().ariaLabel]).toEqual([[], 'Filters']);

    await openAndPick();
    button('Apply filters').click();
    // One and not two: the preset business is not counted.
    await vi.waitFor(() => expect(filterButton().ariaLabel).toBe('Filters 1'));
    expect(screen.loads).toEqual(['{"page":{"number":1,"size":30},"remotefilter":{"business_id":"1","active":"0"}}']);
  });

  it('asks for the typed words once, when the typing pauses, and for another quick filter at once', () => {
    const keywords = document.querySelector<HTMLInputElement>('vn-table-filters input')!;
    // Has to come before the first event, so that the timer of the pause is a fake one.
    vi.useFakeTimers();
    // The words come at 0, 900 and 1800 ms, and each restarts the pause of 1000 ms. After the loop
    // the clock stands at 2700 ms with no load; the further 100 ms reach 2800, which is 1800 plus
    // 1000, and only "ana" is asked for.
    for (const typed of ['a', 'an', 'ana']) {
      write(keywords, typed);
      vi.advanceTimersByTime(900);
    }
    expect(screen.loads).toEqual([]);
    vi.advanceTimersByTime(100);
    vi.useRealTimers();
    expect(screen.loads).toEqual([
      '{"page":{"number":1,"size":30},"remotefilter":{"keywords":"ana","business_id":"1"}}',
    ]);

    pickOption(document.querySelector('vn-table-filters select')!, 'Inactive');
    // Checked without waiting: a select has no pause, so its load has happened by now.
    expect(screen.loads).toHaveLength(2);
    expect(screen.loads[1]).toContain('"rating":"0"');
    // Clearing through the service, not through a control, must reach the screen as well: a
    // further load without the rating follows.
    screen.filters.clearFiltersValue();
    expect(screen.loads.at(-1)).not.toContain('rating');
  });
});
