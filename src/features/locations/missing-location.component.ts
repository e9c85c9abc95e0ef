/*
 * Shows a warning while the session has no available location, and under it a choice of business
 * if the user has several active ones. The state is taken from the session at creation and again
 * whenever the business changes, so the notice can come and go without the page being rebuilt.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AppEventsEnum } from '../../core/events/app-events.enum';
import { EventQueueService } from '../../core/events/event-queue.service';
import { TranslatePipe } from '../../core/texts/translator';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { MessageBoxComponent } from '../../kit/basics/message/message-box.component';
import { SessionService } from '../../session/session.service';
import { BusinessChoiceComponent } from '../businesses/shared/business-choice.component';

/** For users without a location, who can go nowhere else: says so, and offers their other businesses. */
@Component({
  selector: 'app-missing-location',
  imports: [BusinessChoiceComponent, MessageBoxComponent, TranslatePipe],
  template: `
    @if (isMissing()) {
      <vn-message type="warning" [icon]="icons.alert">
        {{ 'Please add at least one location!' | translate }}
      </vn-message>
      @if (hasOtherBusinesses) {
        <vn-business-choice missing="" />
      }
    }
  `,
  styles: `
    vn-message {
      display: block;
      padding: var(--space-16) var(--space-16) 0;
    }

    vn-message:last-child {
      padding-bottom: var(--space-16);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingLocationComponent {
  protected readonly icons = IconsEnum;
  private readonly session = inject(SessionService);
  /**
   * Needs `session`, so it has to be declared after it.
   */
  protected readonly isMissing = signal(this.hasNone());
  /**
   * One active business gives false, two give true; inactive ones don't count, and a missing user
   * counts as none. Unlike `isMissing`, this isn't worked out again when the business changes.
   */
  protected readonly hasOtherBusinesses =
    (this.session.user()?.relationships.businesses.data ?? []).filter(({ attributes }) => attributes.active).length > 1;

  /**
   * `takeUntilDestroyed` without an argument needs an injection context, which the constructor
   * offers; it ends the subscription together with the component.
   */
  constructor() {
    inject(EventQueueService)
      .on(AppEventsEnum.BusinessChanged)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.isMissing.set(this.hasNone()));
  }

  private hasNone(): boolean {
    return !this.session.availableLocations().data.length;
  }
}
