/*
 * Supplies the fields that an audience rule can ask about, and the options for those that are a
 * choice. A row reads the options of its field from a signal, which starts empty and is filled by
 * `load`; until then the row simply has no options. The languages, groups, countries and referral
 * sources come from the server as records and are turned into pairs of title and id, while the
 * genders are fixed here. The signals belong to one instance, so rows under the same provider
 * share what was loaded.
 */
import { inject, Injectable, signal, type WritableSignal } from '@angular/core';
import type { Observable } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import type { JsonApiRecord } from '../../../json-api/json-api-record';
import type { ListQuery } from '../../../json-api/request';
import { ClientGroupsService } from '../../../records/clients/client-group';
import { ReferralSourcesService } from '../../../records/clients/referral-source';
import { CountriesService } from '../../../records/country';
import { LanguagesService } from '../../../records/language';

type Answer = Observable<{ data: readonly JsonApiRecord[] }>;

interface Listing {
  all(query: ListQuery): Answer;
}

/** The titles are translation keys or names of records. */
export interface AudienceOption {
  title: string;
  value: string;
}

export interface AudienceField {
  name: string;
  title: string;
  operators: readonly AudienceOption[];
  /** Whether a client is so or not; a choice from a list; or a typed text. */
  kind: 'flag' | 'choice' | 'text';
}

const is = [
  { title: 'Yes', value: 'eq' },
  { title: 'No', value: 'neq' },
];
const equals = [
  { title: 'equal to', value: 'eq' },
  { title: 'no equal to', value: 'neq' },
];

/**
 * Each `name` is stored in the rules and is also the key for `lists` and `request`, so a new
 * choice needs an entry in all three places unless its options are fixed. The first operator is
 * the one that a row takes when its field is chosen.
 */
export const audienceFields: readonly AudienceField[] = [
  { name: 'active', title: 'active', operators: is, kind: 'flag' },
  { name: 'favorite', title: 'favorite', operators: is, kind: 'flag' },
  { name: 'language_id', title: 'language', operators: equals, kind: 'choice' },
  { name: 'group_id', title: 'group', operators: equals, kind: 'choice' },
  { name: 'country_id', title: 'country', operators: equals, kind: 'choice' },
  { name: 'referral_source_id', title: 'referral source', operators: equals, kind: 'choice' },
  { name: 'gender', title: 'gender', operators: equals, kind: 'choice' },
  { name: 'city', title: 'city', operators: equals, kind: 'text' },
];

const genders: readonly AudienceOption[] = [
  { title: 'Male', value: 'male' },
  { title: 'Female', value: 'female' },
  { title: 'Other', value: 'other' },
];

/** What clients can be chosen by. Each dialog has one of its own, which fetches a list once. */
@Injectable()
export class AudienceFields {
  private readonly logger = new Logger('AudienceFormComponent');
  private readonly business = inject(CurrentSession).business;
  private readonly languages = inject(LanguagesService);
  private readonly groups = inject(ClientGroupsService);
  private readonly countries = inject(CountriesService);
  private readonly referralSources = inject(ReferralSourcesService);
  /**
   * Only fields of the kind `choice` have an entry. A field without one, such as `city`, gets no
   * options and causes no request.
   */
  private readonly lists: Record<string, WritableSignal<readonly AudienceOption[]>> = {
    language_id: signal([]),
    group_id: signal([]),
    country_id: signal([]),
    referral_source_id: signal([]),
    gender: signal(genders),
  };

  /**
   * Reads the signal, so a computed value that calls this runs again once the list has come. An
   * unknown or empty name gives an empty list.
   */
  optionsOf(field: string): readonly AudienceOption[] {
    return this.lists[field]?.() ?? [];
  }

  /** A list that has failed to come is asked for again when its field is chosen again. */
  load(field: string | null): void {
    // Null becomes a key that has no list, so a row without a field ends at the next line.
    const list = this.lists[field ?? ''];
    // The length is the only mark of a loaded list: an answer without records leaves it at 0 and
    // is asked for again too. The genders are there from the start and never get past this line.
    if (!list || list().length) return;
    this.request(field!)?.subscribe({
      next: ({ data }) =>
        list.set(data.map(({ id, attributes }) => ({ title: String(attributes['name']), value: id }))),
      // The list stays empty, which is what lets a later `load` try once more.
      error: (err: unknown) => this.logger.error('err', err),
    });
  }

  /**
   * Returns the request without starting it; `load` subscribes.
   */
  private request(field: string): Answer | undefined {
    const business_id = this.business()?.id;
    const cached = (ttl: number) => ({ ttl, store_cache_method: 'compact' }) as const;
    // One page of 999 records stands for the whole list. The query is spread last, so a `page` in
    // it would win over this one.
    const ask = (service: Listing, query: ListQuery) => service.all({ page: { number: 1, size: 999 }, ...query });
    switch (field) {
      case 'language_id':
        return ask(this.languages, cached(3600));
      case 'group_id':
        return ask(this.groups, { remotefilter: { business_id }, ...cached(300) });
      case 'country_id':
        return ask(this.countries, { sort: ['name'], ...cached(3600) });
      case 'referral_source_id':
        // Asked for without the cache settings that the other three lists pass.
        return ask(this.referralSources, { remotefilter: { active: 1, business_id } });
      default:
        return undefined;
    }
  }
}
