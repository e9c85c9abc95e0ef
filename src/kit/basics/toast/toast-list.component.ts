import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ToastService } from '../../../core/toast/toast.service';
import { ToastComponent } from './toast.component';

/** All notices, at the top of the window. The application shows one of these. */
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
})
export class ToastListComponent {
  protected readonly toasts = inject(ToastService).toasts;
}
