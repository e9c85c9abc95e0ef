import { Directive, inject, input, type OnInit } from '@angular/core';
import type { BaseResource } from '../../../json-api/base-resource';
import { VnTableComponent } from '../../../kit/lists/table/table.component';

/**
 * What a table offers, if anything: it shows its rows as buttons, and a button to add one, as soon as somebody listens. An
 * event in a template would always be heard.
 */
@Directive({ selector: 'vn-table[rowAction]' })
export class TableActionsDirective<Row extends BaseResource> implements OnInit {
  readonly rowAction = input.required<((row: Row) => void) | null>();
  readonly addAction = input<(() => void) | null>(null);

  private readonly table = inject<VnTableComponent<Row>>(VnTableComponent);

  ngOnInit(): void {
    const [open, add] = [this.rowAction(), this.addAction()];
    if (open) this.table.clickEvent.subscribe(open);
    if (add) this.table.addEvent.subscribe(add);
  }
}
