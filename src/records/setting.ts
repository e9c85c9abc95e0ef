import { Injectable } from '@angular/core';
import { BaseResource } from '../json-api/base-resource';
import { BaseService } from '../json-api/base-service';

export enum SettingGroupEnum {
  payments = 'payments',
  dashboard = 'dashboard',
}

export enum SettingKeyEnum {
  required_cash_register = 'required_cash_register',
}

/** A preference of a business, location, employee or user. Read and save it through its owner. */
export class Setting extends BaseResource {
  override attributes = { group: '', key: '', value: '' as unknown };
}

@Injectable({ providedIn: 'root' })
export class SettingsService extends BaseService<Setting> {
  constructor() {
    super('settings', Setting);
  }
}
