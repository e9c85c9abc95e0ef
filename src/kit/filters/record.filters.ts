import { isRecord } from '../inputs/compare-values';
import { BaseFilter } from './base-filter';
import { FilterTypeEnum } from './filter-type.enum';

/** A filter whose value is a record, or its id when it comes from the address. */
export abstract class RecordFilter extends BaseFilter {
  override getQueryValue(value: unknown): unknown {
    return isRecord(value) ? value.id : value;
  }
}

/** Set by the screen, out of the user's reach. */
export class BusinessFilter extends RecordFilter {
  override hidden = true;

  constructor() {
    super(FilterTypeEnum.business, 'business_id', 'Business');
  }
}

export class ClientFilter extends RecordFilter {
  constructor() {
    super(FilterTypeEnum.clientSearch, 'client_id', 'Select Client');
  }
}

export class EmployeeFilter extends RecordFilter {
  constructor() {
    super(FilterTypeEnum.employee, 'employee_id', 'Employee');
  }
}

export class LocationFilter extends RecordFilter {
  constructor() {
    super(FilterTypeEnum.location, 'location_id', 'Location');
  }
}

export class ServiceCategoryFilter extends RecordFilter {
  constructor() {
    super(FilterTypeEnum.service_category, 'category_id', 'Service Category');
  }
}

export class AppointmentStatusFilter extends RecordFilter {
  constructor() {
    super(FilterTypeEnum.appointment_status, 'appointment_status_id', 'Appointment Status');
  }
}
