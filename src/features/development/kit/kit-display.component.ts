/*
 * Supplies the template of a showcase page with enums, lists of variants and small stand-alone
 * records, so that the pieces can be drawn without loading anything from a server in this class.
 * The samples are constants made together with the component, and nothing here changes them later.
 * The one action is to raise a series of toasts through ToastService, which covers the kinds of
 * message and their options in a single press. Copying is left to the injected TextCopier, which
 * the template may call directly.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ColorEnum } from '../../../styles/style.enums';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TextCopier } from '../../../core/platform/text-copier';
import { ToastService } from '../../../core/toast/toast.service';
import { ActiveIndicatorComponent } from '../../../kit/basics/active-indicator/active-indicator.component';
import { AvatarComponent } from '../../../kit/basics/avatar/avatar.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { ColorDotComponent } from '../../../kit/basics/color-dot/color-dot.component';
import { EmailBoxComponent } from '../../../kit/basics/contact-link/email-box.component';
import { PhoneBoxComponent } from '../../../kit/basics/contact-link/phone-box.component';
import { CurrencyConverterComponent } from '../../../kit/basics/currency-converter/currency-converter.component';
import { AbsPipe } from '../../../kit/basics/currency-price/abs.pipe';
import { CurrencyPriceComponent } from '../../../kit/basics/currency-price/currency-price.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { LoaderComponent } from '../../../kit/basics/loader/loader.component';
import { MessageBoxComponent } from '../../../kit/basics/message/message-box.component';
import { MobileContentComponent } from '../../../kit/page/mobile-page/mobile-content.component';
import { MobileHeaderButtonComponent } from '../../../kit/page/mobile-page/mobile-header-button.component';
import { MobileHeaderComponent } from '../../../kit/page/mobile-page/mobile-header.component';
import { NavigationTabsItemComponent } from '../../../kit/page/navigation-tabs/navigation-tabs-item.component';
import { NavigationTabsComponent } from '../../../kit/page/navigation-tabs/navigation-tabs.component';
import { NotFoundComponent } from '../../../kit/lists/not-found/not-found.component';
import { PopoverComponent } from '../../../kit/basics/popover/popover.component';
import { ProgressBarComponent } from '../../../kit/basics/progress-bar/progress-bar.component';
import { ReviewStarsProgressBar } from '../../../kit/basics/review-stars/review-stars-progress-bar.component';
import { SeeMoreComponent } from '../../../kit/basics/see-more/see-more.component';
import { TableMenuItemComponent } from '../../../kit/menus/table-menu/table-menu-item.component';
import { TableMenuComponent } from '../../../kit/menus/table-menu/table-menu.component';
import { TagComponent } from '../../../kit/basics/tag/tag.component';
import { ToastListComponent } from '../../../kit/basics/toast/toast-list.component';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';

/** Buttons, icons, tags, cards and headers in all their states. */
@Component({
  selector: 'app-kit-display',
  imports: [
    AbsPipe,
    ActiveIndicatorComponent,
    AvatarComponent,
    ColorDotComponent,
    CurrencyConverterComponent,
    CurrencyPriceComponent,
    EmailBoxComponent,
    FormButtonComponent,
    IconComponent,
    LoaderComponent,
    MessageBoxComponent,
    MobileContentComponent,
    MobileHeaderButtonComponent,
    MobileHeaderComponent,
    NavigationTabsComponent,
    NavigationTabsItemComponent,
    NotFoundComponent,
    PhoneBoxComponent,
    PopoverComponent,
    ProgressBarComponent,
    ReviewStarsProgressBar,
    SeeMoreComponent,
    TableMenuComponent,
    TableMenuItemComponent,
    TagComponent,
    ToastListComponent,
  ],
  templateUrl: './kit-display.component.html',
  styleUrl: './kit-display.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'main' },
})
export class KitDisplayComponent {
  /**
   * Templates see members of the class and not imports, hence a field for the enum.
   */
  protected readonly icons = IconsEnum;
  /**
   * Read from the enum itself, so a colour added there joins this list without a change here.
   */
  protected readonly colors = Object.values(ColorEnum);
  /**
   * "as const" keeps the exact words as types; a plain array would widen them to string, which an
   * input limited to these words refuses.
   */
  protected readonly sizes = ['small', 'normal', 'large'] as const;
  /**
   * One sentence after another without a line break, so where it wraps or is cut depends on the
   * width of the piece that shows it.
   */
  protected readonly longText =
    'Allergic to ammonia. Prefers the chair at the window and always comes with her dog, who is called Bobi.';
  protected readonly outlines = ['white', 'transparent'] as const;

  /**
   * Minimal object in place of a list: its answer is fixed, so the not-found state stays visible
   * whatever else happens on the page.
   */
  protected readonly empty = { showNotFound: () => true };
  /**
   * Has the shape of a record, with the code under attributes and the id as a string, but is
   * written by hand and not loaded.
   */
  protected readonly euro = { id: '1', attributes: { code: 'EUR' } };
  protected readonly messageKey = MessageStorageKeysEnum.resourcesListStorageKey;
  /**
   * Protected because a template cannot reach private members; the toast service below is used by
   * the class alone and can stay private.
   */
  protected readonly copier = inject(TextCopier);
  private readonly toasts = inject(ToastService);

  protected showToasts(): void {
    // One object shared by the toasts of this method, so they get the same timeOut of 60 000.
    // Where a toast needs more options the object is spread into a new one, which keeps enableHtml
    // and closeButton away from the others.
    const whileLookedAt = { timeOut: 60_000 };
    this.toasts.success('The client was restored.', 'Saved', whileLookedAt);
    // Sent twice with the same text, title and options, so the page shows what the toast list does
    // with a repeated message.
    this.toasts.error('You don’t have permission to access', 'Access Denied', whileLookedAt);
    this.toasts.error('You don’t have permission to access', 'Access Denied', whileLookedAt);
    // The message holds a tag, and this is the one toast that asks for HTML. Text from a user
    // would have to be escaped before it is sent this way.
    this.toasts.info('You must <b>save</b> to reflect the changes.', 'Calendar', {
      ...whileLookedAt,
      enableHtml: true,
    });
    this.toasts.warning('Try again in a few minutes.', '', { ...whileLookedAt, closeButton: true });
  }
}
