/*
 * Runs the queue against a fake server and checks the order in which saves of one record go out.
 * `start` loads one room and wires the queue to it: `rename` adds a save and writes down its
 * outcome, while `sent` takes the request now open so that the test can answer it. As the answers
 * are given by hand, a test can look at what is still waiting between two of them.
 */
import { TestBed } from '@angular/core/testing';
import { SessionEnd } from '../../core/session/session-end';
import { room, startServices } from '../../testing/records';
import { SaveQueue } from './save-queue.service';

const address = 'PATCH v1/rooms/1';
const failure = { status: 500, statusText: 'Server Error' };

describe('SaveQueue', () => {
  function start() {
    const server = startServices();
    const record = server.load(room('1', { name: 'Blue' }));
    const queue = TestBed.inject(SaveQueue);
    const outcomes: string[] = [];
    const rename = (name: string) => {
      // Asks `isBusy` at the very moment the outcome arrives: the queue must have dropped its
      // entry before it tells the last one.
      const tell = (outcome: string) => () =>
        outcomes.push(`${name} ${outcome}${queue.isBusy(record) ? ', busy' : ''}`);
      queue.add(record, () => record.saveOnly({ name })).subscribe({ next: tell('saved'), error: tell('refused') });
    };
    const sent = () => {
      const request = server.next(address);
      const { data } = request.request.body as { data: { attributes: { name: string } } };
      return { name: data.attributes.name, request };
    };
    return { ...server, queue, record, rename, sent, outcomes };
  }

  it('sends the changes of one record one after the other, past those that were refused', () => {
    const { rename, sent, requests, outcomes } = start();
    ['Red', 'Green', 'White'].forEach(rename);
    // At each turn exactly one request is open. Green's only appears once Red is answered, and
    // White's follows although Green was refused.
    for (const name of ['Red', 'Green', 'White']) {
      expect(requests()).toEqual([address]);
      const next = sent();
      expect(next.name).toBe(name);
      if (name === 'Green') next.request.flush(null, failure);
      else next.request.flush({ data: room('1', { name }) });
    }
    expect([requests(), outcomes]).toEqual([[], ['Red saved, busy', 'Green refused, busy', 'White saved']]);
  });

  it('lets no record wait for another', () => {
    const { rooms, rename, queue, requests } = start();
    rename('Red');
    // Set up by hand as a stored record, because the saver refuses one that is neither new nor
    // loaded.
    const other = Object.assign(rooms.new(), { id: '2', isNew: false, loaded: true });
    queue.add(other, () => other.saveOnly({ name: 'Green' }));
    expect(requests()).toEqual([address, 'PATCH v1/rooms/2']);
  });

  it('drops what still waits when the user signs out', () => {
    const { rename, sent, requests, queue, record } = start();
    ['Red', 'Green'].forEach(rename);
    TestBed.inject(SessionEnd).next();
    // Red was already out when the session ended. Its answer gives Green its turn, which then ends
    // without a request and leaves the record idle.
    sent().request.flush(null, failure);
    expect([requests(), queue.isBusy(record)]).toEqual([[], false]);
  });
});
