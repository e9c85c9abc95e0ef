import { inject, Injectable, Injector } from '@angular/core';
import { CodeLoader } from '../../core/code/code-loader.service';
import { Logger } from '../../core/log/logger';
import { SessionService } from '../../session/session.service';
import { SaveQueue } from '../../json-api/saving/save-queue.service';
import { DialogOpener } from '../../kit/dialogs/dialog-opener';
import { CalendarAddress } from './calendar-address';
import { CalendarReload } from './calendar-reload';
import { CalendarState } from './calendar-state';
import { CalendarSettingsService, type CalendarSettings } from './shared/calendar-settings.service';

/** Asks how the calendar shall look, and makes it so. */
@Injectable()
export class SettingsChanger {
  private readonly logger = new Logger('CalendarComponent');
  private readonly injector = inject(Injector);
  private readonly dialogs = inject(DialogOpener);
  private readonly code = inject(CodeLoader);
  private readonly session = inject(SessionService);
  private readonly settings = inject(CalendarSettingsService);
  private readonly state = inject(CalendarState);
  private readonly address = inject(CalendarAddress);
  private readonly loader = inject(CalendarReload);
  private readonly queue = inject(SaveQueue);

  async openSettings(): Promise<void> {
    const { CalendarSettingsComponent, settingsDialog } = await this.code.load(
      () => import('./settings/calendar-settings.component'),
    );
    const dialog = this.dialogs.openDialog<unknown, CalendarSettings | undefined>(
      CalendarSettingsComponent,
      {},
      settingsDialog,
      this.injector,
    );
    const values = await dialog.catch((reason: unknown) => this.logger.debug('dismissed', reason));
    if (values) await this.apply(values);
  }

  private async apply(values: CalendarSettings): Promise<void> {
    this.address.forgetEmployees();
    const { location } = values;
    if (location && location.id !== this.state.location()?.id) void this.loader.takeLocation(location);
    this.settings.fill(values);
    await this.loader.reload(true);
    this.keepHours(values.outsideWorkingHours);
  }

  /** The other devices of the user show as many hours. */
  private keepHours(hours: number | undefined): void {
    const user = this.session.user();
    const setting = user?.findSetting('calendar', 'outside_working_hours');
    if (!user || !setting || hours === undefined || Number(setting.attributes.value) === hours) return;
    this.queue
      .add(user, () => user.saveSetting('calendar', 'outside_working_hours', hours))
      .subscribe({ error: (err: unknown) => this.logger.error('err', err) });
  }
}
