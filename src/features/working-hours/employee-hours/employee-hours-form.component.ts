/*
 * Runs the shared month editor inside a phone dialog. The opener passes employee and day through
 * models, which ngOnInit() copies into the editor before the first load. Choosing an employee
 * later needs no request, since everybody at the location is loaded already. Saving closes the
 * dialog with true.
 */
import { ChangeDetectionStrategy, Component, effect, inject, model, type OnInit } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { ScheduleMonth } from '../schedule';
import { CopyMenu } from './copy-menu';
import { EmployeeHours } from './employee-hours';
import { SendMenu } from './send-menu';

/** The employees' shifts of a month, on phones. */
@Component({
  selector: 'app-employee-hours-form',
  standalone: false,
  templateUrl: './employee-hours-form.component.html',
  styleUrl: '../phone-schedule.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmployeeHoursFormComponent extends EmployeeHours implements OnInit {
  /** The only employee shown; none for all. */
  readonly filteredResourceId = model<string | null>();
  /** A day of the month shown, "2024-06-01"; none for the present month. */
  readonly date = model<string | null>(null);

  protected readonly icons = IconsEnum;
  protected readonly copyMenu = inject(CopyMenu);
  protected readonly sendMenu = inject(SendMenu);
  private readonly dialog = inject(NgbActiveModal);
  private readonly frames = inject(MobileModalService);

  constructor() {
    super();
    // The loader belongs to the frame around the dialog, so an effect carries each change of
    // loading() over to it.
    effect(() => (this.loading() ? this.frames.showLoader() : this.frames.hideLoader()));
  }

  /**
   * Not done in the constructor, where the models still hold their defaults.
   */
  ngOnInit(): void {
    const id = this.filteredResourceId() ?? null;
    this.employeeId.set(id);
    this.form.controls.employee.setValue(id, { emitEvent: false });
    if (this.date()) this.month.set(new ScheduleMonth(this.date()));
    this.load();
  }

  protected override showOnly(id: string | null): void {
    this.employeeId.set(id);
    this.form.controls.employee.setValue(id, { emitEvent: false });
    // Rebuilds the plan from the loaded shifts and offers the current periods again, so that the
    // list of periods does not shrink to those this employee uses.
    this.showShifts(this.plan().periods);
  }

  protected override finish(): void {
    this.toasts.success('The work schedule was saved successfully!', '', { timeOut: 3000 });
    this.dialog.close(true);
  }
}
