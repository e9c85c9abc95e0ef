/*
 * Lists the categories on phones and decides where a tap leads. `PhoneSettings` loads them with
 * the fields named here and calls back with an id or without one.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { PhoneSettings } from '../../../kit/lists/settings-page/settings-list';
import { ServiceCategoriesService } from '../../../records/services/service-category';

/** The groups of services, on phones. Each leads to its services. */
@Component({
  selector: 'app-categories-list',
  standalone: false,
  templateUrl: './mobile-service-categories-list.component.html',
  styleUrl: './mobile-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileServiceCategoriesListComponent {
  protected readonly icons = IconsEnum;
  private readonly router = inject(Router);
  private readonly service = inject(ServiceCategoriesService);
  /**
   * With an id, say 7, it goes to `/services/list/7`, the services of that category. Without one
   * it opens the form for a new category.
   */
  protected readonly categories = new PhoneSettings(
    this.service,
    { fields: { 'service-categories': ['order_index', 'active', 'name', 'deleted_at', 'online_booking'] } },
    (id) => (id ? this.router.navigate(['/services/list', id]) : this.service.openCategoryForm()),
  );
}
