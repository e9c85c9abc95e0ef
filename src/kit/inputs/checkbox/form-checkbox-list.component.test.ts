/*
 * Exercises the list of ticks inside a real form, from "select all" to the row that ticks itself.
 * Each test calls `open`, which builds the screen, fills the form array and hands back helpers
 * bound to that screen. The helpers `text` and `press` wait for the screen to settle first, so a
 * test may change rows or signals and use them straight away.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormArray, FormGroup, ReactiveFormsModule, Validators, type ValidatorFn } from '@angular/forms';
import { selectionRow, type SelectionRow } from '../selection-row';
import { FormCheckboxListComponent } from './form-checkbox-list.component';

/**
 * On an array this looks only at the length: one row satisfies it, ticked or not.
 */
const required: ValidatorFn = (control) => Validators.required(control);

/**
 * Two branches are needed because the list offers its button only while `addNewResource` has a
 * listener, and a binding in a template can't be taken away again.
 */
@Component({
  imports: [FormCheckboxListComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form">
    @if (offersNew()) {
      <vn-form-checkbox-list formArrayName="rows" (addNewResource)="asked = asked + 1" />
    } @else {
      <vn-form-checkbox-list formArrayName="rows" (changeEvent)="changed.push($event)" />
    }
  </form>`,
})
class ScreenComponent {
  readonly offersNew = signal(false);
  readonly form = new FormGroup({ rows: new FormArray<SelectionRow>([]) });
  readonly changed: number[] = [];
  asked = 0;
}

describe('a list of ticks', () => {
  const open = async (names: string[], validator: ValidatorFn | null = null) => {
    const fixture = TestBed.createComponent(ScreenComponent);
    const screen = fixture.componentInstance;
    const { rows } = screen.form.controls;
    // Setting validators doesn't recompute validity by itself; the next `push` does.
    rows.setValidators(validator);
    for (const name of names) rows.push(selectionRow({ id: name }, name, false));
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return {
      screen,
      rows,
      // A locked tick is left out of `value`, so the test with locked rows reads `getRawValue`
      // instead.
      ticks: () => rows.value.map(({ selected }) => selected),
      text: async () => {
        await fixture.whenStable();
        // The parts come in the order of the page, not of the selector, so the expected texts also
        // fix the layout.
        const parts = [...element.querySelectorAll('vn-form-label, vn-form-button, li')];
        return parts.map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim());
      },
      press: async (text: string) => {
        await fixture.whenStable();
        // The first match is clicked. Case counts, so "Select all" doesn't find "Unselect all"; a
        // text that is nowhere makes the test fail here.
        [...element.querySelectorAll<HTMLElement>('button, label')].find((e) => e.textContent.includes(text))!.click();
        await fixture.whenStable();
      },
    };
  };

  it('ticks all rows and none, and tells which one the user has changed', async () => {
    const { screen, rows, ticks, text, press } = await open(['Ana', 'Boris']);
    const heard: unknown[] = [];
    rows.valueChanges.subscribe(() => heard.push(ticks()));
    await press('Select all');
    await press('Unselect all');
    // One entry for each press, not for each row: `tickAll` sets the rows silently and lets the
    // array report once at the end.
    expect(heard).toEqual([
      [true, true],
      [false, false],
    ]);

    await press('Boris');
    // Only the place of Boris, 1, has been reported; the two presses that changed all rows sent no
    // `changeEvent`.
    expect([ticks(), screen.changed, await text()]).toEqual([
      [false, true],
      [1],
      ['Resource', 'Select all', 'Ana', 'Boris'],
    ]);
  });

  it('ticks and hides the only row of a required list, also when it comes later', async () => {
    const { rows, ticks, text } = await open([], required);
    rows.push(selectionRow({ id: '1' }, 'Lake Street', false));
    // The push makes the array report a change, on which the list ticks its single row. Nothing is
    // left to ask, so label, button and row are all gone.
    expect([ticks(), await text()]).toEqual([[true], []]);

    rows.push(selectionRow({ id: '2' }, 'Harbour', false));
    // The first row keeps the tick it was given, although the question is now shown.
    expect([ticks(), await text()]).toEqual([
      [true, false],
      ['Resource *', 'Select all', 'Lake Street', 'Harbour'],
    ]);
  });

  it('leaves locked rows alone, and shows the only one', async () => {
    const { rows, text, press } = await open([], required);
    const locked = selectionRow({ id: 'Ana' }, 'Ana', false);
    // Locked before the push, since the list would otherwise tick it at once as the only open row.
    locked.controls.selected.disable();
    rows.push(locked);
    expect([locked.getRawValue().selected, await text()]).toEqual([false, ['Resource *', 'Select all', 'Ana']]);

    rows.push(selectionRow({ id: 'Boris' }, 'Boris', false));
    await press('Select all');
    expect(rows.getRawValue().map(({ selected }) => selected)).toEqual([false, true]);
  });

  it('offers a new record only while there is none and somebody makes one', async () => {
    const { screen, text, press } = await open([]);
    // No button yet: this branch of the screen doesn't listen for new records.
    expect(await text()).toEqual(['Resource']);

    screen.offersNew.set(true);
    await press('Add new');
    expect(screen.asked).toBe(1);
  });
});
