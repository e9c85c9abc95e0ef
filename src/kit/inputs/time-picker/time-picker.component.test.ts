/*
 * Runs two pickers in one form, a "datetime" one in steps of 5 minutes and a "time" one in steps
 * of 30. The cases check what the control holds against what the native select shows, under a
 * clock that stands still just before midnight UTC.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TimePickerComponent } from './time-picker.component';

@Component({
  imports: [ReactiveFormsModule, TimePickerComponent],
  template: `<form [formGroup]="form">
    <vn-form-time-picker formControlName="start" />
    <vn-form-time-picker formControlName="opens" type="time" [step]="30" />
  </form>`,
})
class ScreenComponent {
  readonly form = new FormGroup({ start: new FormControl(''), opens: new FormControl('12:15') });
}

describe('a time picker', () => {
  // Only `Date` is faked. Real timers go on, so that waiting for the fixture can end.
  beforeEach(() => vi.useFakeTimers({ now: new Date('2026-03-28T23:50:00Z'), toFake: ['Date'] }));
  afterEach(() => vi.useRealTimers());

  const open = async () => {
    const fixture = TestBed.createComponent(ScreenComponent);
    await fixture.whenStable();
    const [start, opens] = (fixture.nativeElement as HTMLElement).querySelectorAll('select');
    const chosen = async (select = start!) => {
      await fixture.whenStable();
      return select.selectedOptions[0]?.text.trim();
    };
    return { form: fixture.componentInstance.form, start: start!, opens: opens!, chosen };
  };

  it('moves times onto today without an event, also once midnight has passed', async () => {
    const { form, chosen } = await open();
    // The control started empty, so the picker itself set noon of the faked day.
    expect([await chosen(), form.value.start]).toEqual(['12:00', '2026-03-28T12:00:00.000Z']);

    const heard: unknown[] = [];
    form.controls.start.valueChanges.subscribe((value) => heard.push(value));
    vi.setSystemTime('2026-03-29T00:10:00Z');
    form.controls.start.setValue('2024-01-01T09:30:00.000Z');
    expect([await chosen(), form.value.start]).toEqual(['09:30', '2026-03-29T09:30:00.000Z']);
    // The one event is the test's own `setValue`; moving the value from 2024 onto the new day
    // emits none.
    expect(heard).toHaveLength(1);
  });

  it('lists a time beside its grid once, in its place', async () => {
    const { form, start, chosen } = await open();
    // 09:32 lies beside the 5 minute grid and is added to the list, 10:00 is already on it, and
    // the second 09:32 must not be added again.
    for (const time of ['09:32', '10:00', '09:32']) form.controls.start.setValue(`2026-03-28T${time}:00.000Z`);
    expect(await chosen()).toBe('09:32');

    const times = [...start.options].map(({ text }) => text.trim());
    expect(times.slice(times.indexOf('09:30'), times.indexOf('09:30') + 3)).toEqual(['09:30', '09:32', '09:35']);
    // 24 hours of 12 times make 288, and 09:32 is the one more.
    expect(times).toHaveLength(24 * 12 + 1);
  });

  it('keeps and shows a plain time that it does not offer', async () => {
    const { form, opens, chosen } = await open();

    // Values of type "time" are not moved or added to the picker's own times. The grid has 24 × 2
    // = 48 options, and the select adds the missing 12:15 as the 49th.
    expect([form.value.opens, await chosen(opens), opens.options.length]).toEqual(['12:15', '12:15', 49]);
  });
});
