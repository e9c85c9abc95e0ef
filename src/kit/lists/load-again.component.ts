import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '../../core/texts/translator';
import { ToastService } from '../../core/toast/toast.service';
import { FormButtonComponent } from '../basics/button/form-button.component';
import { IconsEnum } from '../basics/icon/icons.enum';

/** Stands where the rows would be after a failed load. A click on it loads the list again. */
@Component({
  selector: 'vn-load-again',
  imports: [FormButtonComponent, TranslatePipe],
  template: `<vn-form-button outline="white" [icon]="icons.refresh">{{ 'Refresh' | translate }}</vn-form-button>`,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      padding: var(--space-24);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'notices.clear("error")' },
})
export class LoadAgainComponent {
  protected readonly icons = IconsEnum;
  protected readonly notices = inject(ToastService);
}
