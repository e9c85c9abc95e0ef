/*
 * Renders one label and swaps the rules of its control, counting the stars in the text after each
 * swap. The same fixture and control serve the whole test, so each expectation rests on the steps
 * before it.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl, Validators, type ValidatorFn } from '@angular/forms';
import { FormLabelComponent } from './form-label.component';

const required: ValidatorFn = (control) => Validators.required(control);
const mustBeTicked: ValidatorFn = (control) => Validators.requiredTrue(control);

describe('a label', () => {
  it('has a star while the rules of its control refuse an empty value', async () => {
    const control = new FormControl('Ana', Validators.maxLength(10));
    const fixture = TestBed.createComponent(FormLabelComponent);
    fixture.componentRef.setInput('label', 'name');
    const stars = async () => {
      await fixture.whenStable();
      // Text with one star splits into two parts, and 2 - 1 = 1.
      return (fixture.nativeElement as HTMLElement).textContent.split('*').length - 1;
    };
    expect(await stars()).toBe(0);

    fixture.componentRef.setInput('control', control);
    expect(await stars()).toBe(0);

    for (const rule of [required, mustBeTicked]) {
      // The control holds "Ana", which satisfies `required`, so the star cannot come from a
      // current error.
      control.setValidators([rule, Validators.maxLength(10)]);
      // Setting validators neither runs them nor emits an event; this call does both.
      control.updateValueAndValidity();
      expect(await stars()).toBe(1);
    }

    control.clearValidators();
    control.updateValueAndValidity();
    expect(await stars()).toBe(0);
  });
});
