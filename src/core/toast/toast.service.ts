import { Injectable, signal } from '@angular/core';

export type ToastKind = 'success' | 'error' | 'info' | 'warning';

export interface ToastOptions {
  /** Milliseconds until the toast goes by itself. */
  timeOut: number;
  closeButton: boolean;
  /** Shows the message as sanitised markup: for our own texts alone. Pass their values through `escapeMarkup`. */
  enableHtml: boolean;
  /** What a tap on the toast does, besides taking it away. */
  onTap?: () => void;
}

export interface Toast {
  id: number;
  kind: ToastKind;
  /** Translation keys; what is no key shows as it is. */
  message: string;
  title: string;
  options: ToastOptions;
  /** How often the same toast was asked for again while it showed. */
  duplicatesCount: number;
}

const usualOptions: ToastOptions = { timeOut: 10_000, closeButton: false, enableHtml: false };

/** The notices at the top of the window. An equal one is counted instead of shown again, and its time starts over. */
@Injectable({ providedIn: 'root' })
export class ToastService {
  readonly toasts = signal<readonly Toast[]>([]);
  /** Under which the last one can be taken away. */
  lastId = 0;

  private readonly timers = new Map<number, ReturnType<typeof setTimeout>>();
  /** Errors from this one on are about the last try to send a form. */
  private firstOfTry = Infinity;

  success(message: string, title = '', options: Partial<ToastOptions> = {}): void {
    this.show('success', message, title, options);
  }

  error(message: string, title = '', options: Partial<ToastOptions> = {}): void {
    this.show('error', message, title, options);
  }

  info(message: string, title = '', options: Partial<ToastOptions> = {}): void {
    this.show('info', message, title, options);
  }

  warning(message: string, title = '', options: Partial<ToastOptions> = {}): void {
    this.show('warning', message, title, options);
  }

  remove(id: number): void {
    clearTimeout(this.timers.get(id));
    this.timers.delete(id);
    this.toasts.update((toasts) => toasts.filter((toast) => toast.id !== id));
  }

  /** All, or those of one kind from an id on. */
  clear(only?: ToastKind, firstId = 0): void {
    for (const { id, kind } of this.toasts()) if (id >= firstId && kind === (only ?? kind)) this.remove(id);
  }

  /** Call it when a form is about to be sent. What an earlier try was refused for says nothing any more. */
  beginTry(): void {
    this.outdateTry();
    this.firstOfTry = this.lastId + 1;
  }

  /** The user has changed something since the last try, or has given it up: its errors go. */
  outdateTry(): void {
    this.clear('error', this.firstOfTry);
    this.endTry();
  }

  /** What comes from here on is about something else. */
  endTry(): void {
    this.firstOfTry = Infinity;
  }

  private show(kind: ToastKind, message: string, title: string, options: Partial<ToastOptions>): void {
    const same = this.toasts().find(
      (toast) => toast.kind === kind && toast.message === message && toast.title === title,
    );
    // Asked for again it belongs to the present try, and so has a new id.
    const id = ++this.lastId;
    const toast: Toast = same
      ? { ...same, id, duplicatesCount: same.duplicatesCount + 1 }
      : { id, kind, message, title, options: { ...usualOptions, ...options }, duplicatesCount: 0 };
    this.toasts.update((toasts) =>
      same ? toasts.map((shown) => (shown === same ? toast : shown)) : [...toasts, toast],
    );
    this.timers.set(
      id,
      setTimeout(() => this.remove(id), toast.options.timeOut),
    );
  }
}
