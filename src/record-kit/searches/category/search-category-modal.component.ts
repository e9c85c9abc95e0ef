/*
 * Shows the dialog in which service categories are searched and chosen. The base class keeps the
 * keyword, the pages and the selection; this class supplies the request for a page and the texts,
 * and it extends the listed rows with categories that were chosen at some time while the dialog
 * was open. The shared search dialog receives the instance itself and works on that state.
 */
import { ChangeDetectionStrategy, Component, computed, inject, model } from '@angular/core';
import type { Observable } from 'rxjs';
import { CurrentSession } from '../../../core/session/current-session';
import type { BaseCollection } from '../../../json-api/base-collection';
import { ServiceCategoriesService, type ServiceCategory } from '../../../records/services/service-category';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { BaseSearchModal } from '../base-search-modal';
import { RecordTemplateDirective } from '../record-template.directive';
import { SearchDialogComponent, type SearchTexts } from '../search-dialog.component';
import { CategoryLabelPipe } from './category-label.pipe';
import { everIn, withMissing } from '../../../kit/inputs/with-missing';

/** Active service categories of the business. */
@Component({
  selector: 'app-search-category-modal',
  imports: [CategoryLabelPipe, MobileTableColumnComponent, RecordTemplateDirective, SearchDialogComponent],
  template: `
    <vn-search-dialog
      [dialog]="this"
      [title]="title()"
      [texts]="texts"
      [icon]="iconsEnum.services"
      [add]="addCategory"
      [autofocus]="true"
    >
      <vn-mobile-table-column *vnRecord="rows(); let category" width="large" [title]="category | categoryLabel" />
    </vn-search-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchCategoryModalComponent extends BaseSearchModal<ServiceCategory> {
  readonly title = model('Select category');

  /** They stay listed whatever the search words, and also after the user took them out of the choice. */
  private readonly everChosen = everIn(() => this.selectedResources().data);
  /**
   * Replaces the rows of the base class, which are the loaded ones alone. If the server sends A
   * and B while an inactive X is chosen, the list shows A, B and X, and X stays after it is
   * deselected.
   */
  override readonly rows = computed(() => withMissing(this.loadedResource.data, this.everChosen()));

  protected readonly texts: SearchTexts = {
    notFound: 'No category found',
    add: 'Add category',
    added: 'You`ve successfully added a category.',
  };
  /**
   * The base class loads the first page from `ngOnInit`, by which time these injected fields are
   * set.
   */
  private readonly categories = inject(ServiceCategoriesService);
  private readonly business = inject(CurrentSession).business;

  /**
   * An arrow function keeps `this` when the template hands it to the dialog as a value. A given
   * name is passed on to the category form.
   */
  protected readonly addCategory = (name: string | null) => this.categories.openCategoryForm(null, true, name);

  /**
   * The keyword is read when the page is requested, so it must be set before loading, as
   * `searchTypeEvent` does. Later pages then use the same words.
   */
  protected override requestPage(number: number): Observable<BaseCollection<ServiceCategory>> {
    return this.categories.all({
      fields: { categories: ['active', 'name'] },
      remotefilter: { business_id: this.business()?.id, keywords: this.keyword(), active: 1 },
      page: { number },
    });
  }
}
