/*
 * Opens the settings dialog, waits for what it hands back and puts that into the shared
 * CalendarSettingsService, after which the calendar reloads. A dismissed dialog ends the flow
 * before anything is applied. Last of all the hours outside the working time go into the user's
 * own setting, provided the user has one and it differs.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { Logger } from '../../core/log/logger';
import { SessionService } from '../../session/session.service';
import { SaveQueue } from '../../json-api/saving/save-queue.service';
import { DialogOpener, type DialogOptions } from '../../kit/dialogs/dialog-opener';
import { CalendarAddress } from './calendar-address';
import { CalendarReload } from './calendar-reload';
import { CalendarState } from './calendar-state';
import { CalendarSettingsService, type CalendarSettings } from './shared/calendar-settings.service';

const settingsDialog: DialogOptions = {
  mobile: { windowClass: 'modal-slide-up', scrollable: true },
  desktop: { size: 'md', windowClass: 'modal-slide-left', scrollable: true },
};

/** Asks how the calendar shall look, and makes it so. */
@Injectable()
export class SettingsChanger {
  private readonly logger = new Logger('CalendarComponent');
  private readonly injector = inject(Injector);
  private readonly dialogs = inject(DialogOpener);
  private readonly session = inject(SessionService);
  private readonly settings = inject(CalendarSettingsService);
  private readonly state = inject(CalendarState);
  private readonly address = inject(CalendarAddress);
  private readonly loader = inject(CalendarReload);
  private readonly queue = inject(SaveQueue);

  async openSettings(): Promise<void> {
    const dialog = this.dialogs.open<unknown, never, CalendarSettings | undefined>({
      screen: () => import('./settings/calendar-settings.component').then((file) => file.CalendarSettingsComponent),
      parent: this.injector,
      options: settingsDialog,
    });
    // A dismissal rejects the promise. It is logged and leaves `values` empty, so the next line
    // does nothing.
    const values = await dialog.catch((reason: unknown) => this.logger.debug('dismissed', reason));
    if (values) await this.apply(values);
  }

  private async apply(values: CalendarSettings): Promise<void> {
    this.address.forgetEmployees();
    const { location } = values;
    // Ids are compared, because another object may stand for the same location.
    if (location && location.id !== this.state.location()?.id) void this.loader.takeLocation(location);
    // Has to come before the reload, so that the reload finds the new values in force.
    this.settings.fill(values);
    await this.loader.reload(true);
    this.keepHours(values.outsideWorkingHours);
  }

  /** The other devices of the user show as many hours. */
  private keepHours(hours: number | undefined): void {
    const user = this.session.user();
    const setting = user?.findSetting('calendar', 'outside_working_hours');
    // The stored value may be a text, hence `Number`: "3" and 3 are equal and queue nothing. Zero
    // hours is a real choice, so only undefined counts as missing.
    if (!user || !setting || hours === undefined || Number(setting.attributes.value) === hours) return;
    this.queue
      .add(user, () => user.saveSetting('calendar', 'outside_working_hours', hours))
      .subscribe({ error: (err: unknown) => this.logger.error('err', err) });
  }
}
