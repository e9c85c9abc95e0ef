/*
 * Checks that a 403 shows the server's message when its body comes as a Blob or an ArrayBuffer,
 * and the general text when the bytes hold no JSON.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { errorMessages, readBody } from './error-messages';

it('reads the message of a failed download out of its bytes', async () => {
  const bytes = new TextEncoder().encode(JSON.stringify({ message: 'Not yours' }));
  for (const error of [new Blob([bytes]), bytes.buffer, new Blob(['no JSON'])]) {
    const failure = new HttpErrorResponse({ status: 403, error });
    const [shown] = errorMessages(failure, await readBody(failure));
    // Only the third body fails this: its 7 bytes differ from the 23 of the JSON.
    const isReadable = !(error instanceof Blob) || error.size === bytes.length;
    expect(shown?.message).toBe(isReadable ? 'Not yours' : 'You don’t have permission to access');
  }
});
