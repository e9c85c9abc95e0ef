/*
 * Lists the services with the commission each brings to the chosen employee or to everybody, and
 * lets one or many be edited or reset. Services are loaded here, while the rules and the employee
 * come from the parent; the rows join the two. A change of category, employee, keywords or
 * business leads to a new request, and new rows begin with an empty selection.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { CurrentSession } from '../../../core/session/current-session';
import { isMobile } from '../../../core/platform/is-mobile';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { followed } from '../../../kit/forms/followed';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { RowSelection } from '../../../kit/lists/table/row-selection';
import { CommissionsService, type Commission } from '../../../records/commissions/commission';
import { ServicesService, type Service } from '../../../records/services/service';
import type { ServiceCategory } from '../../../records/services/service-category';
import type { Employee } from '../../../records/staff/employee';
import { CommissionItems, type CommissionItem } from '../commission-items.service';
import { RuleReset } from '../rule-reset.service';

/** What each service brings, with the rules of one or many to change. */
@Component({
  selector: 'app-service-commissions',
  standalone: false,
  templateUrl: './service-commissions.component.html',
  styleUrls: ['./fold.css', './service-commissions.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServiceCommissionsComponent {
  /** None for everybody. */
  readonly recipient = input.required<Employee | null>();
  /** None until they are known. */
  readonly rules = input.required<readonly Commission[] | null>();

  protected readonly icons = IconsEnum;
  protected readonly isMobile = isMobile();
  /** On phones they are folded until somebody wants them. */
  protected readonly showsFilters = signal(!this.isMobile);
  /**
   * Null stands for all categories.
   */
  protected readonly form = new FormGroup({ category: new FormControl<ServiceCategory | null>(null) });
  private readonly category = computed(() => followed(this.form.controls.category).value);
  /** Another category or recipient is looked at as a whole. */
  protected readonly keywords = linkedSignal<unknown, string | null>({
    // The array is new on each run and so never equal to the last one. Either change therefore
    // clears the keywords, even when they were typed for the former list.
    source: () => [this.category(), this.recipient()],
    computation: () => null,
  });

  private readonly business = inject(CurrentSession).business;
  private readonly services = inject(ServicesService);
  private readonly commissions = inject(CommissionsService);
  private readonly items = inject(CommissionItems);
  private readonly resets = inject(RuleReset);
  /**
   * The filter is missing here because the effect in the constructor adds it before the first
   * load.
   */
  protected readonly loading = new DesktopList<Service>(
    {
      include: ['categories'],
      fields: { services: ['name', 'color', 'categories'] },
      page: { number: 1, size: 1000 },
    },
    (query) => this.services.all(query),
  );
  /**
   * New rules rebuild the rows without asking for the services again. While the rules are unknown,
   * the rows are built from an empty list.
   */
  protected readonly rows = computed(() =>
    this.loading.list().data.map((service) => this.items.create(this.rules() ?? [], this.recipient(), service)),
  );
  /** What was ticked before may look different now. */
  protected readonly selection = linkedSignal({
    source: this.rows,
    // A fresh selection rather than a cleared one: the old one holds items that are no longer
    // among the rows.
    computation: () => new RowSelection<CommissionItem>(),
  });

  constructor() {
    // Runs once at the start, which is the first load, and then whenever one of the four values
    // read here changes.
    effect(() => {
      const remotefilter = {
        business_id: this.business()?.id,
        category_id: this.category()?.id,
        employee_id: this.recipient()?.id,
        keywords: this.keywords(),
      };
      // The current query is read untracked. As a dependency it would start the effect again after
      // each change of the query, including those the effect makes itself. Its other parts, such
      // as fields and page, are kept.
      untracked(() => this.loading.load({ ...this.loading.query(), remotefilter }));
    });
  }

  /**
   * One item or many take the same way; the dialog tells them apart by their number.
   */
  protected edit(items: CommissionItem[]): void {
    void this.commissions.openForm(items);
  }

  protected reset(): void {
    void this.resets.ask(this.selection().getRows());
  }
}
