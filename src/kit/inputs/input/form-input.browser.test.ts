/*
 * Uses the input field in a real browser as a user would, with keys, pasted text and clicks
 * elsewhere, and compares the text in the field with the value and validity of the control. The
 * open() helper sets the type and the limit before the first render and returns the actions that
 * the tests combine. Number tests replace earlier text by selecting all of it first, because
 * type() and paste() insert at the caret and clear nothing.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators, type ValidatorFn } from '@angular/forms';
import { userEvent } from 'vitest/browser';
import { FormInputComponent, type FormInputType } from './form-input.component';

const required: ValidatorFn = (control) => Validators.required(control);

@Component({
  imports: [FormInputComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form">
    <vn-form-input formControlName="field" label="Field" [type]="type()" [maxCharactersCount]="max()" />
    <button type="button">Elsewhere</button>
  </form>`,
})
class ScreenComponent {
  readonly type = signal<FormInputType>('text');
  readonly max = signal<number | false>(false);
  readonly form = new FormGroup({ field: new FormControl('') });
}

describe('a field', () => {
  /** What a user meets: a labelled field, keys, and the texts around it. */
  const open = async (type: FormInputType, max: number | false = false) => {
    const fixture = TestBed.createComponent(ScreenComponent);
    fixture.componentInstance.type.set(type);
    fixture.componentInstance.max.set(max);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    // The field is found through its label, so a label that points to the wrong id breaks these
    // tests too.
    const field = element.querySelector<HTMLInputElement>(`#${element.querySelector('label')!.htmlFor}`)!;
    return {
      control: fixture.componentInstance.form.controls.field,
      field,
      type: async (keys: string) => {
        field.focus();
        await userEvent.keyboard(keys);
      },
      leave: async () => {
        await userEvent.click(element.querySelector('button:last-of-type')!);
        await fixture.whenStable();
      },
      paste: async (text: string) => {
        field.focus();
        // Inserts at the caret or over the selection and fires input events as typing does;
        // setting the value from code would fire none.
        document.execCommand('insertText', false, text);
        await fixture.whenStable();
      },
      text: async () => {
        await fixture.whenStable();
        return element.innerText;
      },
    };
  };

  // Either mark may be the decimal one: "1.234,50" and "1,234.50" both give 1234.50. The place of
  // the caret counts as well: in "125{ArrowLeft}," the comma lands before the 5 and gives 12.5.
  const numbers: [keys: string, value: string][] = [
    ['12,5', '12.5'],
    ['12.5', '12.5'],
    ['12,', '12'],
    ['12,5.7', '12.57'],
    ['1,,5', '1.5'],
    ['125{ArrowLeft},', '12.5'],
    [',5', '.5'],
    ['1.234,50', '1234.50'],
    ['1,234.50', '1234.50'],
    ['1.234.567,8', '1234567.8'],
    ['-3', '-3'],
  ];
  for (const [keys, value] of numbers) {
    it(`reads the typed number ${keys} as ${value}`, async () => {
      const { control, field, type, leave } = await open('number');
      await type(keys);
      expect(control.value).toBe(value);

      // While the user types, only the control's value is checked. The text in the field is
      // compared after leaving, when "12," must have become "12".
      await leave();
      expect([field.value, control.valid]).toEqual([value, true]);
    });
  }

  it('reads a pasted number with blanks, and keeps what is no number until it is corrected', async () => {
    const { control, field, paste, type, leave, text } = await open('number');
    await paste('1 234,50');
    expect(control.value).toBe('1234.50');

    await type('{Control>}a{/Control}');
    await paste('€1,240.50');
    await leave();
    // Text that cannot be read as a number stays in both field and control, marked invalid, so the
    // user can see and correct it.
    expect([field.value, control.value, control.valid]).toEqual(['€1,240.50', '€1,240.50', false]);
    expect(await text()).toContain('Invalid value for this field');

    await type('{Control>}a{/Control}1240');
    expect([control.value, control.valid]).toEqual(['1240', true]);
    expect(await text()).not.toContain('Invalid');
  });

  it('takes no third decimal of money: 1,200 may mean twelve hundred', async () => {
    const { control, field, type, leave, text } = await open('number');
    for (const keys of ['1,200', '1.200', '12.996']) {
      await type(`{Control>}a{/Control}${keys}`);
      await leave();
      // The keys stand in both arrays so that a failing case names itself.
      expect([keys, control.valid]).toEqual([keys, false]);
    }
    expect(await text()).toContain('Invalid value for this field');

    // Nobody has to correct what the server has worked out.
    control.reset('12.9960');
    // A value set by code is rounded to the two decimals that are the default: 12.9960 becomes
    // 13.00, in the control as well as in the field. The same excess typed by hand, as in 12.996,
    // is refused above.
    expect([field.value, control.value, control.valid]).toEqual(['13.00', '13.00', true]);
  });

  it('reads pasted thousands whichever way they are marked', async () => {
    const { control, paste, type } = await open('number');
    for (const text of ['1.234,50', '1,234.50', '-1 234,50']) {
      await paste(text);
      // Math.abs lets one expectation serve the negative text too.
      expect(Math.abs(Number(control.value))).toBe(1234.5);
      await type('{Control>}a{/Control}');
    }
  });

  it('lets a number be emptied', async () => {
    const { control, type } = await open('number');
    await type('7{Backspace}');

    // An emptied number is null, not the empty text that the control started with.
    expect([control.value, control.valid]).toEqual([null, true]);
  });

  it('keeps the point while a screen writes back every value that it hears', async () => {
    const { control, type } = await open('number');
    // Writes each value back while the user is still typing. After "12," the control holds "12";
    // putting that into the field would drop the comma, and the next key would make 125.
    control.valueChanges.subscribe((value) => control.setValue(value, { emitEvent: false }));
    await type('12,5');

    expect(control.value).toBe('12.5');
  });

  it('does not pass over a date that was left half typed', async () => {
    const { control, type, leave, text } = await open('date');
    // Two digits do not fill a date, so the browser reports an empty value with badInput, which
    // DateFieldDirective turns into a pattern error.
    await type('12');
    await leave();
    expect(control.valid).toBe(false);
    expect(await text()).toContain('Invalid value for this field');

    control.setValue('2026-05-12');
    expect(control.valid).toBe(true);
    expect(await text()).not.toContain('Invalid');

    // This day is complete, but its year begins with 0, which the same directive refuses as a year
    // that was not typed to its end.
    control.setValue('0026-05-12');
    expect(control.valid).toBe(false);
  });

  it('counts letters past the limit of one line, which the form’s own rule refuses, and stops several lines there', async () => {
    const line = await open('text', 255);
    line.control.addValidators([required, Validators.maxLength(255)]);
    // The letter takes two bytes in UTF-8 but counts as one character, so the counter must say 300
    // and not 600.
    await line.paste('ж'.repeat(300));
    await line.leave();
    expect(await line.text()).toContain('(300/255)');
    expect(await line.text()).toContain('This field is too long');
    // One line keeps all that was pasted; the refusal comes from the maxLength rule added above.
    // The field of several lines below has no such rule and cuts the text at 255 itself.
    expect(line.control.value).toHaveLength(300);

    const lines = await open('textarea', 255);
    await lines.paste('ж'.repeat(300));
    expect(lines.control.value).toHaveLength(255);
  });

  it('shows and hides a password', async () => {
    const { field } = await open('password');
    // The eye is looked up beside the field, and each click on it switches the type of the same
    // element.
    const eye = field.parentElement!.querySelector('button')!;
    await userEvent.click(eye);
    expect(field.type).toBe('text');

    await userEvent.click(eye);
    expect(field.type).toBe('password');
  });
});
