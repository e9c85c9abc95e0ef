import { focusQuietly } from '../basics/popover/focus-quietly';

/** Keeps the focus in the top dialog, and gives it back to whatever opened the last one. */
export class DialogFocus {
  /** What is removed or disabled loses the focus to nobody: Escape would find no dialog. Not every browser tells it. */
  private readonly losses = new MutationObserver(() => setTimeout(() => this.followButtons()));
  /** Opened the last dialog, and could not take the focus back: what the dialog brought is being worked out. */
  private disabledOpener: HTMLElement | null = null;
  private pressedWithEnter: EventTarget | null = null;

  constructor(
    private readonly document: Document,
    /** The window of the top dialog. */
    private readonly top: () => HTMLElement | undefined,
  ) {
    const hold = () => this.holdFocus();
    document.addEventListener('focusin', hold);
    document.addEventListener('focusout', () => setTimeout(hold));
    document.addEventListener('keydown', (event) => this.refuseHeldEnter(event));
    document.addEventListener('click', (event) => this.focusPressed(event), { capture: true });
  }

  watch(window: HTMLElement): void {
    this.losses.observe(window, { subtree: true, childList: true, attributeFilter: ['disabled', 'inert'] });
  }

  /** To call while the opener stands on the screen. The returned function gives it the focus back. */
  remember(opener: HTMLElement | null): () => void {
    const around = elementsAround(opener);
    return () => this.returnFocus(opener, around);
  }

  /** Safari gives a pressed button no focus, and nobody would know later where it belongs. */
  private focusPressed({ target, isTrusted }: Event): void {
    const pressed = isTrusted && (target as Element).closest<HTMLElement>('button, a[href]');
    const { activeElement } = this.document;
    // A field that keeps the focus does so on purpose.
    if (!pressed || activeElement === pressed || !activeElement?.contains(pressed)) return;
    // The ring belongs to the keys.
    const options: FocusOptions & { focusVisible: boolean } = { preventScroll: true, focusVisible: false };
    pressed.focus(options);
  }

  /** Held a moment too long, the key that saved a form would press the button to which the focus has gone back. */
  private refuseHeldEnter(event: KeyboardEvent): void {
    if (event.key !== 'Enter') return;
    if (!event.repeat) this.pressedWithEnter = event.target;
    else if (event.target !== this.pressedWithEnter) event.preventDefault();
  }

  private followButtons(): void {
    this.holdFocus();
    const opener = this.disabledOpener;
    if (!opener || opener.matches(':disabled')) return;
    this.disabledOpener = null;
    if (this.isFocusFree()) focusQuietly(opener, { preventScroll: true });
  }

  /** The kit's own hold fails where the first or the last button of a dialog is hidden. */
  private holdFocus(): void {
    const top = this.top();
    if (!top) return;
    const { activeElement, body } = this.document;
    const isLost = !activeElement || activeElement === body || activeElement.matches(':disabled, [inert] *');
    const place = isLost ? body : activeElement.closest('app-root, ngb-modal-window');
    const isBelow = place && top.compareDocumentPosition(place) & Node.DOCUMENT_POSITION_PRECEDING;
    if (isBelow) top.focus({ preventScroll: true });
  }

  /**
   * When several dialogs end at once, the kit leaves the focus in one that is going. When the pressed button has gone,
   * as "Select client" does once there is one, its user goes on with what stands in its place, or in a page made anew.
   */
  private returnFocus(opener: HTMLElement | null, around: HTMLElement[]): void {
    this.disabledOpener = opener?.matches(':disabled') ? opener : null;
    if (!this.isFocusFree()) return;
    if (opener?.isConnected) return focusQuietly(opener);
    const place = around.find((element) => element.isConnected);
    const next = place?.querySelector<HTMLElement>('button:enabled, a, input, select');
    (next ?? this.top() ?? this.document.querySelector('main'))?.focus({ preventScroll: true });
  }

  /** Nothing inside the top dialog has it. */
  private isFocusFree(): boolean {
    const { activeElement, body } = this.document;
    return activeElement === body || activeElement === this.top();
  }
}

/** Up to the page or the dialog, the nearest first. */
function elementsAround(element: HTMLElement | null): HTMLElement[] {
  const parent = element?.parentElement;
  return !parent || parent.matches('main, ngb-modal-window, body') ? [] : [parent, ...elementsAround(parent)];
}
