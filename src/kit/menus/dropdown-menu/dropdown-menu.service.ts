import { ApplicationRef, createComponent, DOCUMENT, inject, Injectable, type ComponentRef } from '@angular/core';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { Logger } from '../../../core/log/logger';
import { DialogStack } from '../../dialogs/dialog-stack.service';
import type { DropdownMenuEntry } from './dropdown-menu-entry';
import { DropdownMenuComponent } from './dropdown-menu.component';
import { placeAtPointer } from './menu-place';

const focusable = 'button, a, [tabindex]';

/** Milliseconds that a menu takes to fade away. */
const closing = 200;

/** Builds the floating menus of the desktop from code: wait for `create`, then call `open`. One menu at a time. */
@Injectable({ providedIn: 'root' })
export class DropdownMenuService {
  private readonly logger = new Logger('DropdownMenuService');
  private readonly application = inject(ApplicationRef);
  private readonly document = inject(DOCUMENT);
  private readonly events = inject(EventQueueService);
  private readonly dialogs = inject(DialogStack);
  private readonly close = () => this.dismiss();
  private menu?: ComponentRef<DropdownMenuComponent>;
  private place?: (menu: HTMLElement) => void;
  private opener?: HTMLElement | null;
  private inDestroy = false;

  /**
   * Takes either a container, below which the menu opens, or the pressed element and its click, for a menu at the
   * pointer. While the last menu is fading away nothing is built: the new one does not appear.
   */
  async create(
    items: readonly DropdownMenuEntry[],
    container?: HTMLElement | null,
    anchor?: HTMLElement | null,
    pointer?: MouseEvent | null,
    position: 'left' | 'center' | 'right' = 'right',
  ): Promise<void> {
    if (this.inDestroy) {
      this.logger.error('err', 'The last menu is still closing.');
      return;
    }
    const opener = this.findOpener(container ?? anchor);
    await this.destroyDropdownMenu();
    this.opener = opener;
    this.place = (menu) =>
      container ? placeBelow(menu, container, position) : this.placeAtClick(menu, anchor ?? this.root, pointer);
    this.menu = createComponent(DropdownMenuComponent, { environmentInjector: this.application.injector });
    this.menu.setInput('items', items);
    this.menu.setInput('hasOverlay', !container);
    this.menu.instance.chosen.subscribe((action) => this.choose(action));
    this.menu.instance.dismissed.subscribe(() => this.dismiss());
    this.application.attachView(this.menu.hostView);
  }

  open(): void {
    if (!this.menu || this.inDestroy) return;
    this.menu.changeDetectorRef.detectChanges();
    this.place?.(this.menu.location.nativeElement as HTMLElement);
    this.menu.instance.box().nativeElement.focus({ preventScroll: true });
    this.opener?.setAttribute('aria-haspopup', 'menu');
    this.opener?.setAttribute('aria-expanded', 'true');
    this.dialogs.addMenu(this.close);
  }

  async destroyDropdownMenu(): Promise<void> {
    if (!this.menu || this.inDestroy) return;
    this.dialogs.removeMenu(this.close);
    this.inDestroy = true;
    this.menu.instance.isClosing.set(true);
    this.opener?.setAttribute('aria-expanded', 'false');
    await new Promise((resolve) => setTimeout(resolve, closing));
    this.menu.destroy();
    this.menu = undefined;
    this.inDestroy = false;
    this.events.publish(AppEventsEnum.dropdownDestroy);
  }

  /** The pressed button has the focus, but not in every browser. */
  private findOpener(place?: HTMLElement | null): HTMLElement | null {
    const active = this.document.activeElement as HTMLElement | null;
    if (!place || place.contains(active)) return active;
    return place.matches(focusable) ? place : place.querySelector<HTMLElement>(focusable);
  }

  /** The focus goes back first, so that a dialog which the action opens can return it later. */
  private choose(action: () => void): void {
    this.opener?.focus();
    action();
    void this.destroyDropdownMenu();
  }

  /** A click may have taken the focus elsewhere. */
  private dismiss(): void {
    const { activeElement, body } = this.document;
    const menu = this.menu?.location.nativeElement as HTMLElement | undefined;
    if (activeElement === body || menu?.contains(activeElement)) this.opener?.focus();
    void this.destroyDropdownMenu();
  }

  /** In a dialog the menu would lie below it, were it not mounted inside. */
  private placeAtClick(menu: HTMLElement, anchor: Element, pointer?: MouseEvent | null): void {
    (anchor.closest('ngb-modal-window') ?? this.root).appendChild(menu);
    const { left, bottom } = anchor.getBoundingClientRect();
    // The Enter key makes a click without a place.
    const point = pointer?.detail ? { x: pointer.clientX, y: pointer.clientY } : { x: left + 20, y: bottom };
    const { height } = menu.getBoundingClientRect();
    const place = placeAtPointer(point, bottom, height, { width: innerWidth, height: innerHeight });
    for (const [edge, distance] of Object.entries(place)) menu.style.setProperty(edge, `${distance}px`);
  }

  private get root(): Element {
    return this.document.querySelector('app-root')!;
  }
}

function placeBelow(menu: HTMLElement, container: HTMLElement, position: string): void {
  if (getComputedStyle(container).position === 'static') container.style.position = 'relative';
  menu.classList.add(`position-${position}`);
  container.appendChild(menu);
  const { left, right } = menu.getBoundingClientRect();
  const outside = Math.max(0, right - innerWidth) + Math.min(0, left);
  if (outside) menu.style.transform = `translateX(${-outside}px)`;
}
