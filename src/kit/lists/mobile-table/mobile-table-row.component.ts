import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { ColorEnum } from '../../../styles/style.enums';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { ActiveIndicatorComponent } from '../../basics/active-indicator/active-indicator.component';
import { IconComponent } from '../../basics/icon/icon.component';
import { uniqueId } from '../../unique-id';
import { focusRow } from '../focus-row';

export type RowStatus = 'none' | 'active' | 'not-active' | 'deleted';

/** One row of a phone list. Screens listen to the click of its own element. */
@Component({
  selector: 'vn-mobile-table-row',
  imports: [ActiveIndicatorComponent, IconComponent, TranslatePipe],
  templateUrl: './mobile-table-row.component.html',
  styleUrl: './mobile-table-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    role: 'listitem',
    '[class]': 'look()',
    '[style]': 'colors()',
    '(click)': 'clickable() && focusRow($any($event.currentTarget))',
  },
})
export class MobileTableRowComponent {
  readonly clickable = input(false, { transform: booleanAttribute });
  /** What a screen reader calls the row: all its texts when left out, those of its buttons among them. */
  readonly label = input<string>();
  /** Shows the handle by which the row is dragged. */
  readonly sortable = input(false, { transform: booleanAttribute });
  /** Whether it is chosen, where rows can be. */
  readonly activeRow = input<boolean | null>();
  readonly disabled = input<boolean | null>(false);
  readonly rowType = input<'row' | 'card'>('row');
  readonly backgroundType = input<`${ColorEnum}`>('light');
  readonly backgroundGradient = input<'sharp' | 'fade'>('sharp');
  readonly borderType = input<`${ColorEnum}`>('primary');
  readonly borderGradient = input<'sharp' | 'fade'>('fade');
  readonly borderLine = input<'bottom' | 'left' | 'full' | 'none'>('bottom');
  readonly borderStyle = input<'solid' | 'dashed'>('solid');
  /** Any colour, in place of `borderType`. */
  readonly borderColor = input<string | null>();
  /** Six hexadecimal digits. */
  readonly rowStatusColor = input<string | null>();
  readonly verticalAlign = input<'top' | 'middle' | 'bottom'>('middle');
  readonly shadow = input(false);
  readonly hideStatusIndicator = input(false);
  /** The record whose state the row shows. */
  readonly resourceStatus = input<{ attributes: object } | null>();

  protected readonly icons = IconsEnum;
  protected readonly focusRow = focusRow;
  protected readonly id = `row-${uniqueId()}`;
  private readonly attributes = computed(
    () => this.resourceStatus()?.attributes as Record<string, unknown> | undefined,
  );

  readonly status = computed((): RowStatus => {
    const attributes = this.attributes();
    if (!attributes) return 'none';
    if (attributes['deleted_at']) return 'deleted';
    return attributes['active'] || (attributes['visible'] && !this.blocked()) ? 'active' : 'not-active';
  });

  /** Records read with the defaults of their type: only what the server says itself blocks somebody. */
  readonly blocked = computed(() => {
    const attributes = this.attributes();
    const isRefused = attributes?.['accept_online_appointments'] === false;
    return isRefused && Object.hasOwn(attributes, 'accept_online_appointments') && !attributes['deleted_at'];
  });

  protected readonly look = computed(() => {
    const classes = [
      `type-${this.rowType()}`,
      `background-${this.backgroundType()}`,
      `line-${this.borderLine()}`,
      `align-${this.verticalAlign()}`,
      `status-${this.status()}`,
    ];
    const marks = {
      clickable: this.clickable(),
      chosen: this.activeRow(),
      disabled: this.disabled(),
      dashed: this.borderStyle() === 'dashed',
      blocked: this.blocked(),
      shadow: this.shadow(),
    };
    return [...classes, ...Object.entries(marks).flatMap(([name, isSet]) => (isSet ? [name] : []))].join(' ');
  });

  /** Rows without colours of their own, which are nearly all, have no style of their own either. */
  protected readonly colors = computed(() => {
    const background = this.backgroundType();
    const border = this.borderType();
    const isSoft = this.backgroundGradient() === 'fade';
    return {
      ...(background === 'light' || background === 'transparent'
        ? {}
        : { '--ground': `var(--${background}-${isSoft ? 'soft' : 'line'})` }),
      ...(border === 'primary'
        ? {}
        : { '--edge': `var(--${border}-${this.borderGradient() === 'fade' ? 'line' : 'text'})` }),
      ...(this.borderColor() ? { '--edge': this.borderColor() } : {}),
    };
  });
}
