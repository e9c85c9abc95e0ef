import { Injectable } from '@angular/core';
import type { MessageStorageKeysEnum } from './message-storage-keys.enum';

/**
 * Remembers which information messages were dismissed on this device. The flags stand beside the application's own
 * store, because they outlive a sign-out.
 */
@Injectable({ providedIn: 'root' })
export class MessageService {
  private readonly storagePrefix = 'message_visible_';

  isVisible(key: MessageStorageKeysEnum): boolean {
    const flag = localStorage.getItem(this.storagePrefix + key);
    if (!flag) this.setItemValue(key, 'true');
    return !flag || flag === 'true';
  }

  setItemValue(key: MessageStorageKeysEnum, value: 'true' | 'false'): void {
    localStorage.setItem(this.storagePrefix + key, value);
  }
}
