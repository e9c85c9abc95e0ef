import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { ToastService } from '../../../core/toast/toast.service';
import { ToastComponent } from './toast.component';

/** All notices, at the top of the window. The application shows one of these, which screen readers watch. */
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
  }
}
