import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** One action of `vn-table-menu`. Callers listen to the click of its own element, or put a router link on it. */
@Component({
  selector: 'vn-table-menu-item',
  template: '<button type="button" role="menuitem" tabindex="-1" [class]="type()"><ng-content /></button>',
  styleUrl: './table-menu-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableMenuItemComponent {
  readonly type = input<'default' | 'text-danger' | 'text-success' | 'danger'>('default');
}
