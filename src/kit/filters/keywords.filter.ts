/*
 * Turns the value sent as `keywords` into text; a falsy one, such as "" or 0, becomes null.
 */
import { BaseFilter } from './base-filter';
import { FilterTypeEnum } from './filter-type.enum';

export class KeywordsFilter extends BaseFilter {
  override quick_filter = true;

  constructor() {
    super(FilterTypeEnum.keywords, 'keywords', 'Keywords');
  }

  override getQueryValue(value: unknown): string | null {
    return value ? String(value) : null;
  }
}
