/*
 * Drives the picker in a real browser through a small screen whose reactive form starts at 5
 * March. The steps build on one another: the calendar is opened from the keyboard, the month
 * changed, a day clicked, and the choice then cleared. Once a day is picked or cleared, the test
 * waits for the screen to settle before it compares the form's value with the page.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { userEvent } from 'vitest/browser';
import { BirthdayPickerComponent } from './birthday-picker.component';

@Component({
  imports: [BirthdayPickerComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form"><vn-birthday-picker formControlName="birthdate" /></form>`,
})
class ScreenComponent {
  readonly form = new FormGroup({ birthdate: new FormControl<string | null>('03-05') });
}

describe('a birthday', () => {
  it('is chosen by keyboard from a calendar that has a 29th of February, and can be taken away', async () => {
    const fixture = TestBed.createComponent(ScreenComponent);
    const { birthdate } = fixture.componentInstance.form.controls;
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const field = element.querySelector('input')!;
    expect(field.value).toBe('05 March');

    field.focus();
    await userEvent.keyboard('{Enter}');
    expect(element.querySelector('select')!.selectedOptions[0]!.text).toBe('March');
    await userEvent.selectOptions(element.querySelector('select')!, 'February');
    // The label is built with the pattern "D MMMM YYYY", so the fixed year shows up in it.
    await userEvent.click(element.querySelector('[aria-label="29 February 2024"]')!);
    await fixture.whenStable();
    // The missing select proves that the calendar has closed on the choice.
    expect([birthdate.value, field.value, element.querySelector('select')]).toEqual(['02-29', '29 February', null]);

    await userEvent.click(element.querySelector('[aria-label="Clear"]')!);
    await fixture.whenStable();
    expect([birthdate.value, field.value, element.querySelector('[aria-label="Clear"]')]).toEqual([null, '', null]);
  });
});
