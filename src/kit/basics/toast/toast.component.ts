import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IconsEnum } from '../icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { ToastService, type Toast } from '../../../core/toast/toast.service';
import { uniqueId } from '../../unique-id';
import { IconComponent } from '../icon/icon.component';

const icons = {
  success: IconsEnum.CheckboxFill,
  error: IconsEnum.error,
  info: IconsEnum.info,
  warning: IconsEnum.alert,
};

/** One notice. A tap, or the Enter key, does what the notice offers and takes it away. */
@Component({
  selector: '[vn-toast-component]',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './toast.component.html',
  styleUrl: './toast.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[class]': 'toast().kind',
    // A repeated notice is read as a whole, not its count alone.
    'aria-atomic': 'true',
    '[attr.tabindex]': 'toast().options.onTap ? 0 : null',
    '(click)': 'tap()',
    '(keydown.enter)': 'tap()',
  },
})
export class ToastComponent {
  /** A toast without a title is named by its message. */
  protected readonly id = `toast_${uniqueId()}`;
  readonly toast = input.required<Toast>();

  protected readonly icon = computed(() => icons[this.toast().kind]);
  private readonly service = inject(ToastService);

  protected tap(): void {
    this.toast().options.onTap?.();
    this.service.remove(this.toast().id);
  }

  protected remove(event: Event): void {
    event.stopPropagation();
    this.service.remove(this.toast().id);
  }
}
