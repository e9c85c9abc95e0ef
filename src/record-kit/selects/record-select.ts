import { computed, DestroyRef, Directive, inject, signal, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { isRecord, type RecordLike } from '../../kit/inputs/compare-values';
import { followed } from '../../kit/forms/followed';
import { everIn, withMissing } from '../../kit/inputs/with-missing';
import { BaseSelect } from '../../kit/inputs/select/base-select';

export interface Answer<Row> {
  data: readonly Row[];
  loaded: boolean;
}

/** A select of records from the server, which the form gets whole. */
@Directive()
export abstract class RecordSelect<Row extends RecordLike> extends BaseSelect<Row> {
  /** Whether the server has answered. */
  protected readonly isLoaded = signal(false);
  protected readonly records = signal<readonly Row[]>([]);
  override readonly options: Signal<readonly Row[]> = this.records;

  protected readonly business = inject(CurrentSession).business;
  protected readonly logger: Logger;
  private readonly destroyRef = inject(DestroyRef);

  constructor(selector: string) {
    super();
    this.logger = new Logger(selector);
  }

  override onInit(): void {
    super.onInit();
    this.load();
  }

  /** `fresh` wants the server's own answer, such as after an addition. */
  protected load(fresh = false): void {
    this.request(fresh)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ data, loaded }) => {
          // Before the answer an empty list says nothing.
          if (!loaded && !data.length) return;
          this.records.set(data);
          if (loaded) this.isLoaded.set(true);
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  protected abstract request(fresh: boolean): Observable<Answer<Row>>;

  /** The filters of most lists. */
  protected activeOnes(): Record<string, unknown> {
    return { active: 1, business_id: this.business()?.id };
  }

  /**
   * What the form holds stays among the choices, although the list has it no more. `withIds` lets an id alone stand for
   * its record, as filters from the address have it.
   */
  protected withHeldRecords(withIds = false): Signal<readonly Row[]> {
    const held = everIn(() => toRecords<Row>(followed(this.control).value, withIds));
    return computed(() => withMissing(this.records(), held()));
  }
}

function toRecords<Row extends RecordLike>(value: unknown, withIds: boolean): Row[] {
  if (isRecord(value)) return [value as Row];
  return withIds && typeof value === 'string' && value
    ? [{ id: value, attributes: { name: value } } as unknown as Row]
    : [];
}
