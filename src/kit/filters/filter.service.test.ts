/*
 * FilterService runs here with a real router and the app's storage. Each case opens an address or
 * saves values, calls `init` with new filters, and then looks at the query, the address or the
 * storage. Order matters, because `init` reads the address at once while saved values arrive later
 * and overwrite it.
 */
import { Component, Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { firstValueFrom } from 'rxjs';
import { StorageService } from '../../core/storage/storage.service';
import { ActiveFilter, RadioSlideFilter } from './choice.filters';
import { DateRangeFilter } from './date-range.filter';
import { dialogFilters, FilterService } from './filter.service';
import { KeywordsFilter } from './keywords.filter';
import { BusinessFilter, LocationFilter } from './record.filters';
import { SortOrderEnum, type SortOption } from './sort-option';

@Component({ template: '' })
class ListComponent {}

/**
 * One entry serves both directions, since the leading "-" is cut off before the field is looked
 * up.
 */
const sorts: SortOption[] = [{ field: 'first_name', order: SortOrderEnum.asc, label: 'By name (A-Z)' }];

/**
 * A function, because filters hold their values and no case may inherit them. The business stands
 * for a filter of the screen: it is sent, but stays out of the count and the address.
 */
const clientFilters = () => [
  new KeywordsFilter(),
  new BusinessFilter().setFormControlValue('1'),
  new LocationFilter(),
  new RadioSlideFilter(),
  new ActiveFilter().setParameterName('only_trashed').setFalseValue(null),
  new DateRangeFilter(),
];

describe('FilterService', () => {
  let service: FilterService;
  let router: Router;
  const errors = vi.spyOn(console, 'error');

  beforeEach(async () => {
    localStorage.clear();
    errors.mockReset();
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: 'clients', component: ListComponent }])] });
    await RouterTestingHarness.create('/clients');
    service = TestBed.inject(FilterService);
    router = TestBed.inject(Router);
  });

  it('finds the list as its address says', async () => {
    // Names are understood with and without the `filter[...]` around them.
    await router.navigateByUrl(
      '/clients?filter[keywords]=ana&location_id=7&filter[date_from]=2024-03-05&sort=-first_name',
    );
    service.init(clientFilters(), sorts);

    expect(service.getQuery({ include: ['avatar'], page: { number: 3, size: 30 } })).toEqual({
      include: ['avatar'],
      page: { number: 1, size: 30 },
      remotefilter: { keywords: 'ana', business_id: '1', location_id: '7', date_from: '2024-03-05' },
      sort: ['-first_name'],
    });
    // Keywords, location and first day; the business is not counted.
    expect(service.count()).toBe(3);
    expect(service.getForm().value).toMatchObject({ keywords: 'ana', date_range_shortcut: 'custom' });
  });

  it('keeps to its own list when somebody writes the address', async () => {
    // `filter[` shortens to an empty name, which like `__proto__` and the shortcut belongs to no
    // filter and brings a mere warning. The word "null" and the day "soon" reach their filters but
    // are left out of the query, and an unknown sort field leaves the order unset.
    await router.navigateByUrl(
      '/clients?filter[business_id]=2&business_id=3&filter[date_from]=soon&filter[=1&filter[__proto__]=x&sort=password' +
        '&filter[active]=null&filter[keywords]=a&filter[keywords]=b&date_range_shortcut=last_year',
    );
    service.init(clientFilters(), sorts);

    expect(service.getQuery()).toEqual({
      page: { number: 1, size: 15 },
      remotefilter: { keywords: 'a,b', business_id: '1' },
      sort: [null],
    });
    expect(errors).not.toHaveBeenCalled();
  });

  it('writes what the user set into the address, and nothing else', async () => {
    await router.navigateByUrl('/clients?language=bg');
    service.init(clientFilters(), sorts);
    service.set('active', '0');
    // Off means null for this switch, so it does not appear in the address below.
    service.set('only_trashed', false);
    service.set('sort', '-first_name');
    service.updateRoute();
    await vi.waitFor(() => expect(decodeURI(router.url)).toBe('/clients?filter[active]=0&sort=-first_name'));

    service.clearFiltersValue();
    await vi.waitFor(() => expect(router.url).toBe('/clients'));
    expect(service.getRemoteFilters()).toEqual({ business_id: '1' });
  });

  it('leaves the address to the page below when the list stands in a dialog', async () => {
    await router.navigateByUrl('/clients?filter[keywords]=ana');
    // The child injector makes a second service whose address reads nothing and writes nowhere.
    // `updateRoutes` is still true, so this substitute alone protects the page's address.
    const injector = Injector.create({ providers: dialogFilters, parent: TestBed.inject(Injector) });
    const inDialog = injector.get(FilterService).init(clientFilters(), sorts);
    expect(inDialog.count()).toBe(0);
    inDialog.set('keywords', 'mila');
    inDialog.updateRoute();
    // Gives a navigation time to show itself, had one begun.
    await new Promise((resolve) => setTimeout(resolve));

    expect(decodeURI(router.url)).toBe('/clients?filter[keywords]=ana');
  });

  it('brings back what was saved on the device, over the address', async () => {
    service.init(clientFilters(), sorts, true, 'clients');
    await firstValueFrom(service.saveableLoadedEmitter);
    // Patching fills the controls, and `save` reads those, not the applied values. The shortcut
    // sets both days, which are saved in its place; the sort is not saved.
    service.getForm().patchValue({ keywords: 'ana', location_id: { id: '7' }, date_range_shortcut: 'last_7_days' });
    service.set('sort', 'first_name');
    service.save();
    const storage = TestBed.inject(StorageService);
    await vi.waitFor(async () =>
      expect(await storage.get('clients', null, 'filters')).toEqual({
        keywords: 'ana',
        location_id: { id: '7' },
        date_from: expect.any(String) as string,
        date_to: expect.any(String) as string,
      }),
    );

    await router.navigateByUrl('/clients?filter[keywords]=mila');
    service.init(clientFilters(), sorts, true, 'clients');
    // Has to be checked before the wait: until the storage answers, the address applies.
    expect(service.getRemoteFilters(false)).toEqual({ keywords: 'mila' });
    await firstValueFrom(service.saveableLoadedEmitter);
    expect(service.getRemoteFilters(false)).toMatchObject({ keywords: 'ana', location_id: '7' });

    service.clearFiltersValue();
    await vi.waitFor(async () => expect(await storage.get('clients', null, 'filters')).toEqual({}));
  });

  it('does not keep a list waiting for saved values that cannot be read', async () => {
    vi.spyOn(TestBed.inject(StorageService), 'get').mockRejectedValue(new Error('broken'));
    service.init(clientFilters(), sorts, true, 'clients');

    // A failed read is logged and still announced, so this wait ends.
    await firstValueFrom(service.saveableLoadedEmitter);
    expect(service.count()).toBe(0);
  });

  it('keeps the saved values of one list out of the next', async () => {
    await TestBed.inject(StorageService).set('clients', { keywords: 'ana' }, 'filters');
    service.init(clientFilters(), sorts, true, 'clients');
    // The second `init` clears the key, so the late answer for "clients" is thrown away without an
    // event. That is why the test waits for a timer and not for the emitter.
    service.init([new KeywordsFilter()]);
    await new Promise((resolve) => setTimeout(resolve, 5));

    expect(service.count()).toBe(0);
  });
});
