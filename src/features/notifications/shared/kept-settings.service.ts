import { inject, Injectable } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { EMPTY, tap } from 'rxjs';
import { SessionEnd } from '../../../core/session/session-end';
import type { BaseResource } from '../../../json-api/base-resource';
import { SaveQueue } from '../../../json-api/saving/save-queue.service';
import { saveAtOnce } from '../../../kit/forms/save-at-once';
import { showSetting, type SettingName } from '../../../kit/forms/setting-control';

interface KeptSetting<Value> {
  owner: BaseResource;
  name: SettingName;
  /** Makes the control's value of the stored one, and the other way round. */
  read: (stored: unknown) => Value;
  write?: (value: Value) => unknown;
  /** Milliseconds without a change before one is saved. */
  pause?: number;
}

/**
 * Settings whose every change is saved. A dialog that is opened again before the server has answered shows what its user
 * has chosen: the next tick would send the older values along.
 */
@Injectable({ providedIn: 'root' })
export class KeptSettings {
  private readonly queue = inject(SaveQueue);
  /** What is on its way to the server. */
  private readonly unsaved = new Map<string, { value: unknown }>();
  /** Shows the setting in the control that was bound to it last. */
  private readonly showing = new Map<string, () => void>();

  constructor() {
    inject(SessionEnd).subscribe(() => [this.unsaved, this.showing].forEach((entries) => entries.clear()));
  }

  keep<Value>(
    control: AbstractControl<Value>,
    { owner, name, read, write = (value) => value, pause }: KeptSetting<Value>,
  ): void {
    const place = [owner.type, owner.id, ...name].join('/');
    const show = () =>
      showSetting(control, owner, name, (stored) => read((this.unsaved.get(place) ?? { value: stored }).value));
    this.showing.set(place, show);
    show();

    // None while what was typed cannot be saved.
    let newest: { value: unknown } | undefined;
    control.valueChanges.subscribe((value) => {
      newest = control.valid ? { value: write(value) } : undefined;
      if (newest) this.unsaved.set(place, newest);
      else this.unsaved.delete(place);
    });
    saveAtOnce(control, {
      save: () => {
        const sent = newest;
        if (!sent) return EMPTY;
        const end = () => {
          if (this.unsaved.get(place) === sent) this.unsaved.delete(place);
        };
        return this.queue
          .add(owner, () => owner.saveSetting(...name, sent.value))
          .pipe(tap({ complete: end, error: end }));
      },
      restore: () => this.showing.get(place)?.(),
      pause,
    });
  }
}
