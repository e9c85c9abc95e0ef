import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IconsEnum } from '../icon/icons.enum';
import { IconComponent } from '../icon/icon.component';

/** An e-mail address that starts a mail. A row around it does not open. */
@Component({
  selector: 'vn-email-box',
  imports: [IconComponent],
  template: `
    @if (email(); as email) {
      <a target="_blank" [href]="'mailto:' + email" (click)="$event.stopPropagation()">
        @if (showIcon()) {
          <vn-icon color="secondary" [name]="icons.mail" />
        }
        <span>
          @for (piece of pieces(); track $index) {
            <span>{{ piece }}</span><wbr />
          }
        </span>
      </a>
    }
  `,
  styleUrl: './contact-link.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmailBoxComponent {
  readonly email = input<string | null>();
  readonly showIcon = input(true);

  /** The line breaks before the domain or between names, not inside a word. */
  protected readonly pieces = computed(() => this.email()?.split(/(?<=@)|(?<=\.)(?=.*@)/) ?? []);
  protected readonly icons = IconsEnum;
}
