/*
 * Clicks the button that leads from an appointment to the calendar and records in `steps`, in
 * order, what the click sets off: closed dialogs, a chosen business or location, and each
 * navigation. The router, the session and the dialog stack are replaced by spies that only record,
 * while the answers of the server are given by hand. Each test then compares the recorded steps,
 * or their number, with the expected way.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SessionService } from '../../../session/session.service';
import { startServices, startSession } from '../../../testing/records';
import { DialogStack } from '../../../kit/dialogs/dialog-stack.service';
import { ShowInCalendarComponent } from './show-in-calendar.component';

describe('the button that leads to the calendar', () => {
  let server: ReturnType<typeof startServices>;
  let steps: string[];
  let url: string;

  beforeEach(() => {
    server = startServices();
    startSession();
    steps = [];
    url = '/clients';
    const router = TestBed.inject(Router);
    // The getter reads the variable on each access, so a test can still change `url` after this
    // setup.
    vi.spyOn(router, 'url', 'get').mockImplementation(() => url);
    vi.spyOn(router, 'navigate').mockImplementation(([path], options) => {
      // Recorded as an address, in which parameters that are null do not appear.
      steps.push(router.serializeUrl(router.createUrlTree([path], options)));
      return Promise.resolve(true);
    });
    const session = TestBed.inject(SessionService);
    vi.spyOn(session, 'selectBusiness').mockImplementation((business) => {
      steps.push(`business ${business!.id}`);
      // The switch is only recorded, so the business that is in force is handed back.
      return Promise.resolve(session.business()!);
    });
    vi.spyOn(session, 'selectLocation').mockImplementation((location) => {
      steps.push(`location ${location!.id}`);
      return Promise.resolve();
    });
    vi.spyOn(TestBed.inject(DialogStack), 'dismissAll').mockImplementation(() => steps.push('dialogs closed'));
  });
  afterEach(() => TestBed.inject(DialogStack).clear());

  /** Services as [start, ids of employees]. */
  const answer = (booked: [start: string | null, employees: string[]][], business = '2') => ({
    data: {
      type: 'appointments',
      id: '7',
      attributes: {},
      relationships: {
        business: { data: { type: 'businesses', id: business } },
        location: { data: { type: 'locations', id: '4' } },
        services: { data: booked.map((_, index) => ({ type: 'appointment-services', id: String(index) })) },
      },
    },
    included: booked.map(([start_at, employees], index) => ({
      type: 'appointment-services',
      id: String(index),
      attributes: { start_at },
      relationships: { employees: { data: employees.map((id) => ({ type: 'employees', id })) } },
    })),
  });
  const request = 'GET v1/appointments/7?include=location,business,services.employees';
  const place = () => {
    const fixture = TestBed.createComponent(ShowInCalendarComponent);
    fixture.componentRef.setInput('appointmentId', '7');
    fixture.detectChanges();
    const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
    return { fixture, button };
  };
  // A timeout runs after the promise callbacks that are already waiting, so the chain behind a
  // click has gone on as far as it can.
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  it('opens the day and the columns of the appointment, and asks the server only once', async () => {
    const { fixture, button } = place();
    button.click();
    fixture.detectChanges();
    // The button shows that it is busy while the request is on its way.
    expect(button.getAttribute('aria-disabled')).toBe('true');
    server.next(request).flush(
      answer([
        ['2024-03-05T23:30:00.000Z', ['5', '7']],
        ['2024-03-06T00:30:00.000Z', ['5']],
      ]),
    );
    await settled();
    // The day is that of the service at 23:30, although the other one starts on 6 March. The
    // employees of both services are listed in order, so 5 appears twice. No business step is
    // expected, since the appointment belongs to the current one.
    const way = ['dialogs closed', 'location 4', '/calendar?appointmentId=7&date=2024-03-05&employees=5,7,5'];
    expect(steps.map(decodeURIComponent)).toEqual(way);

    fixture.detectChanges();
    button.click();
    await settled();
    expect(server.requests()).toEqual([]);
    // The second click repeats the three steps without a request: 3 + 3 = 6.
    expect(steps.length).toBe(6);
  });

  it('changes the business first, and wakes a calendar that is already open', async () => {
    // The calendar is already open here, so the bare address has to come first; the one with the
    // parameters is then a change that it notices.
    url = '/calendar?date=2024-01-01';
    place().button.click();
    server.next(request).flush(answer([], '9'));
    await settled();
    // Business 9 is not the current one and is chosen before the location. No service was booked,
    // so neither a day nor employees appear in the address.
    expect(steps).toEqual(['dialogs closed', 'business 9', 'location 4', '/calendar', '/calendar?appointmentId=7']);
  });

  it('leaves everything as it is when the appointment does not come', async () => {
    // The failure is expected, so its message is kept out of the output.
    vi.spyOn(console, 'error').mockReturnValue();
    const { fixture, button } = place();
    button.click();
    server.next(request).flush(null, { status: 500, statusText: 'Server Error' });
    await settled();
    fixture.detectChanges();
    // No step was taken, not even closing the dialogs, and the button can be pressed again.
    expect([steps, button.disabled]).toEqual([[], false]);
  });

  // Staying leaves no step at all. Going on takes three: the dialogs close, the location is chosen
  // and the calendar opens.
  it.each([
    ['Stay here', 0],
    ['Go to', 3],
  ])('asks whoever sees some columns only about a service without an employee: "%s"', async (text, count) => {
    // Grants every permission except this one. The service at 10:00 has no employee, which is what
    // brings up the question.
    TestBed.inject(SessionService).hasPermission = (name) => String(name) !== 'v1.employees.reception';
    place().button.click();
    server.next(request).flush(
      answer([
        ['2024-03-05T09:00:00.000Z', ['5']],
        ['2024-03-05T10:00:00.000Z', []],
      ]),
    );
    await settled();
    // Nothing may happen before the question is answered.
    expect(steps).toEqual([]);
    const buttons = [...document.querySelectorAll<HTMLElement>('ngb-modal-window button')];
    buttons.find(({ textContent }) => textContent?.trim() === text)!.click();
    // The window has to be gone before the steps are counted, as they follow from its answer.
    await vi.waitFor(() => expect(document.querySelector('ngb-modal-window.show')).toBeNull());
    await settled();
    expect(steps.length).toBe(count);
  });
});
