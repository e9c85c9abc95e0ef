/*
 * Checks how three or four versions of a booking's client list are merged into the one to save.
 * Clients are written as short strings, which book turns into records and describeClient turns
 * back, so a row of a table reads as input and expected result. Both tables start from the same
 * list, Ana as record 7 and Eva as record 8; the second adds what an unanswered save may have
 * stored.
 */
import { TestBed } from '@angular/core/testing';
import { AppointmentClientsService, type AppointmentClient } from '../../../records/appointments/appointment-client';
import { AppointmentStatusesService } from '../../../records/appointments/appointment-status';
import { ClientsService } from '../../../records/clients/client';
import { startServices } from '../../../testing/records';
import { joinClients } from './joined-clients';

/** "7 Ana 1": Ana takes part as record 7 with the status 1. A new record has no number: "Ana 1". */
type Booked = string;

function describeClient({ id, relationships: { client, status } }: AppointmentClient): Booked {
  // The empty id of a new record is dropped here, which gives "Ana 1" without a leading space.
  return [id, client.data?.id, status.data?.id].filter(Boolean).join(' ');
}

describe('the clients of a booking that two people change', () => {
  beforeEach(() => startServices());

  const book = (booked: Booked) => {
    // Reversed so that the part that may be absent comes last: "7 Ana 1" gives 1, Ana, 7, while
    // "Ivo 1" gives 1, Ivo and the default empty id.
    const [status, person, id = ''] = booked.split(' ').reverse();
    const client = Object.assign(TestBed.inject(AppointmentClientsService).new(), { id });
    client.relationships.client.data = Object.assign(TestBed.inject(ClientsService).new(), { id: person });
    client.relationships.status.data = Object.assign(TestBed.inject(AppointmentStatusesService).new(), { id: status });
    return client;
  };

  // In the first row Eva goes because she was there before and is missing from mine, while Ivo
  // stays because he was not there before. In the second, Ana's status 1 equals the former one, so
  // the server's 9 wins.
  it.each<[what: string, isGroup: boolean, mine: Booked[], now: Booked[], saved: Booked[]]>([
    [
      'keep who has been booked meanwhile',
      true,
      ['7 Ana 1'],
      ['7 Ana 1', '8 Eva 1', '9 Ivo 1'],
      ['7 Ana 1', '9 Ivo 1'],
    ],
    [
      'keep a cancellation',
      true,
      ['7 Ana 1', '8 Eva 1', 'Ivo 1'],
      ['7 Ana 9', '8 Eva 1'],
      ['7 Ana 9', '8 Eva 1', 'Ivo 1'],
    ],
    [
      'take the status that was chosen here',
      true,
      ['7 Ana 2', '8 Eva 1'],
      ['7 Ana 1', '8 Eva 9'],
      ['7 Ana 2', '8 Eva 9'],
    ],
    ['lose who was taken out elsewhere', true, ['7 Ana 2', '8 Eva 1'], ['8 Eva 1'], ['8 Eva 1']],
    [
      'hold nobody twice',
      true,
      ['7 Ana 1', '8 Eva 1', 'Ivo 1'],
      ['7 Ana 1', '8 Eva 1', '9 Ivo 2'],
      ['7 Ana 1', '8 Eva 1', '9 Ivo 2'],
    ],
    ['stay one where only one has a place', false, ['Ivo 1'], ['9 Pia 1'], ['Ivo 1']],
  ])('%s', (_, isGroup, mine, now, saved) => {
    const before = ['7 Ana 1', '8 Eva 1'].map(book);
    const joined = joinClients({ before, mine: mine.map(book), now: now.map(book), isGroup });
    expect(joined.map(describeClient)).toEqual(saved);
  });

  // A status counts as chosen when it differs from either former version: Ana's 1 equals the one
  // before but not the 2 that was sent, so it replaces the server's 2. Pia was sent and is no
  // longer in mine, so she goes.
  it.each<[what: string, isGroup: boolean, mine: Booked[], now: Booked[], saved: Booked[]]>([
    [
      'loses who is taken out again',
      true,
      ['7 Ana 1', 'Ivo 1'],
      ['7 Ana 1', '9 Ivo 1', '10 Pia 1'],
      ['7 Ana 1', '9 Ivo 1'],
    ],
    ['gets back who was taken out by mistake', true, ['7 Ana 1', 'Eva 1'], ['7 Ana 1'], ['7 Ana 1', 'Eva 1']],
    ['follows a status that is put back', true, ['7 Ana 1'], ['7 Ana 2'], ['7 Ana 1']],
    ['belongs to the first client again', false, ['Eva 1'], ['9 Pia 1'], ['Eva 1']],
  ])('after a save whose answer got lost, the booking %s', (_, isGroup, mine, now, saved) => {
    const before = ['7 Ana 1', '8 Eva 1'].map(book);
    const sent = ['Ana 2', 'Ivo 1', 'Pia 1'].map(book);
    const joined = joinClients({ before, sent, mine: mine.map(book), now: now.map(book), isGroup });
    expect(joined.map(describeClient)).toEqual(saved);
  });
});
