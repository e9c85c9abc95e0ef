/*
 * Lists sent messages page after page through the endless report base, with a price for each and
 * filters by keywords and dates. Keywords travel both ways: a search in the box goes through the
 * base class into the filters and the route, and keywords changed elsewhere are written back into
 * the box after rendering. Two comparisons, one in each direction, keep this from going round in a
 * circle.
 */
import { afterRenderEffect, ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import type { Observable } from 'rxjs';
import { I18nService } from '../../../../core/texts/i18n.service';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import type { BaseCollection } from '../../../../json-api/base-collection';
import type { ListQuery } from '../../../../json-api/request';
import type { BaseFilter } from '../../../../kit/filters/base-filter';
import { DateRangeFilter } from '../../../../kit/filters/date-range.filter';
import { KeywordsFilter } from '../../../../kit/filters/keywords.filter';
import { FormSearchInputComponent } from '../../../../kit/inputs/search-input/form-search-input.component';
import { NotificationLogsService, type NotificationLog } from '../../../../records/messages/notification-log';
import { injectContactPermission } from '../../../../session/contact-permission';
import { EndlessReport } from '../endless-report';

/** Which messages clients were sent about their visits, and what each has cost. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './notification-logs-list.component.html',
  styleUrl: './notification-logs-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationLogsListComponent extends EndlessReport<NotificationLog> {
  override readonly title = 'Last notifications';
  protected override readonly include = ['notifiable', 'model', 'channel'];
  protected readonly formats = DateFormats;
  protected readonly showsContacts = injectContactPermission();
  private readonly i18n = inject(I18nService);
  private readonly logs = inject(NotificationLogsService);
  /** Always two decimals: most messages cost a few cents. */
  private readonly euro = computed(
    () => new Intl.NumberFormat(this.i18n.language, { style: 'currency', currency: 'EUR' }),
  );
  /** Phones have one. */
  private readonly searchBox = viewChild(FormSearchInputComponent);

  constructor() {
    super();
    // An effect needs an injection context, which the constructor gives. It runs after rendering,
    // when the search box can be found, and again when a signal it has read changes.
    afterRenderEffect(() => this.showKeywords());
  }

  override search(words: string | null): void {
    // Missing and empty keywords both count as null here, so null then changes nothing. A
    // non-empty value that showKeywords has written equals the current keywords, so the search
    // ends here if the box reports it back.
    if (words === (this.getKeywords() || null)) return;
    super.search(words);
    this.filters.updateRoute();
  }

  protected priceOf({ attributes }: NotificationLog): string {
    // Turns the price into a number first, so "0.052" is shown as 0.05 euros. A null price would
    // show as zero, an undefined one as NaN.
    return this.euro().format(Number(attributes.price));
  }

  protected override createFilters(): BaseFilter[] {
    return [new KeywordsFilter(), new DateRangeFilter()];
  }

  protected override request(query: ListQuery): Observable<BaseCollection<NotificationLog>> {
    return this.logs.all(query);
  }

  /** The dialog and the address change them too. */
  private showKeywords(): void {
    const search = this.searchBox()?.formGroup.controls.search;
    const keywords = this.getKeywords() ?? '';
    // An equal value is not set again, because setValue makes the control announce a change even
    // when the text stays the same.
    if (search && search.value !== keywords) search.setValue(keywords);
  }
}
