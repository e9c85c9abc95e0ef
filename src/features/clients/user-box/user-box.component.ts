/*
 * Shows a client or an employee from one `resource` and works out what applies to which. `client`
 * narrows the person down, and `opensProfile` builds on it to decide on the host's class, the
 * tooltip and whether a click does anything.
 */
import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { IconsEnum } from '../../../core/enums/icons.enum';
import { TranslatePipe } from '../../../core/i18n/translator';
import { Client, ClientsService } from '../../../resources/client';
import type { Employee } from '../../../resources/employee';
import { AvatarComponent } from '../../../ui/avatar/avatar.component';
import { PopoverComponent } from '../../../ui/popover/popover.component';

/** The picture and name of a person, with what one has to know of a client. A click opens the client's profile. */
@Component({
  selector: 'vn-user-box',
  imports: [AvatarComponent, NgbTooltip, NgTemplateOutlet, PopoverComponent, TranslatePipe],
  templateUrl: './user-box.component.html',
  styleUrl: './user-box.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.opens]': 'opensProfile()', '(click)': 'openProfile($event)' },
})
export class UserBoxComponent {
  readonly resource = input<Client | Employee>();
  /** Leaves the picture alone. */
  readonly hideName = input(false, { transform: booleanAttribute });
  readonly disableClick = input(false, { transform: booleanAttribute });
  readonly avatarSize = input<'small' | 'normal' | 'large'>('normal');

  protected readonly icons = IconsEnum;
  private readonly clients = inject(ClientsService);

  /**
   * `instanceof` needs the class at run time, so `Client` cannot become a type import. An employee
   * or no person gives null.
   */
  protected readonly client = computed(() => {
    const person = this.resource();
    return person instanceof Client ? person : null;
  });
  /**
   * A client without an id, such as a new one, has no profile to open yet.
   */
  protected readonly opensProfile = computed(() => !!this.client()?.id && !this.disableClick());
  /** An employee's title of the job. */
  protected readonly jobTitle = computed(() => {
    // The empty object covers a missing person, and the `in` check tells apart records that have
    // no title.
    const { attributes } = this.resource() ?? {};
    return attributes && 'title' in attributes ? attributes.title : null;
  });
  /**
   * Anything but true counts, a value not loaded included. It is true for employees as well, so it
   * means something only together with `client`.
   */
  protected readonly isBlocked = computed(() => this.client()?.attributes.accept_online_appointments !== true);

  /**
   * A name as tooltip is for employees whose name is hidden. A client who cannot be opened gets an
   * empty text.
   */
  protected getTooltipText(): string {
    if (this.opensProfile()) return 'See profile';
    return !this.client() && this.hideName() ? (this.resource()?.names() ?? '') : '';
  }

  /**
   * The click is stopped only if a profile opens; otherwise it goes on to the elements around the
   * box.
   */
  protected openProfile(event: Event): void {
    const client = this.client();
    if (!client || !this.opensProfile()) return;
    event.stopPropagation();
    void this.clients.openClientsView(client.id);
  }
}
