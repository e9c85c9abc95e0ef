import { computed, Directive, EnvironmentInjector, inject, input, type Type } from '@angular/core';
import { FormControl, FormGroup, type FormArray } from '@angular/forms';
import { ModalStyleEnum } from '../../styles/style.enums';
import type { BaseResource } from '../../json-api/base-resource';
import { DialogOpener, type DialogOptions } from '../../kit/dialogs/dialog-opener';
import type { DialogInputs } from '../../kit/dialogs/dialog-stack.service';
import { ConfirmationService } from '../../kit/dialogs/confirmation/confirmation.service';
import { BaseFormControl } from '../../kit/inputs/base-form-control';
import { isRecord } from '../../kit/inputs/compare-values';
import { followed } from '../../kit/forms/followed';
import { replaceRows } from '../../kit/inputs/selection-row';
import type { BaseSearchModal, Selection } from './base-search-modal';

export type PickedRow<Row> = FormGroup<{ resource: FormControl<Row> }>;

/** Most search dialogs open like this. */
export const searchOptions: DialogOptions = {
  mobile: { windowClass: 'modal-slide-left', scrollable: true },
  desktop: { windowClass: ModalStyleEnum.style1, scrollable: true },
};

/**
 * Shows the records that the form holds and opens a search to change them. `formControlName` names a control with one
 * record, `formArrayName` an array whose rows hold one each.
 */
@Directive()
export abstract class RecordPicker<Row extends BaseResource> extends BaseFormControl<Row | string> {
  /** Hinders only the search. */
  readonly disabled = input(false);
  /** Says so while nothing is chosen, in the inputs that have a text for it. */
  readonly showNotFound = input(true);

  readonly chosen = computed((): readonly Row[] => {
    if (!this.isSingle) {
      const { controls } = followed(this.array);
      return controls.flatMap((row) => (row.controls.resource ? [row.controls.resource.value] : []));
    }
    const { value } = followed(this.control);
    return isRecord(value) ? [value] : [];
  });

  private readonly dialogs = inject(DialogOpener);
  private readonly confirmations = inject(ConfirmationService);
  private readonly injector = inject(EnvironmentInjector);

  /** One record, not a list of them. */
  get isSingle(): boolean {
    return !!this.control;
  }

  protected get array(): FormArray<PickedRow<Row>> {
    return this.form as FormArray<PickedRow<Row>>;
  }

  /** Opens the search. When it is dismissed, everything stays. */
  protected async choose<Dialog extends BaseSearchModal<Row>>(
    dialog: Type<Dialog>,
    options = searchOptions,
    limits: { maxSelect?: number | string; limitSelect?: number } = {},
  ): Promise<void> {
    const inputs = {
      type: this.isSingle ? 'single' : 'multiple',
      selectedResources: { data: this.chosen() },
      ...limits,
    } as DialogInputs<Dialog>;
    const result = await this.dialogs
      .openDialog<Dialog, Selection<Row>>(dialog, inputs, options, this.injector)
      .catch(() => null);
    if (result) this.write(result.data);
  }

  /** The texts are translation keys. */
  protected async askAndRemove({ id }: { id: string }, title: string, label: string): Promise<void> {
    const isSure = await this.confirmations
      .setTitle(title)
      .setLabel(label)
      .open()
      .catch(() => false);
    if (isSure) this.write(this.chosen().filter((record) => record.id !== id));
  }

  protected write(records: readonly Row[]): void {
    this.control?.markAsDirty();
    if (this.isSingle) return this.control.setValue(records[0] ?? null);
    this.array.markAsDirty();
    const rows = records.map((record) => new FormGroup({ resource: new FormControl(record, { nonNullable: true }) }));
    replaceRows(this.array, rows);
  }
}
