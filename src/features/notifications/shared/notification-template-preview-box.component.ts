import { ChangeDetectionStrategy, Component, computed, input, type OnInit } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { TranslatePipe } from '../../../core/texts/translator';
import { shownMessage, smsCount } from './shown-message';

/** How a message will look to a client: a mail, a short message or a push message. */
@Component({
  selector: 'vn-notification-template-preview-box',
  imports: [TranslatePipe],
  templateUrl: './notification-template-preview-box.component.html',
  styleUrl: './notification-template-preview-box.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationTemplatePreviewBoxComponent implements OnInit {
  /** `name` is "mail", "sms" or "fcm", `parts` the number of SMS that the message takes. */
  readonly channel = input.required<{ name: string; parts?: number }>();
  /** The template as it is written, or what the server has made of it. */
  readonly compiledTemplate = input<object | string | null>();

  protected readonly message = computed(() => shownMessage(this.channel().name, this.compiledTemplate()));
  protected readonly count = computed(() => smsCount(this.channel(), this.compiledTemplate()));
  private readonly logger = new Logger('DESKTOP NotificationTemplatePreviewBoxComponent');

  ngOnInit(): void {
    this.logger.debug('channel', this.channel());
    this.logger.debug('compiledTemplate', this.compiledTemplate());
  }
}
