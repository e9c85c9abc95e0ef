/*
 * Turns a status record into what a screen needs: a translation key made from its name and a
 * colour looked up by its id.
 */
import { Injectable } from '@angular/core';
import { AppointmentStatusEnum } from './appointment-status.enum';
import { ColorEnum } from '../../styles/style.enums';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';

const colors: Partial<Record<AppointmentStatusEnum, ColorEnum>> = {
  [AppointmentStatusEnum.Cancelled]: ColorEnum.danger,
  [AppointmentStatusEnum.ClientCancelled]: ColorEnum.danger,
  [AppointmentStatusEnum.NoShow]: ColorEnum.danger,
  [AppointmentStatusEnum.InProgress]: ColorEnum.warning,
  [AppointmentStatusEnum.Served]: ColorEnum.warning,
};

/** The ids are those of `AppointmentStatusEnum`. */
export class AppointmentStatus extends BaseResource {
  override attributes = {
    /** In English. */
    name: '',
    order_index: 0,
  };

  /** "appointment_status_no_show" */
  getTranslationKey(): string {
    // The key depends on the English name, so a renamed status needs a new translation entry. The
    // `g` flag matters for names of several words: without it 'Cancelled by client' would keep its
    // second space.
    return `appointment_status_${this.attributes.name.toLowerCase().replace(/\s/g, '_')}`;
  }

  getColor(): ColorEnum {
    // '6' becomes 6, which is listed as danger; '8' has no entry and falls back to success.
    return colors[Number(this.id) as AppointmentStatusEnum] ?? ColorEnum.success;
  }
}

@Injectable({ providedIn: 'root' })
export class AppointmentStatusesService extends BaseService<AppointmentStatus> {
  constructor() {
    super('appointment-statuses', AppointmentStatus);
  }
}
