import { Directive, inject, input, TemplateRef } from '@angular/core';

export interface RecordContext<Row> {
  $implicit: Row;
}

/** Draws one record of a list: `<ng-template [vnRecord]="rows()" let-client>`. The list only tells the record's type. */
@Directive({ selector: 'ng-template[vnRecord]' })
export class RecordTemplateDirective<Row> {
  readonly vnRecord = input.required<readonly Row[]>();
  readonly template = inject<TemplateRef<RecordContext<Row>>>(TemplateRef);

  // Only the compiler reads this.
  // eslint-disable-next-line @typescript-eslint/no-unused-vars
  static ngTemplateContextGuard<Row>(_: RecordTemplateDirective<Row>, context: unknown): context is RecordContext<Row> {
    return true;
  }
}
