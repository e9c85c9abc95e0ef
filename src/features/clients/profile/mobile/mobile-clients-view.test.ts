/*
 * Drives the phone profile through a whole booking against a fake server. The order matters: a
 * list first stores client 7 with just a name, the profile opens on that record, and then the full
 * answer and the visits arrive. After that a booking is begun and an appointment saved, which must
 * make the list of visits load again.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { AppointmentsService } from '../../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../../records/appointments/appointment-client';
import { ClientsService } from '../../../../records/clients/client';
import { startServices, startSession } from '../../../../testing/records';
// The opener fetches this too. Here it is ready before the test's time runs.
import '../../mobile/clients.module';

/**
 * Note 1 is hidden and note 2 visible, so the profile must show one of the two. Online
 * appointments are accepted, so nothing may call the client blocked.
 */
const answer = {
  data: {
    type: 'clients',
    id: '7',
    attributes: { first_name: 'Laura', phone: '88 555', accept_online_appointments: true },
    relationships: { notes: { data: ['1', '2'].map((id) => ({ type: 'notes', id })) } },
  },
  included: ['1', '2'].map((id) => ({ type: 'notes', id, attributes: { note: `Note ${id}`, visible: id === '2' } })),
};

describe('the profile on phones', () => {
  it('shows a new booking at once, which began with this client', async () => {
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        disconnect = vi.fn();
      },
    );
    // Without animations, dialogs open with no transition to wait for.
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
    const server = startServices();
    startSession();
    /** Answers the only waiting request of a type. */
    const reply = (type: string, body: object) =>
      vi.waitFor(() => {
        // Requests go out some time after the step that causes them, so `waitFor` repeats this
        // until exactly one of the type waits. The `?` keeps `clients` from matching `clients/7`.
        const waiting = server.requests().filter((request) => request.startsWith(`GET v1/${type}?`));
        expect(waiting).toHaveLength(1);
        server.next(waiting[0]!).flush(body);
      });
    const appointments = TestBed.inject(AppointmentsService);
    // The spy keeps the real form from opening and records what it would have been given.
    const book = vi.spyOn(appointments, 'openAppointmentsTypeForm').mockResolvedValue();

    const clients = TestBed.inject(ClientsService);
    // Leaves a sparse record of the client behind, so that the profile has a name to show before
    // its own request is answered.
    clients.all({ fields: { clients: ['first_name'] } }).subscribe();
    await reply('clients', { data: [{ type: 'clients', id: '7', attributes: { first_name: 'Laura' } }] });
    void clients.openClientsView('7');
    const text = () => document.querySelector('app-view')?.textContent;
    // What the list has not told is neither none nor no.
    await vi.waitFor(() => expect(text()).toContain('Laura'));
    // Notes and consent are still unknown here, so neither may be stated.
    expect(text()).not.toMatch(/Notes|Disallowed/);
    await reply('clients/7', answer);
    await reply('appointment-services', { data: [] });
    await vi.waitFor(() => expect(text()).toContain('This client has no appointments.'));
    expect(text()).toContain('Note 2');
    expect(text()).not.toMatch(/Note 1|blocked/);

    document.querySelector<HTMLElement>('[aria-label="New appointment"]')!.click();
    await reply('appointment-statuses', {
      data: [{ type: 'appointment-statuses', id: '1', attributes: { name: 'New' } }],
    });
    await vi.waitFor(() => expect(book).toHaveBeenCalled());
    // Saving through the service announces a change of appointments. The next reply succeeds only
    // if the list then asks the server again.
    appointments.new().save();
    server.next('POST v1/appointments').flush({ data: { type: 'appointments', id: '9' } });
    // A price of 0 must appear as "Free", which also proves that the new answer reached the
    // screen.
    await reply('appointment-services', {
      data: [{ type: 'appointment-services', id: '3', attributes: { price: 0 } }],
    });
    await vi.waitFor(() => expect(text()).toContain('Free'));
    // The second argument of the form is the prepared visitor: client 7 with the status "New",
    // whose id is 1.
    const { client, status } = (book.mock.lastCall![1] as AppointmentClient).relationships;
    expect([client.data?.id, status.data?.id]).toEqual(['7', '1']);
  });
});
