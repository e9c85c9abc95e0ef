/*
 * Drives a slide of three choices through its control and through clicks, and reads back the title
 * of the marked one. The steps share one control, going from null to "0", "7" and "1", and the
 * last click must change nothing because the control is disabled by then.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { FormRadioSlideComponent } from './form-radio-slide.component';

@Component({
  imports: [FormRadioSlideComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form"><vn-form-radio-slide formControlName="state" [data]="states" /></form>`,
})
class ScreenComponent {
  readonly states = [
    { value: '1', title: 'Active' },
    { value: '0', title: 'Inactive' },
    { value: '', title: 'All' },
  ];
  /**
   * Null matches the choice with the value '', as both count as no value, so "All" is marked at
   * the start.
   */
  readonly form = new FormGroup({ state: new FormControl<string | null>(null) });
}

describe('a radio slide', () => {
  it('marks the choice that the control holds, and none for a value that is no choice', async () => {
    const fixture = TestBed.createComponent(ScreenComponent);
    const { state } = fixture.componentInstance.form.controls;
    const element = fixture.nativeElement as HTMLElement;
    const marked = async () => {
      await fixture.whenStable();
      // The sliding block must be there exactly when a choice is selected.
      expect(element.querySelectorAll('.block')).toHaveLength(element.querySelector('.selected') ? 1 : 0);
      return element.querySelector('.selected')?.textContent.trim();
    };
    expect(await marked()).toBe('All');

    element.querySelectorAll('label')[1]!.click();
    expect([await marked(), state.value]).toEqual(['Inactive', '0']);

    state.setValue('7');
    expect(await marked()).toBeUndefined();

    state.setValue('1');
    state.disable();
    // The button is disabled by an effect, so the click has to wait until that has run.
    await fixture.whenStable();
    element.querySelectorAll('label')[1]!.click();
    expect([await marked(), state.value]).toEqual(['Active', '1']);
  });
});
