import { inject, Injectable, signal } from '@angular/core';
import { lastValueFrom, of, type Observable } from 'rxjs';
import { DateFormats } from '../../core/time/date-formats.enum';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { SessionEnd } from '../../core/session/session-end';
import { DateTimeService } from '../../core/time/date-time.service';
import type { BaseCollection } from '../../json-api/base-collection';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { JsonApiDocument } from '../../json-api/document';
import { toMany } from '../../json-api/relationships';
import type { Media } from '../media';

/** News of the platform for all who use it. Texts are markup. */
export class Article extends BaseResource {
  override attributes = { title: '', description: '', body: '', created_at: '', important: false };
  override relationships = { media: toMany<Media>() };
}

/** The first page of articles, newest first, and how many of them are newer than the user's read date. */
export class ArticlesCollector {
  private readonly articles = signal<readonly Article[]>([]);
  private readonly unreadCount = signal(0);
  private lastReadDate: string | null = null;

  constructor(private readonly dates: DateTimeService) {}

  take(collection: BaseCollection<Article>, readAt: string | null): void {
    if (!collection.data.length) return;
    this.articles.set(collection.data);
    this.setLastReadDate(readAt || this.lastReadDate);
  }

  clear(): void {
    this.articles.set([]);
    this.setLastReadDate(null);
  }

  getUnreadCount(): number {
    return this.unreadCount();
  }

  getLastReadDate(): string | null {
    return this.lastReadDate;
  }

  /** A UTC date and time without its zone, as the server keeps it. */
  setLastReadDate(date: string | null): void {
    this.lastReadDate = date;
    const read = this.articles().findIndex(
      ({ attributes }) =>
        date && this.dates.utcTime(attributes.created_at).format(DateFormats.date_time_system) <= date,
    );
    this.unreadCount.set(read < 0 ? this.articles().length : read);
  }
}

@Injectable({ providedIn: 'root' })
export class NewsService extends BaseService<Article> {
  private readonly logger = new Logger('ArticlesCollector/Article');
  private readonly dates = inject(DateTimeService);
  private readonly session = inject(CurrentSession);
  readonly articlesCollector = new ArticlesCollector(this.dates);

  constructor() {
    super('news', Article);
    inject(SessionEnd).subscribe(() => this.articlesCollector.clear());
  }

  async load(): Promise<void> {
    try {
      const articles = await lastValueFrom(this.all({}));
      const readAt = this.session.user()?.findSetting('news', 'read_at')?.attributes.value;
      this.articlesCollector.take(articles, (readAt as string | null | undefined) ?? null);
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  isRead({ attributes }: Article): boolean {
    const date = this.articlesCollector.getLastReadDate();
    return !!date && this.dates.utcTime(attributes.created_at).format(DateFormats.date_time_system) < date;
  }

  /** From now on everything that has been published counts as read; without the setting only until the next start. */
  renewReadDate(): Observable<JsonApiDocument | null> {
    const now = this.dates.utcTime().format(DateFormats.date_time_system);
    this.articlesCollector.setLastReadDate(now);
    const user = this.session.user();
    return user?.findSetting('news', 'read_at') ? user.saveSetting('news', 'read_at', now) : of(null);
  }
}
