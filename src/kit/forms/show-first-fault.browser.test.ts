/*
 * Submits a form right after its first field was filled, and expects the cursor in the second,
 * which is still empty. A browser is needed because the search for the field skips whatever has no
 * client rectangles, and because real focus is followed.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators, type ValidatorFn } from '@angular/forms';
import { FormService } from './form.service';

const required: ValidatorFn = (control) => Validators.required(control);

@Component({
  imports: [ReactiveFormsModule],
  template: `<form [formGroup]="form" (ngSubmit)="submit()">
    <input formControlName="email" />
    <input formControlName="password" />
  </form>`,
})
class ScreenComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly forms = inject(FormService);
  readonly form = new FormGroup({ email: new FormControl('', required), password: new FormControl('', required) });

  protected submit(): void {
    this.forms.showFirstFault(this.element);
  }
}

it('leads to the empty field when the one before it was filled a moment ago', async () => {
  const fixture = TestBed.createComponent(ScreenComponent);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const [email, password] = element.querySelectorAll('input');
  // Records every stop of the focus, as the final `activeElement` would hide a detour. The email
  // field loses its `ng-invalid` class only with the next change detection, so a search before
  // that would lead there first.
  const visited: EventTarget[] = [];
  element.addEventListener('focusin', ({ target }) => visited.push(target!));

  email!.value = 'ana@varnel.test';
  email!.dispatchEvent(new Event('input'));
  element.querySelector('form')!.requestSubmit();
  await vi.waitFor(() => expect(document.activeElement).toBe(password));
  expect(visited).toEqual([password]);
});
