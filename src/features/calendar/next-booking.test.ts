/*
 * Follows the start of the next booking through one form that opens and closes, and then through a
 * change of week.
 */
import { TestBed } from '@angular/core/testing';
import { addDays } from '../../core/time/plain-time';
import { startServices, startSession } from '../../testing/records';
import { CalendarState } from './calendar-state';
import { NextBooking } from './next-booking';
import { CalendarSettingsService } from './shared/calendar-settings.service';
import { CalendarViewEnum } from './shared/calendar-view.enum';

it('a booking begins on the pressed day while its form is open, else today or on the first day of another week', async () => {
  localStorage.clear();
  TestBed.configureTestingModule({ providers: [CalendarState, NextBooking] });
  startServices();
  startSession();
  const next = TestBed.inject(NextBooking);
  const settings = TestBed.inject(CalendarSettingsService);
  const state = TestBed.inject(CalendarState);
  await settings.ready;
  settings.initialView = CalendarViewEnum.resourceTimeGridWeek;
  const begins = () => settings.getAssembledDateTime().format('YYYY-MM-DD');
  // The week view shows several days, so there is one that differs from today and can prove that
  // the pick counts.
  const day = state.days().find((day) => day !== state.today())!;

  // The form stays open until the test calls this. `openOn` calls the opener before it first
  // waits, so the real resolver is already in place below.
  let close = () => undefined as void;
  const form = next.openOn(day, () => new Promise<void>((resolve) => (close = resolve)), 570);
  // The bookings load again behind it.
  next.followDays();
  expect(settings.getAssembledDateTime().format('YYYY-MM-DD HH:mm')).toBe(`${day} 09:30`);
  close();
  await form;
  expect(begins()).toBe(state.today());

  // Seven days on, today is no longer among the shown days.
  state.date.set(addDays(state.today(), 7));
  next.followDays();
  expect(begins()).toBe(state.days()[0]);
});
