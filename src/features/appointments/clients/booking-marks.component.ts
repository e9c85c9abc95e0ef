/*
 * Draws the small marks beside a client of an appointment. The first appears only for a booking
 * whose channel is SharedMobileApplication; the second always stands there and takes both its
 * colour and its words from isPaid(). Everything is read from the client input, and nothing is
 * written back.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { CreatedChannelEnum } from '../../../records/appointments/created-channel.enum';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import { IconComponent } from '../../../kit/basics/icon/icon.component';

/** Whether a client booked online, and has paid. */
@Component({
  selector: 'vn-booking-marks',
  imports: [IconComponent, NgbTooltip, TranslatePipe],
  template: `
    @if (client().attributes.created_channel === channels.SharedMobileApplication) {
      <span
        role="img"
        [attr.aria-label]="'Online appointment' | translate"
        [ngbTooltip]="'Online appointment' | translate"
      >
        <vn-icon [name]="icons.global" />
      </span>
    }
    <span role="img" [attr.aria-label]="payment() | translate" [ngbTooltip]="payment() | translate">
      <vn-icon [name]="icons.dollar" [color]="client().isPaid() ? 'success' : 'danger'" />
    </span>
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: var(--space-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookingMarksComponent {
  readonly client = input.required<AppointmentClient>();

  protected readonly icons = IconsEnum;
  /**
   * A template reaches only the members of its class, so the enum has to be one for the comparison
   * there.
   */
  protected readonly channels = CreatedChannelEnum;

  /**
   * The words are keys that the template translates, once for the label and once for the tooltip.
   */
  protected payment(): string {
    return this.client().isPaid() ? 'Paid' : 'Unpaid';
  }
}
