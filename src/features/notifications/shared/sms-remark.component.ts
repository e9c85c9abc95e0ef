/*
 * Renders a fixed remark next to an alert icon. It takes no input and counts no letters, so it
 * reads the same whatever the message holds, and whoever places it decides when it applies. Being
 * standalone, it brings its own icon and pipe along.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';

/** Stands under the text of a short message: its variables make it longer than it looks. */
@Component({
  selector: 'vn-sms-remark',
  imports: [IconComponent, TranslatePipe],
  template: `
    <vn-icon size="small" color="danger" [name]="icon" />
    <p>
      <b>{{ 'Remark! ' | translate }}</b>
      {{
        'The message contains variables and the number of letters is variable for each sent SMS/text messages. For longer messages, you will be charged with 2 or more SMS. Try to shorten your text as possible.'
          | translate
      }}
    </p>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-8);
      font: var(--type-caption);
    }

    p {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SmsRemarkComponent {
  /**
   * A field, because the template cannot reach the imported enum.
   */
  protected readonly icon = IconsEnum.alert;
}
