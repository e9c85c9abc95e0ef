/*
 * Offers active employees in a form select, labelled by the record's names() method. The class
 * supplies the request and the label, and the active filter comes from the base class.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { EmployeesService, type Employee } from '../../records/staff/employee';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** Active employees of the business. */
@Component({
  selector: 'vn-form-select-employee',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectEmployeeComponent extends RecordSelect<Employee> {
  override readonly label = input<string | false>('Employee');
  override readonly defaultOptionText = input('Please select employee');

  private readonly service = inject(EmployeesService);

  constructor() {
    super('vn-form-select-employee');
  }

  protected override request(): Observable<Answer<Employee>> {
    // The ttl of 60 is shorter than the 3600 used for clients or countries, so a change among
    // employees can show up sooner. One page of up to 999 records is requested.
    return this.service.all({
      remotefilter: this.activeOnes(),
      page: { number: 1, size: 999 },
      ttl: 60,
      store_cache_method: 'compact',
    });
  }

  /**
   * Delegating to the record keeps the name format out of this component.
   */
  protected override labelOf(employee: Employee): string {
    return employee.names();
  }
}
