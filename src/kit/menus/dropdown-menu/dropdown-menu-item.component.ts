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
  protected readonly choice = inject(MenuChoice);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly isOpen = computed(() => this.element.contains(this.choice.row()));

  constructor() {
    // Again after each rendering, because a sub-menu has its place only once the entry above has chosen a side.
    afterEveryRender({
      read: () => this.opensLeft.set(this.element.getBoundingClientRect().left >= window.innerWidth / 2),
    });
  }

  protected press(row: HTMLElement): void {
    this.choice.row.set(row);
    const { action } = this.item();
    if (action) this.choice.next(action);
  }
}
