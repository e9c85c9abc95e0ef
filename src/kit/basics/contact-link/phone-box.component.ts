/*
 * Shows a phone number as a link with an optional icon before it, and nothing while the number is
 * null or empty.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconsEnum } from '../icon/icons.enum';
import { IconComponent } from '../icon/icon.component';

/** A phone number that starts a call. A row around it does not open. */
@Component({
  selector: 'vn-phone-box',
  imports: [IconComponent],
  template: `
    @if (phone(); as phone) {
      <a [href]="'tel:' + phone" (click)="$event.stopPropagation()">
        @if (showIcon()) {
          <vn-icon color="secondary" [name]="icons.phone_outline" />
        }
        <span>{{ phone }}</span>
      </a>
    }
  `,
  styleUrl: './contact-link.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhoneBoxComponent {
  /**
   * Goes into the address and the label unchanged, spaces included.
   */
  readonly phone = input<string | null>();
  readonly showIcon = input(true);

  /**
   * Templates reach only members of their class, hence this field.
   */
  protected readonly icons = IconsEnum;
}
