/*
 * Checks the wording of a reminder line and the loading of suggested sets. The first part renders
 * the real component with the English texts of the app; the second answers requests by hand
 * through the test server, so that it can count them.
 */
import { TestBed } from '@angular/core/testing';
import { Catalogues } from '../../../core/texts/catalogues';
import { CurrentSession } from '../../../core/session/current-session';
import { SessionService } from '../../../session/session.service';
import texts from '../../../i18n/mobile/en/appointments.json';
import { AppointmentNotificationsService } from '../../../records/appointments/appointment-notification';
import { startServices, startSession } from '../../../testing/records';
import { LatestReminders } from './latest-reminders.service';
import { ReminderLineComponent } from './reminder-line.component';

describe('reminders', () => {
  // The unit and the receiver go in as plurals; "1 day" and "client" come out of the text
  // catalogue, so a change to those texts can fail these cases.
  it.each([
    [-120, 'minutes', 'clients', '120 minutes before appointment to client'],
    [1, 'days', 'employees', '1 day after appointment to employee'],
    [0, 'hours', 'clients', '0 hours before appointment to client'],
  ] as const)('read %i %s to %s as "%s"', async (value, unit, to, text) => {
    startServices();
    TestBed.inject(Catalogues).add('en', 'mobile/appointments', texts);
    const reminder = TestBed.inject(AppointmentNotificationsService).new();
    reminder.fillAttributes({ value, unit, to });
    const fixture = TestBed.createComponent(ReminderLineComponent);
    fixture.componentRef.setInput('reminder', reminder);
    await fixture.whenStable();
    await vi.waitFor(() => expect((fixture.nativeElement as HTMLElement).textContent?.trim()).toBe(text));
  });

  it('are offered again set by set, the latest first, and asked for until there are some', async () => {
    const server = startServices();
    startSession();
    TestBed.inject(CurrentSession).business.set(TestBed.inject(SessionService).business());
    // `inject` in the field initialisers works only within an injection context, and the class is
    // not provided in root.
    const latest = TestBed.runInInjectionContext(() => new LatestReminders());
    const request = 'GET v1/appointments/notifications/suggestion?business_id=2';
    // The call is started first so that its request is there to be answered; awaiting it before
    // the flush would never end.
    const load = async (data: object) => {
      const loading = latest.load();
      server.next(request).flush({ data });
      await loading;
    };
    const channel = { id: 5, name: 'sms' };
    // An empty answer must not count as loaded: the next `load` finds a second request to answer.
    await load({});
    await load({
      7: [{ value: -7, channel }],
      12: [{ value: -12, channel }],
      9: [{ value: 9, unit: 'days', channel }],
    });
    // This call is not answered. It resolves because the sets are already there, and the empty
    // request list shows that nothing was sent.
    await latest.load();

    expect(server.requests()).toEqual([]);
    const sets = latest.suggestedNotifications().map(([reminder]) => reminder!.toObject().data);
    expect(sets.map(({ attributes }) => attributes)).toEqual([
      { value: -12 },
      { value: 9, unit: 'days' },
      { value: -7 },
    ]);
    // Only the type and id of the channel are sent; its name and active state stay on the client.
    expect(sets[0]!.relationships).toEqual({ channel: { data: { type: 'notification-channels', id: '5' } } });
  });
});
