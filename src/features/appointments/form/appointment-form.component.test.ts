/*
 * Drives the appointment form through its dialogs and services as a user would, with the HTTP
 * calls answered here. `open` brings up appointment 7, `write` and `press` act on the page, and
 * `settle` answers requests until nothing more comes, filling `sent` and `previews` as it goes.
 * The tests then compare what went out with how the dialog's promise ended and how often a
 * calendar change was published. `refusals` and `failedPreviews` have to be set before the press
 * that is to meet them, because `press` returns only after its requests were answered.
 */
import { provideHttpClientTesting, HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { CurrentSession } from '../../../core/session/current-session';
import { SessionService } from '../../../session/session.service';
import { AppointmentsService } from '../../../records/appointments/appointment';
import type { JsonApiDocument, ResourceObject } from '../../../json-api/document';
import { NotificationChannelsService } from '../../../records/messages/notification-channel';
import { startServices } from '../../../records/start-services';
import { startSession } from '../../../testing/records';
import { DialogStack } from '../../../kit/dialogs/dialog-stack.service';
// The opener fetches this too. Here it is ready before the test's time runs.
import '../appointments.module';

const to = (type: string, id: string) => ({ data: { type, id } });
/**
 * Without ids it gives an empty list: `many('resources')` is `{ data: [] }`, a relationship that
 * is there and holds nothing.
 */
const many = (type: string, ...ids: string[]) => ({ data: ids.map((id) => ({ type, id })) });

/** Booked by one client for 10:30 on the night on which clocks go forward. */
const stored: JsonApiDocument = {
  data: {
    type: 'appointments',
    id: '7',
    attributes: {
      date: '2026-03-29',
      private_note: 'Ring twice',
      appointment_type: 'single',
      max_clients_count: 1,
      created_channel: 'business',
      online_booking: true,
      local_id: 1007,
      deleted_at: '2026-03-01T08:00:00Z',
    },
    relationships: {
      clients: many('appointment-clients', '71'),
      services: many('appointment-services', '72'),
      notifications: many('appointment-notifications', '73'),
      location: to('locations', '3'),
    },
  },
  included: [
    {
      type: 'appointment-clients',
      id: '71',
      attributes: {},
      relationships: { status: to('appointment-statuses', '9') },
    },
    {
      type: 'appointment-services',
      id: '72',
      attributes: {
        start_at: '2026-03-29T03:30:00.000Z',
        start_at_input: '2026-03-29T03:30:00.000Z',
        duration: 45,
        price: '20.00',
      },
      relationships: { employees: many('employees', '5'), resources: many('resources') },
    },
    { type: 'appointment-notifications', id: '73', attributes: { value: -2, unit: 'hours', to: 'clients' } },
    { type: 'locations', id: '3', attributes: { name: 'Lake Street' } },
  ],
};

describe('the form of an appointment', () => {
  let http: HttpTestingController;
  // Counts the `CalendarChange` events. `save` publishes one and `saveWithNotice` does not, so the
  // number also tells which way a save took.
  let changes: number;
  /** What the form has sent: "PATCH v1/appointments/7" and its document. */
  let sent: [request: string, data: ResourceObject][];
  // How many of the next writes get a 422. `settle` counts it down, and below zero nothing is
  // refused.
  let refusals: number;
  /** How often the server was asked for prices, and how often it will not tell them. */
  let previews: number;
  let failedPreviews: number;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
    http = TestBed.inject(HttpTestingController);
    // Answers have the classes of their types.
    for (const service of startServices) TestBed.inject(service);
    startSession();
    const business = TestBed.inject(SessionService).business()!;
    // Has the id that `answerTo` names as an enabled channel, and that the notice test expects in
    // the request.
    const channel = Object.assign(TestBed.inject(NotificationChannelsService).new(), { id: '31', isNew: false });
    business.relationships.notificationChannels.data = [channel];
    TestBed.inject(CurrentSession).business.set(business);
    [changes, sent, refusals, previews, failedPreviews] = [0, [], 0, 0, 0];
    TestBed.inject(EventQueueService)
      .on(AppEventsEnum.CalendarChange)
      .subscribe(() => changes++);
  });
  // Dialogs hang in the document, which outlives a test, and `press` searches all of it. One left
  // open could be taken for the next test's.
  afterEach(() => TestBed.inject(DialogStack).clear());

  const answerTo = (url: string): object => {
    // Only the beginning is compared, as a query with the includes may follow.
    if (url.startsWith('v1/appointments/7')) return stored;
    if (url.startsWith('v1/businesses/2')) return { data: { type: 'businesses', id: '2', attributes: {} } };
    if (url.startsWith('v1/notification-templates/types')) {
      const channels = [{ notification_channel_id: 31, name: 'sms', enabled: true }];
      return { data: [{ notification: 'App\\Notifications\\Clients\\AppointmentUpdatedNotification', channels }] };
    }
    return { data: [] };
  };

  const priceOf = (data: ResourceObject) => {
    // Gives the services back with 30.00 in place of the stored 20.00, so a price in a request
    // shows whether it came from the stored booking or from a preview.
    const services = nested(data)['services']!.data.map(({ attributes }) => ({ ...attributes, price: '30.00' }));
    return { data: { services, total: '30.00' } };
  };

  /** Lets the screen work until it asks for nothing more. */
  const settle = async () => {
    // Ends after rounds of 10 ms in which no request came: five at the start, four after a
    // request, since the reset to 0 is followed by the loop's own increment. One empty round would
    // not do, because an answer may lead to further requests a little later.
    for (let quiet = 0; quiet < 5; quiet++) {
      await new Promise((resolve) => setTimeout(resolve, 10));
      for (const call of http.match(() => true)) {
        quiet = 0;
        const { method, urlWithParams } = call.request;
        const document = call.request.body as { data: ResourceObject };
        if (urlWithParams.endsWith('/calculate')) {
          previews++;
          // Compares before it counts down: with 2, two previews fail and the third is answered.
          if (failedPreviews-- > 0) call.flush(null, { status: 503, statusText: 'Unavailable' });
          else call.flush(priceOf(document.data));
          // A preview is no save, so it neither gets into `sent` nor uses up a refusal.
          continue;
        }
        // Noted before the answer is chosen, so a refused attempt counts in `sent` too.
        if (method !== 'GET') sent.push([`${method} ${urlWithParams}`, document.data]);
        if (method !== 'GET' && refusals-- > 0) call.flush({ message: 'Taken' }, { status: 422, statusText: 'No' });
        else call.flush(method === 'GET' ? answerTo(urlWithParams) : { data: { type: 'appointments', id: '7' } });
      }
    }
  };
  const press = async (name: string) => {
    // Dialogs stack up as siblings, and the last one is on top. The form and the notice dialog
    // both have a Save button, and only the upper one is meant.
    const buttons = [...document.querySelectorAll<HTMLElement>('ngb-modal-window:last-of-type button')];
    const texts = buttons.map((button) => button.getAttribute('aria-label') ?? button.textContent?.trim());
    // An unknown name gives index -1 and no button, so the click throws and the test fails here
    // rather than at a later expectation.
    buttons[texts.indexOf(name)]!.click();
    await settle();
  };
  const open = async (copy = false) => {
    let outcome = 'open';
    TestBed.inject(AppointmentsService)
      .openAppointmentsForm('7', null, null, null, copy)
      .then(
        () => (outcome = 'saved'),
        () => (outcome = 'dismissed'),
      );
    await vi.waitFor(() => expect(document.querySelector('app-form')).not.toBeNull());
    await settle();
    // A function, because the outcome changes after `open` has returned; a plain value would stay
    // 'open' for good.
    return () => outcome;
  };
  const write = (note: string) => {
    const field = document.querySelector<HTMLTextAreaElement>('app-form textarea')!;
    field.value = note;
    // Setting the value from code fires no event, and without one the form control would keep the
    // old note.
    field.dispatchEvent(new Event('input'));
  };
  // The records that travel inside the request stand in its attributes under `relationships`,
  // apart from the document's own relationships, which only refer to others.
  const nested = ({ attributes }: ResourceObject) =>
    attributes!['relationships'] as Record<string, { data: ResourceObject[] }>;

  it('saves a changed note at once, and nothing that others may have changed meanwhile', async () => {
    const outcome = await open();
    write('Ring once');
    await press('Save');

    const [[request, data], ...others] = sent as [(typeof sent)[0], ...typeof sent];
    expect([request, others, outcome(), changes]).toEqual(['PATCH v1/appointments/7', [], 'saved', 1]);
    // `save` gets the request of the untouched form to measure by. The day and the lists are as
    // they were, so they stay out and cannot overwrite a colleague's change.
    expect([data.attributes, data.relationships]).toEqual([{ private_note: 'Ring once' }, {}]);
  });

  it('asks who is to hear of another day, and sends nothing while the answer is out', async () => {
    const outcome = await open();
    await press('Next day');
    await press('Save');
    await press('Close');
    // Closing the notice dialog rejects `saveWithNotice` before it reaches the request, and the
    // form stays open for the second Save.
    expect([sent.length, outcome()]).toEqual([0, 'open']);

    await press('Save');
    const [notifyClient] = document.querySelectorAll<HTMLElement>('app-appointment-update-form [role=switch]');
    notifyClient!.click();
    document.querySelector<HTMLElement>('app-appointment-update-form vn-form-radio-box input')!.click();
    await press('Save');

    const [[request, data]] = sent as [(typeof sent)[0]];
    // No calendar change is published on this way: the opener of the form shows the new state by
    // itself.
    expect([request, sent.length, outcome(), changes]).toEqual(['PATCH v1/appointments/7', 1, 'saved', 0]);
    expect(data.relationships!['updatedClientsNotificationChannels']).toEqual(many('notification-channels', '31'));
    expect(data.relationships!['updatedEmployeesNotificationChannels']).toBeUndefined();
    // The day moves from the 29th to the 30th and the clock time stays 03:30, although clocks
    // change in between.
    expect(nested(data)['services']!.data[0]!.attributes!['start_at']).toBe('2026-03-30 03:30:00');
  });

  it('asks for the prices of another day, and saves none that did not come', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const outcome = await open(true);
    const total = () => document.querySelector('app-form .total')!.textContent?.replace(/\s+/g, ' ').trim();
    // The stored price is shown without a preview, since neither the services nor the day have
    // been changed yet.
    expect([previews, total()]).toEqual([0, 'Total: €20']);

    // One failure for the change of day and one for the first Create, which asks again because it
    // has no price to save.
    failedPreviews = 2;
    await press('Next day');
    expect([previews, total()]).toEqual([1, 'Total: –']);
    await press('Create');
    expect([previews, sent, outcome()]).toEqual([2, [], 'open']);

    await press('Create');
    // The third preview succeeds, and only then does the one request go out, with 30.00 rather
    // than the stored 20.00.
    expect([previews, sent.length, outcome()]).toEqual([3, 1, 'saved']);
    expect(nested(sent[0]![1])['services']!.data[0]!.attributes!['price']).toBe('30.00');
  });

  it('makes a copy a new appointment that takes nothing from the old one', async () => {
    const outcome = await open(true);
    await press('Next day');
    await press('Create');

    const [[request, data]] = sent as [(typeof sent)[0]];
    expect([request, sent.length, outcome(), changes]).toEqual(['POST v1/appointments', 1, 'saved', 1]);
    expect(data).not.toHaveProperty('id');
    expect(Object.keys(data.attributes!)).not.toContain('local_id');
    expect(Object.keys(data.attributes!)).not.toContain('deleted_at');
    // Clients, services and notifications each keep their one record but lose its id; with the old
    // ids the request would refer to records of the old appointment.
    expect(Object.values(nested(data)).map((list) => list.data.map(({ id }) => id))).toEqual([
      [undefined],
      [undefined],
      [undefined],
    ]);
    expect(data.relationships).toMatchObject({ location: to('locations', '3'), business: to('businesses', '2') });
    // The client had cancelled the old one.
    expect(nested(data)['clients']!.data[0]!.relationships).toMatchObject({ status: to('appointment-statuses', '1') });
  });

  it('keeps what was typed when the server refuses, and saves it once with the next try', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const outcome = await open();
    write('Ring once');
    refusals = 1;
    await press('Save');
    expect([outcome(), changes, document.querySelector<HTMLTextAreaElement>('app-form textarea')!.value]).toEqual([
      'open',
      0,
      'Ring once',
    ]);

    await press('Save');
    expect([outcome(), changes, sent.length]).toEqual(['saved', 1, 2]);
    // The refused attempt must not count as saved. If it did, the second request would find no
    // difference and leave the note out.
    expect(sent[1]).toEqual(sent[0]);
  });

  it('offers to restore a deleted appointment', async () => {
    const outcome = await open();
    await press('Restore appointment');
    await press('Confirm');

    // Restoring sends the cleared `deleted_at` and nothing else of the form. `finish` announces
    // only a deletion, hence no calendar change.
    expect([sent.map(([, { attributes }]) => attributes), outcome(), changes]).toEqual([
      [{ deleted_at: null }],
      'saved',
      0,
    ]);
  });
});
