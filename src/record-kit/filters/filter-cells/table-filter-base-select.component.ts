/*
 * Lets the user pick one entry from a list of records, texts or other values and reports the pick
 * to the parent. Callers may bring their own readers for value and label; without them both are
 * derived from the option itself.
 */
import { ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '../../../core/texts/translator';
import { compareValues, isRecord } from '../../../kit/inputs/compare-values';
import type { OptionReader } from '../../../kit/inputs/select/form-select.component';

/** One choice from a list, for a table that has no filter service. */
@Component({
  selector: 'vn-table-filter-base-select',
  imports: [FormsModule, TranslatePipe],
  templateUrl: './table-filter-base-select.component.html',
  styleUrls: ['../../../kit/inputs/field.css', './filter-cell.css', './table-filter-base-select.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableFilterBaseSelectComponent {
  /** The text of the choice without a value; callers translate it. */
  readonly placeHolder = input('');
  readonly options = input<readonly unknown[]>([]);
  readonly optionValue = input<OptionReader<unknown>>();
  readonly optionLabel = input<OptionReader<string>>();
  /** The options are still loading. */
  readonly loader = input(false);
  readonly model = model<unknown>(null);
  readonly stateChange = output<unknown>();

  /**
   * Held as a field because a template can reach only members of its component.
   */
  protected readonly compareValues = compareValues;

  /**
   * Changes the choice without emitting stateChange, which is left to a choice made by the user.
   */
  setValue(value: unknown): void {
    this.model.set(value);
  }

  protected choose(value: unknown): void {
    this.setValue(value);
    this.stateChange.emit(value);
  }

  protected getOptionValue(index: number, option: unknown): unknown {
    const read = this.optionValue();
    if (read) return read(index, option as never);
    // A record stands for itself. Anything else is known by its place, so 'Anywhere' as the second
    // option gives '1', and a reordered list changes what that value means.
    return isRecord(option) ? option : String(index);
  }

  protected getOptionLabel(index: number, option: unknown): string {
    const read = this.optionLabel();
    if (read) return read(index, option as never);
    // An option of null or undefined is replaced by an empty object, so reading its fields does
    // not throw.
    const { title, attributes } = (option ?? {}) as { title?: string; attributes?: { name?: string } };
    // The title wins over the name, and an option with neither is shown as text: 'Anywhere' reads
    // 'Anywhere'. An empty title still counts as a title.
    return title ?? attributes?.name ?? String(option);
  }
}
