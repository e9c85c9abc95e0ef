/*
 * Values go into the filters as the user, the address or a record would give them, and the tests
 * compare the texts that come out for a request. The second group does the same for ranges of
 * days, under a clock that stands still, and also checks the way back from two days to the name of
 * a shortcut. No service or router takes part.
 */
import { FormArray, type FormControl } from '@angular/forms';
import { dayjs } from '../../core/time/dayjs';
import 'dayjs/locale/bg';
import { BaseFilter } from './base-filter';
import { ActiveFilter, RadioSlideFilter, SelectFilter } from './choice.filters';
import { DateRangeFilter } from './date-range.filter';
import { FilterTypeEnum } from './filter-type.enum';
import { KeywordsFilter } from './keywords.filter';
import { LocationFilter } from './record.filters';

/**
 * Hands over a FormArray, so setFormControlValue takes the branch that rebuilds rows.
 */
class ServicesFilter extends BaseFilter {
  constructor() {
    super(FilterTypeEnum.service, 'service_id', 'Select Service', new FormArray<FormControl>([]));
  }

  override getQueryValue(value: unknown): unknown {
    return value;
  }
}

describe('filters', () => {
  // An expected `undefined` means that the parameter is left out. The switch whose off value is
  // null gets there by a detour: false counts as given, null becomes the text "null", and
  // getQueryTexts drops that text.
  it.each([
    ['a record as its id', new LocationFilter(), { id: '7', attributes: { name: 'Lake Street' } }, '7'],
    ['an id from the address', new LocationFilter(), '7', '7'],
    ['nothing for an emptied box', new KeywordsFilter(), '', undefined],
    ['the choice 0', new SelectFilter(), 0, '0'],
    ['the choice "0"', new RadioSlideFilter(), '0', '0'],
    ['nothing for the choice "All"', new RadioSlideFilter(), null, undefined],
    ['0 for a switch turned off', new ActiveFilter(), false, '0'],
    ['nothing for a switch whose off means nothing', new ActiveFilter().setFalseValue(null), false, undefined],
    ['1 for a switch turned on', new ActiveFilter().setFalseValue(null), true, '1'],
  ])('send %s', (_what, filter, value, text) => {
    const [parameter] = filter.setFormControlValue(value).getQueryTexts();

    expect(parameter?.[1]).toBe(text);
  });

  it('turn ids from the address into the rows of a list, and start anew with the next value', () => {
    const filter = new ServicesFilter();
    const rows = () => (filter.getFormControl() as FormArray).value as unknown;

    expect(rows()).toEqual([]);
    filter.setFormControlValue('5,6');
    expect([rows(), filter.getValue()]).toEqual([[{ id: '5' }, { id: '6' }], '5,6']);
    // A row without an id of its own stays as it is, and the rows 5 and 6 are cleared before it is
    // added.
    filter.setFormControlValue([{ resource: { id: '8' } }]);
    expect(rows()).toEqual([{ resource: { id: '8' } }]);
    filter.setFormControlValue('');
    expect(rows()).toEqual([]);
  });

  it('refuse a parameter that is not theirs', () => {
    // A filter with one parameter throws before it looks at the name; the range looks, and finds
    // no position.
    expect(() => new LocationFilter().setFormControlValueByParameterName('7', 'location_id')).toThrow(
      'Is not multiple parameters filter!',
    );
    expect(() => new DateRangeFilter().setFormControlValueByParameterName('7', 'location_id')).toThrow(
      'Filter parameter not found!',
    );
  });
});

describe('DateRangeFilter', () => {
  // Only Date is faked, so real timers keep running. The locale of dayjs is global and has to be
  // set back.
  beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }));
  afterEach(() => {
    vi.useRealTimers();
    dayjs.locale('en');
  });

  const days = (filter: DateRangeFilter) => filter.getQueryTexts().map(([, day]) => day);

  // On this Wednesday all these ranges differ, so two days lead back to one name. For the quarter,
  // May is month 4 and 4 % 3 is 1: one month before 1 May is 1 April.
  it.each([
    ['today', '2024-05-15', '2024-05-15'],
    ['yesterday', '2024-05-14', '2024-05-14'],
    ['last_7_days', '2024-05-08', '2024-05-15'],
    ['last_30_days', '2024-04-15', '2024-05-15'],
    ['last_90_days', '2024-02-15', '2024-05-15'],
    ['last_month', '2024-04-01', '2024-04-30'],
    ['last_year', '2023-01-01', '2023-12-31'],
    ['week_to_date', '2024-05-12', '2024-05-15'],
    ['month_to_date', '2024-05-01', '2024-05-15'],
    ['quarter_to_date', '2024-04-01', '2024-05-15'],
    ['year_to_date', '2024-01-01', '2024-05-15'],
  ])('sets the days of "%s", and knows them again', (shortcut, from, to) => {
    vi.setSystemTime(new Date(2024, 4, 15, 23, 30));
    const filter = new DateRangeFilter();
    filter.shortcut.setValue(shortcut);
    expect(days(filter)).toEqual([from, to]);

    // After the first day alone the shortcut is "custom"; the second day completes the range.
    const typed = new DateRangeFilter().setFormControlValue(from, 0).setFormControlValue(to, 1);
    expect(typed.shortcut.value).toBe(shortcut);
  });

  it('begins the week as the language does', () => {
    vi.setSystemTime(new Date(2024, 4, 15));
    // Weeks begin on Monday here, hence the 13th instead of Sunday the 12th.
    dayjs.locale('bg');
    const filter = new DateRangeFilter();
    filter.shortcut.setValue('week_to_date');

    expect(days(filter)).toEqual(['2024-05-13', '2024-05-15']);
  });

  it('says "custom" for other days and for half a range, and nothing for none', () => {
    vi.setSystemTime(new Date(2024, 0, 1));
    const filter = new DateRangeFilter();
    // 2023-12-02 is where the last 30 days begin, but the 24th is not their end. On 1 January the
    // year, quarter and month to date and "today" are the same two days, and the first in the map
    // wins.
    const shortcuts = [
      ['2023-12-02', null],
      ['2023-12-02', '2023-12-24'],
      ['2024-01-01', '2024-01-01'],
      [null, null],
    ].map(([from, to]) => filter.setFormControlValue(from, 0).setFormControlValue(to, 1).shortcut.value);

    expect(shortcuts).toEqual(['custom', 'custom', 'year_to_date', null]);
  });

  it('sends days only, whatever the address says', () => {
    // A day that does not exist is dropped like a word. The text with an offset keeps its written
    // day, although in UTC it is already 1 March.
    const sent = ['soon', '2024-02-30', '2024-02-29', '2024-02-29T23:30:00-11:00', ['2024-02-29'], new Date()].map(
      (value) => days(new DateRangeFilter().setFormControlValue(value, 0)),
    );

    expect(sent).toEqual([[], [], ['2024-02-29'], ['2024-02-29'], [], []]);
  });
});
