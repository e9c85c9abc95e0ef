/*
 * Runs `isValid` on small forms and looks at three results: whether it lets the form through,
 * which toast the user gets, and which controls end up touched. The toast depends on the first
 * wrong control in the order of the form, and on whether a text exists for its name.
 */
import { TestBed } from '@angular/core/testing';
import { FormArray, FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import { ToastService } from '../../core/toast/toast.service';
import { FormService } from './form.service';

const required: ValidatorFn = (control) => Validators.required(control);
const empty = () => new FormControl('', required);
const filled = () => new FormControl('Ana', required);

describe('FormService', () => {
  // A refusal rejects with the bare value false, which the catch turns into the result. The toasts
  // are read only after that has settled.
  const check = async (form: FormGroup | FormArray) => ({
    result: await TestBed.inject(FormService)
      .isValid(form)
      .catch((refusal: unknown) => refusal),
    toasts: TestBed.inject(ToastService)
      .toasts()
      .map(({ message }) => message),
  });

  it('lets a valid form through without a word', async () => {
    const form = new FormGroup({ name: filled() });

    expect(await check(form)).toEqual({ result: true, toasts: [] });
    // Only a refused form gets its controls marked.
    expect(form.touched).toBe(false);
  });

  const fallback = 'Please correct all form errors';
  // Blanks pass `required` until `isValid` empties them. A list is named itself because its rows
  // are not searched. The rule that blames no control yields an empty name, for which no text is
  // found. A group with all fields disabled is neither valid nor invalid, so it is refused without
  // a toast.
  const refused: [what: string, form: () => FormGroup | FormArray, toasts: string[]][] = [
    ['the first of two wrong fields', () => new FormGroup({ name: empty(), client: empty() }), ['name']],
    ['a field that holds nothing but blanks', () => new FormGroup({ name: new FormControl('  ', required) }), ['name']],
    ['a wrong field without a text of its own', () => new FormGroup({ phone: empty() }), [fallback]],
    [
      'a wrong field in a nested group, and not the groups around it',
      () => new FormGroup({ inner: new FormGroup({ price: empty() }), name: empty() }),
      ['price'],
    ],
    [
      'a list with a wrong row by the name of the list',
      () => new FormGroup({ employees: new FormArray([new FormGroup({ id: empty() })]) }),
      ['employees'],
    ],
    [
      'the control that a rule of the whole form blames',
      () => new FormGroup({ name: filled() }, () => ({ formArrayCrossError: 'resources' })),
      ['resources'],
    ],
    [
      'something, when a rule of the whole form blames no control',
      () => new FormGroup({ name: filled() }, () => ({ overlap: true })),
      [fallback],
    ],
    [
      'nothing while all fields are disabled',
      () => new FormGroup({ name: new FormControl({ value: '', disabled: true }) }),
      [],
    ],
  ];
  for (const [what, build, toasts] of refused) {
    it(`refuses a form and names ${what}`, async () => {
      // A name stands for its translation key: 'price' becomes `form_service_price_required`.
      const expected = toasts.map((name) => (name === fallback ? name : `form_service_${name}_required`));

      expect(await check(build())).toEqual({ result: false, toasts: expected });
    });
  }

  it('marks every field after the first wrong one too, but no row of a list', async () => {
    const row = empty();
    const form = new FormGroup({
      name: empty(),
      inner: new FormGroup({ price: empty() }),
      rows: new FormArray([row]),
      last: filled(),
    });
    await check(form);

    expect([form.controls.inner.controls.price, form.controls.rows, form.controls.last].map((c) => c.touched)).toEqual([
      true,
      true,
      true,
    ]);
    // The row is invalid too, yet stays unmarked: the walk enters groups, but treats an array as
    // one control.
    expect(row.touched).toBe(false);
  });
});
