/*
 * Shows the status of one client as a select and reports a new choice to the parent, without
 * saving it. The form and the client come from ClientChoice; readId takes the current id from the
 * client's record, and choose turns a chosen id back into its status record for the chosen output.
 * The reason for a cancellation is derived from the form and the client together.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { AppointmentStatusEnum } from '../../../records/appointments/appointment-status.enum';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { followed } from '../../../kit/forms/followed';
import { FormSelectComponent } from '../../../kit/inputs/select/form-select.component';
import type { AppointmentStatus } from '../../../records/appointments/appointment-status';
import { PopoverComponent } from '../../../kit/basics/popover/popover.component';
import { ClientChoice } from '../clients/client-choice';

/** The status of a client in an appointment, with the reason of a client who cancelled. */
@Component({
  selector: 'vn-appointment-status-select',
  imports: [FormSelectComponent, PopoverComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <div class="select" [formGroup]="form">
      <vn-form-select
        formControlName="id"
        ariaLabel="Appointment Status"
        [options]="statuses()"
        [optionValue]="readOptionId"
        [optionLabel]="readLabel"
      />
    </div>
    @if (reason(); as reason) {
      <vn-popover styles="color: var(--danger-text)" [icon]="icons.info" [showOnHover]="true">
        <strong>{{ 'Reason' | translate }}:</strong><br />{{ reason }}
      </vn-popover>
    }
  `,
  styleUrl: '../clients/client-choice.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': '$event.stopPropagation()' },
})
export class AppointmentStatusSelectComponent extends ClientChoice {
  readonly statuses = input.required<readonly AppointmentStatus[]>();
  readonly chosen = output<AppointmentStatus>();

  protected readonly icons = IconsEnum;
  /**
   * Follows the select and not the stored status, so the reason goes away once another status is
   * chosen. An empty reason shows no popover either, as the template tests the value itself.
   */
  protected readonly reason = computed(() => {
    // The ids in the form are strings, so the enum value is made one before the strict comparison.
    const isCancelled = followed(this.form.controls.id).value === String(AppointmentStatusEnum.ClientCancelled);
    return isCancelled && this.client().attributes.cancellation_reason;
  });

  /**
   * The template hands these two over as plain functions. They work without the component, so
   * nothing has to be bound.
   */
  protected readonly readOptionId = (_index: number, status: AppointmentStatus) => status.id;
  protected readonly readLabel = (_index: number, status: AppointmentStatus) => status.getTranslationKey();

  protected readId(): string | null {
    return this.client().relationships.status.data?.id ?? null;
  }

  protected choose(id: string | null): void {
    // An id that is not among the statuses, null included, finds nothing, and the parent then
    // hears nothing.
    const status = this.statuses().find((other) => other.id === id);
    if (status) this.chosen.emit(status);
  }
}
