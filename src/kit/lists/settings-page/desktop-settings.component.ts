import { booleanAttribute, ChangeDetectionStrategy, Component, contentChildren, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import type { BaseResource } from '../../../json-api/base-resource';
import { FormButtonComponent } from '../../basics/button/form-button.component';
import { FilterButtonComponent } from '../../filters/filter-button.component';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TableColumnComponent } from '../table/table-column.component';
import { VnTableComponent } from '../table/table.component';
import type { DesktopSettings } from './settings-list';

type ShownList = Pick<DesktopSettings<BaseResource>, 'table' | 'open' | 'applyFilters' | 'clearFilters'>;

/**
 * A page of settings on desktops: a table with the `vn-table-column`s inside, below the `vn-message` or the
 * `vn-table-filters` inside.
 */
@Component({
  selector: 'vn-desktop-settings',
  imports: [FilterButtonComponent, FormButtonComponent, TableColumnComponent, TranslatePipe, VnTableComponent],
  templateUrl: './desktop-settings.component.html',
  styles: `
    :host {
      display: block;
      padding: var(--space-24);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopSettingsComponent {
  readonly list = input.required<ShownList>();
  /** These are translation keys. */
  readonly addTitle = input.required<string>();
  readonly notAddedTitle = input.required<string>();
  readonly notFoundTitle = input.required<string>();
  /** Lets the rows be moved by their handles. */
  readonly sortable = input(false, { transform: booleanAttribute });

  /** For rows with a menu of their own, which says what can be done. */
  readonly withMenus = input(false, { transform: booleanAttribute });
  readonly rowColorPath = input<string>();
  readonly addIcon = input(IconsEnum.plus_outline);

  protected readonly icons = IconsEnum;
  protected readonly columns = contentChildren(TableColumnComponent);
}
