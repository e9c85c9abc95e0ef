/*
 * Lets a form hold service categories, chosen either in a search dialog or, when there are few,
 * directly as ticks. With `quickSelect` the active categories are loaded at the start and kept in
 * `loaded`, from which the rows to tick and the decision between ticks and dialog are computed.
 * Ticks change the form through `write`, the dialog through `choose`, both inherited from the
 * record picker.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { takeLast } from 'rxjs';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { centred } from '../../../kit/dialogs/dialog-opener';
import { ServiceCategoriesService, type ServiceCategory } from '../../../records/services/service-category';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { PickedRecordsComponent } from '../picked-records.component';
import { RecordPicker } from '../record-picker';
import { RecordTemplateDirective } from '../record-template.directive';
import { silentAccessor } from '../../../kit/inputs/silent-accessor';
import { everIn, withMissing } from '../../../kit/inputs/with-missing';
import { CategoryLabelPipe } from './category-label.pipe';
import { SearchCategoryModalComponent } from './search-category-modal.component';

/** More categories than these get a dialog. */
const quickSelectLength = 5;

/** Service categories, one or several. With `quickSelect` a business with few of them sees them all as ticks. */
@Component({
  selector: 'vn-form-search-category',
  imports: [
    CategoryLabelPipe,
    FormButtonComponent,
    IconComponent,
    MobileTableColumnComponent,
    PickedRecordsComponent,
    RecordTemplateDirective,
    TranslatePipe,
  ],
  templateUrl: './form-search-category.component.html',
  styleUrls: [
    '../../../kit/inputs/rows.css',
    '../../../kit/inputs/columns.css',
    '../../../kit/inputs/tick.css',
    './form-search-category.component.css',
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [silentAccessor],
})
export class FormSearchCategoryComponent extends RecordPicker<ServiceCategory> {
  readonly quickSelect = input(false);

  protected readonly icons = IconsEnum;
  /**
   * Turns true with the first answer that arrives. A failed load does not touch it.
   */
  protected readonly isAnswered = signal(false);
  private readonly loaded = signal<readonly ServiceCategory[]>([]);
  /**
   * Remembers categories that have since been taken out of the choice, so that an inactive one
   * keeps its row and can be ticked again.
   */
  private readonly everChosen = everIn(() => this.chosen());
  /** The active ones, then those that the form held although they are inactive or deleted. */
  protected readonly quickSelectCategories = computed(() =>
    this.isSingle ? this.loaded() : withMissing(this.loaded(), this.everChosen()),
  );
  /**
   * The limit counts the added rows too: four active categories and two held inactive ones make
   * six, which is more than five, so there are no ticks.
   */
  protected readonly isQuickSelect = computed(
    () => this.quickSelect() && this.quickSelectCategories().length <= quickSelectLength,
  );

  private readonly logger = new Logger('vn-form-search-category');
  private readonly categories = inject(ServiceCategoriesService);
  private readonly business = inject(CurrentSession).business;
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The base class is set up first, since the answer to the load reads `chosen` and may call
   * `write`. Without `quickSelect` nothing is loaded here.
   */
  override onInit(): void {
    super.onInit();
    if (this.quickSelect()) this.loadCategoriesFromServer();
  }

  /**
   * Compares ids, because the record in the form and the one from the server are different objects
   * for the same category.
   */
  protected isChosen({ id }: ServiceCategory): boolean {
    return this.chosen().some((category) => category.id === id);
  }

  /**
   * Only the clicked row takes its state from `isTicked`; the others keep theirs. With rows A, B,
   * C and A and C chosen, ticking B writes A, B, C, and then unticking A writes B, C.
   */
  protected quickSelectModelChange(isTicked: boolean, category: ServiceCategory): void {
    if (this.isSingle) {
      // A single choice is replaced but not cleared here: an untick is ignored, so it cannot empty
      // the form.
      if (isTicked) this.write([category]);
      return;
    }
    // In the order of the list, so that the same ticks always give the same form.
    this.write(this.quickSelectCategories().filter((row) => (row.id === category.id ? isTicked : this.isChosen(row))));
  }

  protected manageCategory(): void {
    void this.choose(SearchCategoryModalComponent, centred('md', undefined, true));
  }

  protected removeCategory(category: { id: string }): void {
    void this.askAndRemove(category, 'Remove category', 'Are you sure you want to remove this category?');
  }

  /**
   * After the form has resolved, the list is loaded again to bring in the new category, which is
   * also ticked if it is the only one and nothing is chosen. A rejection leaves the list as it is.
   */
  protected openCategoryForm(): void {
    this.categories.openCategoryForm(null, true).then(
      () => this.loadCategoriesFromServer(),
      () => undefined,
    );
  }

  private loadCategoriesFromServer(): void {
    const business = this.business();
    // Categories are asked for by business, so without one no request is made.
    if (!business) return;
    // The order of the two operators matters: if `takeUntilDestroyed` came first, destroying the
    // component would complete the stream, and `takeLast` would then still emit the last answer.
    this.categories
      .all({ remotefilter: { business_id: business.id, active: 1 }, fields: { 'service-categories': ['name'] } })
      // An earlier answer may be old: a lone category of it must not be ticked.
      .pipe(takeLast(1), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        // A lone category is written only into an empty form, so a choice that is already held is
        // not overwritten. With two or more the user decides.
        next: ({ data }) => {
          this.loaded.set(data);
          this.isAnswered.set(true);
          if (data.length === 1 && !this.chosen().length) this.write(data);
        },
        // The rows from an earlier load stay in place after a failure.
        error: (err: unknown) => this.logger.error('err', err),
      });
  }
}
