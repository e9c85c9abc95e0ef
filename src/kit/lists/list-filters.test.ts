/*
 * Checks, for the phone list and the desktop list alike, what becomes of the filters when a
 * request fails. The host component shares one filter service with both lists, and the tests
 * change a filter, load, and answer or fail the request by hand. If rows stay on the screen, the
 * filters must go back to those that fetched them; without rows the new filters stay.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { room, RoomsService, startServices } from '../../testing/records';
import { FilterService } from '../filters/filter.service';
import { KeywordsFilter } from '../filters/keywords.filter';
import { onlyDeletedFilter } from '../filters/list-filters';
import { DesktopList } from './desktop-list';
import { PhoneList } from './phone-list';

@Component({ template: '' })
class RoomsComponent {
  readonly filters = inject(FilterService).init([new KeywordsFilter(), onlyDeletedFilter()]);
  /**
   * The filters are read at each request, not when the list is made. That is also why `service`
   * may be declared further down: the function first runs on `load`.
   */
  readonly phone = new PhoneList((number) =>
    this.service.all({ remotefilter: this.filters.getRemoteFilters(), page: { number } }),
  );
  readonly desktop = new DesktopList({}, (query) => this.service.all(query));
  private readonly service = inject(RoomsService);

  load(layout: 'phone' | 'desktop'): void {
    // The phone list builds its query itself, while the desktop list has to be handed one that
    // joins its current query with the filters.
    if (layout === 'phone') this.phone.load();
    else this.desktop.load(this.filters.getQuery(this.desktop.query()));
  }

  rows(layout: 'phone' | 'desktop') {
    return layout === 'phone' ? this.phone.list : this.desktop.list();
  }
}

describe.each(['phone', 'desktop'] as const)('a list whose new filters could not be loaded (%s)', (layout) => {
  const start = () => {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const server = startServices();
    const screen = TestBed.createComponent(RoomsComponent).componentInstance;
    const next = () => server.next(server.requests()[0]!);
    screen.load(layout);
    return { screen, next };
  };
  // Reads the rows at the moment of the call, so it can be compared before and after an answer.
  const ids = (screen: RoomsComponent) => screen.rows(layout).data.map(({ id }) => id);

  it('has the filters of its rows again, in the address too', async () => {
    const { screen, next } = start();
    next().flush({ data: [room('1')] });
    screen.filters.set('only_trashed', true);
    screen.load(layout);
    next().flush({ data: [room('2')] });

    // This was asked for before, and the earlier answer shows until the failure.
    screen.filters.set('only_trashed', null);
    screen.filters.updateRoute();
    screen.load(layout);
    // Room 1 comes from the earlier answer to the same unfiltered request, while the new request
    // is still open.
    expect(ids(screen)).toEqual(['1']);
    next().error(new ProgressEvent('error'));

    // The last full answer was room 2 under `only_trashed`, so its rows and its filter return
    // together.
    expect([ids(screen), screen.filters.getRemoteFilters()]).toEqual([['2'], { only_trashed: '1' }]);
    const address = () => decodeURIComponent(TestBed.inject(Router).url);
    // The router navigates asynchronously, so the address follows later than the filters.
    await vi.waitFor(() => expect(address()).toBe('/?filter[only_trashed]=1'));
  });

  it('keeps the new ones while it has no rows, so that it can load again', () => {
    const { screen, next } = start();
    next().flush({ data: [] });
    screen.filters.set('keywords', 'Blue');
    screen.load(layout);
    next().error(new ProgressEvent('error'));
    // The empty first answer left no rows that the new filter could contradict, so "Blue" remains
    // and the list reports the failure.
    expect([screen.rows(layout).hasFailed(), screen.filters.getRemoteFilters()]).toEqual([true, { keywords: 'Blue' }]);
  });
});
