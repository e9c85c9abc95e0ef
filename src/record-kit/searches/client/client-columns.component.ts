import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IconsEnum } from '../../core/enums/icons.enum';
import { TranslatePipe } from '../../core/i18n/translator';
import { ClientsService, type Client } from '../../resources/client';
import { AvatarComponent } from '../../ui/avatar/avatar.component';
import { FormButtonComponent } from '../../ui/button/form-button.component';
import { MobileTableColumnComponent } from '../../ui/tables/mobile-table/mobile-table-column.component';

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
    <vn-mobile-table-column width="large" [title]="client().names()" [subtitle]="client().phoneNumber()" />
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
  private readonly clients = inject(ClientsService);

  /** Whoever may not read profiles is told so by the opener. */
  protected confirmRoute(): void {
    void this.clients.openClientsView(this.client().id);
  }
}
