/*
 * Adds to the shared business form what desktops need: the modal service as its frame, and an
 * event that tells the rest of the application to reload its businesses.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { Logger } from '../../../core/log/logger';
import { DesktopModalService } from '../../../kit/dialogs/desktop-modal/desktop-modal.service';
import type { FormOutcome } from '../../../kit/forms/record-form';
import { BusinessForm } from '../business-form';

/** The form of a business on desktops. */
@Component({
  selector: 'app-form',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrl: './form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends BusinessForm {
  protected override readonly logger = new Logger('DESKTOP Business FormComponent');
  protected override readonly frames = inject(DesktopModalService);
  private readonly events = inject(EventQueueService);

  protected override async finish(outcome: FormOutcome): Promise<void> {
    // The session comes first, so that listeners of the event and whoever waits for the form find
    // it reloaded. A failed reload doesn't stop the steps below.
    await this.reloadSession();
    // A restored business publishes no event; the other outcomes do.
    if (outcome !== 'restored') this.events.publish(AppEventsEnum.BusinessesNeedReload);
    this.save();
  }
}
