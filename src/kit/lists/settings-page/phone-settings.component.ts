import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, contentChild, input, TemplateRef } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import type { BaseResource } from '../../../json-api/base-resource';
import { FilterButtonComponent } from '../../filters/filter-button.component';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { MobileContentComponent } from '../../page/mobile-page/mobile-content.component';
import { MobileHeaderButtonComponent } from '../../page/mobile-page/mobile-header-button.component';
import { MobileHeaderComponent } from '../../page/mobile-page/mobile-header.component';
import { MobileTableColumnComponent } from '../mobile-table/mobile-table-column.component';
import { MobileTableRowComponent } from '../mobile-table/mobile-table-row.component';
import { NotFoundComponent } from '../not-found/not-found.component';
import { PhoneRowsComponent } from '../phone-rows/phone-rows.component';
import type { PhoneSettings } from './settings-list';

/**
 * A page of settings on phones. Rows show the record's name unless a template inside draws other columns:
 * `<ng-template let-tax><vn-mobile-table-column>…`. What else stands inside comes above them,
 * or below them where it is marked as `below`.
 */
@Component({
  selector: 'vn-phone-settings',
  imports: [
    FilterButtonComponent,
    MobileContentComponent,
    MobileHeaderButtonComponent,
    MobileHeaderComponent,
    MobileTableColumnComponent,
    MobileTableRowComponent,
    NgTemplateOutlet,
    NotFoundComponent,
    PhoneRowsComponent,
    TranslatePipe,
  ],
  templateUrl: './phone-settings.component.html',
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // A title written as plain attribute would become a tooltip of the whole page.
  host: { '[attr.title]': 'null' },
})
export class PhoneSettingsComponent {
  readonly list = input.required<PhoneSettings<BaseResource>>();
  /** These are translation keys. */
  readonly title = input.required<string>();
  readonly addTitle = input.required<string>();
  readonly notAddedTitle = input.required<string>();
  readonly notFoundTitle = input.required<string>();
  /** Lets the rows be moved by their handles. */
  readonly sortable = input(false, { transform: booleanAttribute });
  readonly placeholders = input(10);
  /** Says what a tap does. */
  readonly rowIcon = input<string>(IconsEnum.edit);
  readonly rowIconSize = input<'small' | 'normal'>('small');
  /** Rows that stand out, such as the default. */
  readonly isChosen = input<(record: never) => boolean>();

  protected readonly icons = IconsEnum;
  protected readonly columns = contentChild<TemplateRef<{ $implicit: unknown }>>(TemplateRef);

  /** Nothing where no row can stand out, or screen readers would call them all "not pressed". */
  protected isMarked(record: BaseResource): boolean | undefined {
    return this.isChosen()?.(record as never);
  }

  protected nameOf({ attributes }: BaseResource): string {
    return (attributes as { name?: string }).name ?? '';
  }
}
