import { Location } from '@angular/common';
import { ApplicationRef, DOCUMENT, inject, Injectable } from '@angular/core';
import { FormArray, FormGroup, type AbstractControl } from '@angular/forms';
import { Translator } from '../../core/texts/translator';
import { Logger } from '../../core/log/logger';
import { ToastService } from '../../core/toast/toast.service';
import { showFirstFault } from './show-first-fault';

/** Checks a form before it is saved. */
@Injectable({ providedIn: 'root' })
export class FormService {
  private readonly logger = new Logger('FormService');
  private readonly toasts = inject(ToastService);
  private readonly translator = inject(Translator);
  private readonly application = inject(ApplicationRef);
  /** What was last said of a form. */
  private complaint = 0;
  /** By the control that they fill. */
  private readonly choices = new WeakMap<AbstractControl, Promise<void>>();

  constructor() {
    inject(DOCUMENT).addEventListener('input', () => this.toasts.outdateTry());
    inject(Location).onUrlChange(() => this.toasts.remove(this.complaint));
  }

  /** The list to choose from is on its way. An empty control is nobody's fault until the returned function is called. */
  awaitChoices(control: AbstractControl): () => void {
    let arrive!: () => void;
    const arrival = new Promise<void>((resolve) => (arrive = resolve));
    this.choices.set(control, arrival);
    void arrival.then(() => this.choices.get(control) === arrival && this.choices.delete(control));
    return arrive;
  }

  /** Call it first when a form is to be saved. Rejects when it may not be; the user has been told why. */
  async isValid(form: FormGroup | FormArray): Promise<true> {
    this.toasts.beginTry();
    emptyBlanks(form);
    if (form.valid) return true;
    const awaited = Object.values<AbstractControl>(form.controls).find((control) => this.choices.has(control));
    if (awaited) {
      await this.choices.get(awaited);
      return this.isValid(form);
    }
    this.validateAllFormFields(form);
    // eslint-disable-next-line @typescript-eslint/only-throw-error -- callers only ask whether it may be saved
    throw false;
  }

  /** Lets every field show its errors, and names the first one in a toast. */
  validateAllFormFields(form: FormGroup | FormArray): void {
    const invalid = this.touchAll(form);
    if (invalid === null) return;
    const key = `form_service_${invalid}_required`;
    const hasText = this.translator.translate(key) !== key;
    if (!hasText) this.logger.debug('Key not found', key);
    this.toasts.error(hasText ? key : 'Please correct all form errors');
    this.complaint = this.toasts.lastId;
  }

  /** Leads to the first field that is wrong now: the marks of what was typed a moment ago come with the next picture. */
  showFirstFault(element: HTMLElement): void {
    this.application.tick();
    showFirstFault(element);
  }

  /** The name of the first thing that is wrong: empty when it has none, null when nothing is. */
  private touchAll(form: FormGroup | FormArray): string | null {
    let first: string | null = null;
    for (const [name, child] of Object.entries<AbstractControl>(form.controls)) {
      if (child instanceof FormGroup) {
        const firstInside = this.touchAll(child);
        first ??= firstInside;
        continue;
      }
      // An array counts as one control: its elements are not marked.
      child.markAsTouched({ onlySelf: true });
      if (child.invalid) first ??= name;
    }
    if (form instanceof FormGroup && form.invalid) first ??= (form.errors?.['formArrayCrossError'] as string) ?? '';
    return first;
  }
}

/** Blanks alone are no text: whatever had them for a name would be an empty row in every list. */
function emptyBlanks(form: FormGroup | FormArray): void {
  for (const control of Object.values<AbstractControl>(form.controls)) {
    if (control instanceof FormGroup || control instanceof FormArray) emptyBlanks(control);
    else if (typeof control.value === 'string' && /^\s+$/.test(control.value)) control.setValue('');
  }
}
