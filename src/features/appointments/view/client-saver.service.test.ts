/*
 * Checks how ClientSaver queues the choices for one client and what it puts back when a save
 * fails. start() builds a client, its stored counterpart and a fake server; each test makes
 * choices first and then answers the waiting requests one by one. The order of choices and answers
 * is what the tests are about.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppointmentClientsService } from '../../../records/appointments/appointment-client';
import { AppointmentStatusesService } from '../../../records/appointments/appointment-status';
import { ClientSaver } from './client-saver.service';

/** A client who is "New", and a saver over a server whose answers the test gives. */
function start() {
  TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
  const http = TestBed.inject(HttpTestingController);
  // Each dialog has a saver of its own.
  const dialog = createEnvironmentInjector([ClientSaver], TestBed.inject(EnvironmentInjector));
  const saver = dialog.get(ClientSaver);
  const status = (id: string) => Object.assign(TestBed.inject(AppointmentStatusesService).new(), { id, isNew: false });
  // The stored record stands for the server's state. The client is a copy of it, so a choice
  // changes the client and leaves the stored status at "1".
  const stored = TestBed.inject(AppointmentClientsService).new();
  Object.assign(stored, { id: '5', isNew: false, loaded: true });
  stored.relationships.status.data = status('1');
  const client = stored.copy();
  let restored = 0;
  // The status that the fake server reports. It moves on after a successful save and stays after a
  // failed one.
  let held = '1';
  saver.restored.subscribe(() => restored++);
  return {
    choose: (id: string) => {
      client.relationships.status.data = status(id);
      // The saver reads the choice from the client, so the status is set first. The referral
      // source is queued as well, but it is equal in both records and causes no request.
      saver.save(client, stored);
    },
    /** The status that the one waiting request carries. */
    answer: (isSaved: boolean) => {
      // It looks first whether somebody else has changed it.
      const status = { data: { type: 'appointment-statuses', id: held } };
      const seen = { data: { type: 'appointment-clients', id: '5', relationships: { status } } };
      // expectOne throws unless exactly one request matches, so this also proves that a second
      // choice has not sent its own yet.
      http.expectOne(({ method }) => method === 'GET').flush(seen);
      const { request, flush } = bind(http.expectOne('v1/appointment-clients/5'));
      const { data } = request.body as { data: { relationships: { status: { data: { id: string } } } } };
      const { id } = data.relationships.status.data;
      if (isSaved) {
        held = id;
        flush({ data: { type: 'appointment-clients', id: '5' } });
      } else flush(null, { status: 500, statusText: 'Server Error' });
      return id;
    },
    // The client's status comes first, the stored one second.
    shown: () => [client, stored].map(({ relationships }) => relationships.status.data?.id),
    restored: () => restored,
    /** A colleague has taken the client out of the appointment. */
    refuse: () => {
      // StatusSaver goes on with the status that the user saw when its look at the server fails,
      // so the save follows and has to be refused too.
      for (const address of ['v1/appointment-clients/5?include=status', 'v1/appointment-clients/5'])
        http.expectOne(address).flush(null, { status: 404, statusText: 'Not Found' });
    },
    // Destroys the injector of the dialog alone; the services in the root live on and can finish
    // the queue.
    close: () => dialog.destroy(),
  };
}

function bind(test: ReturnType<HttpTestingController['expectOne']>) {
  // flush is taken out of its object by destructuring and would lose its "this" without the
  // binding.
  return { request: test.request, flush: test.flush.bind(test) };
}

describe('ClientSaver', () => {
  it('saves one choice after the other, so that the last one holds', () => {
    const { choose, answer, shown } = start();
    choose('3');
    choose('4');
    expect(answer(true)).toBe('3');
    expect(answer(true)).toBe('4');
    expect(shown()).toEqual(['4', '4']);
  });

  it('saves the last choice also when the dialog closes before the answer to the one before', () => {
    const { choose, answer, close } = start();
    choose('3');
    choose('4');
    close();
    expect([answer(true), answer(true)]).toEqual(['3', '4']);
  });

  it('goes back to what the server has after a failure, but never over a later choice', () => {
    const { choose, answer, shown, restored } = start();
    choose('3');
    choose('4');
    answer(false);
    // The first failure finds "4" chosen already and leaves it alone, while the stored status is
    // still "1". The second failure concerns "4" itself, so the client goes back to "1". Both are
    // announced, hence two restores.
    expect(shown()).toEqual(['4', '1']);
    answer(false);
    expect(shown()).toEqual(['1', '1']);
    expect(restored()).toBe(2);
  });

  it('has the appointment loaded again when the client is no longer in it', () => {
    const { choose, refuse, shown } = start();
    const kinds: string[] = [];
    TestBed.inject(AppointmentClientsService).changes.subscribe(({ kind }) => kinds.push(kind));
    choose('3');
    refuse();
    // The refused choice is undone in the client, and the one change of kind "unknown" is what
    // makes an open view load again.
    expect([shown(), kinds]).toEqual([['1', '1'], ['unknown']]);
  });
});
