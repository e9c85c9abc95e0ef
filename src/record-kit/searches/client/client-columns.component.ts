/*
 * Draws one client as a set of columns, for use both in the search dialog and among the chosen
 * clients of a form. The host element has `display: contents`, so its columns take part in the
 * layout of the surrounding row as if they stood there directly. The profile button stops its
 * click from bubbling, because otherwise the row would also take it as a click of its own.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { ClientsService, type Client } from '../../../records/clients/client';
import { AvatarComponent } from '../../../kit/basics/avatar/avatar.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { injectContactPermission } from '../../../session/contact-permission';

/** A client in a row: picture, names, phone number and the way to the profile. */
@Component({
  selector: 'vn-client-columns',
  imports: [AvatarComponent, FormButtonComponent, MobileTableColumnComponent, TranslatePipe],
  template: `
    <vn-mobile-table-column>
      <vn-avatar
        [src]="client().getAvatarThumbUrl()"
        [name]="client().names()"
        [gravatarId]="client().attributes.email"
        [favorite]="client().attributes.favorite"
      />
    </vn-mobile-table-column>
    <vn-mobile-table-column width="large" [title]="client().names()" [subtitle]="phone()" />
    <vn-form-button
      shape="icon"
      color="transparent"
      [icon]="icons.user"
      [ariaLabel]="'View profile' | translate"
      (click)="$event.stopPropagation(); confirmRoute()"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientColumnsComponent {
  readonly client = input.required<Client>();

  protected readonly icons = IconsEnum;
  /**
   * Without the permission the subtitle is an empty string. `showsContacts` is declared further
   * down, which works because a computed signal runs only when it is first read, after all fields
   * have been set.
   */
  protected readonly phone = computed(() => (this.showsContacts ? this.client().phoneNumber() : ''));
  private readonly showsContacts = injectContactPermission();
  private readonly clients = inject(ClientsService);

  /** Whoever may not read profiles is told so by the opener. */
  protected confirmRoute(): void {
    // Only the id is handed over, and the result is not awaited.
    void this.clients.openClientsView(this.client().id);
  }
}
