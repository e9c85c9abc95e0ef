/** Marks what notices stand below, the innermost last: a strip without height at the top of the application, then headers. */
const headers = '[data-notices-below]';

/** Milliseconds for which the pointer or finger has rested before anything moves under it. */
const rest = 500;
/** Milliseconds in which whoever was about to press sees that something has moved. */
const reaction = 300;

/**
 * Keeps the notices below the header on top, and lets what follows it make room: nothing lies under a notice. Nobody
 * presses what has just come under their finger either: the content moves only while all rests, and then takes no press
 * for a moment. A header or footer that stays where it was takes them all the while.
 */
export class NoticeRoom {
  private place?: HTMLElement;
  private height = 0;
  private isFollowing = false;
  private isPressing = false;
  private lastMove = -rest;
  private endRefusal: () => void = () => undefined;

  constructor(private readonly notices: HTMLElement) {
    const hear = ({ type, timeStamp }: Event) => {
      this.lastMove = timeStamp;
      if (type === 'pointerdown') this.isPressing = true;
      if (type === 'pointerup' || type === 'pointercancel') this.isPressing = false;
    };
    // A finger that scrolls has no pointer any more.
    const signs = ['pointermove', 'pointerdown', 'pointerup', 'pointercancel', 'wheel', 'scroll'];
    for (const type of signs) document.addEventListener(type, hear, { capture: true, passive: true });
  }

  /** Goes on for as long as there are notices: dialogs open, slide and close meanwhile. */
  follow(): void {
    if (this.isFollowing) return;
    this.isFollowing = true;
    // Here the first notice waits like all that follow. What opens later makes room from its start.
    this.place = findPlace();
    requestAnimationFrame((now) => this.step(now));
  }

  private step(now: number): void {
    const place = findPlace();
    this.stand(place ?? document.body);
    const height = this.notices.offsetHeight;
    if (place !== this.place || (!this.isPressing && now - this.lastMove > rest)) this.makeRoom(place, height);
    this.isFollowing = this.height > 0 || height > 0;
    if (this.isFollowing) requestAnimationFrame((next) => this.step(next));
  }

  private stand(place: HTMLElement): void {
    const { style } = this.notices;
    const frame = place.getBoundingClientRect();
    const edge = place.matches(headers) ? frame.bottom : frame.top;
    // A header may have scrolled away, and so may the window's upper edge while a phone's keyboard is open.
    const top = Math.max(edge, window.visualViewport?.offsetTop ?? 0);
    for (const [name, value] of Object.entries({ top, left: frame.left, width: frame.width })) {
      if (style.getPropertyValue(name) !== `${value}px`) style.setProperty(name, `${value}px`);
    }
  }

  private makeRoom(place: HTMLElement | undefined, height: number): void {
    const isNew = place !== this.place;
    const before = isNew ? 0 : this.height;
    if (!isNew && height === before) return;
    if (isNew) this.place?.style.removeProperty('--notices');
    [this.place, this.height] = [place, height];
    if (!place) return;
    const scrolled = findScrolled(place, Math.max(height, before));
    const top = (scrolled?.scrollTop ?? -Infinity) + height - before;
    // A question has no header, and moves as a whole.
    const frame = place.matches(headers) ? place.parentElement! : place.querySelector<HTMLElement>('.modal-content')!;
    const edges = [place, ...frame.querySelectorAll('footer')].map((edge) => ({ edge, top: findTop(edge) }));
    place.style.setProperty('--notices', `${height}px`);
    // What the user has scrolled to stays where it is.
    if (scrolled) scrolled.scrollTop = top;
    if (top < 0 && height !== before) {
      const still = edges.filter(({ edge, top }) => findTop(edge) === top).map(({ edge }) => edge);
      this.refusePresses(frame, still);
    }
    const { activeElement } = document;
    if (height > before && activeElement?.matches('input, select, textarea')) {
      activeElement.scrollIntoView({ block: 'nearest' });
    }
  }

  private refusePresses({ style }: HTMLElement, still: HTMLElement[]): void {
    this.endRefusal();
    style.pointerEvents = 'none';
    for (const edge of still) edge.style.pointerEvents = 'auto';
    const timer = setTimeout(() => this.endRefusal(), reaction);
    this.endRefusal = () => {
      clearTimeout(timer);
      for (const part of [style, ...still.map((edge) => edge.style)]) part.pointerEvents = '';
    };
  }
}

function findTop(element: HTMLElement): number {
  return element.getBoundingClientRect().top;
}

/** The header on top; for a dialog without one the dialog itself. Some pages hide their header. */
function findPlace(): HTMLElement | undefined {
  const dialog = [...document.querySelectorAll<HTMLElement>('ngb-modal-window.show')].at(-1);
  const shown = [...(dialog ?? document).querySelectorAll<HTMLElement>(headers)].filter((header) => header.offsetWidth);
  return shown.at(-1) ?? dialog;
}

/** What scrolls in the middle below the room, and is not at its beginning. */
function findScrolled(header: HTMLElement, height: number): Element | undefined {
  const frame = header.parentElement!;
  const { left, width, bottom } = header.getBoundingClientRect();
  const inside = document
    .elementsFromPoint(left + width / 2, (bottom + height + window.innerHeight) / 2)
    .filter((element) => frame.contains(element) && element !== frame);
  return inside.find(({ scrollTop }) => scrollTop > 0);
}
