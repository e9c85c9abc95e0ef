/*
 * Shows services on phones, narrowed to one category if the route has an id. The constructor sets
 * up the filters, follows changes of services and categories, and then loads both; later changes
 * and new filters come back through `reload`. The category is loaded separately from the rows,
 * since it is needed for itself: a new service is opened with it, and a category that is gone
 * sends the user back to the categories.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { last } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { Translator } from '../../../core/texts/translator';
import { quietly } from '../../../json-api/guarding';
import { followChanges } from '../../../json-api/record-changes';
import { ListScreen } from '../../../kit/lists/list-screen';
import { PhoneList } from '../../../kit/lists/phone-list';
import type { ActionSheetRow } from '../../../kit/menus/action-sheet/action-sheet';
import { ActionSheetService } from '../../../kit/menus/action-sheet/action-sheet.service';
import { ServicesService, type Service } from '../../../records/services/service';
import { ServiceCategoriesService, type ServiceCategory } from '../../../records/services/service-category';
import { ColorEnum } from '../../../styles/style.enums';

const fields = {
  services: ['order_index', 'active', 'name', 'service_type', 'color', 'deleted_at', 'online_booking'],
};

/** All services, or those of one category, on phones. */
@Component({
  selector: 'app-services-list',
  standalone: false,
  templateUrl: './mobile-services-list.component.html',
  styleUrl: './mobile-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileServicesListComponent extends ListScreen {
  /**
   * Read once, at creation. It is null under `list`, which has no id and shows all services.
   */
  protected readonly categoryId = inject(ActivatedRoute).snapshot.paramMap.get('id');
  /** Nothing until it has come. */
  protected readonly category = signal<ServiceCategory | null>(null);
  protected readonly categories = inject(ServiceCategoriesService);
  /**
   * The callback uses `services`, which is set further down, so it must not run before the fields
   * are complete. The first load comes from the constructor's body, when they are.
   */
  protected readonly table = new PhoneList<Service>((number) =>
    this.services.all({ fields, page: { number }, remotefilter: this.getRemoteFilters() }),
  );
  private readonly services = inject(ServicesService);
  private readonly logger = new Logger('app-list Service');
  private readonly router = inject(Router);
  private readonly sheets = inject(ActionSheetService);
  private readonly translator = inject(Translator);

  constructor() {
    super();
    // Has to come before the first `reload`, whose request reads these filters.
    this.services.setupFilters(this.filters);
    followChanges([this.services], () => this.reload());
    followChanges([this.categories], () => quietly(() => this.loadCategory()));
    this.reload();
    this.loadCategory();
  }

  override reload(): void {
    this.table.load();
  }

  override applyFilters(): void {
    this.reload();
  }

  protected addService(): void {
    // The category is null on the page of all services, and also until it has been loaded.
    void this.services.openForm(null, null, this.category());
  }

  protected edit({ id }: Service): void {
    void this.services.openForm(id);
  }

  protected async openOptions(service: Service): Promise<void> {
    const isDeleted = !!service.attributes.deleted_at;
    const option = (title: string, action: () => void): ActionSheetRow => ({
      type: 'item',
      title: this.translator.translate(title),
      isVisible: true,
      action,
    });
    // The rows are made first, then the title is set, and the sheet opens last. A deleted service
    // gets the row to restore it in place of the one to delete it; both are shown in the danger
    // colour.
    await this.sheets.create([
      option('Edit service', () => this.edit(service)),
      option('Open media', () => void this.services.openMedia(service)),
      {
        ...(isDeleted
          ? option('Restore service', () => void this.services.restoreService(service))
          : option('Delete service', () => void this.services.deleteService(service))),
        color: ColorEnum.danger,
      },
    ]);
    this.sheets.setTitle(this.translator.translate('Choose option'));
    this.sheets.open();
  }

  /** The page's own category counts, whatever the filters say. */
  private getRemoteFilters() {
    const filters = this.filters.getRemoteFilters();
    // `category_id` is spread last and so replaces one from the filters: on the page of category 7
    // a filter for category 9 still asks for 7.
    return this.categoryId ? { ...filters, category_id: this.categoryId } : filters;
  }

  private loadCategory(): void {
    if (!this.categoryId) return;
    // A request may answer more than once, and `last` waits for the final answer. If it completes
    // without any, `last` raises an error of its own, which is logged but does not leave the page,
    // as it is no 404.
    this.categories
      .get(this.categoryId, { fields: { 'service-categories': ['name', 'deleted_at'] } })
      .pipe(last())
      .subscribe({
        next: (category) => this.category.set(category),
        error: (err: unknown) => {
          this.logger.error('err', err);
          // A notice has told that there is no such category.
          const isGone = err instanceof HttpErrorResponse && err.status === 404;
          // Replaces the address in the history, so that going back does not lead to the missing
          // category again.
          if (isGone) void this.router.navigate(['/services/categories'], { replaceUrl: true });
        },
      });
  }
}
