/*
 * Shows a reminder as an icon and a translated phrase, both computed from the one input. Neither
 * follows a change made inside the same reminder object, so whoever edits a reminder has to pass
 * in another object, as the reminders component does with its copies.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { Translator } from '../../../core/texts/translator';
import type { AppointmentNotification } from '../../../records/appointments/appointment-notification';
import { IconComponent } from '../../../kit/basics/icon/icon.component';

/** One reminder in words, after the icon of its channel: "2 hours before appointment to client". */
@Component({
  selector: 'vn-reminder-line',
  imports: [IconComponent],
  template: `
    @if (icon(); as icon) {
      <vn-icon [name]="icon" />
    }
    <span class="text" [innerHTML]="text()"></span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-8);
      min-width: 0;
    }

    .text {
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReminderLineComponent {
  readonly reminder = input.required<AppointmentNotification>();

  private readonly translator = inject(Translator);
  /** Channels are named after icons. */
  protected readonly icon = computed(() => {
    // Without a channel, or with a name that is no key of the enum, this gives undefined and the
    // template leaves the icon out.
    const name = this.reminder().relationships.channel.data?.attributes.name;
    return IconsEnum[name as keyof typeof IconsEnum] as IconsEnum | undefined;
  });
  protected readonly text = computed(() => {
    const { value, unit, to } = this.reminder().attributes;
    // The sign only chooses the word, and the phrase gets the bare number: -120 reads as 120
    // "before", 1 as "after". Zero counts as "before".
    const active = value > 0 ? 'after' : 'before';
    return this.translator.translate('{time} {unit} {active} to {to}', { time: Math.abs(value), unit, active, to });
  });
}
