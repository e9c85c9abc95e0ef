/** Marks what notices stand below, the innermost last: a strip without height at the top of the application, then headers. */
const headers = '[data-notices-below]';

/** Milliseconds for which the pointer rests before what lies under it moves up. */
const rest = 500;

/** Keeps the notices below the header on top, and lets what follows it make room: nothing lies under a notice. */
export class NoticeRoom {
  private header?: HTMLElement;
  private height = 0;
  private isFollowing = false;
  private lastMove = -rest;

  constructor(private readonly notices: HTMLElement) {
    document.addEventListener('pointermove', ({ timeStamp }) => (this.lastMove = timeStamp), { passive: true });
  }

  /** Goes on for as long as there are notices: dialogs open, slide and close meanwhile. */
  follow(): void {
    if (!this.isFollowing) requestAnimationFrame((now) => this.step(now));
    this.isFollowing = true;
  }

  private step(now: number): void {
    const top = [...document.querySelectorAll('ngb-modal-window.show')].at(-1);
    // What a dialog without a header asks stands in the middle of the window.
    const header = findHeader(top ?? document);
    this.place((header ?? top ?? document.body).getBoundingClientRect(), header ? 'bottom' : 'top');
    const height = this.notices.offsetHeight;
    // Whoever is about to press something meets it.
    const isAwaited = header === this.header && height < this.height && now - this.lastMove < rest;
    if (!isAwaited) this.makeRoom(header, height);
    this.isFollowing = this.height > 0 || this.notices.childElementCount > 0;
    if (this.isFollowing) requestAnimationFrame((next) => this.step(next));
  }

  private place(frame: DOMRect, edge: 'top' | 'bottom'): void {
    const { style } = this.notices;
    // A header may have scrolled away, and so may the window's upper edge while a phone's keyboard is open.
    const top = Math.max(frame[edge], window.visualViewport?.offsetTop ?? 0);
    for (const [name, value] of Object.entries({ top, left: frame.left, width: frame.width })) {
      if (style.getPropertyValue(name) !== `${value}px`) style.setProperty(name, `${value}px`);
    }
  }

  private makeRoom(header: HTMLElement | undefined, height: number): void {
    const before = header === this.header ? this.height : 0;
    if (header === this.header && height === before) return;
    if (header !== this.header) this.header?.style.removeProperty('margin-bottom');
    const scrolled = header && findScrolled(header);
    header?.style.setProperty('margin-bottom', `${height}px`);
    [this.header, this.height] = [header, height];
    // What the user has scrolled to stays where it is.
    if (scrolled) scrolled.scrollTop += height - before;
    const { activeElement } = document;
    if (height > before && activeElement?.matches('input, select, textarea')) {
      activeElement.scrollIntoView({ block: 'nearest' });
    }
  }
}

/** Some pages hide theirs. */
function findHeader(frame: ParentNode): HTMLElement | undefined {
  return [...frame.querySelectorAll<HTMLElement>(headers)].filter(({ offsetWidth }) => offsetWidth > 0).at(-1);
}

/** What scrolls in the middle below the header, and is not at its beginning. */
function findScrolled(header: HTMLElement): Element | undefined {
  const frame = header.parentElement!;
  const { left, width, bottom } = header.getBoundingClientRect();
  const inside = document
    .elementsFromPoint(left + width / 2, (bottom + window.innerHeight) / 2)
    .filter((element) => frame.contains(element) && element !== frame);
  return inside.find(({ scrollTop }) => scrollTop > 0);
}
