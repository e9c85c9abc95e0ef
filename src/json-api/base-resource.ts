import type { Observable } from 'rxjs';
import type { BaseService } from './base-service';
import { nestedIn, setNested, type Attributes, type JsonApiDocument, type ResourceObject } from './document';
import { JsonApiRecord } from './json-api-record';
import { isList } from './relationships';
import { isSame } from './values';
import type { Setting } from '../records/setting';

/** The base of nearly every record. */
export class BaseResource extends JsonApiRecord {
  override getService(): BaseService {
    return super.getService() as BaseService;
  }

  /** Settings travel only as whole records: the plain list of their ids stays empty. */
  override toRequest(): ResourceObject {
    const request = super.toRequest();
    const settings = this.relationships['settings'];
    const isKnown = settings && isList(settings) && (settings.built || settings.data.length);
    return isKnown ? { ...request, relationships: { ...request.relationships, settings: { data: [] } } } : request;
  }

  /**
   * Takes a form's values. An attribute that the form lacks ends without a value, and a save leaves it alone. Nested
   * records are attributes too: add them afterwards.
   */
  fillAttributes(values: object): void {
    // The record's own attributes and those that it inherits as declared.
    for (const name in this.attributes) this.attributes[name] = (values as Attributes)[name];
  }

  /** Brings a deleted record back. This object stays as it is: load it again. */
  restore(): Observable<JsonApiDocument> {
    return this.saveOnly({ deleted_at: null });
  }

  /** Saves these attributes and nothing else. This object stays as it is. */
  saveOnly(attributes: Attributes): Observable<JsonApiDocument> {
    const part = this.getService().partOf(this.id);
    Object.assign(part.attributes, attributes);
    return part.save();
  }

  /** The next save says that nothing is linked. */
  clearRelation(name: string): void {
    const holder = this.relationships[name];
    if (!holder) throw new Error(`Relation not found: ${name}`);
    if (!('data' in holder)) throw new Error(`Unknown relation type: ${name}`);
    if (isList(holder)) Object.assign(holder, { data: [], built: true });
    else this.relationships[name] = { data: null };
  }

  /** Adds a whole record, which the next save of this one creates or changes. */
  addCustomRelationship(record: JsonApiRecord, name = record.type): void {
    const { data } = record.toObject();
    if (!this.isToMany(name)) return setNested(this.attributes, name, data);
    const others = [nestedIn(this.attributes)[name]?.data ?? []].flat();
    const place = data.id ? others.findIndex(({ id }) => id === data.id) : -1;
    setNested(
      this.attributes,
      name,
      place < 0 ? [...others, data] : others.map((other, index) => (index === place ? data : other)),
    );
  }

  clearCustomRelation(name: string): void {
    this.clearRelation(name);
    setNested(this.attributes, name, this.isToMany(name) ? [] : null);
  }

  /** Nothing when the server has no such setting: its control then stays as it is and out of every save. */
  findSetting(group: string, key: string): Setting | undefined {
    const settings = this.relationships['settings'];
    if (!settings) throw new Error('Relation `settings` not included!');
    if (!isList(settings)) throw new Error('Relation `settings` is not DocumentCollection!');
    return (settings.data as Setting[]).find(({ attributes }) => attributes.group === group && attributes.key === key);
  }

  getSetting(group: string, key: string): Setting {
    const setting = this.findSetting(group, key);
    if (!setting) throw new Error(`Setting with group \`${group}\` and key \`${key}\` not found!`);
    return setting;
  }

  getSettingValue(group: string, key: string): unknown {
    return this.getSetting(group, key).attributes.value;
  }

  /** The next save of this record carries the setting. */
  setSetting(group: string, key: string, value: unknown): Setting {
    const setting = this.getSetting(group, key);
    setting.attributes.value = value;
    this.addCustomRelationship(setting, 'settings');
    return setting;
  }

  /** Saves one setting at once. After a failure it has its former value. */
  saveSetting(group: string, key: string, value: unknown): Observable<JsonApiDocument> {
    const before = this.getSettingValue(group, key);
    const setting = this.setSetting(group, key, value);
    const sent = [setting.toObject().data];
    const outcome = this.sendSettings(sent);
    outcome.subscribe({
      error: () => {
        this.withdrawSettings(sent);
        if (isSame(setting.attributes.value, value)) setting.attributes.value = before;
      },
    });
    return outcome;
  }

  /** Saves the settings of a group, or all, at once. */
  saveSettings(group: string | null = null, onlyNonNull = false): Observable<JsonApiDocument> {
    const settings = (this.relationships['settings']?.data ?? []) as Setting[];
    const wanted = settings.filter(
      ({ attributes }) => (!group || attributes.group === group) && (!onlyNonNull || attributes.value !== null),
    );
    return this.sendSettings(wanted.map((setting) => setting.toObject().data));
  }

  private sendSettings(settings: ResourceObject[]): Observable<JsonApiDocument> {
    const outcome = this.saveOnly({ relationships: { settings: { data: settings } } });
    outcome.subscribe({ complete: () => this.withdrawSettings(settings), error: () => undefined });
    return outcome;
  }

  /** What went out on its own does not go out again with the record. */
  private withdrawSettings(sent: ResourceObject[]): void {
    const waiting = [nestedIn(this.attributes)['settings']?.data ?? []].flat();
    const left = waiting.filter((setting) => !sent.some((other) => isSame(setting, other)));
    if (left.length < waiting.length) setNested(this.attributes, 'settings', left.length ? left : undefined);
  }

  private isToMany(name: string): boolean {
    const holder = this.relationships[name];
    return holder !== undefined && isList(holder);
  }
}
