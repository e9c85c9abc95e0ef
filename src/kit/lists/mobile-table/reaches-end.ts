import { debounceTime, filter, fromEvent, merge, Observable, startWith, throttleTime } from 'rxjs';

/** Near the end: at most this share of the list lies below what can be seen. */
const nearEnd = 0.2;

/**
 * Emits when the user scrolls near the end of a list, and when the list does not even fill what can be seen of it: then
 * nothing can be scrolled. `container` is the element that scrolls; none means the window.
 */
export function reachesEnd(list: HTMLElement, container: HTMLElement | null): Observable<unknown> {
  const isSeenTo = (share: number) => {
    const { height, bottom } = list.getBoundingClientRect();
    // In a low window, and beside a phone's keyboard, something around the container scrolls in its place.
    const edge = Math.min(container?.getBoundingClientRect().bottom ?? Infinity, window.innerHeight);
    return height > 0 && bottom - edge <= share * height;
  };
  // After a failure nothing moves at the end of the list, but the user still pulls at it.
  const gestures = ['scroll', 'wheel', 'touchmove'].map((name) =>
    fromEvent(window, name, { passive: true, capture: true }),
  );
  const isAround = ({ target }: Event) =>
    target instanceof Node && (target.contains(list) || (container ?? list).contains(target));
  return merge(
    merge(...gestures).pipe(
      filter(isAround),
      throttleTime(150, undefined, { leading: true, trailing: true }),
      filter(() => isSeenTo(nearEnd)),
    ),
    // New rows and a new size of the window need a moment: the answer that brings rows is still being taken in.
    merge(changesOfRows(list), fromEvent(window, 'resize')).pipe(
      startWith(null),
      debounceTime(100),
      filter(() => isSeenTo(0)),
    ),
  );
}

function changesOfRows(list: HTMLElement): Observable<unknown> {
  return new Observable((changes) => {
    const observer = new MutationObserver(() => changes.next(null));
    observer.observe(list, { childList: true });
    return () => observer.disconnect();
  });
}
