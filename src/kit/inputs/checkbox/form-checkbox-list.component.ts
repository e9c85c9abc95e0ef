import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  EventEmitter,
  inject,
  input,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule, type FormArray } from '@angular/forms';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../basics/button/form-button.component';
import { BaseFormControl } from '../base-form-control';
import { FormCheckboxComponent } from './form-checkbox.component';
import { followed } from '../../forms/followed';
import { isRequired } from '../is-required';
import { FormLabelComponent } from '../label/form-label.component';
import type { SelectionRow } from '../selection-row';

/** The rows of a form array as ticks. Whoever places it, on the array or inside an input that stands there, fills it. */
@Component({
  selector: 'vn-form-checkbox-list',
  imports: [FormButtonComponent, FormCheckboxComponent, FormLabelComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './form-checkbox-list.component.html',
  styleUrls: ['../rows.css', '../columns.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormCheckboxListComponent extends BaseFormControl {
  readonly label = input('Resource');
  readonly title = input<string>();
  /** Shown as it is: callers translate it. */
  readonly notFound = input<string>();
  /** Until then no rows mean nothing: whoever loads them says when they are there. */
  readonly isAnswered = input(true);
  readonly allowSelectAll = input(true);
  /** A required list with one row needs no question. */
  readonly hideAndSelectIfSingleResource = input(true);

  /** An emitter, because the button shows only while somebody listens. */
  @Output() readonly addNewResource = new EventEmitter<void>();
  /** The place of the row whose tick the user has changed. */
  @Output() readonly changeEvent = new EventEmitter<number>();

  protected readonly icons = IconsEnum;
  protected readonly rows = computed(() => [...(followed(this.form) as FormArray<SelectionRow>).controls]);
  protected readonly validator = computed(() => isRequired(followed(this.form)));
  /** Without those that are locked. */
  private readonly choices = computed(() =>
    this.rows().flatMap(({ controls: { selected } }) => (selected.enabled ? [selected] : [])),
  );
  protected readonly hideCheckboxList = computed(
    () =>
      this.validator() &&
      this.hideAndSelectIfSingleResource() &&
      this.rows().length === 1 &&
      this.choices().length === 1,
  );
  protected readonly checkAllForSelect = computed(
    () => this.choices().length > 0 && this.choices().every(({ value }) => value),
  );

  private readonly destroyRef = inject(DestroyRef);

  override onInit(): void {
    super.onInit();
    this.selectSingle();
    this.form.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.selectSingle());
  }

  selectAll(): void {
    this.tickAll(true);
  }

  unselectAll(): void {
    this.tickAll(false);
  }

  private tickAll(selected: boolean): void {
    for (const choice of this.choices()) choice.setValue(selected, { emitEvent: false });
    this.form.markAsDirty();
    this.form.updateValueAndValidity();
  }

  private selectSingle(): void {
    const only = this.hideCheckboxList() ? this.choices()[0] : null;
    if (only && !only.value) only.setValue(true);
  }
}
