/*
 * Lets the user choose a start and an end and emits them as one period, then starts over at noon.
 * The form begins invalid, since both times are equal, so on desktop the button stays off until
 * the start lies before the end. On phones the button can be pressed at once, and `FormService`
 * decides whether the times go out. The parent does the adding; nothing is kept here.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, ElementRef, inject, input, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { followed } from '../../../kit/forms/followed';
import { FormService } from '../../../kit/forms/form.service';
import { TimePickerComponent } from '../../../kit/inputs/time-picker/time-picker.component';
import type { ShiftPeriod } from '../schedule';
import { timeBeforeErrorValidator } from './time-before-error.validator';

/**
 * Equal on purpose for the validator: "12:00" < "12:00" is false, so these times cannot be added
 * unchanged. The keys must match the controls, because `setValue()` throws on a missing or unknown
 * one.
 */
const noon = { periodStart: '12:00', periodEnd: '12:00' };

/** Adds periods without a dialog. Other buttons can stand beside its own. */
@Component({
  selector: 'app-new-period',
  imports: [FormButtonComponent, ReactiveFormsModule, TimePickerComponent, TranslatePipe],
  template: `
    <form class="fields" [class.desktop]="desktop()" [formGroup]="form">
      <vn-form-time-picker formControlName="periodStart" type="time" label="From" />
      <vn-form-time-picker formControlName="periodEnd" type="time" label="To" />
      <vn-form-button
        color="success"
        outline="white"
        [disabled]="disabled() || (desktop() && followed(form).invalid)"
        [icon]="icons.plus"
        (click)="add()"
      >
        {{ 'Add shift' | translate }}
      </vn-form-button>
      <ng-content />
    </form>
  `,
  styleUrl: './new-period.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewPeriodComponent {
  /** Its button waits for valid times; on phones a press tells what is wrong. */
  readonly desktop = input(false, { transform: booleanAttribute });
  readonly disabled = input(false);
  readonly added = output<ShiftPeriod>();

  protected readonly icons = IconsEnum;
  protected readonly followed = followed;
  /**
   * The validator sits on the group because it compares two controls: 08:00 with 17:00 passes,
   * 17:00 with 08:00 gives `timeBeforeError`.
   */
  protected readonly form = new FormGroup(
    { periodStart: new FormControl(noon.periodStart), periodEnd: new FormControl(noon.periodEnd) },
    timeBeforeErrorValidator,
  );
  private readonly forms = inject(FormService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected add(): void {
    // A rejection ends in the empty second handler: nothing is emitted and the chosen times stay
    // for correction.
    this.forms.isValid(this.form).then(
      () => {
        const { periodStart, periodEnd } = this.form.value;
        // The validator refuses empty times, which is what the non-null assertions rely on.
        this.added.emit([periodStart!, periodEnd!]);
        this.form.setValue(noon);
        // The button is off until other times are chosen.
        if (this.desktop()) this.element.querySelector('select')!.focus();
      },
      () => undefined,
    );
  }
}
