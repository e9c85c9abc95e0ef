/*
 * Checks that radio buttons follow their own control, using two forms on one page whose groups
 * have the same control name. The first test moves one form by click and by code and expects the
 * other to stay put. The second lets a form undo a choice while it is being made.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { FormRadioComponent } from './form-radio.component';

@Component({
  imports: [FormRadioComponent, ReactiveFormsModule],
  template: `
    @for (form of forms; track $index) {
      <div [formGroup]="form">
        <vn-form-radio formControlName="reason" label="Break" value="break" />
        <vn-form-radio formControlName="reason" label="Closing" value="closing" />
      </div>
    }
  `,
})
class TwoFormsComponent {
  /**
   * One form starts at "break" and the other at "closing", so the four buttons, two for each form,
   * read true, false, false, true.
   */
  readonly forms = ['break', 'closing'].map((reason) => new FormGroup({ reason: new FormControl(reason) }));
}

describe('radio buttons', () => {
  it('choose in their own form only, though another open form has a group of the same name', async () => {
    const fixture = TestBed.createComponent(TwoFormsComponent);
    const { forms } = fixture.componentInstance;
    const element = fixture.nativeElement as HTMLElement;
    const state = async () => {
      await fixture.whenStable();
      return {
        shown: [...element.querySelectorAll('input')].map(({ checked }) => checked),
        held: forms.map(({ value }) => value.reason),
      };
    };
    expect(await state()).toEqual({ shown: [true, false, false, true], held: ['break', 'closing'] });

    element.querySelectorAll('label')[1]!.click();
    expect(await state()).toEqual({ shown: [false, true, false, true], held: ['closing', 'closing'] });

    // Without an event `valueChanges` stays silent, yet the buttons must still show the new value.
    forms[0]!.controls.reason.setValue('break', { emitEvent: false });
    expect(await state()).toEqual({ shown: [true, false, false, true], held: ['break', 'closing'] });
  });

  it('go back when the form refuses the choice', async () => {
    const fixture = TestBed.createComponent(TwoFormsComponent);
    const { reason } = fixture.componentInstance.forms[0]!.controls;
    await fixture.whenStable();
    // Runs inside the click's own `setValue`, so the control ends at the value it had before.
    // Leaving out `emitEvent: false` would call this subscriber again without end.
    reason.valueChanges.subscribe(() => reason.setValue('break', { emitEvent: false }));
    const buttons = (fixture.nativeElement as HTMLElement).querySelectorAll('input');
    buttons[1]!.click();
    await fixture.whenStable();

    // The browser has moved the mark to the second button by itself, so it must be written back
    // although the value ends up unchanged.
    expect([buttons[0]!.checked, buttons[1]!.checked]).toEqual([true, false]);
  });
});
