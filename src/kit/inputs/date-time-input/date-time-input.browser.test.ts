/*
 * Checks in a real browser that the day field, the time list and the form's text stay in step. The
 * open() helper sets the value before the first render, waits until the screen is stable and hands
 * out the form with both fields. The half typed day comes from real keys in the browser's own date
 * field.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { userEvent } from 'vitest/browser';
import { DateTimeInputComponent } from './date-time-input.component';

@Component({
  imports: [DateTimeInputComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form">
    <vn-form-datetime-input formControlName="paid" dateLabel="Paid on" />
    <button type="button">Elsewhere</button>
  </form>`,
})
class ScreenComponent {
  readonly form = new FormGroup({ paid: new FormControl<string | null>(null) });
}

describe('a date and time', () => {
  const open = async (value: string | null) => {
    const fixture = TestBed.createComponent(ScreenComponent);
    const { form } = fixture.componentInstance;
    form.controls.paid.setValue(value);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return { fixture, form, element, day: element.querySelector('input')!, time: element.querySelector('select')! };
  };

  // The digits are kept, not the moment: even the value that ends in Z stays 09:30 and is not
  // moved to another time zone.
  for (const value of ['2024-03-11T09:30', '2024-03-11 09:30:00', '2024-03-11T09:30:00.000Z']) {
    it(`rewrites ${value} with the same digits`, async () => {
      const { form, day, time } = await open(value);

      expect(form.value.paid).toBe('2024-03-11 09:30');
      expect([day.value, time.selectedOptions[0]!.text.trim()]).toEqual(['2024-03-11', '09:30']);
    });
  }

  it('stays empty until there is a day, and says so when one was left half typed', async () => {
    const { fixture, form, element, day, time } = await open(null);
    await userEvent.selectOptions(time, '10:00');
    // A time without a day joins to null, but the inner group remembers 10:00, which comes back
    // below as soon as a day is filled in.
    expect([form.value.paid, form.valid]).toEqual([null, true]);

    day.focus();
    // The browser gives an empty value with badInput set, which makes the control invalid while
    // its value stays null.
    await userEvent.keyboard('03');
    await userEvent.click(element.querySelector('button')!);
    await fixture.whenStable();
    expect([form.value.paid, form.valid]).toEqual([null, false]);
    expect(element.innerText).toContain('Invalid value for this field');

    await userEvent.fill(day, '2024-03-11');
    await fixture.whenStable();
    expect([form.value.paid, form.valid]).toEqual(['2024-03-11 10:00', true]);
    expect(element.innerText).not.toContain('Invalid');
  });
});
