/*
 * Drives the dialog for one booked service through the page itself, with the server's answers made
 * by hand. `haircut` builds the document for one service price with its exceptions, and `open`
 * shows the dialog, answers its first request and hands back helpers to read the offered rows, to
 * answer again and to submit. The tests then compare who is offered, which length and price apply,
 * and what the record holds when the dialog closes. Page, local storage and dialog stack are
 * shared, so they are reset around each test.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { AppointmentServicesService, type AppointmentService } from '../../../records/appointments/appointment-service';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import { EmployeesService } from '../../../records/staff/employee';
import { LocationsService } from '../../../records/business/location';
import { ResourcesService } from '../../../records/services/resource';
import { ServicesService } from '../../../records/services/service';
import { ServiceEmployeesService } from '../../../records/services/service-employee';
import { ServicePricesService } from '../../../records/services/service-price';
import { startServices, startSession } from '../../../testing/records';
import type { DialogInputs } from '../../../kit/dialogs/dialog-stack.service';
import { DialogStack } from '../../../kit/dialogs/dialog-stack.service';
import { SearchAppointmentServiceFormComponent } from './search-appointment-service-form.component';

const links = (type: string, ids: string[]) => ({ data: ids.map((id) => ({ type, id })) });
const record = (type: string, id: string, attributes: object, relationships = {}) => ({
  ...{ type, id, attributes, relationships },
});

/**
 * A haircut of 30 minutes for 22 euro, of 40 for 24 at location 3 and with Ana there of 60 for 26. `staff` tells where everybody
 * works; whoever is called "Inactive" is just that.
 */
function haircut(staff: Record<string, string[]>, resources: string[] = [], more = {}) {
  // A key of `staff` becomes the employee's id and first name as well as the id of the link
  // between employee and service, which lets the tests compare ids with names.
  const names = Object.keys(staff);
  // `more` is spread last and goes into all three prices: `{ price: '31.00' }` replaces 22, 24 and
  // 26 alike, and a `deleted_at` marks each of them.
  const price = (id: string, value: string, location_id?: string, employee_id?: string, duration = 30) =>
    record('service-prices', id, {
      price: value,
      price_type: 'fixed',
      duration,
      location_id,
      employee_id,
      ...more,
    });
  return {
    data: {
      ...price('7', '22.00'),
      relationships: {
        service: { data: { type: 'services', id: '4' } },
        children: links('service-prices', ['71', '72']),
      },
    },
    included: [
      price('71', '24.00', '3', undefined, 40),
      price('72', '26.00', '3', 'Ana', 60),
      record(
        'services',
        '4',
        { name: 'Haircut', employees_at_once: 'single' },
        { employees: links('service-employees', names), resources: links('resources', resources) },
      ),
      ...resources.map((name) => record('resources', name, { name })),
      ...names.map((name) =>
        record('service-employees', name, {}, { employee: { data: { type: 'employees', id: name } } }),
      ),
      ...names.map((name) =>
        record(
          'employees',
          name,
          { first_name: name, last_name: null, active: name !== 'Inactive', in_appointments: true },
          { locations: links('locations', staff[name]!) },
        ),
      ),
    ],
  };
}

describe('the form of a booked service', () => {
  let server: ReturnType<typeof startServices>;
  beforeEach(() => {
    localStorage.clear();
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
    server = startServices();
    // Angular creates a service when it is first injected, so this brings all six to life before
    // the session starts. What `inject` returns is not needed.
    for (const service of [
      ...[EmployeesService, LocationsService, ResourcesService, ServiceEmployeesService],
      ...[ServicePricesService, ServicesService],
    ]) {
      TestBed.inject<unknown>(service);
    }
    startSession();
  });
  afterEach(async () => {
    // `open` takes the first matching element of the whole document, so a dialog left over from
    // one test would be found by the next.
    TestBed.inject(DialogStack).clear();
    await settle();
  });

  const settle = () => new Promise((resolve) => setTimeout(resolve, 10));
  const open = async (inputs: DialogInputs<SearchAppointmentServiceFormComponent>, first: object) => {
    // Stays empty until the dialog closes with a record. A dismissal is swallowed, which also
    // keeps the clearing after each test from raising an unhandled rejection.
    const closed: AppointmentService[] = [];
    TestBed.inject(DialogOpener)
      .openDialog<SearchAppointmentServiceFormComponent, AppointmentService>(
        SearchAppointmentServiceFormComponent,
        { locationId: '3', ...inputs },
        sliding,
      )
      .then(
        (result) => closed.push(result),
        () => undefined,
      );
    await settle();
    const answer = async (document: object) => {
      // Takes the first request listed under v1, whatever it asks for. A test that causes a second
      // request has to call this again itself.
      server.next(server.requests().find((request) => request.startsWith('GET v1/'))!).flush(document);
      await settle();
    };
    await answer(first);
    const screen = document.querySelector<HTMLElement>('app-search-appointment-service-form')!;
    const submit = async () => {
      [...screen.querySelectorAll('button')].find(({ textContent }) => textContent.includes('Submit'))!.click();
      await settle();
      // Undefined here means that the dialog has not closed with a record, so the form was
      // refused.
      return closed[0];
    };
    const rows = () =>
      [...screen.querySelectorAll('vn-form-checkbox-list label')].map(({ textContent }) => textContent.trim());
    return { screen, submit, rows, answer };
  };

  it('books the only employee without asking, at the end of the service before', async () => {
    const { submit, rows } = await open(
      { servicePriceId: '7', endsAt: '2026-03-29T03:15:00.000Z' },
      haircut({ Ana: ['3'], Ivan: ['9'] }),
    );
    // Ivan works at location 9 only, which leaves Ana as the single choice at location 3, and no
    // list is shown for one person.
    expect(rows()).toEqual([]);

    const booked = await submit();
    // The 60 minutes are those of Ana's own price, though the dialog was opened with nobody
    // ticked. The price remains the 22.00 of the general one as long as `auto_calculate` is on.
    expect(booked?.attributes).toMatchObject({ duration: 60, price: '22.00', auto_calculate: true });
    // Only the clock digits count: 03:15 has to come back as 03:15, even on a day when clocks
    // change in much of Europe.
    expect(booked?.attributes.start_at).toMatch(/T03:15:00.000Z$/);
    expect(booked?.relationships.employees.data.map(({ id }) => id)).toEqual(['Ana']);
    expect(booked?.relationships.servicePrice.data?.id).toBe('7');
  });

  it('offers everybody at the location at the price that applies there, and wants one of them', async () => {
    const { submit, rows } = await open(
      { servicePriceId: '7' },
      haircut({ Ana: ['3'], Ivan: ['3', '9'], Mila: ['9'] }),
    );

    // Ana has a price of her own, 26. Ivan has none and gets the 24 of the location, not the
    // general 22. Mila works elsewhere and is left out.
    expect(rows().slice(1)).toEqual(['Ana - 26 EUR', 'Ivan - 24 EUR']);
    expect(await submit()).toBeUndefined();
  });

  it('takes as long as whoever is ticked needs there, until somebody chooses another length', async () => {
    const { screen, submit } = await open({ servicePriceId: '7' }, haircut({ Ana: ['3'], Ivan: ['3'] }));
    const tick = async (name: string) => {
      const labels = [...screen.querySelectorAll<HTMLElement>('vn-form-checkbox-list label')];
      labels.find(({ textContent }) => textContent.includes(name))!.click();
      await settle();
    };
    const [hours, minutes] = screen.querySelectorAll<HTMLSelectElement>('vn-form-duration select');
    const shown = () => [hours, minutes].map((select) => select!.selectedOptions[0]!.textContent.trim());
    // With nobody ticked the location's price decides, so it starts at 40 minutes and not at the
    // general 30.
    expect(shown()).toEqual(['0h', '40min']);
    await tick('Ana');
    expect(shown()).toEqual(['1h', '0min']);
    await tick('Ivan');
    expect(shown()).toEqual(['0h', '40min']);

    // The fourth entry stands for 15 minutes. Choosing it makes the duration differ from the usual
    // 40 and marks it as touched, so ticking Ana afterwards must not bring back her 60.
    minutes!.selectedIndex = 3;
    minutes!.dispatchEvent(new Event('change'));
    await tick('Ana');
    expect((await submit())?.attributes.duration).toBe(15);
  });

  it('keeps all that a stored booking holds, though the salon has changed since', async () => {
    const booked = TestBed.inject(AppointmentServicesService).new();
    // One of them now works at another location and the other is inactive, so neither would be
    // offered for a new booking.
    const people = ['Moved', 'Inactive'].map((id) => {
      const employee = TestBed.inject(EmployeesService).new();
      return Object.assign(employee, { id, attributes: { ...employee.attributes, first_name: id, last_name: null } });
    });
    const chair = TestBed.inject(ResourcesService).new();
    chair.id = 'Old chair';
    chair.attributes.name = 'Old chair';
    const price = TestBed.inject(ServicePricesService).new();
    price.id = '7';
    Object.assign(booked.relationships.employees, { data: people });
    Object.assign(booked.relationships.resources, { data: [chair] });
    booked.relationships.servicePrice.data = price;
    const start = '2026-10-25T03:07:00.000000Z';
    // 50 minutes and 19.99 match none of the haircut's own values (30, 40, 60 minutes; 22, 24, 26
    // euro), so any recalculation on opening would show in the result.
    const byHand = { price: '19.99', price_type: 'fixed', auto_calculate: false, duration: 50, note: 'Fringe only' };
    Object.assign(booked.attributes, { start_at: start, start_at_input: start, end_at: start, ...byHand });
    const { submit } = await open(
      { appointmentService: booked },
      haircut({ Ana: ['3'], Inactive: ['3'], Moved: ['9'] }, ['Chair']),
    );

    const result = await submit();
    expect(result?.attributes).toMatchObject(byHand);
    expect(result?.attributes.start_at_input).toMatch(/T03:07:00.000Z$/);
    // The end that was stored does not survive, since start and duration may have changed in the
    // form.
    expect(result?.attributes.end_at).toBeUndefined();
    expect(result?.relationships.employees.data.map(({ id }) => id)).toEqual(['Moved', 'Inactive']);
    expect(result?.relationships.resources.data.map(({ id }) => id)).toEqual(['Old chair']);
  });

  it('shows the new prices after the service itself was changed', async () => {
    // Resolving at once plays the part of a service form that was submitted, which is what makes
    // the dialog read its price again.
    const edited = vi.spyOn(TestBed.inject(ServicesService), 'openForm').mockResolvedValue(undefined);
    const { screen, rows, answer } = await open({ servicePriceId: '7' }, haircut({ Ana: ['3'], Ivan: ['3'] }));
    screen.querySelector<HTMLElement>('[aria-label="Edit service"]')!.click();
    await settle();
    expect(edited).toHaveBeenCalledWith('4');

    await answer(haircut({ Ana: ['3'], Ivan: ['3'], Mila: ['3'] }, [], { price: '31.00' }));
    // Mila appears because the second answer lists her, so the reload renews the people as well as
    // the prices.
    expect(rows().slice(1)).toEqual(['Ana - 31 EUR', 'Ivan - 31 EUR', 'Mila - 31 EUR']);
  });

  it('lets nobody change what was booked at a price that is deleted', async () => {
    const { screen } = await open({ servicePriceId: '7' }, haircut({ Ana: ['3'] }, [], { deleted_at: '2026-01-01' }));

    expect(screen.textContent).toContain('had been deleted');
    expect(screen.textContent).not.toContain('Submit');
  });
});
