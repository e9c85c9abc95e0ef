import { computed, Directive, effect, input, untracked } from '@angular/core';
import type { FormArray } from '@angular/forms';
import { BaseFormControl } from '../../kit/inputs/base-form-control';
import type { RecordLike } from '../../kit/inputs/compare-values';
import { replaceRows, selectionRow, type SelectionRow } from '../../kit/inputs/selection-row';
import type { RecordList } from './loaded-checkbox-list';

/** Turns the records that its placer hands in into rows to tick. New records keep the ticks of the user. */
@Directive()
export abstract class BaseCheckboxResourceList<
  Option extends RecordLike,
  Chosen extends RecordLike = Option,
> extends BaseFormControl {
  readonly options = input<RecordList<Option> & { loaded?: boolean }>({ data: [], loaded: false });
  /** The records to tick. They count when the rows are built; changing them alone builds nothing. */
  readonly selectedJsonResources = input<RecordList<Chosen>>({ data: [] });

  constructor() {
    super();
    effect(() => {
      this.options();
      untracked(() => this.setUpFormArray());
    });
  }

  protected readonly isAnswered = computed(() => this.options().loaded !== false);

  get resourceArray(): FormArray<SelectionRow<Option>> {
    return this.form as FormArray<SelectionRow<Option>>;
  }

  /** Markup: escape what people have typed. */
  protected abstract generateLabel(option: Option): string;

  /** The id by which a row is one of the records to tick. */
  protected idOf({ id }: Option): string | undefined {
    return id;
  }

  protected isDisabled?(option: Option): boolean;

  protected isSelected(option: Option): boolean {
    return this.selectedJsonResources().data.some(({ id }) => id === this.idOf(option));
  }

  private setUpFormArray(): void {
    const earlier = this.resourceArray.getRawValue();
    const rows = this.options().data.map((option) => {
      const row = selectionRow(option, this.generateLabel(option), this.isSelected(option));
      if (this.isDisabled?.(option)) row.controls.selected.disable();
      return row;
    });
    for (const { name, selected, resource } of earlier) {
      // Two chairs may have one name, and a chair is named otherwise once there is a second one like it.
      const same = rows.find((row) => this.idOf(row.controls.resource.value) === this.idOf(resource));
      const alike = rows.find((row) => row.controls.name.value === name);
      (same ?? alike)?.controls.selected.setValue(selected);
    }
    replaceRows(this.resourceArray, rows);
  }
}
