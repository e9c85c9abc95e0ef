import { Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';

/** A row of a report, with whatever fields that report has. */
export class ReportItem extends BaseResource {}

/** Each report sets its own path before it lists its rows. */
@Injectable({ providedIn: 'root' })
export class ReportItemService extends BaseService<ReportItem> {
  override belongsToAnswer = true;

  constructor() {
    super('report-item', ReportItem);
  }
}
