/*
 * Tests the blocked time form in a real dialog, while each test answers the server's requests by
 * hand. The setup counts the calendar events, and opening the form notes how the dialog ends. So a
 * test can compare what was sent with what the user and the calendar get to know.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { dayjs } from '../../../core/time/dayjs';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import { EmployeesService } from '../../../records/staff/employee';
import { LocationsService } from '../../../records/business/location';
import { startServices, startSession } from '../../../testing/records';
import { DialogStack, type DialogInputs } from '../../../kit/dialogs/dialog-stack.service';
import { CalendarSettingsService } from '../../calendar/shared/calendar-settings.service';
import { WorkingHoursModule } from '../mobile/working-hours.module';
import { FormComponent } from './form.component';

describe('the form of blocked time', () => {
  let server: ReturnType<typeof startServices>;
  let changes: number;
  let outcome: string;
  beforeEach(() => {
    TestBed.configureTestingModule({
      imports: [WorkingHoursModule],
      providers: [{ provide: NgbConfig, useValue: { animation: false } }],
    });
    server = startServices();
    startSession();
    changes = 0;
    TestBed.inject(EventQueueService)
      .on(AppEventsEnum.CalendarChange)
      .subscribe(() => changes++);
  });
  // The helpers search the whole document, so a dialog left open would be found by the next test.
  afterEach(() => TestBed.inject(DialogStack).clear());

  // The outcome stays 'open' until the dialog's promise settles, which tells a form that is still
  // there from one that was saved or dismissed.
  const open = (inputs: DialogInputs<FormComponent>) => {
    outcome = 'open';
    TestBed.inject(DialogOpener)
      .openDialog(FormComponent, inputs, sliding)
      .then(
        () => (outcome = 'saved'),
        () => (outcome = 'dismissed'),
      );
  };
  // Waits for a request with this beginning, since the form sends its requests at different
  // moments, and then takes it by its full text. 'GET v1/employees' is enough, whatever parameters
  // follow.
  const next = async (start: string) => {
    await vi.waitFor(() => expect(server.requests().some((request) => request.startsWith(start))).toBe(true));
    return server.next(server.requests().find((request) => request.startsWith(start))!);
  };
  // Goes from the label to its control. Only the beginning of the label has to match, so further
  // text after it does no harm.
  const field = (label: string) => {
    const labels = [...document.querySelectorAll('ngb-modal-window label')];
    const found = labels.find(({ textContent }) => textContent?.trim().startsWith(label)) as HTMLLabelElement;
    return found.control as HTMLInputElement;
  };
  const save = () => {
    const buttons = [...document.querySelectorAll<HTMLElement>('ngb-modal-window button')];
    buttons.find(({ textContent }) => textContent?.trim() === 'Save')!.click();
  };
  /** Georgi has left: the select does not offer him. */
  const lunch = {
    data: {
      type: 'working-hours',
      id: '8',
      attributes: {
        start: '2026-12-19T23:30:00.000Z',
        end: '2026-12-20T02:07:00.000Z',
        note: 'Lunch',
        color: null,
        day: null,
        working_hour_type: 'break',
      },
      relationships: { employee: { data: { type: 'employees', id: '77' } }, location: { data: null } },
    },
    included: [{ type: 'employees', id: '77', attributes: { first_name: 'Georgi', active: false } }],
  };

  // Georgi is not among the employees on offer, yet he must remain on the record. The empty
  // relationships in the request prove that the form did not drop or replace him.
  it('leaves alone what nobody changed, also an employee who has left', async () => {
    open({ blockedTimeId: '8' });
    (await next('GET v1/working-hours/8?include=employee,location')).flush(lunch);
    (await next('GET v1/employees')).flush({
      data: [{ type: 'employees', id: '5', attributes: { first_name: 'Ana' } }],
    });
    (await next('GET v1/locations')).flush({ data: ['3', '4'].map((id) => ({ type: 'locations', id })) });
    // The stored digits count as they stand: 23:30 on the 19th and 02:07 on the 20th must not move
    // to another date through the time zone of the browser.
    await vi.waitFor(() => expect(field('Start date').value).toBe('2026-12-19'));
    expect(field('End date').value).toBe('2026-12-20');

    const day = field('End date');
    day.value = '2026-12-21';
    // Setting a value from a script fires no events, so those that typing and leaving the field
    // would cause are sent by hand.
    for (const event of ['input', 'change', 'blur']) day.dispatchEvent(new Event(event, { bubbles: true }));
    save();
    const request = await next('PATCH v1/working-hours/8');
    // Note and colour are unchanged and stay out. The times go out in the form's own notation,
    // without a zone, and 02:07 survives the change of date.
    expect(request.request.body).toEqual({
      data: {
        type: 'working-hours',
        id: '8',
        attributes: { start: '2026-12-19 23:30:00', end: '2026-12-21 02:07:00' },
        relationships: {},
      },
    });
    request.flush(lunch);
    await vi.waitFor(() => expect([outcome, changes]).toEqual(['saved', 1]));
  });

  it('begins on the day of the calendar, saves once for two presses, and stays open when that fails', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    // On this day clocks in the European Union go forward, in its eastern countries from 03:00 to
    // 04:00. The time chosen below does not exist there, and the form must still accept it.
    TestBed.inject(CalendarSettingsService).currentDate = dayjs.utc('2026-03-29');
    const employee = Object.assign(TestBed.inject(EmployeesService).new(), { id: '5' });
    const location = Object.assign(TestBed.inject(LocationsService).new(), { id: '3' });
    open({ employee, location });
    await vi.waitFor(() => expect(field('End date').value).toBe('2026-03-29'));
    // Start and end are equal, which the validator allows: it objects only to a start after the
    // end.
    for (const [label, time] of [
      ['Start time', '03:00'],
      ['End time', '03:00'],
    ] as const) {
      const select = field(label) as unknown as HTMLSelectElement;
      // Picks the option by the text that the user sees, not by its value.
      select.selectedIndex = [...select.options].findIndex(({ textContent }) => textContent?.trim() === time);
      select.dispatchEvent(new Event('change', { bubbles: true }));
    }
    save();
    save();
    const request = await next('POST v1/working-hours');
    // The first POST has been taken out already, so one found here would come from the second
    // press.
    expect(server.requests().filter((other) => other.startsWith('POST'))).toEqual([]);
    request.flush(null, { status: 500, statusText: 'Server Error' });
    // Nothing is expected to happen, so there is no change to wait for; a short pause gives a
    // wrong close or event the time to show up.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect([outcome, changes]).toEqual(['open', 0]);
  });

  it('closes when there is nothing to change', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    open({ blockedTimeId: '8' });
    (await next('GET v1/working-hours/8')).flush(null, { status: 404, statusText: 'Not Found' });
    // A failed load closes the form, which rejects the dialog's promise.
    await vi.waitFor(() => expect(outcome).toBe('dismissed'));
  });
});
