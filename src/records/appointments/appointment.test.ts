/*
 * Checks how appointments add up prices, decide on payment, show a status, recover from a lost
 * answer to their creation and open their form. Records are made through the injected services,
 * filled by hand and then asked for a result. The last two tests also go through the `server`
 * handle: the call starts first, its request is answered by the test, and only then is the result
 * awaited.
 */
import { TestBed } from '@angular/core/testing';
import { AppointmentsService } from './appointment';
import { AppointmentClientsService } from './appointment-client';
import { AppointmentServicesService } from './appointment-service';
import { AppointmentStatusesService } from './appointment-status';
import { setNested } from '../../json-api/document';
import { SalesService } from '../sales/sale';
import type { PriceType } from '../services/service-price';
import { startServices, startSession } from '../../testing/records';

describe('Appointment', () => {
  let server: ReturnType<typeof startServices>;
  // `server` is set anew before each test, and the services are injected only inside the tests,
  // after this has run.
  beforeEach(() => {
    server = startServices();
  });

  // Builds an unsaved appointment from pairs of price and price type, one booked service per pair.
  // Its services are set directly, so no request is needed.
  const appointment = (...booked: [price: number | string, PriceType | ''][]) => {
    const record = TestBed.inject(AppointmentsService).new();
    record.relationships.services.data = booked.map(([price, price_type]) => {
      const service = TestBed.inject(AppointmentServicesService).new();
      Object.assign(service.attributes, { price, price_type });
      return service;
    });
    return record;
  };

  // The price type goes by rank, "from", then "fixed", then "free", and not by order or number:
  // one "from" among three services decides the second case. The amounts are summed whatever their
  // type, so the text '15.5' of a "free" service still counts: 10 + 15.5 = 25.5.
  it.each<[string, [number | string, PriceType | ''][], object]>([
    [
      'texts too',
      [
        [10, 'fixed'],
        ['15.5', 'free'],
      ],
      { price: 25.5, price_type: 'fixed' },
    ],
    [
      '"from" before all others',
      [
        [10, 'fixed'],
        [0, 'free'],
        [1, 'from'],
      ],
      { price: 11, price_type: 'from' },
    ],
    [
      'free services',
      [
        [0, 'free'],
        [0, 'free'],
      ],
      { price: 0, price_type: 'free' },
    ],
    [
      'cents exactly',
      [
        [0.1, 'fixed'],
        [0.2, 'fixed'],
      ],
      { price: 0.3, price_type: 'fixed' },
    ],
  ])('adds up %s', (_, booked, price) => {
    // The comparison is exact, so plain floating-point addition would fail the last case: 0.1 +
    // 0.2 gives 0.30000000000000004, not 0.3.
    expect(appointment(...booked).getAppointmentPrice()).toEqual(price);
  });

  it('has no price while nothing with a price is booked', () => {
    // A price of 5 with an empty type falls into none of the three counts, so the method throws
    // before it sums anything. The call is wrapped in a function so that `toThrow` can catch the
    // error.
    expect(() => appointment([5, '']).getAppointmentPrice()).toThrow(
      'Unknown price type! Take a look at "Appointment Resource". priceTypeCount:{"free":0,"from":0,"fixed":0}',
    );
  });

  // A balance below 0 is still owed, while 0 or more counts as paid. The empty list needs its own
  // case because `every` is true for an empty array; `isPaid` therefore checks the length first.
  it.each<[string, (number | null)[], boolean]>([
    ['nobody takes part', [], false],
    ['somebody still owes', [0, -5], false],
    ['somebody has no sale', [0, null], false],
    ['all have paid, one too much', [0, 2], true],
  ])('knows who has paid when %s', (_, balances, isPaid) => {
    const service = TestBed.inject(AppointmentServicesService).new();
    service.relationships.clients.data = balances.map((balance) => {
      const client = TestBed.inject(AppointmentClientsService).new();
      // `null` stands for a client without any sale, which is not the same as a sale with balance
      // 0: the first has not paid, the second has.
      if (balance === null) return client;
      const sale = TestBed.inject(SalesService).new();
      sale.attributes.balance = balance;
      client.relationships.sales.data = [sale];
      return client;
    });
    expect(service.isPaid()).toBe(isPaid);
  });

  it.each([
    ['6', 'No Show', 'appointment_status_no_show', 'danger'],
    ['9', 'Cancelled by client', 'appointment_status_cancelled_by_client', 'danger'],
    ['5', 'Served', 'appointment_status_served', 'warning'],
    ['8', 'Completed', 'appointment_status_completed', 'success'],
  ])('shows the status %s', (id, name, key, color) => {
    const status = TestBed.inject(AppointmentStatusesService).new();
    status.id = id;
    status.attributes.name = name;
    expect([status.getTranslationKey(), status.getColor()]).toEqual([key, color]);
  });

  // The same visit of client 4 comes back in four states. A changed status does not matter,
  // because statuses are removed before the comparison. A duration of 45 instead of 30 prevents a
  // match, but the shared client leaves a doubt. A visit cancelled by its only client is dropped
  // beforehand, so it raises no doubt either.
  it.each([
    ['found again', 'New', '1', '30', '7', false],
    ['found again', 'Confirmed by a colleague', '2', '30', '7', false],
    ['doubted', 'Made longer by a colleague', '1', '45', undefined, true],
    ['not taken for an older visit that is', 'Cancelled', '9', '30', undefined, false],
  ])('is %s when the answer to its creation got lost: %s', async (_what, _status, statusId, duration, id, mayBe) => {
    const to = (type: string, id: string) => ({ data: { type, id } });
    const many = (type: string, id: string) => ({ data: [{ type, id }] });
    const visitor = (status: string) => ({ client: to('clients', '4'), status: to('appointment-statuses', status) });
    const sent = TestBed.inject(AppointmentsService).new();
    sent.attributes.date = '2026-03-29';
    // The clients are nested in the attributes, where `mayBecome` reads them. Set as relationships
    // instead, client 4 would go unseen there.
    setNested(sent.attributes, 'clients', [
      { type: 'appointment-clients', attributes: {}, relationships: visitor('1') },
    ]);
    setNested(sent.attributes, 'services', [{ type: 'appointment-services', attributes: { duration: '30' } }]);
    const look = TestBed.inject(AppointmentsService).lookForCreated(sent, 0);
    const relationships = { appointment: to('appointments', '7'), clients: many('appointment-clients', '71') };
    // The answer lists booked services, not appointments; appointment 7 is put together from the
    // row that points to it. The promise is awaited only after this flush, since it cannot settle
    // before its request is answered.
    server.next(server.requests()[0]!).flush({
      data: [{ type: 'appointment-services', id: '72', attributes: { duration }, relationships }],
      included: [
        { type: 'appointments', id: '7', attributes: { date: '2026-03-29' } },
        { type: 'appointment-clients', id: '71', attributes: {}, relationships: visitor(statusId) },
      ],
    });
    const { found, mayHaveArrived } = await look;
    expect([found?.id, mayHaveArrived]).toEqual([id, mayBe]);
  });

  it('asks for its kind only where classes can be booked', async () => {
    startSession();
    const appointments = TestBed.inject(AppointmentsService);
    // Replaces the method on the instance, so no dialog opens and the arguments can be checked.
    const form = vi.spyOn(appointments, 'openAppointmentsForm').mockResolvedValue();
    const opened = appointments.openAppointmentsTypeForm({ start: '2024-05-10T09:00' });
    // One row is enough to know whether there are classes, hence the page size of 1. The empty
    // answer means there are none, so the choice of a type is skipped and 'single' is passed on.
    server
      .next(
        'GET v1/services?fields[services]=name&filter[location_id]=3&filter[active]=1&filter[service_type]=class&page[size]=1',
      )
      .flush({ data: [] });
    await opened;
    expect(form).toHaveBeenCalledWith(null, 'single', { start: '2024-05-10T09:00' }, null);
  });
});
