/*
 * Fills a form from a category and writes it back, on top of what `RecordForm` does with the plain
 * fields. With an id the category is loaded from the server; without one the form starts empty or
 * with the name handed in. `fill` and `write` mirror each other: both let the base class go first
 * and then see to the services, which are a relationship and not an attribute. Deleting and
 * restoring are passed on to `ServiceCategoriesService`.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../../core/log/logger';
import { LOADED_LAYOUT } from '../../../core/platform/loaded-layout';
import { CurrentSession } from '../../../core/session/current-session';
import { Translator } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { RecordForm } from '../../../kit/forms/record-form';
import { ActionSheetService } from '../../../kit/menus/action-sheet/action-sheet.service';
import type { PickedRow } from '../../../record-kit/searches/record-picker';
import { recordsIn, replaceRecords } from '../../../record-kit/searches/record-rows';
import type { Service } from '../../../records/services/service';
import { ServiceCategoriesService, type ServiceCategory } from '../../../records/services/service-category';
import { LayoutEnum } from '../../../styles/style.enums';

/**
 * Makes a reset return the control to its first value instead of null, so the two switches stay
 * booleans.
 */
const filled = { nonNullable: true } as const;

/** Creates, changes, deletes and restores a category, and says which services are in it. */
@Component({
  selector: 'app-form',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrl: './form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<ServiceCategory> implements OnInit {
  /** None for a new one. */
  readonly categoryId = model<string | null>(null);
  /** Leaves the services out, where a category is needed for one of them. */
  readonly checkServiceExists = model<boolean | null>(false);
  /** Of a new one. */
  readonly name = model<string | null>(null);

  override readonly thing = 'category';
  protected override readonly logger = new Logger('app-form');
  protected override readonly records = inject(ServiceCategoriesService);
  protected override readonly include = ['services'];
  protected override readonly sharedLists = ['services'];
  protected override readonly form = new FormGroup({
    name: new FormControl<string | null>('', Validators.required),
    description: new FormControl<string | null>(''),
    active: new FormControl(true, filled),
    online_booking: new FormControl(true, filled),
    services: new FormArray<PickedRow<Service>>([]),
  });
  protected readonly icons = IconsEnum;
  protected readonly isMobile = inject(LOADED_LAYOUT) === LayoutEnum.mobile;
  private readonly business = inject(CurrentSession).business;
  private readonly sheets = inject(ActionSheetService);
  private readonly translator = inject(Translator);

  /**
   * Inputs have no values yet while the constructor runs, so they are read here. An id takes
   * precedence: a name given along with it is ignored.
   */
  ngOnInit(): void {
    const id = this.categoryId();
    if (id) this.loadDataFromServer(id);
    else if (this.name()) this.form.patchValue({ name: this.name() });
  }

  protected async openMobileOptionMenu(): Promise<void> {
    const title = this.translator.translate('Media');
    // The sheet is opened after its creation has been awaited, as `open` takes no rows of its own.
    await this.sheets.create([{ type: 'item', title, isVisible: true, action: () => this.openCategoryMediaForm() }]);
    this.sheets.open();
  }

  protected openCategoryMediaForm(): void {
    // Needs a stored category: for a new one there is no record to hang media on, and the `!`
    // merely quiets the type checker.
    void this.records.openMedia(this.stored()!);
  }

  protected override fill(category: ServiceCategory): void {
    super.fill(category);
    // Patching values adds no rows to a `FormArray`, so the rows are replaced as a whole.
    replaceRecords(this.form.controls.services, category.relationships.services.data);
  }

  protected override write(category: ServiceCategory): void {
    super.write(category);
    category.addRelationship(this.business(), 'business');
    // Emptied before the rows are added, so that a service taken out of the form leaves the
    // category as well. With A and B stored and A and C in the form, adding alone would leave A, B
    // and C.
    category.clearRelation('services');
    for (const service of recordsIn(this.form.controls.services)) category.addRelationship(service, 'services');
  }

  protected override askToDelete(category: ServiceCategory): Promise<void> {
    return this.records.deleteCategory(category);
  }

  protected override askToRestore(category: ServiceCategory): Promise<void> {
    return this.records.restore(category);
  }
}
