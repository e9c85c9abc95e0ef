/**
 * Gives the focus to the button by which a row opens, wherever the row was pressed: what opens then knows where the focus
 * belongs afterwards. Some browsers leave even a pressed button without it.
 */
export function focusRow(row: HTMLElement): void {
  if (!row.contains(document.activeElement)) row.querySelector<HTMLElement>('.open')?.focus({ preventScroll: true });
}
