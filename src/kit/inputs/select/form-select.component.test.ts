/*
 * Runs the select inside a real reactive form and judges it by its native `select` element. The
 * helper `open` fills the control first and the options later, then returns ways to read the texts
 * and to choose as a user would. The cases cover records, plain values, choices missing from the
 * options and the kinds of empty value.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { FormSelectComponent } from './form-select.component';

@Component({
  imports: [FormSelectComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form">
    <vn-form-select formControlName="choice" [options]="options()" [defaultOption]="hasDefault()" />
  </form>`,
})
class ScreenComponent {
  readonly options = signal<readonly unknown[]>([]);
  readonly hasDefault = signal(false);
  readonly form = new FormGroup({ choice: new FormControl<unknown>(null) });
}

describe('a select', () => {
  const open = async (options: unknown[], value: unknown, hasDefault = false) => {
    const fixture = TestBed.createComponent(ScreenComponent);
    const { form } = fixture.componentInstance;
    form.controls.choice.setValue(value);
    fixture.componentInstance.hasDefault.set(hasDefault);
    await fixture.whenStable();
    // Records come from the server after the form was filled.
    fixture.componentInstance.options.set(options);
    await fixture.whenStable();
    const select = (fixture.nativeElement as HTMLElement).querySelector('select')!;
    const clean = (text: string | undefined) => text?.replace(/\s+/g, ' ').trim();
    return {
      // Read anew at each call, while `texts` is a snapshot taken once the options have arrived.
      shown: () => clean(select.selectedOptions[0]?.text),
      texts: [...select.options].map(({ text }) => clean(text)),
      choose: (index: number) => {
        select.selectedIndex = index;
        // Setting `selectedIndex` from a script fires no event, so the form would not hear of the
        // choice without this one.
        select.dispatchEvent(new Event('change'));
        return form.controls.choice.value;
      },
    };
  };

  const ana = { id: '1', attributes: { name: 'Ana' } };
  const boris = { id: '2', attributes: { name: 'Boris', deleted_at: '2026-01-01 10:00:00' } };

  it('shows another copy of a record as chosen, marks deleted ones and hands over the record itself', async () => {
    const select = await open([ana, boris], { id: '2' }, true);

    expect(select.texts).toEqual(['Please, select.', 'Ana', 'Boris (Deleted)']);
    expect(select.shown()).toBe('Boris (Deleted)');
    // `toBe` checks identity: the form gets the very object from the options, although it held a
    // copy with nothing but the id.
    expect(select.choose(1)).toBe(ana);
    expect(select.choose(0)).toBeNull();
  });

  it('hands over the position of plain and titled values as a text', async () => {
    const select = await open([{ title: 'Day' }, { title: 'Week' }, 'Month'], 1);

    // Without a reader the value of a plain option is its position as a text. The control holds
    // the number 1, which does not equal "1", so nothing is selected.
    expect([select.texts, select.shown()]).toEqual([['Day', 'Week', 'Month'], undefined]);
    expect(select.choose(2)).toBe('2');
  });

  it('keeps showing a choice that is no longer among the options, which cannot be chosen anew', async () => {
    const select = await open([ana], boris);

    // The missing record is labelled from its own attributes and stands first, which moves Ana to
    // position 1.
    expect([select.shown(), select.texts]).toEqual(['Boris (Deleted)', ['Boris (Deleted)', 'Ana']]);
    expect(select.choose(1)).toBe(ana);
    // An id alone has no name to show: "3" consists of digits and the options are not empty, so
    // the text is "Deleted".
    expect((await open([ana], '3')).shown()).toBe('Deleted');
  });

  for (const nothing of ['', null, undefined]) {
    it(`shows the empty choice for ${JSON.stringify(nothing)}`, async () => {
      expect((await open([ana], nothing, true)).shown()).toBe('Please, select.');
    });
  }
});
