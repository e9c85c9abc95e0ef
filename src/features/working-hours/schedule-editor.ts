import { Directive, EnvironmentInjector, inject, signal, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { from, map, of, switchMap, type Observable, type Subscription } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { SessionEnd } from '../../core/session/session-end';
import { ToastService } from '../../core/toast/toast.service';
import { ConfirmationService } from '../../kit/dialogs/confirmation/confirmation.service';
import { centred, DialogOpener, refuse } from '../../kit/dialogs/dialog-opener';
import { OpenDialog } from '../../kit/dialogs/open-dialog';
import { UnsavedChanges, type PageWithChanges } from '../../kit/page/unsaved-changes';
import type { Location } from '../../records/business/location';
import type { Employee } from '../../records/staff/employee';
import { WorkingHoursService } from '../../records/staff/working-hour';
import { ModalStyleEnum } from '../../styles/style.enums';
import { PeriodFormComponent } from './periods/period-form.component';
import { workedIn, type Schedule, type ShiftPeriod, type Worked } from './schedule';
import { ask } from '../../json-api/guarding';
import {
  addPeriod,
  changedSince,
  changePeriod,
  emptyPlan,
  isEmpty,
  joinChanges,
  planOf,
  removePeriod,
  type SchedulePlan,
} from './schedule-plan';

export interface ScheduleStore {
  read: () => Observable<Worked[]>;
  /** Saves all shifts of these; nobody else changes. */
  save: (changed: Worked[]) => Observable<unknown>;
}

/** What all schedule screens have in common: a plan on the screen, and the one that is stored. */
@Directive({
  // Like changed fields, marks keep their dialog open.
  host: { '[class.ng-dirty]': 'workingHoursChanges()' },
})
export abstract class ScheduleEditor<
  Resource extends Employee | Location = Employee | Location,
> implements PageWithChanges {
  readonly plan = signal(emptyPlan);
  /** Whether marks would get lost. */
  readonly workingHoursChanges = signal(false);
  readonly loading = signal(true);
  readonly hasFailed = signal(false);
  readonly saving = signal<Subscription | null>(null);

  /** Who is planned, and on which days. */
  abstract readonly resources: Signal<readonly Resource[]>;
  abstract readonly days: Signal<readonly string[]>;

  protected readonly logger = new Logger('ScheduleEditor');
  protected readonly toasts = inject(ToastService);
  protected readonly confirmation = inject(ConfirmationService);
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(EnvironmentInjector);
  private readonly workingHours = inject(WorkingHoursService);
  private stored: Schedule = {};
  private request?: Subscription;

  constructor() {
    const dialog = inject(OpenDialog, { optional: true });
    if (dialog) {
      dialog.hasChanges = () => this.hasChanges();
      dialog.mayLeave = async () => {
        if (!(await this.mayClose())) await refuse();
      };
    } else {
      inject(UnsavedChanges).watch(this);
    }
    // Whoever signs out leaves the page without a question that nobody could answer any more.
    inject(SessionEnd)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.workingHoursChanges.set(false));
  }

  abstract load(): void;
  /** Where the shown plan lies, whatever the user turns to while it is saved. */
  protected abstract getStore(): ScheduleStore;
  protected abstract finish(): void;

  addPeriod(period: ShiftPeriod): void {
    this.plan.update((plan) => addPeriod(plan, period));
  }

  /** Changes the period in that place of the list, or adds one. */
  async managePeriod(index: number | null = null): Promise<void> {
    const period = index === null ? null : this.plan().periods[index]!;
    const options = centred('md', ModalStyleEnum.style1, true);
    const dialog = this.dialogs.openDialog<PeriodFormComponent, ShiftPeriod>(
      PeriodFormComponent,
      { period },
      options,
      this.injector,
    );
    const times = await dialog.catch(() => null);
    if (!times) return;
    if (index === null) this.addPeriod(times);
    else this.plan.update((plan) => changePeriod(plan, index, times));
  }

  async removePeriod(index: number): Promise<void> {
    if (await this.confirms('Remove shift', 'Are you sure you want to remove this period?')) {
      this.plan.update((plan) => removePeriod(plan, index));
    }
  }

  async save(): Promise<void> {
    this.toasts.beginTry();
    if (!this.workingHours.isAllowedTo(null, 'form-working-hours')) return;
    const [{ schedule }, before] = [this.plan(), this.stored];
    if (isEmpty(schedule) && !(await this.confirmsEmptySchedule())) return;
    this.workingHoursChanges.set(false);
    const isStillOpen = () => this.stored === before;
    const hasChanged = changedSince(before, schedule).length > 0;
    this.saving.set(
      (hasChanged ? this.send(before, schedule) : of(schedule)).subscribe({
        next: (saved) => {
          this.toasts.endTry();
          if (isStillOpen()) this.takeOver(schedule, saved);
          this.finish();
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          if (isStillOpen()) this.workingHoursChanges.set(true);
        },
      }),
    );
  }

  hasChanges(): boolean {
    return this.workingHoursChanges();
  }

  /** Asks before marks get lost. */
  mayClose(): Promise<boolean> {
    return this.mayDropChanges('Want to close', 'Are you sure you want to close without saving?');
  }

  protected async mayDropChanges(title: string, label: string): Promise<boolean> {
    return !this.workingHoursChanges() || this.confirms(title, label);
  }

  /** Shows nothing until the newest request is answered: nobody can save the marks of another month or location. */
  protected follow<Answer>(request: Observable<Answer>, show: (answer: Answer) => void): void {
    this.request?.unsubscribe();
    this.show(emptyPlan);
    this.loading.set(true);
    this.hasFailed.set(false);
    this.request = request.subscribe({
      next: (answer) => {
        show(answer);
        this.loading.set(false);
      },
      error: (err: unknown) => {
        this.logger.error('err', err);
        this.hasFailed.set(true);
        this.loading.set(false);
      },
    });
  }

  /** Takes over what the server has. */
  protected show(plan: SchedulePlan): void {
    this.stored = plan.schedule;
    this.plan.set(plan);
    this.workingHoursChanges.set(false);
  }

  protected confirms(title: string, label: string): Promise<boolean> {
    return this.confirmation
      .setTitle(title)
      .setLabel(label)
      .open()
      .then(
        () => true,
        () => false,
      );
  }

  /** Others may have planned the same people meanwhile. Gives what is stored then. */
  private send(before: Schedule, schedule: Schedule): Observable<Schedule> {
    const store = this.getStore();
    return from(ask(() => store.read())).pipe(
      switchMap((workers) => {
        const now = workers ? planOf(workers).schedule : before;
        const joined = joinChanges(before, schedule, now);
        const changed = changedSince(now, joined);
        return (changed.length ? store.save(changed) : of(null)).pipe(map(() => joined));
      }),
    );
  }

  /** Shows what others have planned too, and keeps what the user has marked during the save. */
  private takeOver(sent: Schedule, saved: Schedule): void {
    this.stored = saved;
    this.plan.update(({ periods, schedule }) => planOf(workedIn(joinChanges(sent, schedule, saved)), periods));
  }

  private confirmsEmptySchedule(): Promise<boolean> {
    return this.confirms(
      'There are no shifts selected',
      'You need to mark the working days/hours after adding a shifts.',
    );
  }
}
