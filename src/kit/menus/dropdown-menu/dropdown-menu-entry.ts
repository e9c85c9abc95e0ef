import { signal } from '@angular/core';
import { Subject } from 'rxjs';

export interface DropdownMenuEntry {
  /** Translated by the caller. */
  title: string;
  /** A value of `IconsEnum`. */
  icon?: string;
  /** A colour name, such as "danger". */
  color?: string;
  isVisible: boolean;
  /** An entry with neither action nor sub-menu is a heading. */
  action?: () => void;
  /** Shown as a group below the entry. */
  children?: DropdownMenuEntry[];
  /** A sub-menu that opens beside the entry. */
  dropdown?: DropdownMenuEntry[];
}

/** Carries the chosen action from any depth of a menu up to the menu. */
export class MenuChoice extends Subject<() => void> {
  /** The row that was last pointed at or reached by keys. All sub-menus around it are open. */
  readonly row = signal<HTMLElement | null>(null);
}

export function visibleEntries(entries: readonly DropdownMenuEntry[] = []): readonly DropdownMenuEntry[] {
  return entries.filter(({ isVisible }) => isVisible);
}
