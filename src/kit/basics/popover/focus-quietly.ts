/** A tooltip hangs on the button or on what stands around it. */
const reach = 3;

/** Gives the focus back to a button without its tooltip, which would stay until the focus leaves. */
export function focusQuietly(element: HTMLElement, options?: FocusOptions): void {
  element.focus(options);
  let host: HTMLElement | null = element;
  for (let step = 0; host && step < reach; step++, host = host.parentElement) {
    // Bubbling, it would tell everybody else, too.
    host.dispatchEvent(new FocusEvent('focusout'));
  }
}
