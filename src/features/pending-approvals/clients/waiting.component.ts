/*
 * Shows client requests and lets staff accept or refuse them after a question. `approve` and
 * `disapprove` word the question and leave the rest to `decide`, which saves the new status on
 * confirmation and then announces that the counts may have changed. The list fetches its pages
 * with the current filters and loads anew when a request record changes.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ColorEnum } from '../../../styles/style.enums';
import { SessionService } from '../../../session/session.service';
import { PermissionsEnum } from '../../../records/staff/permissions.enum';
import { UserLocationStatusEnum } from '../../../records/users/user-location-status.enum';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { UserLocationsService, type UserLocation } from '../../../records/users/user-location';
import { followChanges } from '../../../json-api/record-changes';
import { FilterService } from '../../../kit/filters/filter.service';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { PendingList } from '../list/pending-list';

const { waiting, approved, notApproved } = UserLocationStatusEnum;

/**
 * Keyed by status; one without an entry here has no look, and `getLook` returns undefined for it.
 */
const looks: Partial<Record<UserLocationStatusEnum | '', { color: ColorEnum; icon: IconsEnum }>> = {
  [waiting]: { color: ColorEnum.info, icon: IconsEnum.time },
  [approved]: { color: ColorEnum.success, icon: IconsEnum.check },
  [notApproved]: { color: ColorEnum.danger, icon: IconsEnum.close },
};

const include = ['user', 'user.phoneCountry', 'clients', 'location'];

/** Clients who ask to be served at a location, for the staff to accept or refuse. */
@Component({
  selector: 'app-waiting',
  standalone: false,
  templateUrl: './waiting.component.html',
  styleUrl: './waiting.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WaitingComponent implements OnInit {
  protected readonly icons = IconsEnum;
  protected readonly statuses = UserLocationStatusEnum;
  protected readonly messageKey = MessageStorageKeysEnum.pendingOnlineClients;
  protected readonly message =
    'Your client requests for Online booking can be processed from here. You can approve, disapprove or filter requests.';
  /**
   * Asked once when the page is made; a permission changed later shows only when it is opened
   * again.
   */
  protected readonly showsContacts = inject(SessionService).hasPermission(PermissionsEnum.clientsSensitiveInformation);
  protected readonly filters = inject(FilterService);
  private readonly requests = inject(UserLocationsService);
  private readonly topMenu = inject(TopMenuService);
  private readonly events = inject(EventQueueService);
  private readonly confirmation = inject(ConfirmationService);

  /**
   * The filters are read at each call, so a changed one holds from the next request on.
   */
  protected readonly list = new PendingList<UserLocation>((query) =>
    this.requests.all({ ...query, include, remotefilter: this.filters.getRemoteFilters() }),
  );

  constructor() {
    followChanges([this.requests], () => this.list.reload());
  }

  ngOnInit(): void {
    this.topMenu.setTitle('Pending clients');
    // Has to precede `reload`, whose request already sends the filters.
    this.requests.setupFilters(this.filters);
    this.list.reload();
  }

  /**
   * Typed through the '' key, whose type `Partial` widens with undefined, so callers must expect
   * no look.
   */
  protected getLook({ attributes }: UserLocation): (typeof looks)[''] {
    return looks[attributes.status];
  }

  protected approve(request: UserLocation): void {
    // The texts must be set before `decide`, which opens the dialog with them.
    this.confirmation.setTitle('Approve client').setLabel('Are you sure you want to approve client?');
    this.decide(request, approved);
  }

  protected disapprove(request: UserLocation): void {
    // Beside this question "Cancel" would read as the refusal itself.
    this.confirmation
      .setTitle('Disapprove client')
      .setLabel('Are you sure you want to disapprove client?')
      .setCloseButtonLabel('Back');
    this.decide(request, notApproved);
  }

  /**
   * The save is wrapped in a function, so nothing is sent until staff confirm. Only after success
   * does the event go out; a question that is dropped ends quietly. Reloading the list is left to
   * `followChanges` in the constructor.
   */
  private decide(request: UserLocation, status: UserLocationStatusEnum): void {
    this.confirmation
      .setConfirmButtonEvent(() => lastValueFrom(request.saveOnly({ status })))
      .open()
      .then(
        // The menus count what is pending.
        () => this.events.publish(AppEventsEnum.DatabaseNotificationsUpdated),
        () => undefined,
      );
  }
}
