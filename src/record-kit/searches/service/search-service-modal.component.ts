/*
 * Lets the user choose active services, either by browsing categories or by searching with words.
 * Opening the dialog loads the categories together with their services, and the lists on display
 * are computed from them until a search has been answered. Words take precedence over the
 * category. The selection belongs to the base class; this component reads it for counts and
 * changes it row by row through `manageJsonResource`.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, model, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { isMobile } from '../../../core/platform/is-mobile';
import { ToastService } from '../../../core/toast/toast.service';
import { BaseCollection } from '../../../json-api/base-collection';
import type { ListQuery } from '../../../json-api/request';
import { ServiceCategoriesService, type ServiceCategory } from '../../../records/services/service-category';
import { ServicesService, type Service } from '../../../records/services/service';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
  MobileModalHeaderComponent,
} from '../../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { MobileTableRowComponent } from '../../../kit/lists/mobile-table/mobile-table-row.component';
import { MobileTableSkeletonComponent } from '../../../kit/lists/mobile-table/mobile-table-skeleton.component';
import { MobileTableComponent } from '../../../kit/lists/mobile-table/mobile-table.component';
import { BaseSearchModal } from '../base-search-modal';
import { FormSearchInputComponent } from '../../../kit/inputs/search-input/form-search-input.component';
import { withMissing } from '../../../kit/inputs/with-missing';

/** Both lists want the same of their records. */
const fields = { services: ['name', 'service_type', 'color', 'active'], categories: ['name'] };

/** Active services, by category or by words. */
@Component({
  selector: 'app-search-service-modal',
  imports: [
    FormButtonComponent,
    FormSearchInputComponent,
    IconComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalFooterComponent,
    MobileModalHeaderComponent,
    MobileTableColumnComponent,
    MobileTableComponent,
    MobileTableRowComponent,
    MobileTableSkeletonComponent,
    TranslatePipe,
  ],
  templateUrl: './search-service-modal.component.html',
  styleUrl: './search-service-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchServiceModalComponent extends BaseSearchModal<Service> {
  readonly title = model('Select service');

  protected readonly isMobile = isMobile();
  protected readonly isCategoryPanelOpen = signal(false);
  /**
   * One object for the life of the dialog: the answer is merged into it, and it is never replaced.
   */
  protected readonly categories = new BaseCollection<ServiceCategory>();
  /**
   * An id that is not among the loaded categories counts as none, so the list falls back to all
   * services.
   */
  private readonly activeId = signal<string | null>(null);
  /** None stands for "All services". */
  protected readonly activeCategory = computed(
    () => this.categories.data.find(({ id }) => id === this.activeId()) ?? null,
  );
  /** Those chosen at the start may be in no category. */
  private readonly startSelection = signal<readonly Service[]>([]);

  /** Until something was searched, the services of all categories; then whatever the server found. */
  protected readonly allServices = computed((): readonly Service[] => {
    // A search that ended in errors is passed over, and the services of the categories stay on
    // display.
    if (this.loadedResource.loaded && !this.loadedResource.errors.length) return this.loadedResource.data;
    const ofCategories = this.categories.data.map(activeServicesOf);
    // The categories are folded into one list, one after another, and the selection from the start
    // is folded in last. Without that step a chosen service in no category could not be seen or
    // taken back here.
    return withMissing(ofCategories.reduce<Service[]>(withMissing, []), this.startSelection());
  });
  /**
   * Words only set the category aside. `activeId` keeps it, so the same category is shown again
   * once the words are cleared.
   */
  override readonly rows = computed((): readonly Service[] => {
    const category = this.keyword() ? null : this.activeCategory();
    return category ? activeServicesOf(category) : this.allServices();
  });
  /** Whether an empty list means that there is nothing. */
  protected readonly isAnswered = computed(() => !this.loadedResource.errors.length && !this.categories.errors.length);
  /**
   * With words in the box the rows come from the search, so waiting for the categories no longer
   * matters.
   */
  protected readonly isLoading = computed(() => this.categories.showSkeleton() && !this.keyword());
  /** Whether every service on display is chosen. */
  protected readonly checkAllForSelect = computed(() => this.rows().every((service) => this.findJsonResource(service)));

  private readonly logger = new Logger('app-search-service-moda');
  private readonly services = inject(ServicesService);
  private readonly serviceCategories = inject(ServiceCategoriesService);
  private readonly toasts = inject(ToastService);
  private readonly business = inject(CurrentSession).business;
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The selection is kept as it was at the opening and is not updated by later picks. It must be
   * read after the base class has started and is set before the categories are requested.
   */
  override onInit(): void {
    super.onInit(false);
    this.startSelection.set(this.selectedResources().data);
    this.loadCategoriesFromServer();
  }

  /**
   * Compares by id, since the same service can arrive as different objects. A category with 1 and
   * 2 and a selection of 2 and 5 gives 1. For null it counts within `allServices`, which after a
   * search means within the results.
   */
  protected countChosen(category: ServiceCategory | null): number {
    const services = category ? activeServicesOf(category) : this.allServices();
    return this.selectedResources().data.filter(({ id }) => services.some((service) => service.id === id)).length;
  }

  /**
   * A new list starts at its top; otherwise the scroll position of the longer list before it would
   * remain.
   */
  protected setActiveCategory(category: ServiceCategory | null, list: HTMLElement): void {
    this.activeId.set(category?.id ?? null);
    list.closest('.modal-body')?.scrollTo({ top: 0 });
  }

  /** On phones the categories lie under their title until somebody wants them. */
  protected triggerContent(): void {
    if (this.isMobile) this.isCategoryPanelOpen.update((isOpen) => !isOpen);
  }

  /**
   * `manageJsonResource` switches a row on or off, so rows already chosen must be skipped or they
   * would be taken back. Only the rows on display are touched: with a category open, choices in
   * others stay.
   */
  protected selectAllServices(): void {
    for (const service of this.rows()) if (!this.findJsonResource(service)) this.manageJsonResource(service);
  }

  /**
   * The reverse guard: a row that is not chosen would be added by the same call.
   */
  protected unSelectAllServices(): void {
    for (const service of this.rows()) if (this.findJsonResource(service)) this.manageJsonResource(service);
  }

  /**
   * The form receives the open category and the typed words. A rejected promise counts as not
   * added and ends here without a message.
   */
  protected async addService(search: FormSearchInputComponent): Promise<void> {
    const isAdded = await this.services.openForm(null, null, this.activeCategory(), this.keyword()).then(
      () => true,
      () => false,
    );
    if (!isAdded) return;
    this.toasts.success('You`ve successfully added a service.');
    // Emptying the box is not enough, because it says nothing when its text was empty already;
    // `clearSearch` covers that case.
    search.empty();
    this.clearSearch();
  }

  /**
   * The large page size is meant to bring the results in one answer, along with the categories of
   * each service.
   */
  protected override requestPage(number: number): Observable<BaseCollection<Service>> {
    return this.services.all({
      ...this.activeOnes({ keywords: this.keyword() }),
      include: ['categories'],
      page: { number, size: 9999 },
    });
  }

  /**
   * Runs outside the injection context, so `takeUntilDestroyed` needs the `DestroyRef` handed to
   * it. Closing the dialog ends the subscription.
   */
  private loadCategoriesFromServer(): void {
    this.serviceCategories
      .all({ ...this.activeOnes({}), include: ['services'], page: { number: 1, size: 1000 } })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (categories) => this.categories.infinitySync(categories),
        // Each failure is logged, but it is put on the collection only while there is no data to
        // show, so that categories on display are not replaced by an error.
        error: (err: unknown) => {
          this.logger.error('err', err);
          if (!this.categories.showData()) this.categories.errorHandle(err);
        },
      });
  }

  /**
   * The given filters are spread last, so one named `active` or `business_id` would replace the
   * value set here.
   */
  private activeOnes(filters: Record<string, unknown>): ListQuery {
    return { fields, remotefilter: { business_id: this.business()?.id, active: 1, ...filters } };
  }
}

/**
 * The request filters the categories themselves by `active`, and this checks the services inside
 * them. It relies on `active` being listed in `fields`: a service that arrives without it is left
 * out.
 */
function activeServicesOf({ relationships }: ServiceCategory): readonly Service[] {
  return relationships.services.data.filter(({ attributes }) => attributes.active);
}
