/*
 * Shows an explanatory box and lets the user dismiss it when a storage key is given. The key
 * decides visibility through the message service, which reads and writes the device's flag; the
 * host element gets the class `hide` as soon as the answer is no.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import type { ColorEnum } from '../../../styles/style.enums';
import { IconsEnum } from '../icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../icon/icon.component';
import type { MessageStorageKeysEnum } from './message-storage-keys.enum';
import { MessageService } from './message.service';

/** Explains what a screen is for. With a storage key it can be dismissed for good on this device. */
@Component({
  selector: 'vn-message',
  imports: [IconComponent, NgbTooltip, TranslatePipe],
  templateUrl: './message-box.component.html',
  styleUrls: ['../colors.css', './message-box.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.hide]': '!isVisible()' },
})
export class MessageBoxComponent {
  readonly icon = input<string>();
  readonly type = input<`${ColorEnum}`>('primary');
  /** The address behind "Learn more"; "#" is none. */
  readonly helpLink = input<string>();
  readonly removeStorageKey = input<MessageStorageKeysEnum>();

  protected readonly icons = IconsEnum;
  private readonly messageService = inject(MessageService);
  /**
   * Computed from the key, so a new key asks the storage again, yet writable, which `closeMessage`
   * needs.
   */
  protected readonly isVisible = linkedSignal(() => this.checkIsVisible());
  /**
   * False for a missing or empty address as well as for "#".
   */
  protected readonly hasLink = computed(() => !!this.helpLink() && this.helpLink() !== '#');

  protected closeMessage(key: MessageStorageKeysEnum): void {
    this.messageService.setItemValue(key, 'false');
    // The storage is no signal: writing the flag reruns nothing, so the answer is read again and
    // set by hand.
    this.isVisible.set(this.checkIsVisible());
  }

  private checkIsVisible(): boolean {
    const key = this.removeStorageKey();
    // Without a key the box shows and the storage stays untouched. With one, the first question
    // also stores 'true'.
    return !key || this.messageService.isVisible(key);
  }
}
