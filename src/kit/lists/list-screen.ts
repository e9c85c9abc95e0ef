import { Directive, inject } from '@angular/core';
import { IconsEnum } from '../basics/icon/icons.enum';
import { ToastService } from '../../core/toast/toast.service';
import { FilterService } from '../filters/filter.service';

/** What screens with a filtered list have in common, whatever they list. */
@Directive()
export abstract class ListScreen {
  protected readonly icons = IconsEnum;
  protected readonly filters = inject(FilterService);
  protected readonly toasts = inject(ToastService);

  /** Loads what is shown once more. */
  abstract reload(): void;

  /** Loads the first page under new filters. */
  abstract applyFilters(): void;

  /** Lists what holds the typed words, or everything after none. The address takes them up with the next filter. */
  search(words: string | null): void {
    if (words === this.getKeywords()) return;
    this.filters.set('keywords', words);
    this.applyFilters();
  }

  clearFilters(): void {
    this.filters.clearFiltersValue();
    this.applyFilters();
  }

  protected getKeywords(): string | null {
    return (this.filters.getFilterByParameterName('keywords')?.getValue() as string | undefined) ?? null;
  }
}
