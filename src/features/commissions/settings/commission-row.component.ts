/*
 * Presents one commission item with its value, and says whether the rule is the item's own,
 * inherited or missing. Ticking and editing are only reported to the parent, which holds the
 * selection.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { CurrentSession } from '../../../core/session/current-session';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { CommissionItem } from '../commission-items.service';

/** One service, which can be ticked, or all of them, with what they bring. */
@Component({
  selector: 'app-commission-row',
  standalone: false,
  templateUrl: './commission-row.component.html',
  styleUrls: ['../../../kit/inputs/tick.css', './commission-row.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.selected]': 'selected()' },
})
export class CommissionRowComponent {
  readonly item = input.required<CommissionItem>();
  readonly selected = input(false);
  readonly toggled = output();
  readonly edit = output();

  protected readonly icons = IconsEnum;
  protected readonly currency = inject(CurrentSession).business()?.relationships.currency.data?.attributes.code ?? '';
  /**
   * An inherited rule comes with an empty id, even though it has a value.
   */
  protected readonly isOwn = computed(() => !!this.item().resource.id);
  protected readonly rule = computed(() => this.item().resource.attributes);
  /**
   * Only null means no rule; a value of 0 is a rule that pays nothing.
   */
  protected readonly isSet = computed(() => this.rule().value !== null);
  /**
   * The missing value is checked first, so a rule of its own with the value null still reads 'Rule
   * is not set'.
   */
  protected readonly hint = computed(() => {
    if (!this.isSet()) return 'Rule is not set';
    return this.isOwn() ? 'Custom rule' : 'Default rule';
  });
}
