/*
 * Loads the commission rules of the business once for everybody and derives from them what the
 * chosen employee usually earns. Picking another employee asks for no new rules, as the item is
 * worked out again from those at hand. Any change to commissions loads the rules again, and the
 * former ones stay in use until a good answer arrives.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { CurrentSession } from '../../../core/session/current-session';
import { isMobile } from '../../../core/platform/is-mobile';
import type { BaseCollection } from '../../../json-api/base-collection';
import { followChanges } from '../../../json-api/record-changes';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { followed } from '../../../kit/forms/followed';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { CommissionsService, type Commission } from '../../../records/commissions/commission';
import type { Employee } from '../../../records/staff/employee';
import { CommissionItems } from '../commission-items.service';

interface Tab {
  name: string;
  title: string;
  uniqueKey: 'default' | 'services';
}

/** How much employees earn: usually, and with each service. */
@Component({
  selector: 'vn-commissions-settings',
  standalone: false,
  templateUrl: './commission-settings.component.html',
  styleUrls: ['./fold.css', './commission-settings.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommissionSettingsComponent {
  protected readonly icons = IconsEnum;
  protected readonly isMobile = isMobile();
  protected readonly form = new FormGroup({ employee: new FormControl<Employee | null>(null) });
  /** None for everybody. */
  protected readonly recipient = computed(() => followed(this.form.controls.employee).value);

  protected readonly navigationItems: readonly Tab[] = [
    { name: 'Default', title: 'Default Commissions', uniqueKey: 'default' },
    { name: 'Services', title: 'Service Commissions', uniqueKey: 'services' },
  ];
  /**
   * The first tab is open at the start. The list above must not be empty.
   */
  protected readonly currentNavigationItem = signal(this.navigationItems[0]!);

  private readonly commissions = inject(CommissionsService);
  private readonly items = inject(CommissionItems);
  /**
   * Rules are picked from this list in the browser, so all have to come on one page. One left out
   * would look as if it had never been set.
   */
  protected readonly loading = new DesktopList(
    {
      include: ['recipient'],
      page: { number: 1, size: 99_999 },
      remotefilter: { business_id: inject(CurrentSession).business()?.id },
    },
    (query) => this.commissions.all(query),
  );
  /** Those of the server's last answer. Before the first one nobody can say that a rule is missing. */
  protected readonly rules = linkedSignal<BaseCollection<Commission>, readonly Commission[] | null>({
    source: this.loading.list,
    // During a reload, or after one that failed, the previous rules stay: 12 known rules remain
    // those 12. Without any good answer so far the result is null, which differs from an empty
    // list.
    computation: (list, previous) => (list.loaded && !list.errors.length ? list.data : (previous?.value ?? null)),
  });
  /**
   * Without a service this is the usual rule, of the chosen employee or of everybody. Until the
   * rules are known it is built from none.
   */
  protected readonly defaultItem = computed(() => this.items.create(this.rules() ?? [], this.recipient()));

  constructor() {
    inject(TopMenuService).setTitle('Commission settings');
    followChanges([this.commissions], () => this.loading.load());
    this.loading.load();
  }

  protected edit(): void {
    void this.commissions.openForm([this.defaultItem()]);
  }
}
