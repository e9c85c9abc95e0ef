import {
  afterEveryRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { IconComponent } from '../../basics/icon/icon.component';
import { MenuChoice, visibleEntries, type DropdownMenuEntry } from './dropdown-menu-entry';

/** One entry of `vn-dropdown-menu`, with its group and its sub-menu. */
@Component({
  selector: 'vn-dropdown-menu-item',
  imports: [IconComponent, NgTemplateOutlet],
  templateUrl: './dropdown-menu-item.component.html',
  styleUrl: './dropdown-menu-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DropdownMenuItemComponent {
  readonly item = input.required<DropdownMenuEntry>();

  protected readonly icons = IconsEnum;
  protected readonly children = computed(() => visibleEntries(this.item().children));
  protected readonly dropdown = computed(() => visibleEntries(this.item().dropdown));
  /** Sub-menus open towards the middle of the window. */
  protected readonly opensLeft = signal(false);
  private readonly choice = inject(MenuChoice);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    // Again after each rendering, because a sub-menu has its place only once the entry above has chosen a side.
    afterEveryRender({
      read: () => this.opensLeft.set(this.element.getBoundingClientRect().left >= window.innerWidth / 2),
    });
  }

  /** The entry that has the focus shows its sub-menu; not every browser gives it to a pressed button. */
  protected press(row: HTMLElement): void {
    row.focus();
    const { action } = this.item();
    if (action) this.choice.next(action);
  }
}
