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
    /** Records up to this id were there before the first press. None when the server did not tell. */
    private readonly newestId?: number,
  ) {}

  /** To call right before the record is sent. */
  static async begin<Model extends BaseResource>(
    record: Model,
    records: BaseService<Model>,
    earlier?: Attempt<Model>,
  ): Promise<Attempt<Model>> {
    const newestId = earlier ? earlier.newestId : record.isNew ? await records.newestBefore(record) : 0;
    return new Attempt(record, records, record.toRequest(), newestId);
  }

  /** The record as the server has it. A new one whose answer got lost is looked for there. */
  async find(): Promise<{ found?: Model; mayHaveArrived: boolean }> {
    return this.record.isNew
      ? this.records.lookForCreated(this.record, this.newestId)
      : { found: this.record, mayHaveArrived: false };
  }
}
