/*
 * Shows two switches that save themselves, and obtains lasting access to the user's Google
 * calendar. The business is at hand in the session and is bound at once, while the employee has to
 * be looked up before the second switch gets an owner. Both go through `bind`, which shows the
 * stored value and then saves changes one after the other. Granting runs apart from that: a code
 * from Google goes to the server, the session is loaded again, and the token is read from its
 * user.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, type OnInit } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { lastValueFrom, tap } from 'rxjs';
import { DateFormats } from '../../core/time/date-formats.enum';
import { TopMenuService } from '../../kit/page/top-menu.service';
import { Logger } from '../../core/log/logger';
import { SessionService } from '../../session/session.service';
import { ToastService } from '../../core/toast/toast.service';
import { followed } from '../../kit/forms/followed';
import { saveAtOnce } from '../../kit/forms/save-at-once';
import { showSetting, type SettingName } from '../../kit/forms/setting-control';
import type { BaseResource } from '../../json-api/base-resource';
import { SaveQueue } from '../../json-api/saving/save-queue.service';
import { EmployeesService, type Employee } from '../../records/staff/employee';
import type { UserToken } from '../../records/users/user-token';
import { TokensService } from '../../core/session/tokens.service';
import { GoogleAccessService } from './google-access.service';

/**
 * Group and key, the same for both owners: what differs is the record that holds the setting.
 */
const setting: SettingName = ['integration_google_calendar', 'sync_enabled'];

/** Two switches, for the business and for the user's own appointments. The server does the synchronisation. */
@Component({
  selector: 'app-google-calendar',
  standalone: false,
  templateUrl: './google-calendar.component.html',
  styleUrl: './google-calendar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GoogleCalendarComponent implements OnInit {
  protected readonly formats = DateFormats;
  /**
   * The switch of the employee starts disabled because its owner is unknown until the look-up has
   * ended.
   */
  protected readonly formGroup = new FormGroup({
    business_active: new FormControl(false, { nonNullable: true }),
    employee_active: new FormControl({ value: false, disabled: true }, { nonNullable: true }),
  });
  protected readonly showLoader = signal(true);
  protected readonly employee = signal<Employee | null>(null);
  /** The look-up has found nobody, so that there is nothing to synchronise. */
  protected readonly isNoEmployee = signal(false);
  protected readonly googleCalendarToken = signal<UserToken | undefined>(undefined);
  /**
   * The promise of the latest grant. It does not reject, since `sendCode` catches its errors.
   */
  protected readonly granting = signal<Promise<void> | null>(null);
  protected readonly isBusinessActive = computed(() => followed(this.formGroup.controls.business_active).value);
  protected readonly isEmployeeActive = computed(() => followed(this.formGroup.controls.employee_active).value);

  private readonly logger = new Logger('app-google-calendar');
  private readonly session = inject(SessionService);
  private readonly employees = inject(EmployeesService);
  private readonly tokens = inject(TokensService);
  private readonly toasts = inject(ToastService);
  private readonly queue = inject(SaveQueue);
  private readonly google = inject(GoogleAccessService);

  constructor() {
    inject(TopMenuService).setTitle('Google calendar');
  }

  ngOnInit(): void {
    this.bind(this.formGroup.controls.business_active, this.session.business(), 'Business setting saved!');
    this.readToken();
    void this.findEmployee();
    // Loads the script of Google before the click needs it. A failure is only logged, so the
    // switches work without it, and `requestCalendarCode` prepares once more.
    this.google.prepare().catch((err: unknown) => this.logger.error('err', err));
  }

  protected grant(): void {
    this.granting.set(this.sendCode());
  }

  private async findEmployee(): Promise<void> {
    const remotefilter = {
      user_id: this.session.user()?.attributes.user_id,
      business_id: this.session.business(false)?.id,
    };
    try {
      // The settings come along, so that `bind` can show the stored value without another request.
      const found = await lastValueFrom(this.employees.all({ remotefilter, include: ['settings'] }));
      // An empty list gives null and sets `isNoEmployee`; of several matches the last one is
      // taken.
      const employee = found.data.at(-1) ?? null;
      this.employee.set(employee);
      this.isNoEmployee.set(!employee);
      this.bind(this.formGroup.controls.employee_active, employee, 'Employee setting saved!');
    } catch (err) {
      // After a failed request `isNoEmployee` stays false, which keeps "nobody found" apart from
      // "could not ask".
      this.logger.error('err', err);
    } finally {
      this.showLoader.set(false);
    }
  }

  /**
   * Shows the stored value before listening for changes, so that the first display is not saved.
   * Without an owner it stops there, as nothing could take the change.
   */
  private bind(control: FormControl<boolean>, owner: BaseResource | null, message: string): void {
    const restore = () => showSetting(control, owner, setting, Boolean);
    restore();
    if (!owner) return;
    // The queue gets a function, not a running request, so a save can wait for its turn. Each
    // keeps its own value: three quick clicks send true, false, true.
    const save = (value: boolean) => this.queue.add(owner, () => owner.saveSetting(...setting, value));
    saveAtOnce(control, {
      save: (value) => save(value).pipe(tap(() => this.toasts.success(message))),
      restore,
    });
  }

  /**
   * The order matters: the server needs the code first, and the token is visible here only once
   * the session has been loaded again. An error at any step, a refusal by the user included, skips
   * the rest and is logged.
   */
  private async sendCode(): Promise<void> {
    try {
      const code = await this.google.requestCalendarCode();
      await lastValueFrom(this.tokens.send('google_calendar', code));
      this.toasts.success('Google authorization token saved to server');
      await this.session.load();
      this.readToken();
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  /**
   * Leaves undefined when there is no user or when none of the tokens belongs to this provider.
   */
  private readToken(): void {
    const tokens = this.session.user()?.relationships.userTokens.data;
    this.googleCalendarToken.set(tokens?.find(({ attributes }) => attributes.provider === 'google_calendar'));
  }
}
