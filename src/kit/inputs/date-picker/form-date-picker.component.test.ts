/*
 * Runs the date picker inside a small reactive form, with the clock stopped at a moment when the
 * business's day is already one ahead of UTC. Each test calls open(), which sets the zone before
 * the screen is created, then drives the picker through its buttons, its field or the control, and
 * reads the day back from the control.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { DateTimeService } from '../../../core/time/date-time.service';
import { FormDatePickerComponent } from './form-date-picker.component';

@Component({
  imports: [FormDatePickerComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form"><vn-form-date-picker formControlName="day" /></form>`,
})
class ScreenComponent {
  /**
   * This rule always fails, so errors that end up null prove that the picker wiped them after the
   * form had run its rules.
   */
  readonly form = new FormGroup({ day: new FormControl<string | null>(null, () => ({ closed: true })) });
}

describe('a date picker', () => {
  // 22:30 UTC on 29 February is 00:30 on 1 March in Sofia. Only Date is faked, so real timers keep
  // running while a test awaits whenStable().
  beforeEach(() => vi.useFakeTimers({ now: new Date('2024-02-29T22:30:00Z'), toFake: ['Date'] }));
  afterEach(() => vi.useRealTimers());

  const open = async () => {
    TestBed.inject(DateTimeService).setTimezone('Europe/Sofia');
    const fixture = TestBed.createComponent(ScreenComponent);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return {
      day: fixture.componentInstance.form.controls.day,
      settled: () => fixture.whenStable(),
      press: (name: string) => element.querySelector<HTMLButtonElement>(`[aria-label="${name}"]`)!.click(),
      type: (value: string) => {
        const field = element.querySelector('input')!;
        field.value = value;
        // In the order of WebKit.
        for (const event of ['input', 'blur', 'change']) field.dispatchEvent(new Event(event));
      },
    };
  };

  it('starts untouched with the salon’s day, and takes it again when it is emptied', async () => {
    const { day } = await open();
    expect([day.value, day.touched]).toEqual(['2024-03-01', false]);

    day.setValue('2024-01-01');
    day.setValue('');
    expect([day.value, day.touched, day.errors]).toEqual(['2024-03-01', true, null]);
  });

  it('goes over the ends of months and years', async () => {
    const { day, press } = await open();
    press('Prev day');
    expect(day.value).toBe('2024-02-29');

    day.setValue('2024-01-01');
    press('Prev day');
    expect(day.value).toBe('2023-12-31');
  });

  it('ignores what is only half typed', async () => {
    const { day, type } = await open();
    for (const unfinished of ['', '0002-05-12']) type(unfinished);
    expect(day.value).toBe('2024-03-01');

    type('2026-05-12');
    expect(day.value).toBe('2026-05-12');
  });

  it('stands still while it is disabled', async () => {
    const { day, press, settled } = await open();
    day.disable();
    // nextDay() does not ask whether the control is disabled, so the screen must first render that
    // state for the press to do nothing.
    await settled();
    press('Next day');
    expect(day.value).toBe('2024-03-01');
  });
});
