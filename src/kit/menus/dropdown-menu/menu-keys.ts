/**
 * Walks nested menus by their ARIA roles: up and down go round one level, left and right pass
 * between a row and its submenu.
 */
const row = '[role=menuitem]';
const menu = '[role=menu]';

/** The row of a menu to which an arrow key leads, if any. */
export function findNextRow({ key, target }: KeyboardEvent): HTMLElement | null | undefined {
  const from = target as HTMLElement;
  const level = from.closest(menu)!;
  if (key === 'ArrowDown' || key === 'ArrowUp') {
    // The query also finds the rows of nested submenus, so only those whose nearest menu is this
    // one stay.
    const rows = [...level.querySelectorAll<HTMLElement>(row)].filter((other) => other.closest(menu) === level);
    const place = rows.indexOf(from);
    if (key === 'ArrowDown') return rows[(place + 1) % rows.length];
    // From the first row, 0 - 1 gives -1, which is the last row.
    return rows.at(Math.max(place, 0) - 1);
  }
  if (key === 'ArrowLeft' || key === 'ArrowRight') {
    const subMenu = from.parentElement!.querySelector(`:scope > ${menu}`);
    const inwards = subMenu?.classList.contains('opens-left') ? 'ArrowLeft' : 'ArrowRight';
    if (subMenu && key === inwards) return subMenu.querySelector<HTMLElement>(row);
    return level.parentElement!.querySelector<HTMLElement>(`:scope > ${row}`);
  }
  return undefined;
}
