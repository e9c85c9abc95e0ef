import {
  ChangeDetectionStrategy,
  Component,
  contentChild,
  Directive,
  inject,
  input,
  numberAttribute,
  TemplateRef,
} from '@angular/core';
import { isMobile } from '../../../core/platform/is-mobile';
import { FilterService } from '../../filters/filter.service';

/** Marks the template that draws the cells of a column: `<ng-template vn-table-cell let-client>`. */
@Directive({ selector: '[vn-table-cell]' })
export class TableCellDirective {
  readonly templateRef = inject<TemplateRef<{ $implicit: unknown }>>(TemplateRef);
}

/** Describes a column of `vn-table` and shows nothing itself. */
@Component({
  selector: 'vn-table-column',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableColumnComponent {
  /** Translated by the screen. */
  readonly title = input<string>();
  /** In place of the title in the phone layout. */
  readonly mobileTitle = input<string>();
  /** The attribute that the column shows without a template, and by which its head sorts. */
  readonly field = input<string>();
  readonly width = input('');
  /** Class names of the cells and of the head. */
  readonly class = input('');
  readonly headerClass = input('');
  /** The phone layout shows only numbered columns: those of one number in one cell, the lowest number first. */
  readonly index = input(0, { transform: numberAttribute });
  /** Before the content in the phone layout. A value of `IconsEnum`. */
  readonly icon = input<string>();
  /** In every cell, for the eye: a click anywhere in the row opens it. */
  readonly openIcon = input<string>();

  readonly cell = contentChild(TableCellDirective, { descendants: true });
  readonly isMobile = isMobile();
  private readonly filters = inject(FilterService);

  hasSort(): boolean {
    return !!this.filters.getSorts()?.some(({ field }) => field === this.field());
  }

  getTitle(): string | undefined {
    return (this.isMobile && this.mobileTitle()) || this.title();
  }
}
