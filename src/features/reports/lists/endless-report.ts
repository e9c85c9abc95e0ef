import { Directive } from '@angular/core';
import type { BaseResource } from '../../../json-api/base-resource';
import { PhoneList } from '../../../kit/lists/phone-list';
import { RecordReport } from './record-report';

/** A report that grows on phones while the user scrolls. */
@Directive()
export abstract class EndlessReport<Row extends BaseResource> extends RecordReport<Row> {
  readonly phone = new PhoneList<Row>((number) => this.request({ ...this.getQuery(), page: { number } }));

  override load(query = this.getQuery()): void {
    if (!this.isMobile) return super.load(query);
    // Without a business the session leads to another page.
    if (this.session.business()) this.phone.load();
  }
}
