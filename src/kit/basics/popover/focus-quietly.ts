/** Gives the focus back to a button without its tooltip, which would stay until the focus leaves. */
export function focusQuietly(element: HTMLElement, options?: FocusOptions): void {
  const keepToItself = (event: Event) => event.stopPropagation();
  document.addEventListener('focusin', keepToItself, { capture: true });
  element.focus(options);
  document.removeEventListener('focusin', keepToItself, { capture: true });
}
