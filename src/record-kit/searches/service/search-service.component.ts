/*
 * Puts a button on a form that shows how many services are chosen and opens a modal to change
 * them. On init, ids already in the form array are looked up and the resulting records go to
 * write(), so the form moves from bare ids to full services. The array, the chosen list and the
 * opening of the modal come from the picker base class.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, map, type Observable } from 'rxjs';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { centred } from '../../../kit/dialogs/dialog-opener';
import { ServicesService, type Service } from '../../../records/services/service';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { RecordPicker } from '../record-picker';
import { SearchServiceModalComponent } from './search-service-modal.component';

/** Any number of services, shown as a count. */
@Component({
  selector: 'vn-form-search-service',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button class="card" type="button" (click)="manageService()">
      <vn-icon [name]="icons.services" />
      <span class="text">{{ 'Selected services' | translate }} ({{ chosen().length }})</span>
      <vn-icon class="edit" [name]="icons.edit" />
    </button>
  `,
  styleUrl: './search-service.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchServiceComponent extends RecordPicker<Service> {
  readonly maxSelect = input<number | string>();
  readonly limitSelect = input<number>();

  protected readonly icons = IconsEnum;
  private readonly logger = new Logger('SearchServiceComponent');
  private readonly services = inject(ServicesService);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The base init runs before the ids are read. With no ids, no request is sent.
   */
  override onInit(): void {
    super.onInit();
    const ids = this.getBareIds();
    if (ids.length) this.loadByIds(ids);
  }

  protected manageService(): void {
    // Both limits are read at the click, so each opening passes the current input values.
    const limits = { maxSelect: this.maxSelect(), limitSelect: this.limitSelect() };
    void this.choose(SearchServiceModalComponent, centred('lg', undefined, true), limits);
  }

  /** Filters that were read from the address hold no more. */
  private getBareIds(): string[] {
    const rows = this.array.getRawValue() as { id?: string }[];
    // An empty array flattens to nothing, so rows with a missing or empty id drop out: ids '4',
    // undefined and '9' give ['4', '9'].
    return rows.flatMap(({ id }) => id || []);
  }

  /**
   * The DestroyRef is passed explicitly, so this method does not have to run in an injection
   * context.
   */
  private loadByIds(ids: string[]): void {
    this.request(ids)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (services) => {
          // The user may have chosen other services in the meantime.
          if (this.getBareIds().length) this.write(services);
        },
        // A failed lookup is logged and nothing is written, so the rows keep their bare ids.
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  private request(ids: string[]): Observable<readonly Service[]> {
    // A single id is fetched directly and wrapped in an array, so both branches yield a list.
    if (ids.length === 1) return this.services.get(ids[0]!).pipe(map((service) => [service]));
    // Ids '4' and '9' are sent as '4,9'. Answers with a false loaded flag are skipped, so their
    // data never reaches the form.
    return this.services.all({ remotefilter: { id: ids.join(',') } }).pipe(
      filter(({ loaded }) => loaded),
      map(({ data }) => data),
    );
  }
}
