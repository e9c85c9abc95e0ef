/*
 * Draws one permission group with its rows and lets the user fold it. The fold state and the ticks
 * live in the `PermissionGroup` passed in, not here, so the dialog that owns the group and this
 * view work on the same signals.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { FormCheckboxComponent } from '../../../kit/inputs/checkbox/form-checkbox.component';
import { uniqueId } from '../../../kit/unique-id';
import type { PermissionGroup } from './permission-group';
import { TickComponent } from './tick.component';

/** One kind of record: its own tick, and those of all that can be done with it. */
@Component({
  selector: 'app-permission-group',
  imports: [FormCheckboxComponent, IconComponent, ReactiveFormsModule, TickComponent, TranslatePipe],
  templateUrl: './permission-group.component.html',
  styleUrl: './permission-group.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.open]': 'group().isOpen()' },
})
export class PermissionGroupComponent {
  readonly group = input.required<PermissionGroup>();

  protected readonly icons = IconsEnum;
  /** Letters that no longer fit into a column. */
  protected readonly longText = 20;
  /**
   * Unique for each instance, so several groups on one page don't share an element id.
   */
  protected readonly id = `permissions-${uniqueId()}`;

  /**
   * Writes to the group's own signal. The host class `open` reads it, and `tickAll` sets it too,
   * so a fold made by hand lasts only until the next `tickAll`.
   */
  protected toggle(): void {
    this.group().isOpen.update((isOpen) => !isOpen);
  }
}
