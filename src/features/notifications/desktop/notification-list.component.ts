/*
 * Shows a business the types of notification it can set up and opens a dialog for the type that
 * was picked. The constructor reads the current business once: only when it has a channel is the
 * list loaded and then loaded again on each change that followChanges reports. The rows come from
 * the templates service through a DesktopList, which the template reads. A dialog needs no answer
 * handled here, because its saved changes return by way of that reload.
 */
import { ChangeDetectionStrategy, Component, inject, Injector } from '@angular/core';
import { map } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { BaseCollection } from '../../../json-api/base-collection';
import { followChanges } from '../../../json-api/record-changes';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { centred, DialogOpener } from '../../../kit/dialogs/dialog-opener';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { BusinessService } from '../../../records/business/business';
import { NotificationChannelsService } from '../../../records/messages/notification-channel';
import { NotificationTemplatesService, type NotificationType } from '../../../records/messages/notification-template';
import { ModalStyleEnum } from '../../../styles/style.enums';
import { NotificationTypesFormComponent } from '../templates/notification-types-form.component';

/** How the business writes to its clients and employees: on which channels, about what, and in which words. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './notification-list.component.html',
  styleUrl: './notification-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationListComponent {
  protected readonly icons = IconsEnum;
  /**
   * The loader uses `templates`, a field initialised further down, so it must not run before the
   * constructor body, where load() is called. The answer is wrapped as one collection marked as
   * loaded, the shape in which this list gets its rows.
   */
  protected readonly types = new DesktopList<NotificationType>({}, () =>
    this.templates
      .loadTypes()
      .pipe(map((data) => Object.assign(new BaseCollection<NotificationType>(), { data, loaded: true }))),
  );
  /** Without any channel nothing is sent, so there is nothing to set up. */
  protected readonly isNotificationsEnabled: boolean;
  private readonly logger = new Logger('DESKTOP NotificationListComponent');
  private readonly templates = inject(NotificationTemplatesService);
  private readonly channels = inject(NotificationChannelsService);
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);

  constructor() {
    inject(TopMenuService).setTitle('Notification settings');
    const business = inject(CurrentSession).business();
    // No business and an empty list of channels both end as false; two linked channels give a
    // length of 2 and so true.
    this.isNotificationsEnabled = !!business?.relationships.notificationChannels.data.length;
    if (!this.isNotificationsEnabled) return;
    this.types.load();
    // The dialog of a type saves its channels with the business.
    followChanges([inject(BusinessService)], () => this.types.load());
  }

  protected openNotificationTypesForm(notificationType: NotificationType): void {
    const options = centred('lg', ModalStyleEnum.style2);
    // A rejection counts as a dialog that was closed: it is logged for debugging and goes no
    // further, so it cannot surface as an unhandled one.
    this.dialogs
      .openDialog(NotificationTypesFormComponent, { notificationType }, options, this.injector)
      .catch((reason: unknown) => this.logger.debug('closed', reason));
  }

  protected openPrices(): void {
    void this.channels.openTypes();
  }

  protected iconOf(channel: string): string {
    // The cast switches off the check of the key, so a channel has to be spelled exactly like a
    // member of IconsEnum to get its icon.
    return IconsEnum[channel as keyof typeof IconsEnum];
  }
}
