import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { ColorEnum } from '../../../styles/style.enums';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { TagComponent } from '../../../kit/basics/tag/tag.component';
import type { BaseFilter } from '../../../kit/filters/base-filter';
import { FilterTypeEnum } from '../../../kit/filters/filter-type.enum';
import { FilterService } from '../../../kit/filters/filter.service';

/** The filters that narrow the list down, each with the means to take it away. */
@Component({
  selector: 'vn-selected-filters',
  imports: [IconComponent, NgbTooltip, TagComponent, TranslatePipe],
  templateUrl: './selected-filters.component.html',
  styleUrl: './selected-filters.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectedFiltersComponent {
  /** The list has to load again. */
  readonly update = output<void>();

  protected readonly icons = IconsEnum;
  protected readonly filters = inject(FilterService);

  removeFilter(filter: BaseFilter): void {
    for (const name of filter.getParameterNames()) this.filters.set(name, null);
    this.filters.save();
    this.filters.updateRoute();
    this.update.emit();
  }

  getColor(filter: BaseFilter): `${ColorEnum}` {
    if (filter.getType() !== FilterTypeEnum.radio_slide) return 'info';
    return filter.getValue() === '1' ? 'success' : filter.getValue() === '0' ? 'danger' : 'info';
  }
}
