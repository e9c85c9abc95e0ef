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
    const preview = TestBed.runInInjectionContext(() => new PricePreview());
    const service = TestBed.inject(AppointmentServicesService).new();
    const update = () => preview.update(TestBed.inject(AppointmentsService).new(), [service]);
    const answer = (price: string, employees_availability_errors?: string[]) => {
      const times = { start_at: '2026-03-29T10:00:00.000Z', end_at: '2026-03-29T10:45:00.000Z' };
      return {
        data: { services: [{ price, price_type: 'fixed', ...times }], total: price },
        meta: { employees_availability_errors },
      };
    };
    return { server, preview, service, update, answer };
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
    expect([preview.isRunning(), preview.total(), service.attributes.price]).toEqual([false, 20.5, '20.50']);
    expect(service.attributes.end_at).toBe('2026-03-29T10:45:00.000Z');
    expect(info.mock.calls).toEqual([['Ana is on holiday.'], ['Boris is busy.']]);
  });

  it('leaves the prices after a failure but knows no total, and drops what runs when nothing is booked', () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { server, preview, service, update, answer } = start();
    update();
    server.next(request).flush(answer('20'));
    update();
    server.next(request).flush(null, { status: 500, statusText: 'Server Error' });
    expect([preview.isRunning(), preview.total(), service.attributes.price]).toEqual([false, null, '20']);

    update();
    preview.clear();
    expect([server.next(request).cancelled, preview.isRunning(), preview.total()]).toEqual([true, false, 0]);
  });
});
