/*
 * Checks that filters whose values are records survive the way from ids in the address to loaded
 * records and back. The screen opens with a client and a service named by id, the dialog asks a
 * fake server for them, and the test decides whether the answers come before the dialog closes. In
 * each case the filters must end with the same ids they started with.
 */
import { Component, inject, type OnInit } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormArray, type FormControl } from '@angular/forms';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ClientsService } from '../../../records/clients/client';
import { ServicesService } from '../../../records/services/service';
import { startServices, startSession } from '../../../testing/records';
import { BaseFilter } from '../../../kit/filters/base-filter';
import { FilterTypeEnum } from '../../../kit/filters/filter-type.enum';
import { FilterService } from '../../../kit/filters/filter.service';
import { ClientFilter } from '../../../kit/filters/record.filters';

class ServiceFilter extends BaseFilter {
  constructor() {
    super(FilterTypeEnum.service, 'service_id', 'Select Service', new FormArray<FormControl>([]));
  }

  /**
   * Loaded services become their ids joined by commas: entries with the resources 4 and 7 give
   * "4,7". A value that is no array, such as the id from the address, passes as it is.
   */
  override getQueryValue(value: unknown): unknown {
    return Array.isArray(value)
      ? value.map(({ resource }: { resource?: { id: string } }) => resource?.id).join()
      : value;
  }
}

@Component({ template: '' })
class SalesComponent implements OnInit {
  readonly filters = inject(FilterService);

  ngOnInit(): void {
    this.filters.init([new ClientFilter(), new ServiceFilter()]);
  }
}

describe('filters whose records stand in the address as ids', () => {
  const address = '/sales?filter[client_id]=2&filter[service_id]=4';

  // Brings the dialog up with its requests still unanswered and returns the means to answer them,
  // so a test can choose the order. The dialog's promise sits inside an object, so awaiting open
  // does not wait for the dialog to close.
  const open = async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: 'sales', component: SalesComponent }])] });
    const server = startServices();
    startSession();
    TestBed.inject(ClientsService);
    TestBed.inject(ServicesService);
    const harness = await RouterTestingHarness.create();
    const { filters } = await harness.navigateByUrl(address, SalesComponent);
    const result = filters.openFilter().then(
      () => 'applied',
      () => 'dismissed',
    );
    await vi.waitFor(() => expect(document.body.textContent).toContain('Selected services'));
    const answer = (request: string, type: string, attributes: object) => {
      // Takes the digits that stand at the end or before a question mark. In "GET
      // v1/clients/2?include=phoneCountry" that is 2, since the 1 of v1 is followed by a slash.
      const id = /\d+(?=$|\?)/.exec(request)![0];
      server.next(request).flush({ data: { type, id, attributes } });
    };
    // The close button is found by its aria-label, the others by their text.
    const button = (name: string) =>
      [...document.querySelectorAll('button')].find(
        (button) => button.textContent.trim() === name || button.ariaLabel === name,
      )!;
    return { filters, result, answer, button };
  };

  afterEach(() => vi.waitFor(() => expect(document.querySelector('ngb-modal-window')).toBeNull()));

  it('show the records, and go on with their ids when the dialog is applied', async () => {
    const { filters, result, answer, button } = await open();
    answer('GET v1/clients/2?include=phoneCountry', 'clients', { first_name: 'Ana', last_name: 'Todorova' });
    answer('GET v1/services/4', 'services', { name: 'Haircut' });
    // The s flag lets the dot match line breaks between the two names.
    await vi.waitFor(() => expect(document.body.textContent).toMatch(/Ana Todorova.*Selected services \(1\)/s));
    button('Apply filters').click();

    expect(await result).toBe('applied');
    // The fields hold records by now, yet the ids go out again and the address does not change.
    expect(filters.getRemoteFilters()).toEqual({ client_id: '2', service_id: '4' });
    expect(decodeURI(TestBed.inject(Router).url)).toBe(address);
  });

  // No request is answered here, so the dialog closes while the records are unknown. Neither
  // applying nor dismissing may lose the ids then.
  it.each(['Apply filters', 'Close'])('stay when "%s" comes before the records', async (name) => {
    const { filters, result, button } = await open();
    button(name).click();
    await result;
    expect(filters.getRemoteFilters()).toEqual({ client_id: '2', service_id: '4' });
  });
});
