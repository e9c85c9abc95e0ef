import { signal } from '@angular/core';
import { FormArray } from '@angular/forms';
import { changeSetting, type SettingName } from '../../../kit/forms/setting-control';
import { chosenRecords, type SelectionRow } from '../../../kit/inputs/selection-row';
import type { Location } from '../../../records/business/location';
import type { Employee, EmployeesService } from '../../../records/staff/employee';
import { sharedMobileApplication } from './settings-group';

/** Who is told of something. The setting holds the ids of employees as numbers. */
export class Recipients {
  readonly rows = new FormArray<SelectionRow<Employee>>([]);
  /** Those that are stored, as far as their ids; none at all when the location lacks the setting. */
  readonly stored = signal<{ data: readonly Employee[] } | null>(null);
  private readonly name: SettingName;

  constructor(
    key: string,
    private readonly employees: EmployeesService,
  ) {
    this.name = [sharedMobileApplication, key];
  }

  show(location: Location): void {
    const setting = location.findSetting(...this.name);
    const ids = (setting?.attributes.value ?? []) as number[];
    this.stored.set(setting ? { data: ids.map((id) => this.employees.partOf(String(id))) } : null);
  }

  /** Whoever has left is in no row, and drops out when the user changes the ticks. */
  change(location: Location): void {
    const stored = this.stored()?.data ?? [];
    const chosen = chosenRecords(this.rows, stored);
    if (chosen !== stored)
      changeSetting(
        location,
        this.name,
        chosen.map(({ id }) => Number(id)),
      );
  }
}
