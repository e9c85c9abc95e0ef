import type { BaseResource } from '../../json-api/base-resource';
import type { BaseService } from '../../json-api/base-service';
import type { ResourceObject } from '../../json-api/document';

/** A save of a form that the server has, or may have. */
export class Attempt<Model extends BaseResource> {
  private constructor(
    private readonly record: Model,
    private readonly records: BaseService<Model>,
    /** As a whole, also where only a part of it goes out. */
    readonly request: ResourceObject,
    /** Records up to this id were there before the first press. */
    private readonly newestId: number,
  ) {}

  /** To call right before the record is sent. */
  static async begin<Model extends BaseResource>(
    record: Model,
    records: BaseService<Model>,
    earlier?: Attempt<Model>,
  ): Promise<Attempt<Model>> {
    const newestId = earlier?.newestId ?? (record.isNew ? await records.newestBefore(record) : 0);
    return new Attempt(record, records, record.toRequest(), newestId);
  }

  /** Under which id the server has the record. A new one whose answer got lost is looked for there. */
  async find(): Promise<{ id?: string; mayHaveChanged: boolean }> {
    const { id, isNew } = this.record;
    return isNew ? this.records.lookForCreated(this.record, this.newestId) : { id, mayHaveChanged: false };
  }
}
