import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
  type ElementRef,
} from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { MenuChoice, visibleEntries, type DropdownMenuEntry } from './dropdown-menu-entry';
import { DropdownMenuItemComponent } from './dropdown-menu-item.component';
import { findNextRow } from './menu-keys';

/** The floating menu that `DropdownMenuService` builds. */
@Component({
  selector: 'vn-dropdown-menu',
  imports: [DropdownMenuItemComponent],
  templateUrl: './dropdown-menu.component.html',
  styleUrl: './dropdown-menu.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [MenuChoice],
  host: { '(document:click)': 'closeBeside($event)', '[class.is-closing]': 'isClosing()' },
})
export class DropdownMenuComponent {
  readonly items = input<readonly DropdownMenuEntry[]>([]);
  /** Keeps a click beside the menu from what lies under it. */
  readonly hasOverlay = input(false);
  readonly chosen = outputFromObservable(inject(MenuChoice));
  readonly dismissed = output();

  readonly isClosing = signal(false);
  readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  protected readonly visibleItems = computed(() => visibleEntries(this.items()));
  private readonly created = performance.now();

  /** Clicks inside never come this far; the one that has opened the menu does. */
  protected closeBeside({ timeStamp }: MouseEvent): void {
    if (timeStamp > this.created) this.dismissed.emit();
  }

  protected press(event: KeyboardEvent): void {
    if (event.key === 'Tab') return this.closeBehindFocus();
    const next = findNextRow(event);
    if (next) next.focus();
    else if (event.key === 'Escape') this.dismissed.emit();
    else return;
    event.preventDefault();
    event.stopPropagation();
  }

  /** The tab key goes through the rows, too, and then on in the page. */
  private closeBehindFocus(): void {
    const box = this.box().nativeElement;
    setTimeout(() => {
      if (!box.contains(document.activeElement)) this.dismissed.emit();
    });
  }
}
