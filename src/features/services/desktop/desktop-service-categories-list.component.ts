/*
 * Lists the categories on the settings page for desktops. `DesktopSettings` gets the service to
 * load from, the fields to ask for and a callback that opens the category form with the id it is
 * handed. The page's title is set once, when the component is created.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { ServiceCategoriesService } from '../../../records/services/service-category';

/** The groups of services, on desktops. */
@Component({
  selector: 'app-categories-list',
  standalone: false,
  templateUrl: './desktop-service-categories-list.component.html',
  styleUrl: './desktop-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopServiceCategoriesListComponent {
  protected readonly questions = inject(ConfirmedChange);
  protected readonly service = inject(ServiceCategoriesService);
  /**
   * Reads `this.service` at once, so that field has to stay above this one.
   */
  protected readonly categories = new DesktopSettings(
    this.service,
    {
      fields: {
        'service-categories': ['name', 'description', 'active', 'online_booking', 'order_index', 'deleted_at'],
      },
    },
    (id) => this.service.openCategoryForm(id),
  );

  constructor() {
    inject(TopMenuService).setTitle('Categories');
  }
}
