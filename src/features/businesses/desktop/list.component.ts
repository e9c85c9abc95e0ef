/*
 * Lists the businesses with their phone, notification channels and owner, and opens the form for
 * one of them or for a new one. DesktopSettings holds the rows and calls back into edit() with an
 * id. The session is reloaded from here only when the form was opened for the business the user is
 * working in.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { FilterService } from '../../../kit/filters/filter.service';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { BusinessService, type Business } from '../../../records/business/business';
import type { NotificationChannel } from '../../../records/messages/notification-channel';
import { SessionService } from '../../../session/session.service';
import { isOwned } from '../ownership';

/** The user's businesses on desktops. The side menu changes between them. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './list.component.html',
  styles: `
    .channels {
      display: flex;
      gap: var(--space-8);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListComponent {
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.businessListStorageKey;
  protected readonly filters = inject(FilterService);
  private readonly logger = new Logger('DESKTOP Business ListComponent');
  private readonly service = inject(BusinessService);
  private readonly session = inject(SessionService);
  private readonly current = inject(CurrentSession);
  /**
   * The requested fields have to cover what the rows read: owner_id is needed for the ownership
   * check, the included channels for getIcon(), and phone_code for the linked phone country. The
   * callback is an arrow function, so edit() keeps its component.
   */
  protected readonly businesses = new DesktopSettings<Business>(
    this.service,
    {
      fields: {
        businesses: [
          ...['name', 'active', 'phone', 'email', 'address', 'phoneCountry', 'notificationChannels', 'deleted_at'],
          'owner_id',
        ],
        countries: ['phone_code'],
      },
      include: ['notificationChannels', 'phoneCountry'],
    },
    (id) => this.edit(id),
  );

  constructor() {
    inject(TopMenuService).setTitle('Businesses');
  }

  protected checkBusinessOwner(business: Business): boolean {
    // The user is read from the session at each call, so the answer follows a change of user.
    // Without a user nothing is owned.
    return isOwned(business, this.current.user());
  }

  protected getIcon({ attributes }: NotificationChannel): string {
    // The name of the channel is used as a key of the icon enum. A name the enum lacks gives
    // undefined and falls back to the general notification icon.
    return IconsEnum[attributes.name as keyof typeof IconsEnum] ?? IconsEnum.notification;
  }

  /**
   * Null opens the form for a new business, and no reload follows here in that case.
   */
  private async edit(id: string | null = null): Promise<void> {
    try {
      await this.service.openBusinessForm(id);
      // A deleted one is left only now that the session knows of it.
      if (id && id === this.current.business()?.id) await this.session.load();
    } catch (err) {
      // A rejected form and a failed reload both end here, so callers needn't handle a rejection.
      this.logger.debug('err', err);
    }
  }
}
