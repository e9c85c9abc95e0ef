/*
 * Checks that LazyLoadingService builds a module once for each layout and that a failed import
 * leaves nothing behind, with a sample module that counts its constructor runs.
 */
import { inject, Injectable, NgModule } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LayoutEnum } from '../../styles/style.enums';
import { LazyLoadingService } from './lazy-loading.service';

let created = 0;

@Injectable()
class Prices {}

@NgModule({ providers: [Prices] })
class SalesModule {
  readonly prices = inject(Prices);
  constructor() {
    created++;
  }
}

describe('LazyLoadingService', () => {
  beforeEach(() => (created = 0));

  it('creates a module once for each layout, also for two dialogs at the same time', async () => {
    const service = TestBed.inject(LazyLoadingService);
    const load = (layout: LayoutEnum) => service.loadModule(Promise.resolve({ SalesModule }), layout);
    // Both calls await their import before either looks in the map. The first then creates and
    // stores the module without a pause, so the second finds it and returns the same injector.
    const [first, second] = await Promise.all([load(LayoutEnum.mobile), load(LayoutEnum.mobile)]);

    expect([created, first]).toEqual([1, second]);
    expect(first.get(Prices)).toBeInstanceOf(Prices);
    await load(LayoutEnum.desktop);
    expect(created).toBe(2);
  });

  it('tries again after a failed import', async () => {
    const service = TestBed.inject(LazyLoadingService);

    // The rejection surfaces at the first await, before the map is touched, so the next call
    // starts afresh.
    await expect(service.loadModule(Promise.reject(new Error('offline')), LayoutEnum.mobile)).rejects.toThrow(
      'offline',
    );
    expect(service.isLoadedModule('SalesModule', LayoutEnum.mobile)).toBe(false);
    await service.loadModule(Promise.resolve({ SalesModule }), LayoutEnum.mobile);
    expect(service.isLoadedModule('SalesModule', LayoutEnum.mobile)).toBe(true);
  });
});
