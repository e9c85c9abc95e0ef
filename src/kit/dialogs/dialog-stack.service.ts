import { DOCUMENT, inject, Injectable, Injector, type ModelSignal, type Type } from '@angular/core';
import { NgbModal, type NgbModalOptions, type NgbModalRef } from '@ng-bootstrap/ng-bootstrap/modal';
import { merge, take } from 'rxjs';
import { SessionEnd } from '../../core/session/session-end';
import { ToastService } from '../../core/toast/toast.service';
import { focusQuietly } from '../basics/popover/focus-quietly';
import { DialogFocus } from './dialog-focus';
import { DialogHistory } from './dialog-history';
import { OpenDialog } from './open-dialog';

type ModelValue<Input> = Input extends ModelSignal<infer Value> ? Value : never;

/** The inputs that an opener may set on a screen: those declared with `model()`. */
export type DialogInputs<Screen> = {
  [Name in keyof Screen as [ModelValue<Screen[Name]>] extends [never] ? never : Name]?: ModelValue<Screen[Name]>;
};

interface Entry {
  dialog: NgbModalRef;
  window: HTMLElement;
  handle: OpenDialog;
}

/** Fields that the user has changed. What he looks for is no loss. */
const changedField = '.ng-dirty:not([role=search], [role=search] *)';

/** The open dialogs, one above the other, and the sheet or menu above them. Whatever opens a dialog does it here. */
@Injectable({ providedIn: 'root' })
export class DialogStack {
  private readonly kit = inject(NgbModal);
  private readonly injector = inject(Injector);
  private readonly document = inject(DOCUMENT);
  private readonly notices = inject(ToastService);
  private readonly entries: Entry[] = [];
  private readonly history = new DialogHistory(
    (places) => this.closeAbove(places),
    (isFromHistory) => this.leavePage(isFromHistory),
  );
  /** Closes the open sheet or menu. */
  private closeMenu?: () => void;
  private readonly focus = new DialogFocus(this.document, () => this.entries.at(-1)?.window);
  /** How often `clear` was called. What was still loading then must not open any more. */
  clearings = 0;

  constructor() {
    inject(SessionEnd).subscribe(() => this.clear());
    this.document.addEventListener('keydown', (event) => this.refuseEscape(event));
  }

  /** The screen has its inputs when it initialises. A click beside the dialog does not close it. */
  open<Screen>(screen: Type<Screen>, inputs: DialogInputs<Screen>, options: NgbModalOptions): NgbModalRef {
    this.notices.outdateTry();
    // Nobody could press what opens below it.
    this.closeMenu?.();
    const handle = new OpenDialog();
    const injector = Injector.create({
      providers: [{ provide: OpenDialog, useValue: handle }],
      parent: options.injector ?? this.injector,
    });
    const opener = this.document.activeElement as HTMLElement | null;
    // The kit would give the focus back itself, and open the button's tooltip with it.
    opener?.blur();
    const dialog = this.kit.open(screen, {
      backdrop: 'static',
      ariaLabelledBy: handle.titleId,
      ariaDescribedBy: handle.textId,
      ...options,
      injector,
    });
    const instance = dialog.componentInstance as Record<string, ModelSignal<unknown>>;
    for (const [name, value] of Object.entries(inputs)) instance[name]!.set(value);

    const window = this.document.querySelector<HTMLElement>('ngb-modal-window:last-of-type')!;
    // The kit hides all else from screen readers already. With this mark some keep the notices from them, too.
    window.removeAttribute('aria-modal');
    const entry = { dialog, window, handle };
    this.entries.push(entry);
    this.history.add(this.entries.length);
    this.focus.watch(window);
    dialog.dismissed.subscribe(() => this.notices.outdateTry());
    dialog.closed.subscribe(() => this.notices.endTry());
    // While it leaves the page, a second press on "Close" ends it once more.
    merge(dialog.closed, dialog.dismissed)
      .pipe(take(1))
      .subscribe(() => {
        this.entries.splice(this.entries.indexOf(entry), 1);
        handle.hasEnded = true;
        handle.ended.next();
        // At once: a change of the address would find nothing that has the focus, and give it to the page.
        if (opener?.isConnected) focusQuietly(opener);
      });
    // Neither a field, which opens a phone's keyboard, nor a button, which an Enter held too long would press.
    window.focus();
    const giveBack = this.focus.remember(opener);
    // After the kit has tried, and after the screen below has shown what the dialog brought.
    dialog.hidden.subscribe(() => setTimeout(giveBack));
    return dialog;
  }

  /** Call it when a sheet or menu has opened. With the back button, its page and the session it closes as dialogs do. */
  addMenu(close: () => void): void {
    this.closeMenu?.();
    this.closeMenu = close;
    this.history.add(this.entries.length + 1);
  }

  /** Call it when it has closed, however that came. */
  removeMenu(close: () => void): void {
    if (this.closeMenu === close) this.closeMenu = undefined;
  }

  /** Closes the menu or dismisses the top dialog, as the hardware back button does; false when none is open. */
  dismissTop(): boolean {
    if (this.closeMenu) {
      this.closeMenu();
      return true;
    }
    const top = this.entries.at(-1);
    if (top && !top.handle.isBusy) top.handle.leave(() => top.dialog.dismiss());
    return !!top;
  }

  /** Leaves alone what lies above it. False when it is no dialog, but shown as a page. */
  dismiss(handle: OpenDialog): boolean {
    const entry = this.entries.find((other) => other.handle === handle);
    entry?.dialog.dismiss();
    return !!entry;
  }

  /** Whether something would be lost if all were dismissed. */
  holdChanges(): boolean {
    return this.entries.some(({ window, handle }) => handle.hasChanges?.() || window.querySelector(changedField));
  }

  /** Dismisses all, once every dialog that asks before it is left has had its answer. False when one of them stays. */
  async leaveAll(): Promise<boolean> {
    try {
      for (const { handle } of [...this.entries].reverse()) await handle.mayLeave?.();
    } catch {
      return false;
    }
    this.dismissAll();
    return true;
  }

  dismissAll(reason?: unknown): void {
    this.kit.dismissAll(reason);
  }

  /** For the end of a session. */
  clear(): void {
    this.clearings++;
    this.closeMenu?.();
    this.dismissAll();
  }

  /** The browser's back button has left places for so many dialogs. False when no more than these are open. */
  private closeAbove(places: number): boolean {
    if (this.closeMenu) {
      this.closeMenu();
      return true;
    }
    const surplus = this.entries.slice(places).reverse();
    if (surplus.some(({ handle }) => handle.isBusy || handle.mayLeave)) {
      // The question gets a place of its own, above the dialog's.
      window.addEventListener('popstate', () => this.dismissTop(), { once: true });
      history.go(surplus.length);
    } else {
      for (const { dialog } of surplus) dialog.dismiss();
    }
    return surplus.length > 0;
  }

  /** Whoever goes through the history takes no dialog along to another page. */
  private leavePage(isFromHistory: boolean): void {
    this.closeMenu?.();
    if (isFromHistory && this.entries.length) this.dismissAll();
  }

  /** Like a click beside the dialog, the key drops nothing that was typed. */
  private refuseEscape(event: KeyboardEvent): void {
    const top = this.entries.at(-1);
    if (event.key !== 'Escape' || !top) return;
    const isKept = top.handle.isBusy || !!top.window.querySelector(changedField);
    if (isKept || top.handle.mayLeave) event.preventDefault();
    if (!isKept && top.handle.mayLeave) this.dismissTop();
  }
}
