/*
 * Offers three sources for filling the month in the editor, and puts the chosen one in place of
 * the current plan. Each choice goes through ask(), which confirms and reads, and then through
 * replacePlan() of the editor. The service keeps no state of its own: month, location and
 * employees come from the editor that is passed in.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, type Observable } from 'rxjs';
import { Translator } from '../../../core/texts/translator';
import { ToastService } from '../../../core/toast/toast.service';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
import { ChoiceMenu } from '../../../kit/menus/choice-menu';
import type { ScheduleMonth } from '../schedule';
import type { SchedulePlan } from '../schedule-plan';
import { sameDate, sameWeekday } from '../shift-sources';
import type { EmployeeHours } from './employee-hours';
import { MonthShiftsService } from './month-shifts.service';

const shortly = { timeOut: 3000 };

/** Fills the month on the screen from the location's hours or from the month before. Nothing is saved yet. */
@Injectable({ providedIn: 'root' })
export class CopyMenu {
  private readonly menu = inject(ChoiceMenu);
  private readonly translator = inject(Translator);
  private readonly questions = inject(ConfirmedChange);
  private readonly toasts = inject(ToastService);
  private readonly shifts = inject(MonthShiftsService);

  open(editor: EmployeeHours, click: MouseEvent): void {
    const choices = [
      { title: 'Location', action: () => void this.copyLocationPeriod(editor) },
      { title: 'Previous month by day of week', action: () => void this.copyPreviousMonth(editor, sameWeekday) },
      { title: 'Previous month by date', action: () => void this.copyPreviousMonth(editor, sameDate) },
    ];
    // The actions pass through untouched; only the titles are replaced by their translations.
    const translated = choices.map(({ title, action }) => ({ title: this.translator.translate(title), action }));
    void this.menu.open(translated, '', click);
  }

  private async copyLocationPeriod(editor: EmployeeHours): Promise<void> {
    // The read is handed over as a function, so no request is built before ConfirmedChange calls
    // it. The editor must have a location by then.
    const plan = await this.ask(
      () => this.shifts.fromLocation(editor.month(), editor.location()!.id, editor.resources()),
      'Copy location shifts',
      'Are you sure you want to copy location`s shifts?',
    );
    if (!plan) return;
    editor.replacePlan(plan);
    // Set here as well, because replacePlan() leaves the mark alone for an empty plan. Copying
    // from a location without hours clears the month, and that too is a change to save.
    editor.workingHoursChanges.set(true);
    this.toasts.success('Location`s shifts are copied successfully', '', shortly);
  }

  private async copyPreviousMonth(
    editor: EmployeeHours,
    move: (day: string, month: ScheduleMonth) => string,
  ): Promise<void> {
    const plan = await this.ask(
      () => this.shifts.fromPreviousMonth(editor.month(), editor.location()!.id, editor.resources(), move),
      'Copy shifts',
      'Are you sure you want to copy these shifts?',
    );
    // Two kinds of nothing are told apart: undefined means cancelled or failed and stays silent,
    // while null means the month before had no shifts and earns a message. In both cases the
    // current plan is kept.
    if (plan === undefined) return;
    if (!plan) return this.toasts.error('No previous shifts were found.', '', shortly);
    editor.replacePlan(plan);
    this.toasts.success('Previous shifts are copied successfully', '', shortly);
  }

  /** Nothing after a "Cancel" and after a failure, which the user has been told of. */
  private ask<Plan extends SchedulePlan | null>(
    read: () => Observable<Plan>,
    title: string,
    label: string,
  ): Promise<Plan | undefined> {
    // A failed read completes without a value instead of passing its error on, and a rejected
    // question becomes undefined, so callers need no error handling.
    return this.questions
      .ask<Plan | undefined>(() => read().pipe(catchError(() => EMPTY)), { title, label })
      .catch(() => undefined);
  }
}
