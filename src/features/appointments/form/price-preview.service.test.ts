/*
 * Drives the price preview against a fake server whose answers are released by hand, so that a
 * test decides when a calculation ends. It covers replaced requests, the check before a booking,
 * the removal of outdated warnings, and failures. Requests go out as soon as update or confirm is
 * called, and the state of one preview carries over from step to step within a test.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '../../../core/toast/toast.service';
import { AppointmentsService } from '../../../records/appointments/appointment';
import { AppointmentServicesService } from '../../../records/appointments/appointment-service';
import { startServices } from '../../../testing/records';
import { PricePreview } from './price-preview.service';

describe('the preview of prices', () => {
  const request = 'POST v1/appointments/calculate';
  const start = () => {
    const server = startServices();
    // The class takes its dependencies with inject() in its fields, so it can only be constructed
    // inside an injection context.
    const preview = TestBed.runInInjectionContext(() => new PricePreview());
    const service = TestBed.inject(AppointmentServicesService).new();
    const update = () => preview.update(TestBed.inject(AppointmentsService).new(), [service]);
    // Turns both endings into a word, so that a refusal can be compared like a result instead of
    // failing the test.
    const confirm = () =>
      preview.confirm(TestBed.inject(AppointmentsService).new(), [service]).then(
        () => 'sent',
        () => 'stopped',
      );
    const answer = (price: string, employees_availability_errors?: string[]) => {
      const times = { start_at: '2026-03-29T10:00:00.000Z', end_at: '2026-03-29T10:45:00.000Z' };
      return {
        data: { services: [{ price, price_type: 'fixed', ...times }], total: price },
        meta: { employees_availability_errors },
      };
    };
    return { server, preview, service, update, confirm, answer };
  };

  it('counts only the newest answer, and frees the buttons with it alone', () => {
    const { server, preview, service, update, answer } = start();
    update();
    update();
    server.requests();
    // The first request was called off with the second change.
    expect(server.next(request).cancelled).toBe(true);
    expect(preview.isRunning()).toBe(true);

    const info = vi.spyOn(TestBed.inject(ToastService), 'info');
    server.next(request).flush(answer('20.50', ['Ana is on holiday.', 'Boris is busy.']));
    // The total becomes the number 20.5, while the service keeps the price as the text that the
    // server sent.
    expect([preview.isRunning(), preview.total(), service.attributes.price]).toEqual([false, 20.5, '20.50']);
    expect(service.attributes.end_at).toBe('2026-03-29T10:45:00.000Z');
    expect(info.mock.calls).toEqual([['Ana is on holiday.'], ['Boris is busy.']]);
  });

  it('is asked once more before a booking: what the user has not seen yet stops it, and only once', async () => {
    const { server, preview, confirm, update, answer } = start();
    const info = vi.spyOn(TestBed.inject(ToastService), 'info');
    // The rows build on each other, as each answer becomes what the user has seen. Boris is new in
    // the second row and stops the booking, but is known in the third. The price goes from 20 to
    // 25 in the fourth and stops it again; the fifth finds 25 already shown.
    const answers: [string, string[], outcome: string, notices: RegExp[]][] = [
      ['20', ['Ana is busy.'], 'sent', []],
      ['20', ['Ana is busy.', 'Boris is busy.'], 'stopped', [/^Boris/, /^Nothing is saved yet/]],
      ['20', ['Ana is busy.', 'Boris is busy.'], 'sent', []],
      ['25', [], 'stopped', [/^The price has changed/]],
      ['25', [], 'sent', []],
    ];
    update();
    server.next(request).flush(answer('20', ['Ana is busy.']));
    for (const [price, warnings, outcome, notices] of answers) {
      info.mockClear();
      const press = confirm();
      // The answer has to be released before press is awaited, because confirm waits for the
      // calculation to settle.
      server.next(request).flush(answer(price, warnings));
      expect(await press).toBe(outcome);
      expect(info.mock.calls.map(([text]) => text)).toEqual(
        notices.map((notice) => expect.stringMatching(notice) as string),
      );
    }
    expect(preview.total()).toBe(25);
  });

  it('takes back a warning that is not true of another hour', async () => {
    const { server, update, confirm, answer } = start();
    const shown = () =>
      TestBed.inject(ToastService)
        .toasts()
        .map(({ message }) => message);
    update();
    server.next(request).flush(answer('20'));
    const press = confirm();
    server.next(request).flush(answer('20', ['Ana is busy.', 'Boris is busy.']));
    await press;
    // Two warnings and the notice that nothing is saved yet.
    expect(shown()).toHaveLength(3);
    // The first answer takes away Ana's warning and the notice but leaves Boris's; the empty one
    // takes away his too.
    for (const warnings of [['Boris is busy.'], []]) {
      update();
      server.next(request).flush(answer('20', warnings));
      expect(shown()).toEqual(warnings);
    }
  });

  it('leaves the prices after a failure but knows no total, and drops what runs when nothing is booked', () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { server, preview, service, update, answer } = start();
    update();
    server.next(request).flush(answer('20'));
    update();
    server.next(request).flush(null, { status: 500, statusText: 'Server Error' });
    // Only a successful answer writes to the services, so the price of 20 outlives the failure.
    // The total turns null, which is unknown, as opposed to 0.
    expect([preview.isRunning(), preview.total(), service.attributes.price]).toEqual([false, null, '20']);

    update();
    // Unsubscribing cancels the request, and the total is 0 because an appointment without
    // services costs nothing.
    preview.clear();
    expect([server.next(request).cancelled, preview.isRunning(), preview.total()]).toEqual([true, false, 0]);
  });
});
