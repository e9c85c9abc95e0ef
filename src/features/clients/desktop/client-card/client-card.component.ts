/*
 * Draws one client as a card and leaves the actions to its parent through outputs. The host
 * element carries a class for deleted clients and emits `view` for a click that reaches it.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import type { Client } from '../../../../records/clients/client';
import { injectContactPermission } from '../../../../session/contact-permission';

/** One client in the grid. */
@Component({
  selector: 'app-client-card',
  standalone: false,
  templateUrl: './client-card.component.html',
  styleUrl: './client-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.deleted]': 'client().attributes.deleted_at', '(click)': 'view.emit()' },
})
export class ClientCardComponent {
  readonly client = input.required<Client>();
  /** Given apart, because the record does not tell when it changes. */
  readonly favorite = input<boolean>(false);
  readonly view = output();
  /**
   * Clicks inside the card bubble to the host, so a control that emits this has to stop its click,
   * or `view` is emitted too.
   */
  readonly edit = output();
  readonly toggleFavorite = output();

  protected readonly icons = IconsEnum;
  protected readonly showsContacts = injectContactPermission();
}
