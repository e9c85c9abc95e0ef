/*
 * Asks for the start and end of one period in a dialog and hands them back as a pair.
 * `ScheduleEditor.managePeriod()` opens it with a period to change or with null for a new one,
 * waits for the times, and only then touches the plan; a dismissed dialog leaves the plan as it
 * was. The fields are filled on init, and `finish()` passes on valid times alone.
 */
import { ChangeDetectionStrategy, Component, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
} from '../../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import { followed } from '../../../kit/forms/followed';
import { TimePickerComponent } from '../../../kit/inputs/time-picker/time-picker.component';
import type { ShiftPeriod } from '../schedule';
import { timeBeforeErrorValidator } from './time-before-error.validator';

/** Adds a period or changes one. Closes with the times; what happens to them is the opener's business. */
@Component({
  selector: 'app-period-form',
  imports: [
    FormButtonComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalFooterComponent,
    ReactiveFormsModule,
    TimePickerComponent,
    TranslatePipe,
  ],
  template: `
    <vn-mobile-modal [autoShowLoader]="false" [title]="(period() ? 'Edit shift' : 'Add shift') | translate">
      <vn-mobile-modal-body>
        <form class="times" [formGroup]="form">
          <vn-form-time-picker formControlName="periodStart" type="time" label="From" />
          <vn-form-time-picker formControlName="periodEnd" type="time" label="To" />
        </form>
      </vn-mobile-modal-body>
      <vn-mobile-modal-footer>
        <vn-form-button size="large" [disabled]="followed(form).invalid" (click)="finish()">
          {{ 'Save' | translate }}
        </vn-form-button>
      </vn-mobile-modal-footer>
    </vn-mobile-modal>
  `,
  styles: `
    .times {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--space-12);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PeriodFormComponent extends BaseModal implements OnInit {
  /** None for a new one. */
  readonly period = model<ShiftPeriod | null>(null);

  protected readonly followed = followed;
  /**
   * `required` marks the single empty field, while the group validator compares both. Either one
   * makes the whole form invalid and turns the save button off.
   */
  protected readonly form = new FormGroup(
    {
      periodStart: new FormControl<string | null>(null, Validators.required),
      periodEnd: new FormControl<string | null>(null, Validators.required),
    },
    timeBeforeErrorValidator,
  );

  /**
   * Waits for init because inputs are not set yet while the constructor runs.
   */
  ngOnInit(): void {
    // A period such as ['08:00', '17:00'] fills both fields. Null falls back to an empty list, so
    // both times are undefined, which `required` treats as empty, and a new period starts invalid.
    const [periodStart, periodEnd] = this.period() ?? [];
    this.form.patchValue({ periodStart, periodEnd });
  }

  protected finish(): void {
    const { periodStart, periodEnd } = this.form.value;
    // Checks again on its own, so that a call that does not come through the enabled button cannot
    // hand back missing or reversed times.
    if (this.form.valid) this.save([periodStart, periodEnd]);
  }
}
