/*
 * Feeds a bare control to the error list, without a form around it, and reads the lines before the
 * control is touched, while it is wrong and after it is mended.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl, Validators } from '@angular/forms';
import { FormErrorsComponent } from './form-errors.component';

describe('errors under a field', () => {
  it('show once the user has been there, one message for each broken rule, and go when it is mended', async () => {
    const control = new FormControl('ab', [Validators.pattern(/^\d+$/), Validators.minLength(3)]);
    const fixture = TestBed.createComponent(FormErrorsComponent);
    fixture.componentRef.setInput('control', control);
    const shown = async () => {
      await fixture.whenStable();
      const lines = (fixture.nativeElement as HTMLElement).querySelectorAll('span');
      return [...lines].map((line) => line.textContent);
    };
    expect(await shown()).toEqual([]);

    control.markAsTouched();
    // The order is that of the message table, not of the validators: the length comes first
    // although the pattern was given first.
    expect(await shown()).toEqual(['This field is too short', 'Invalid value for this field']);

    control.setValue('123');
    expect(await shown()).toEqual([]);
  });
});
