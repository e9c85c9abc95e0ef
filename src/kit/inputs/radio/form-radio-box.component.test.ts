/*
 * Puts three single boxes on one control and a multiple box on another, then clicks them in turn.
 * Each press returns the chosen state of all four cards in page order, while `heard` collects what
 * the form emits over the whole test. The presses build on each other, so their order matters.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { FormRadioBoxComponent } from './form-radio-box.component';

@Component({
  imports: [FormRadioBoxComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form">
    @for (method of methods; track $index) {
      <vn-form-radio-box formControlName="method" [value]="method" [disable]="$index === 2" />
    }
    <vn-form-radio-box formControlName="notify" type="multiple" />
  </form>`,
})
class ScreenComponent {
  /**
   * The first two records are equal in content but are separate objects, so both show as chosen
   * while `toBe` still tells them apart. The third is disabled by its index, 2.
   */
  readonly methods = [{ id: '1' }, { id: '1' }, { id: '2' }];
  readonly form = new FormGroup({ method: new FormControl({ id: '1' }), notify: new FormControl(false) });
}

describe('radio boxes', () => {
  it('show every copy of the chosen record, take the very one that is clicked, and leave disabled ones alone', async () => {
    const fixture = TestBed.createComponent(ScreenComponent);
    const { form, methods } = fixture.componentInstance;
    const element = fixture.nativeElement as HTMLElement;
    const heard: unknown[] = [];
    form.valueChanges.subscribe((value) => heard.push(value));
    const press = async (index: number) => {
      element.querySelectorAll('label')[index]!.click();
      await fixture.whenStable();
      return [...element.querySelectorAll('label')].map((card) => card.classList.contains('chosen'));
    };
    await fixture.whenStable();

    expect(await press(1)).toEqual([true, true, false, false]);
    expect(form.value.method).toBe(methods[1]);

    // Neither press may write: the control already holds this very record, and box 2 is disabled.
    // So `heard` stays at the one entry from the first press.
    await press(1);
    await press(2);
    expect(form.value.method).toBe(methods[1]);
    expect(heard).toHaveLength(1);

    expect(await press(3)).toEqual([true, true, false, true]);
    expect(form.value.notify).toBe(true);
  });
});
