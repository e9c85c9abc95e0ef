/*
 * Shows the filters and sort orders of the filter service in a dialog and hands the edited values
 * back to it. The fields work on the form that the service owns. Applying checks that form, copies
 * its values into the service, updates the address and closes the dialog last; clearing skips the
 * check and closes at once.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { Logger } from '../../../core/log/logger';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormSelectComponent } from '../../../kit/inputs/select/form-select.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
} from '../../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import { FilterFieldComponent } from '../filter-field/filter-field.component';
import { FilterService } from '../../../kit/filters/filter.service';
import { FormService } from '../../../kit/forms/form.service';
import { toSortValue, type SortOption } from '../../../kit/filters/sort-option';

/** All filters of a list and its order. What the user sets applies with the button, and the list loads afterwards. */
@Component({
  selector: 'app-filter',
  imports: [
    FilterFieldComponent,
    FormButtonComponent,
    FormSelectComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalFooterComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './modal-filter.component.html',
  styleUrl: './modal-filter.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalFilterComponent extends BaseModal {
  private readonly logger = new Logger('ModalFilterComponent');
  private readonly service = inject(FilterService);
  private readonly forms = inject(FormService);

  /**
   * Taken once, when the dialog is created. A hidden filter gets no field but stays with the
   * service.
   */
  protected readonly filters = this.service.getFilters().filter((filter) => !filter.isHidden());
  /**
   * A list without sort orders gives an empty array, so the template need not tell the two apart.
   */
  protected readonly sorts = this.service.getSorts() ?? [];
  protected readonly filterForm = this.service.getForm();
  protected readonly isSaveable = this.service.isSaveable();

  protected getSortOptionValue(_index: number, sort: SortOption): string {
    return toSortValue(sort);
  }

  protected getSortOptionLabel(_index: number, sort: SortOption): string {
    return sort.label;
  }

  /**
   * Needs no validation, since the values in the form are dropped anyway.
   */
  protected clearFilter(): void {
    this.service.clearFiltersValue();
    this.save();
  }

  protected apply(): void {
    // A half typed day would pass for none.
    if (this.filterForm.invalid) return this.forms.validateAllFormFields(this.filterForm);
    // Unlike value, getRawValue includes disabled controls, so their filters are set as well.
    const values = this.filterForm.getRawValue() as Record<string, unknown>;
    this.logger.debug('apply', values);
    // The control names are the parameter names, which is why they can go to the service as they
    // are.
    for (const [name, value] of Object.entries(values)) this.service.set(name, value);
    this.service.save();
    this.service.updateRoute();
    // Closes the dialog, so it comes last: whoever waits for the result then finds the filters
    // set.
    this.save();
  }
}
