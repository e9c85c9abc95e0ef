import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import type { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { NotificationsService, type Notification } from '../../../records/messages/notification';
import { ColorEnum } from '../../../styles/style.enums';
import { notificationKinds, unknownKind, type NotificationKind } from './notification-kinds';

/** Knows the texts, the look and the aim of every notification. Kinds that are new to this version show a plain title. */
@Injectable({ providedIn: 'root' })
export class NotificationTexts {
  private readonly logger = new Logger('NotificationTexts');
  private readonly injector = inject(Injector);
  private readonly notifications = inject(NotificationsService);

  /** A translation key. */
  getTitle(notification: Notification): string {
    return kindOf(notification).title;
  }

  /** Markup, empty where the title says it all. */
  getDescription(notification: Notification): string {
    return this.run(notification, kindOf(notification).describe) ?? '';
  }

  getIcon(notification: Notification): IconsEnum {
    return kindOf(notification).icon;
  }

  getColor(notification: Notification): ColorEnum {
    return this.run(notification, kindOf(notification).color) ?? ColorEnum.success;
  }

  /** Marks it as read and leads to what it tells of. */
  click(notification: Notification): void {
    this.notifications.markAsRead(notification);
    Promise.resolve(this.run(notification, kindOf(notification).open)).catch((reason: unknown) =>
      this.logger.debug('closed', reason),
    );
  }

  private run<Result>(
    { attributes }: Notification,
    part: ((data: Record<string, unknown>) => Result) | undefined,
  ): Result | undefined {
    return part && runInInjectionContext(this.injector, () => part(attributes.data ?? {}));
  }
}

function kindOf({ attributes }: Notification): NotificationKind {
  const name = attributes.notification;
  return Object.hasOwn(notificationKinds, name) ? notificationKinds[name]! : unknownKind;
}
