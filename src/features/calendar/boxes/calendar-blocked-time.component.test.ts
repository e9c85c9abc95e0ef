/*
 * Renders the same blocked time once for each day it touches and compares the period shown in each
 * box.
 */
import { TestBed } from '@angular/core/testing';
import { Employee } from '../../../records/staff/employee';
import { WorkingHour } from '../../../records/staff/working-hour';
import { startServices } from '../../../testing/records';
import { CalendarBlockedTimeComponent } from './calendar-blocked-time.component';

it('blocked time over several days tells for each of them which hours are blocked', () => {
  startServices();
  const blockedTime = new WorkingHour();
  // The two ends are written in different formats on purpose of the comparison: both must come out
  // as plain clock times. The middle day contains neither end, so it is blocked from 00:00 to
  // 24:00.
  Object.assign(blockedTime.attributes, { start: '2024-03-30 10:00:00', end: '2024-04-01T12:00:00.000000Z' });
  const periods = ['2024-03-30', '2024-03-31', '2024-04-01'].map((day) => {
    const fixture = TestBed.createComponent(CalendarBlockedTimeComponent);
    for (const [name, value] of Object.entries({ blockedTime, employee: new Employee(), day })) {
      fixture.componentRef.setInput(name, value);
    }
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).querySelector('.period')!.textContent;
  });
  expect(periods).toEqual(['10:00 - 24:00', '00:00 - 24:00', '00:00 - 12:00']);
});
