import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ColorEnum } from '../../core/enums/style.enums';
import { IconsEnum } from '../../core/enums/icons.enum';
import { FormButtonComponent } from '../../ui/button/form-button.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { LoaderComponent } from '../../ui/loader/loader.component';
import { MobileContentComponent } from '../../ui/mobile-page/mobile-content.component';
import { MobileHeaderButtonComponent } from '../../ui/mobile-page/mobile-header-button.component';
import { MobileHeaderComponent } from '../../ui/mobile-page/mobile-header.component';
import { PopoverComponent } from '../../ui/popover/popover.component';
import { SeeMoreComponent } from '../../ui/see-more/see-more.component';
import { TagComponent } from '../../ui/tag/tag.component';
import { ToastListComponent } from '../../ui/toast/toast-list.component';
import { ToastService } from '../../core/toast/toast.service';

/** Buttons, icons, tags, cards and headers in all their states. */
@Component({
  selector: 'app-kit-display',
  imports: [
    FormButtonComponent,
    IconComponent,
    LoaderComponent,
    MobileContentComponent,
    MobileHeaderButtonComponent,
    MobileHeaderComponent,
    PopoverComponent,
    SeeMoreComponent,
    TagComponent,
    ToastListComponent,
  ],
  templateUrl: './kit-display.component.html',
  styleUrl: './kit-display.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KitDisplayComponent {
  protected readonly icons = IconsEnum;
  protected readonly colors = Object.values(ColorEnum);
  protected readonly sizes = ['small', 'normal', 'large'] as const;
  protected readonly longText =
    'Allergic to ammonia. Prefers the chair at the window and always comes with her dog, who is called Bobi.';
  protected readonly outlines = ['white', 'transparent'] as const;

  private readonly toasts = inject(ToastService);

  protected showToasts(): void {
    const whileLookedAt = { timeOut: 60_000 };
    this.toasts.success('The client was restored.', 'Saved', whileLookedAt);
    this.toasts.error('You don’t have permission to access', 'Access Denied', whileLookedAt);
    this.toasts.error('You don’t have permission to access', 'Access Denied', whileLookedAt);
    this.toasts.info('You must <b>save</b> to reflect the changes.', 'Calendar', whileLookedAt);
    this.toasts.warning('Try again in a few minutes.', '', { ...whileLookedAt, closeButton: true });
  }
}
