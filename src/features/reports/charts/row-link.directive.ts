import { Directive, inject, input, type OnInit } from '@angular/core';
import type { BaseResource } from '../../../json-api/base-resource';
import { VnTableComponent } from '../../../kit/lists/table/table.component';

/** What a press on a row does, if anything. A table shows its rows as buttons as soon as somebody listens to them. */
@Directive({ selector: 'vn-table[appRowLink]' })
export class RowLinkDirective<Row extends BaseResource> implements OnInit {
  readonly appRowLink = input.required<((row: Row) => void) | null>();

  private readonly table = inject<VnTableComponent<Row>>(VnTableComponent);

  ngOnInit(): void {
    const open = this.appRowLink();
    if (open) this.table.clickEvent.subscribe(open);
  }
}
