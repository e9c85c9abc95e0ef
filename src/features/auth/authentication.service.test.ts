/*
 * Checks that clearing the session empties what the record services hand out: a room is loaded,
 * read singly and as a list, and must be gone from both.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { listen, room, startServices } from '../../testing/records';
import { AuthenticationService } from './authentication.service';

describe('signing out', () => {
  it('leaves no record of the last user behind', async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const { rooms, load, next } = startServices();
    load(room('1', { name: 'Blue' }));
    rooms.all();
    next('GET v1/rooms').flush({ data: [room('1', { name: 'Blue' })] });
    // Asks for the record and the list anew on each call, so it serves before and after the
    // clearing.
    const shown = () => [
      ...listen(rooms.get('1'), ({ attributes }) => attributes.name),
      ...listen(rooms.all(), ({ data }) => data.map(({ attributes }) => attributes.name).join()),
    ];
    expect(shown()).toEqual(['Blue', 'Blue']);

    await TestBed.inject(AuthenticationService).clearAllCache();
    // Joined, so that no value at all and an empty list pass alike.
    expect(shown().join('')).toBe('');
  });
});
