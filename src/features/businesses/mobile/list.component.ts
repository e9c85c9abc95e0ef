/*
 * Lists the businesses on phones, where a tap on a row switches the session to that business and a
 * tap without an id opens an empty form. PhoneSettings holds the rows, and selectBusiness() looks
 * the tapped one up there. Whether a row is the present one is read from CurrentSession, so the
 * mark follows the session and is not kept here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { ToastService } from '../../../core/toast/toast.service';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { PhoneSettings } from '../../../kit/lists/settings-page/settings-list';
import { BusinessService, type Business } from '../../../records/business/business';
import { SessionService } from '../../../session/session.service';
import { isOwned } from '../ownership';

/** The user's businesses on phones: a tap on one works with it from here on. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './list.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListComponent {
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.businessListStorageKey;
  private readonly logger = new Logger('app-list Business');
  private readonly service = inject(BusinessService);
  private readonly session = inject(SessionService);
  private readonly current = inject(CurrentSession);
  private readonly toasts = inject(ToastService);
  /**
   * One large page is requested, since a business can be selected only if it is among the loaded
   * rows. The fields include active and deleted_at, on which the selection depends, and owner_id
   * for the ownership check.
   */
  protected readonly businesses = new PhoneSettings<Business>(
    this.service,
    {
      fields: { businesses: ['name', 'active', 'order_index', 'owner_id', 'timezone', 'deleted_at'] },
      page: { size: 1000 },
    },
    (id) => (id ? this.selectBusiness(id) : this.openBusiness()),
  );
  /** Only looks at the session: asking it for the business would lead back here. */
  protected readonly checkBusiness = ({ id }: Business): boolean => id === this.current.business()?.id;

  protected checkBusinessOwner(business: Business): boolean {
    return isOwned(business, this.current.user());
  }

  protected async openBusiness(id: string | null = null): Promise<void> {
    try {
      await this.service.openBusinessForm(id);
      // Runs after the form for a new business as well as for an existing one, whether or not it
      // is the present one.
      await this.session.load();
    } catch (err) {
      // If the form rejects, the reload is skipped and the error goes no further than the log.
      this.logger.debug('err', err);
    }
  }

  /**
   * The checks run from silent to spoken: an unknown or deleted row does nothing, an inactive one
   * explains itself with a toast, and the present one again does nothing. Only then is the session
   * asked to change.
   */
  private async selectBusiness(id: string): Promise<void> {
    const business = this.businesses.rows.list.find(id);
    if (!business || business.attributes.deleted_at) return;
    if (!business.attributes.active) {
      return this.toasts.error("You can't choose this business because it is not active.");
    }
    if (this.checkBusiness(business)) return;
    try {
      const selected = await this.session.selectBusiness(business);
      // Of two quick taps only the second counts.
      if (selected.id === id) this.toasts.success("You've successfully changed the business.");
    } catch (err) {
      // A failed change is logged without a toast; the success message is skipped because the
      // await throws first.
      this.logger.error('err', err);
    }
  }
}
