/*
 * Checks the dialog in which a service is looked up, by the requests it sends and the text it
 * shows. `clicked` sets the calendar column that the user came from, `open` shows the dialog at
 * location 3, and `reply` answers the list's request and returns the filters it carried. The
 * column has to be set before opening, because the first request already depends on it.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { CurrentSession } from '../../../core/session/current-session';
import { SessionService } from '../../../session/session.service';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import { EmployeesService } from '../../../records/staff/employee';
import { LocationsService } from '../../../records/business/location';
import { ResourcesService } from '../../../records/services/resource';
import { ServicesService } from '../../../records/services/service';
import { startServices, startSession } from '../../../testing/records';
import { DialogStack, type DialogInputs } from '../../../kit/dialogs/dialog-stack.service';
import { CalendarSettingsService } from '../../calendar/shared/calendar-settings.service';
import { SearchAppointmentServiceModalComponent } from './search-appointment-service-modal.component';

/** A cut for 20 euro and more, which Ana does for 26 at location 3; there it was 25 before. */
const answer = {
  data: [
    {
      type: 'service-prices',
      id: '7',
      attributes: { name: 'Short', duration: 90, price: '20.00', price_type: 'from', old_price: '25.00' },
      relationships: {
        service: { data: { type: 'services', id: '4' } },
        children: { data: [{ type: 'service-prices', id: '71' }] },
      },
    },
  ],
  included: [
    { type: 'services', id: '4', attributes: { name: 'Cut', color: 'ff6801' } },
    {
      type: 'service-prices',
      id: '71',
      attributes: { location_id: 3, employee_id: 5, duration: 75, price: '26.00', price_type: 'fixed' },
    },
  ],
};

describe('the search for a service', () => {
  let server: ReturnType<typeof startServices>;
  beforeEach(() => {
    localStorage.clear();
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
    server = startServices();
    TestBed.inject(ServicesService);
    startSession();
    // Copies the business out of the session, so it has to follow `startSession`.
    TestBed.inject(CurrentSession).business.set(TestBed.inject(SessionService).business());
  });
  afterEach(async () => {
    TestBed.inject(DialogStack).clear();
    await settle();
  });

  const settle = () => new Promise((resolve) => setTimeout(resolve, 10));
  const clicked = (column: 'employees' | 'resources' | null) => {
    const employee = TestBed.inject(EmployeesService).new();
    const resource = TestBed.inject(ResourcesService).new();
    Object.assign(employee.attributes, { first_name: 'Ana', last_name: 'Todorova' });
    resource.attributes.name = 'Chair 2';
    // Both records get the same id, so the filter's value is "5" for either column and only its
    // name tells them apart.
    employee.id = resource.id = '5';
    // Without a column the expression yields null, as if nothing had been clicked on the calendar.
    TestBed.inject(CalendarSettingsService).datePickedResource =
      column && { employees: employee, resources: resource }[column];
  };
  const open = async (inputs: DialogInputs<SearchAppointmentServiceModalComponent> = {}) => {
    const location = TestBed.inject(LocationsService).new();
    location.id = '3';
    const result = TestBed.inject(DialogOpener).openDialog(
      SearchAppointmentServiceModalComponent,
      { location, ...inputs },
      sliding,
    );
    // Clearing the stack after the test ends the dialog without a result; unhandled, that
    // rejection would fail the run.
    result.catch(() => undefined);
    await settle();
    const screen = document.querySelector<HTMLElement>('app-search-appointment-service-form')!;
    // Runs of white space become one space, so the expected texts need not know how the template
    // is laid out.
    const texts = () => screen.textContent.replace(/\s+/g, ' ');
    /** Answers the list's request, and tells by what it was filtered. */
    const reply = async (document: object = answer) => {
      const request = server.requests().find((text) => text.startsWith('GET v1/service-prices?'))!;
      server.next(request).flush(document);
      await settle();
      // `slice(4)` cuts off "GET ". The path is relative and `URL` insists on a base, whose value
      // plays no role here.
      const filters = [...new URL(request.slice(4), 'https://x').searchParams];
      // Paging and other parameters are dropped, so the comparison covers filters and sorting
      // alone.
      return Object.fromEntries(filters.filter(([name]) => name.startsWith('filter') || name === 'sort'));
    };
    return { screen, texts, reply };
  };

  it.each([
    ['employees', 'Ana Todorova', 'filter[service_employee_id]', '1h 15min €26'],
    ['resources', 'Chair 2', 'filter[service_resource_id]', '1h 30min From€20€25'],
  ] as const)('looks for what the clicked column of %s offers, until that is cleared', async (...column) => {
    const [type, name, filter, offer] = column;
    clicked(type);
    const { screen, texts, reply } = await open({ appointmentType: 'single' });
    const filters = {
      'filter[keywords]': '',
      'filter[base]': '1',
      'filter[active]': '1',
      'filter[business_id]': '2',
      'filter[location_id]': '3',
      'filter[service_type]': 'single',
      sort: '-usage_count',
    };
    // An exact comparison: besides the common filters there may be just the one for the clicked
    // column.
    expect(await reply()).toEqual({ ...filters, [filter]: '5' });
    expect(texts()).toContain(`Searching services for: ${name}`);
    expect(texts()).toContain(`Cut Short, ${offer}`);

    screen.querySelector<HTMLElement>('.removable button')!.click();
    await settle();
    // Clearing sends a new request without the column's filter, while location and type still
    // apply.
    expect(await reply()).toEqual(filters);
    expect(texts()).not.toContain('Searching services for');
    // The choice is dropped in this dialog only; the calendar keeps its picked column.
    expect(TestBed.inject(CalendarSettingsService).datePickedResource?.id).toBe('5');
  });

  it('offers to add what was not found, under the name that was looked for', async () => {
    clicked(null);
    const openForm = vi.spyOn(TestBed.inject(ServicesService), 'openForm').mockResolvedValue(undefined);
    const { screen, texts, reply } = await open();
    await reply();
    const field = screen.querySelector('input')!;
    field.value = 'Perm';
    field.dispatchEvent(new Event('input'));
    // The request for the typed word need not go out at once, so this polls until it is there
    // before answering it.
    await vi.waitFor(() => expect(server.requests().join()).toContain('filter[keywords]=Perm'));
    await reply({ data: [] });
    expect(texts()).toContain('No services found');

    // With nothing found, the last button is the one that adds a service.
    [...screen.querySelectorAll('button')].at(-1)!.click();
    await settle();
    expect(openForm).toHaveBeenCalledWith(null, null, null, 'Perm');
    // Once the service's form has closed, the list is read again with the search word emptied.
    expect(await reply()).toMatchObject({ 'filter[keywords]': '' });
  });
});
