/*
 * Copies the state of the service form into the record to be sent. Attributes go first, then the
 * links to other records, then the employees and prices, which are records of their own nested in
 * the service. Relations are cleared before they are filled, so writing the same record again
 * after a failed save does not double them. The switches of the form decide here which values
 * count.
 */
import { inject, Injectable } from '@angular/core';
import { CurrentSession } from '../../../core/session/current-session';
import type { BaseResource } from '../../../json-api/base-resource';
import { chosenRecords } from '../../../kit/inputs/selection-row';
import { recordsIn } from '../../../record-kit/searches/record-rows';
import type { Location } from '../../../records/business/location';
import type { Resource } from '../../../records/services/resource';
import type { Service } from '../../../records/services/service';
import { ServiceEmployeesService } from '../../../records/services/service-employee';
import { ServicePricesService, type ServicePrice } from '../../../records/services/service-price';
import type { Employee } from '../../../records/staff/employee';
import type { PriceOption, PriceValues } from '../prices/price-option';
import type { ServiceFields } from './service-fields';

/** What the stored service is linked to. Some of it may have been switched off since, and so be in none of the lists. */
export interface LinkedRecords {
  locations: readonly Location[];
  employees: readonly Employee[];
  resources: readonly Resource[];
}

/** Puts the form's values into the record that a save sends. */
@Injectable({ providedIn: 'root' })
export class ServiceWriter {
  private readonly employees = inject(ServiceEmployeesService);
  private readonly prices = inject(ServicePricesService);
  private readonly business = inject(CurrentSession).business;

  write(service: Service, fields: ServiceFields, linked: LinkedRecords, prices: readonly PriceOption[]): void {
    const { controls } = fields;
    // Includes disabled fields, which may still hold a value from before their switch went off;
    // the lines below sort those out.
    const values = fields.getRawValue();
    const { extra_time: hasExtraTime, employees_at_once_switch: isForSeveral } = values;
    // The later keys override the spread ones. A typed '15' becomes 15, while an empty text
    // becomes 0 and then null. Without several employees, or with no rule chosen for them, the
    // value is 'single'.
    service.fillAttributes({
      ...values,
      extra_time_type: hasExtraTime ? values.extra_time_type : null,
      extra_time_duration: hasExtraTime ? Number(values.extra_time_duration) || null : null,
      employees_at_once: (isForSeveral && values.employees_at_once) || 'single',
    });
    const business = this.business();
    service.addRelationship(business, 'business');
    const usualTax = business?.relationships.taxServices.data ?? null;
    // With the switch off the service gets the usual tax of the business, or null if there is
    // none.
    service.addRelationship(values.allow_change_tax_rate ? values.change_tax_rate : usualTax, 'tax');
    link(service, 'categories', recordsIn(controls.categories));
    // The linked records go along because some of them may have no row in the list.
    link(service, 'locations', chosenRecords(controls.locations, linked.locations));
    // With the switch off the empty list removes the resources that were linked.
    link(service, 'resources', values.allow_resources ? chosenRecords(controls.resources, linked.resources) : []);
    this.addEmployees(service, chosenRecords(controls.employees, linked.employees));
    this.addPrices(service, prices);
  }

  private addEmployees(service: Service, employees: readonly Employee[]): void {
    service.clearCustomRelation('employees');
    for (const employee of employees) {
      // The employee is not linked directly but through a new record, the same nesting that
      // employeesIn undoes when loading.
      const performer = this.employees.new();
      performer.addRelationship(employee, 'employee');
      service.addCustomRelationship(performer, 'employees');
    }
  }

  private addPrices(service: Service, prices: readonly PriceOption[]): void {
    service.clearCustomRelation('prices');
    for (const option of prices) {
      const price = this.createPrice(option);
      // The children are built again from the variant, so a local price that was dropped from it
      // is not added.
      price.clearCustomRelation('children');
      for (const child of option.children) {
        const local = this.createPrice(child);
        // Replaces the null that createPrice has put in for location and employee.
        local.addRelationship(child.location, 'location');
        local.addRelationship(child.employee, 'employee');
        price.addCustomRelationship(local, 'children');
      }
      service.addCustomRelationship(price, 'prices');
    }
  }

  private createPrice({ id, ...values }: PriceValues & { id: string }): ServicePrice {
    // A stored price keeps its id, so the save can refer to it; an empty id leads to a new record.
    const price = id ? this.prices.partOf(id) : this.prices.new();
    price.fillAttributes(values);
    // A variant as such belongs to no location and no employee. Only its children get them
    // afterwards.
    price.addRelationship(null, 'location');
    price.addRelationship(null, 'employee');
    return price;
  }
}

function link(service: Service, name: string, records: readonly BaseResource[]): void {
  // Clearing first makes the given records the complete list, and an empty one leaves no links
  // behind.
  service.clearRelation(name);
  for (const record of records) service.addRelationship(record, name);
}
