/*
 * Presses three times on fake time, with an answer lost after the first press, and notes the order
 * in which things settle.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '../../core/toast/toast.service';
import { Doubt } from './doubt';

it('asks once after each lost answer, and holds the button until the question can be read', async () => {
  vi.useFakeTimers();
  const doubt = TestBed.runInInjectionContext(() => new Doubt());
  const outcomes: string[] = [];
  const press = async () => {
    void doubt.tell().then(
      () => outcomes.push('sent'),
      () => outcomes.push('asked'),
    );
    // This stops short of the 500 ms in `untilRead`; the 200 ms below pass it, so 'asked' lands
    // after '400 ms'.
    await vi.advanceTimersByTimeAsync(400);
    outcomes.push('400 ms');
    await vi.advanceTimersByTimeAsync(200);
  };
  await press();
  doubt.begin();
  await press();
  await press();
  vi.useRealTimers();
  expect(outcomes).toEqual(['sent', '400 ms', '400 ms', 'asked', 'sent', '400 ms']);
  expect(TestBed.inject(ToastService).toasts()).toHaveLength(1);
});
