/*
 * Sends a template to the server when the dialog opens and shows the compiled answer in the
 * preview box, which is rendered only once there is one. The price dialogs switch the modal's
 * automatic loader off, this one does not, so `load` has to end it: by hiding it on success, or by
 * reporting the failure along with a way to try again.
 */
import { ChangeDetectionStrategy, Component, inject, model, signal, type OnInit } from '@angular/core';
import { takeUntil } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import {
  NotificationTemplatesService,
  type NotificationTemplate,
  type TypeChannel,
} from '../../../records/messages/notification-template';

/** Shows what the server makes of a template. */
@Component({
  selector: 'app-notification-preview',
  standalone: false,
  template: `
    <vn-mobile-modal [title]="'Message preview' | translate">
      <vn-mobile-modal-body>
        <h3 class="heading">{{ 'What your message would look like' | translate }}</h3>
        @if (compiledTemplate(); as template) {
          <vn-notification-template-preview-box [channel]="channel()" [compiledTemplate]="template" />
        }
      </vn-mobile-modal-body>
    </vn-mobile-modal>
  `,
  styles: `
    .heading {
      margin: 0 0 var(--space-16);
      font: var(--type-secondary-headline);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationPreviewComponent implements OnInit {
  /** As it stands in the form. */
  readonly notificationTemplate = model.required<NotificationTemplate>();
  readonly channel = model.required<TypeChannel>();

  protected readonly compiledTemplate = signal<object | null>(null);
  private readonly logger = new Logger('app-notification-preview');
  private readonly templates = inject(NotificationTemplatesService);
  private readonly frames = inject(MobileModalService);
  private readonly dialog = inject(OpenDialog);

  ngOnInit(): void {
    // Not in the constructor, because the template is a required input and reading it before it is
    // set throws.
    this.load();
  }

  private load(): void {
    // The subscription lasts no longer than the dialog: after `ended` an answer is neither shown
    // nor reported.
    this.templates
      .preview(this.notificationTemplate())
      .pipe(takeUntil(this.dialog.ended))
      .subscribe({
        next: (compiled) => {
          this.compiledTemplate.set(compiled);
          // Comes after the message is set, so that the box has its content when the loader goes.
          this.frames.hideLoader();
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          // The retry runs the whole of `load` again, with its own handlers, so a second failure
          // is reported the same way.
          this.frames.fail(this.dialog, err, () => this.load());
        },
      });
  }
}
