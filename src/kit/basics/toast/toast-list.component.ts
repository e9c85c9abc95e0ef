import { ChangeDetectionStrategy, Component, effect, ElementRef, inject } from '@angular/core';
import { ToastService } from '../../../core/toast/toast.service';
import { NoticeRoom } from './notice-room';
import { ToastComponent } from './toast.component';

/**
 * All notices, below the header of the page or dialog on top, whose content makes room for them. The application shows
 * one of these, which screen readers watch.
 */
@Component({
  selector: 'vn-toast-list',
  imports: [ToastComponent],
  template: `
    @for (toast of toasts(); track toast.id) {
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
      if (this.toasts().length) room.follow();
    });
  }
}
