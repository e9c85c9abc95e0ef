/*
 * Works out which page numbers a table's pager shows and when its arrows have reached an end. With
 * a known last page, both follow from the numbers. Without one, the current page stands alone and
 * the arrows go by what the parent says.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { isMobile } from '../../../core/platform/is-mobile';
import { IconComponent } from '../../basics/icon/icon.component';

/** Numbers of the pages around the current one, with arrows at both ends. */
@Component({
  selector: 'vn-table-pager',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './table-pager.component.html',
  styleUrl: './table-pager.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TablePagerComponent {
  /** Counted from 1. */
  readonly page = input.required<number>();
  /** Left out when the server does not count its rows: then only the arrows lead on. */
  readonly lastPage = input<number>();
  /**
   * Both count only while `lastPage` is undefined.
   */
  readonly hasPrevious = input(true);
  readonly hasNext = input(true);
  readonly pageChange = output<number>();

  protected readonly icons = IconsEnum;
  private readonly most = isMobile() ? 3 : 5;

  protected readonly isSimple = computed(() => this.lastPage() === undefined);
  protected readonly isFirst = computed(() => (this.isSimple() ? !this.hasPrevious() : this.page() <= 1));
  protected readonly isLast = computed(() => (this.isSimple() ? !this.hasNext() : this.page() >= this.lastPage()!));

  /** Null stands for pages left out. */
  protected readonly pages = computed((): (number | null)[] => {
    const last = this.lastPage();
    if (last === undefined) return [this.page()];
    // The window slides with the page but stops at the end: of 10 pages with 5 shown, page 6 gives
    // 4 to 8 and page 10 gives 6 to 10.
    const start = Math.max(1, Math.min(this.page() - Math.floor(this.most / 2), last - this.most + 1));
    const end = Math.min(start + this.most - 1, last);
    const before = range(1, start - 1);
    const after = range(end + 1, last);
    // A gap replaces numbers only from three on, so page 6 of 10 gives 1, null, 4 to 8, 9, 10.
    return [
      ...(before.length > 2 ? [1, null] : before),
      ...range(start, end),
      ...(after.length > 2 ? [null, last] : after),
    ];
  });
}

/**
 * Empty when `to` lies before `from`, as for the pages before 1.
 */
function range(from: number, to: number): number[] {
  return Array.from({ length: Math.max(0, to - from + 1) }, (_place, index) => from + index);
}
