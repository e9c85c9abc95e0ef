/*
 * Tries both validators inside real groups, because each reaches beyond its own control: the first
 * reads a sibling through the parent, the second sits on the group and writes its error on the
 * lists below.
 */
import { FormArray, FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import { compareErrorValidator, formArrayErrorValidator } from './form-validators';

const required: ValidatorFn = (control) => Validators.required(control);

describe('compareErrorValidator', () => {
  // Both sides are compared as numbers: '80' beside '100' is refused, though as text it would be
  // the greater one. 'soon' becomes NaN, which is never <= 100, so it passes. An empty price
  // counts as 0, so '0' is refused.
  const cases: [oldPrice: unknown, price: unknown, isWrong: boolean][] = [
    [120, 100, false],
    ['120', '100', false],
    [100, 100, true],
    ['80', '100', true],
    ['', 100, false],
    [null, 100, false],
    ['0', '', true],
    ['soon', 100, false],
  ];
  for (const [oldPrice, price, isWrong] of cases) {
    it(`${isWrong ? 'refuses' : 'takes'} an old price of ${JSON.stringify(oldPrice)} beside ${JSON.stringify(price)}`, () => {
      const form = new FormGroup({
        price: new FormControl(price),
        old_price: new FormControl(oldPrice, compareErrorValidator('price')),
      });
      // The control first validated itself before it had a parent, when the price read as NaN and
      // nothing could fail.
      form.controls.old_price.updateValueAndValidity();

      expect(form.controls.old_price.hasError('compareError')).toBe(isWrong);
    });
  }
});

describe('formArrayErrorValidator', () => {
  const row = (selected: boolean) => new FormGroup({ selected: new FormControl(selected) });

  it('keeps a form invalid until a row of every list is ticked', () => {
    const locations = new FormArray([row(false), row(false)], required);
    const employees = new FormArray([row(true)]);
    const form = new FormGroup(
      { locations, employees },
      formArrayErrorValidator('selected', ['locations', 'employees']),
    );
    expect([form.valid, locations.errors, employees.errors]).toEqual([false, { formArrayError: true }, null]);

    locations.at(1).controls.selected.setValue(true);
    expect([form.valid, locations.errors]).toEqual([true, null]);

    // The emptied list first gets the error of `required`; the group's rule runs after it and
    // replaces that with its own.
    locations.clear();
    expect([form.valid, locations.errors]).toEqual([false, { formArrayError: true }]);
  });

  it('leaves the other errors of a list in place', () => {
    const few: ValidatorFn = ({ value }) => ((value as unknown[]).length < 2 ? { few: true } : null);
    // The ticked row satisfies the flag, so the rule returns without touching the errors.
    const list = new FormArray([row(true)], few);
    const form = new FormGroup({ list }, formArrayErrorValidator('selected', ['list']));

    expect([form.valid, list.errors]).toEqual([false, { few: true }]);
  });
});
