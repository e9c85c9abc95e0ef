import { inject, Injectable, signal } from '@angular/core';
import { EMPTY, lastValueFrom, type Observable } from 'rxjs';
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
import { SaveQueue } from '../../json-api/saving/save-queue.service';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import type { Media } from '../media';

/** The user's setting that says up to when the news are read. */
const readDate = ['news', 'read_at'] as const;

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
  private readonly queue = inject(SaveQueue);
  private readonly dialogs = inject(DialogOpener);
  readonly articlesCollector = new ArticlesCollector(this.dates);

  constructor() {
    super('news', Article);
    inject(SessionEnd).subscribe(() => this.articlesCollector.clear());
  }

  async load(): Promise<void> {
    try {
      const articles = await lastValueFrom(this.all({}));
      const readAt = this.session.user()?.findSetting(...readDate)?.attributes.value;
      this.articlesCollector.take(articles, (readAt as string | null | undefined) ?? null);
      await this.openImportant(articles.data);
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  openArticle(article: Article): Promise<void> {
    return this.dialogs.open({
      screen: () =>
        import('../../features/notifications/article/article.component').then((file) => file.ArticleComponent),
      inputs: { article },
      options: centred('md'),
    });
  }

  isRead(article: Article): boolean {
    const date = this.articlesCollector.getLastReadDate();
    return !!date && this.publishedAt(article) < date;
  }

  /** From now on everything that has been published counts as read; without the setting only until the next start. */
  renewReadDate(): Observable<JsonApiDocument> {
    const now = this.dates.utcTime().format(DateFormats.date_time_system);
    this.articlesCollector.setLastReadDate(now);
    return this.saveReadDate(now);
  }

  /** The newest important article opens by itself, once. Where nobody can remember that, it never does. */
  private async openImportant(articles: readonly Article[]): Promise<void> {
    const article = articles.find(({ attributes }) => attributes.important);
    if (!article || !this.session.user()?.findSetting(...readDate)) return;
    const date = this.publishedAt(article);
    if (date <= (this.articlesCollector.getLastReadDate() ?? '')) return;
    // A second later, so that the article counts as read however it is compared.
    await lastValueFrom(this.saveReadDate(this.publishedAt(article, 1)));
    if (!this.session.user()) return;
    this.articlesCollector.setLastReadDate(date);
    void this.openArticle(article);
  }

  private saveReadDate(date: string): Observable<JsonApiDocument> {
    const user = this.session.user();
    return user?.findSetting(...readDate) ? this.queue.add(user, () => user.saveSetting(...readDate, date)) : EMPTY;
  }

  private publishedAt({ attributes }: Article, later = 0): string {
    return this.dates.utcTime(attributes.created_at).add(later, 'second').format(DateFormats.date_time_system);
  }
}
