import { ChangeDetectionStrategy, Component, effect, ElementRef, inject } from '@angular/core';
import { ToastService } from '../../../core/toast/toast.service';
import { NoticeRoom } from './notice-room';
import { ToastComponent } from './toast.component';

/** An open sheet lies above everything but what the browser was asked to lift after it. */
function raiseAboveSheet(element: HTMLElement, isShown: boolean): void {
  element.removeAttribute('popover');
  if (!isShown || !('showPopover' in element) || !document.querySelector('dialog[open]')) return;
  element.setAttribute('popover', 'manual');
  element.showPopover();
}

/**
 * All notices, below the header of the page or dialog on top, whose content makes room for them. The application shows
 * one of these, which screen readers watch.
 */
@Component({
  selector: 'vn-toast-list',
  imports: [ToastComponent],
  template: `
    @for (toast of toasts(); track toast.kind + toast.title + toast.message) {
      <div vn-toast-component [toast]="toast"></div>
    }
  `,
  styleUrl: './toast-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-live': 'polite' },
})
export class ToastListComponent {
  protected readonly toasts = inject(ToastService).toasts;

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Each dialog hides from screen readers what stands beside it. A refused save would be silence.
    const stay = () => element.removeAttribute('aria-hidden');
    new MutationObserver(stay).observe(element, { attributeFilter: ['aria-hidden'] });
    const room = new NoticeRoom(element);
    effect(() => {
      const isShown = this.toasts().length > 0;
      if (isShown) room.follow();
      raiseAboveSheet(element, isShown);
    });
  }
}
