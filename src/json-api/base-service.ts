import { HttpClient } from '@angular/common/http';
import { inject, Injector } from '@angular/core';
import { map, tap, type Observable } from 'rxjs';
import { CurrentSession } from '../core/session/current-session';
import { ToastService } from '../core/toast/toast.service';
import { BaseCollection } from './base-collection';
import type { BaseResource } from './base-resource';
import { JsonApiService } from './json-api-service';
import { emptyHolder } from './relationships';
import type { ListQuery, RecordQuery } from './request';
import { ask } from './guarding';
import { sendNow } from './saving/send-now';

export interface OrderedRecord {
  resource: BaseResource;
  order_index: number;
}

/** The base of nearly every data service. */
export abstract class BaseService<Model extends BaseResource = BaseResource> extends JsonApiService<Model> {
  protected readonly http = inject(HttpClient);
  protected readonly toasts = inject(ToastService);
  private readonly later = inject(Injector);

  /** Filters that are objects become JSON text, in the caller's query too. */
  override all(query: ListQuery = {}): Observable<BaseCollection<Model>> {
    const filters = query.remotefilter ?? {};
    for (const [name, value] of Object.entries(filters)) {
      if (typeof value === 'object' && !Array.isArray(value)) filters[name] = JSON.stringify(value);
    }
    return super.all(query).pipe(map((list) => BaseCollection.from(list)));
  }

  /** The record holds only the relationships that were asked for. */
  override get(id: string, query: RecordQuery = {}): Observable<Model> {
    return super
      .get(id, query)
      .pipe(map((record) => (query.include?.length ? keepOnly(record, query.include) : record)));
  }

  /** All records among which one has its place, in their order. Nothing when the server does not tell. */
  async readOrder(): Promise<readonly Model[] | undefined> {
    const list = await ask(() =>
      this.all({
        remotefilter: { business_id: this.later.get(CurrentSession).business()?.id },
        fields: { [this.type]: ['order_index'] },
        page: { size: 9999 },
      }),
    );
    return list?.data;
  }

  /** Saves the new places of records. */
  setOrder(items: OrderedRecord[]): Observable<unknown> {
    const order = items.map(({ resource, order_index }) => ({ id: resource.id, order_index }));
    return sendNow(
      this.http.post<unknown>('v1/reorder', { type: this.type, order }).pipe(
        tap({
          next: () => {
            for (const { resource, order_index } of items) resource.attributes['order_index'] = order_index;
            this.client.forgetOrder(this.path);
            this.toasts.success('Successful sorting.');
          },
          error: () => this.toasts.error('Order fail. Please, try again.'),
        }),
      ),
    );
  }

  /** The business's records, which are few. Types that are listed in another way, or are many, name a list of their own. */
  // eslint-disable-next-line @typescript-eslint/no-unused-vars
  protected override newestLike(_record: Model): Observable<{ data: readonly Model[] }> {
    const remotefilter = { business_id: this.later.get(CurrentSession).business()?.id };
    return this.all({ remotefilter, page: { size: 9999 } });
  }

  /** Where the requests go until it is set again, such as to the rows of one report. */
  setPath(path: string): void {
    this.path = path;
  }

  /** What a record would cost: the server calculates it and saves nothing. */
  calculate<Answer>(record: Model): Observable<Answer> {
    return this.client.send<Answer>('POST', `v1/${this.path}/calculate`, { data: record.toRequest() });
  }
}

/** Empties the relationships that no path begins with. What earlier requests left of them would go out with a save. */
function keepOnly<Model extends BaseResource>(record: Model, paths: string[]): Model {
  for (const [name, holder] of Object.entries(record.relationships)) {
    if (!paths.some((path) => path.startsWith(name))) record.relationships[name] = emptyHolder(holder);
  }
  return record;
}
