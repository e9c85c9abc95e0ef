import type { BaseFilter } from './base-filter';
import type { FilterService } from './filter.service';

/** What the user had set in the filters of a list at a moment, and the order. */
export class ShownFilters {
  private readonly filters: readonly BaseFilter[];
  private readonly sort: string | null;
  private readonly values: readonly (readonly [name: string, value: unknown])[];
  private readonly sent: string;

  constructor(private readonly service: FilterService) {
    this.filters = service.getFilters();
    this.sort = service.getSort();
    this.sent = JSON.stringify([service.getRouteParams(), this.sort]);
    const { controls } = service.getForm();
    // The list loads when a quick filter goes back: by then all others have to be as they were.
    this.values = [...this.filters]
      .sort((one, other) => Number(one.isQuickFilter()) - Number(other.isQuickFilter()))
      .flatMap((filter) => (filter.isHidden() ? [] : filter.getParameterNames()))
      .map((name) => [name, controls[name]?.value]);
  }

  /** Whether both stand for the same rows. */
  isLike(other: ShownFilters): boolean {
    return this.sent === other.sent;
  }

  /** Does nothing when another list has taken over the filters in the meantime. */
  putBack(): void {
    if (this.service.getFilters() !== this.filters) return;
    this.service.setSortFormControlValue(this.sort);
    for (const [name, value] of this.values) this.service.set(name, value);
  }
}
