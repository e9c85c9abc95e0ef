import { ChangeDetectionStrategy, Component, contentChild, input, TemplateRef } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { BaseResource } from '../../../json-api/base-resource';
import type { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import type { PendingList } from './pending-list';

/** The phone page of a pending list. The template between its tags draws the card of a row. */
@Component({
  selector: 'app-pending-cards',
  standalone: false,
  templateUrl: './pending-cards.component.html',
  styleUrl: './pending-cards.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PendingCardsComponent<Row extends BaseResource> {
  readonly list = input.required<PendingList<Row>>();
  /** Translated texts. */
  readonly title = input.required<string>();
  readonly message = input.required<string>();
  readonly messageKey = input.required<MessageStorageKeysEnum>();
  /** Says that the filters leave nothing: a translation key. */
  readonly notFoundTitle = input.required<string>();

  protected readonly icons = IconsEnum;
  protected readonly card = contentChild.required<TemplateRef<{ $implicit: Row }>>(TemplateRef);
}
