/*
 * Supplies what the base list leaves open for price records: the label, the id to match and which
 * rows are locked. The base class builds the rows from these when new options arrive, and the
 * template's list reports changes to changeEvent. The options are price records but the chosen
 * records are employees, so matching goes through the employee's id.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe, Translator } from '../../core/texts/translator';
import type { Employee } from '../../records/staff/employee';
import { ServicePricesService, type ServicePrice } from '../../records/services/service-price';
import { escapeMarkup } from '../../kit/dialogs/confirmation/escape-markup';
import { BaseCheckboxResourceList } from './base-checkbox-resource-list';
import { FormCheckboxListComponent } from '../../kit/inputs/checkbox/form-checkbox-list.component';

/** Who can do a service, with the price of each: the rows are price records of single employees. */
@Component({
  selector: 'vn-form-checkbox-service-employee-list',
  imports: [FormCheckboxListComponent, TranslatePipe],
  template: `<vn-form-checkbox-list
    [label]="label()"
    [notFound]="'No employees and/or resources were found' | translate"
    [isAnswered]="isAnswered()"
    [allowSelectAll]="!singleResource()"
    (changeEvent)="changeEvent($event)"
  />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxServiceEmployeeComponent extends BaseCheckboxResourceList<ServicePrice, Employee> {
  readonly label = input('Employees');
  /** One tick takes away the others. */
  readonly singleResource = input(false);

  /**
   * The base constructor only schedules the effect that calls generateLabel, so these fields are
   * set by the time it runs.
   */
  private readonly prices = inject(ServicePricesService);
  private readonly translator = inject(Translator);

  protected changeEvent(index: number): void {
    if (!this.singleResource()) return;
    for (const row of this.resourceArray.controls) {
      const { selected } = row.controls;
      // The row just changed is left as it is: with row 0 ticked, ticking row 2 clears row 0,
      // while unticking row 2 leaves none.
      if (row !== this.resourceArray.at(index) && selected.value) selected.setValue(false);
    }
  }

  protected override generateLabel(option: ServicePrice): string {
    const employee = option.relationships.employee.data;
    // Number turns a text such as '0.00' into 0, and an empty one too.
    const isFree = Number(option.attributes.price) === 0;
    const price = isFree ? this.translator.translate('Free') : this.prices.getPriceWithType(option);
    // The label is markup, so names and prices are escaped one by one before the tags are put
    // around them.
    const parts = [`${escapeMarkup(employee?.names() ?? '')} - ${escapeMarkup(price)}`];
    // An old price of 0, or none at all, adds no struck-out price.
    if (Number(option.attributes.old_price)) {
      parts.push(` <small><s>${escapeMarkup(this.prices.getOldPriceWithType(option))}</s></small>`);
    }
    if (this.isHidden(option)) {
      const warning = this.translator.translate('The employee is not visible in the calendar or is inactive.');
      parts.push(`<br><small class="text-danger">${escapeMarkup(warning)}</small>`);
    }
    return parts.join('');
  }

  /**
   * The base class uses this both to tick the chosen employees and to carry the user's ticks over
   * to new rows; the price record's own id would match no employee.
   */
  protected override idOf({ relationships }: ServicePrice): string | undefined {
    return relationships.employee.data?.id;
  }

  /** Whoever is booked already can be taken away, and is not lost with the next save. */
  protected override isDisabled(option: ServicePrice): boolean {
    // A hidden employee among the chosen records stays enabled; one who is not chosen is locked.
    return this.isHidden(option) && !this.isSelected(option);
  }

  private isHidden({ relationships }: ServicePrice): boolean {
    const { active, in_appointments, deleted_at } = relationships.employee.data?.attributes ?? {};
    // Only an explicit false hides: without employee data all three are undefined and the row
    // counts as visible.
    return active === false || in_appointments === false || !!deleted_at;
  }
}
