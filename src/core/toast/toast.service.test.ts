/*
 * Drives the toast service with fake timers, so that ten seconds of showing pass at once and can
 * be checked to the millisecond.
 */
import { ToastService } from './toast.service';

describe('ToastService', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('counts an equal toast instead of showing it again, and gives it its whole time anew', () => {
    const service = new ToastService();
    service.error('No internet connection!');
    vi.advanceTimersByTime(9_000);
    service.error('No internet connection!');
    service.success('No internet connection!');

    expect(service.toasts().map(({ kind, duplicatesCount }) => [kind, duplicatesCount])).toEqual([
      ['error', 1],
      ['success', 0],
    ]);
    // The repeat at 9,000 ms took a new id and timer, so the first timer, due at 10,000, finds no
    // toast. Both go at 19,000.
    vi.advanceTimersByTime(9_999);
    expect(service.toasts()).toHaveLength(2);
    vi.advanceTimersByTime(1);
    expect(service.toasts()).toEqual([]);
  });

  it('takes an error of a try away with the next one, also when it stood there before', () => {
    const service = new ToastService();
    service.error('No internet connection!');
    service.beginTry();
    // The repeat gets id 2, the first of this try, so the next `beginTry` clears it.
    service.error('No internet connection!');
    service.beginTry();
    expect(service.toasts()).toEqual([]);
  });
});
