import { Directive, input, type Signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '../../../core/texts/translator';
import { BaseFormControl } from '../base-form-control';
import { FormLabelLinkComponent } from '../label/form-label-link.component';
import { FormSelectComponent, type OptionReader } from './form-select.component';

/** What the shared template places. */
export const selectImports = [FormLabelLinkComponent, FormSelectComponent, ReactiveFormsModule, TranslatePipe];

/**
 * A select that brings its own choices. All share one template; each says what it offers and how a choice reads.
 */
@Directive()
export abstract class BaseSelect<Option> extends BaseFormControl {
  /** Translation keys, like all texts here; false for none. */
  readonly label = input<string | false>('');
  readonly subLabel = input<string>();
  /** Puts a choice without a value first. */
  readonly defaultOption = input(false);
  readonly defaultOptionText = input('Please, select.');
  readonly optionValue = input<OptionReader<unknown>>();
  /** The text of a link that adds a record. */
  readonly addMore = input<string | boolean>();

  abstract readonly options: Signal<readonly Option[]>;

  protected readonly getLabel = (_index: number, option: Option): string => this.labelOf(option);

  /** Opens the form of a new record, where there is one. */
  protected add(): void {
    // Only the selects that take `addMore` have something to add.
  }

  protected abstract labelOf(option: Option): string;
}
