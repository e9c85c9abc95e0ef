import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, contentChild, input, TemplateRef } from '@angular/core';
import type { BaseResource } from '../../../json-api/base-resource';
import { LoadAgainComponent } from '../load-again.component';
import { MobileTableSkeletonComponent } from '../mobile-table/mobile-table-skeleton.component';
import { MobileTableComponent } from '../mobile-table/mobile-table.component';
import type { PhoneList } from '../phone-list';

/**
 * The rows of a phone's list, which grows as the user scrolls, and placeholders while they are on their way. The template
 * inside draws one row: `<ng-template let-client><vn-mobile-table-row>…`. What an empty list says stands beside it.
 */
@Component({
  selector: 'vn-phone-rows',
  imports: [LoadAgainComponent, MobileTableComponent, MobileTableSkeletonComponent, NgTemplateOutlet],
  template: `
    @let rows = list().list;
    @if (rows.showSkeleton()) {
      <vn-mobile-table-skeleton [avatar]="avatar()" [rows]="placeholders()" />
    }
    @if (rows.hasFailed()) {
      <vn-load-again (click)="list().load()" />
    }
    @if (rows.showData()) {
      <vn-mobile-table
        infiniteScrollTableContainer="vn-mobile-content, .modal-body"
        [id]="list().tableId"
        [sortableData]="sortable() ? rows : undefined"
        (infiniteScrollEmitter)="list().loadNext($event)"
      >
        @for (record of rows.data; track record.id) {
          <ng-container [ngTemplateOutlet]="row()" [ngTemplateOutletContext]="{ $implicit: record }" />
        }
      </vn-mobile-table>
    }
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhoneRowsComponent {
  readonly list = input.required<PhoneList<BaseResource>>();
  /** Lets the rows be moved by the handles that they show. */
  readonly sortable = input(false, { transform: booleanAttribute });
  readonly placeholders = input(10);
  /** For lists of people. */
  readonly avatar = input(false, { transform: booleanAttribute });

  protected readonly row = contentChild.required<TemplateRef<{ $implicit: unknown }>>(TemplateRef);
}
