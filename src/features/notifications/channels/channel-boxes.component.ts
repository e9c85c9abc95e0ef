/*
 * Shows one box per notification channel and saves presses without a separate button. The
 * constructor requests the channels, and their arrival creates the controls; ngOnInit hands the
 * form to saveAtOnce, which gets save and, for going back, showStored. Two fields tie these
 * together: the business that the boxes belong to, and the state against which presses are
 * measured. showStored sets both along with the boxes, and save sends only what differs from that
 * state.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord, ReactiveFormsModule } from '@angular/forms';
import { EMPTY, filter, tap, type Observable } from 'rxjs';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { TranslatePipe } from '../../../core/texts/translator';
import { isSame } from '../../../json-api/values';
import type { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { saveAtOnce } from '../../../kit/forms/save-at-once';
import { FormRadioBoxComponent } from '../../../kit/inputs/radio/form-radio-box.component';
import type { Business } from '../../../records/business/business';
import { NotificationChannelsService, type NotificationChannel } from '../../../records/messages/notification-channel';
import { GlobalChannels } from './global-channels.service';

/** A box for each way in which the business can send messages. Every change is saved. */
@Component({
  selector: 'app-channel-boxes',
  imports: [FormRadioBoxComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <form class="boxes" [formGroup]="form">
      @for (channel of channels(); track channel.id) {
        <vn-form-radio-box
          type="multiple"
          [formControlName]="channel.id"
          [label]="channel.attributes.name | translate"
          [icon]="iconOf(channel)"
          [smallSubtext]="'notification' | translate"
        />
      }
    </form>
  `,
  styles: `
    .boxes {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(140px, 1fr));
      gap: var(--space-12);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChannelBoxesComponent implements OnInit {
  /** Milliseconds without a change before one is saved. */
  readonly pause = input(0);

  /** By the channel's id. */
  protected readonly form = new FormRecord<FormControl<boolean>>({});
  protected readonly channels = signal<NotificationChannel[]>([]);
  private readonly logger = new Logger('app-list NotificationChannel');
  private readonly service = inject(NotificationChannelsService);
  private readonly globalChannels = inject(GlobalChannels);
  private readonly business = inject(CurrentSession).business;
  /** Whose boxes these are: a change may still wait when another business is selected. */
  private owner: Business | null = null;
  /** As the boxes stood before their user pressed one. */
  private before: Record<string, boolean> = {};

  constructor() {
    // Has to be called from the constructor, because takeUntilDestroyed is used without a
    // reference and needs the injection context.
    this.loadNotificationChannelsFromServer();
    // While the form is dirty, a switch of business leaves the boxes and their owner alone, so a
    // press that still waits is saved for the business it was made for.
    inject(EventQueueService)
      .on(AppEventsEnum.BusinessChanged)
      .pipe(
        filter(() => this.form.pristine),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.showStored());
  }

  ngOnInit(): void {
    // The pause is an input and has its value only from this hook on. The form may still be empty
    // now; controls added later belong to the same record.
    saveAtOnce(this.form, { pause: this.pause(), save: () => this.save(), restore: () => this.showStored() });
  }

  protected iconOf({ attributes }: NotificationChannel): keyof typeof IconsEnum {
    // The channel's name doubles as the key of its icon. The cast satisfies the compiler only and
    // checks nothing at run time.
    return attributes.name as keyof typeof IconsEnum;
  }

  private loadNotificationChannelsFromServer(): void {
    // One page of 999 stands for all channels. Lists that are not loaded yet are skipped, so no
    // controls are built from them.
    this.service
      .all({ page: { number: 1, size: 999 } })
      .pipe(
        filter(({ loaded }) => loaded),
        takeUntilDestroyed(),
      )
      .subscribe({
        next: ({ data }) => this.setUpFormArray(data),
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  private setUpFormArray(channels: NotificationChannel[]): void {
    // Adding a control normally emits a value change, which would look like a press by the user.
    const silent = { emitEvent: false };
    // A control that already exists under an id is kept. Being non-nullable, a control resets to
    // false rather than null.
    for (const { id } of channels) this.form.addControl(id, new FormControl(false, { nonNullable: true }), silent);
    // Must follow the loop, as it walks through the controls that exist.
    this.showStored();
    // Comes last because the template binds a control for each channel, and the binding fails if
    // that control is not there.
    this.channels.set(channels);
  }

  private save(): Observable<unknown> {
    if (!this.owner) return EMPTY;
    const sent = this.form.getRawValue();
    // With a on and b off before, and both on now, only b is sent, as true. The untouched a is
    // left out.
    const pressed = this.channels().filter(({ id }) => sent[id] !== this.before[id]);
    // Moved forward at once rather than after the answer, so a press made meanwhile is compared
    // with what was sent and goes out alone.
    this.before = sent;
    // The form becomes pristine only if the boxes still stand as sent. After a further press it
    // stays dirty, which keeps a switch of business from resetting the boxes.
    return this.globalChannels
      .save(this.owner, new Map(pressed.map((channel) => [channel, sent[channel.id]!])))
      .pipe(tap(() => isSame(this.form.getRawValue(), sent) && this.form.markAsPristine()));
  }

  /** Shows what the session's business has, which saves nothing. */
  private showStored(): void {
    this.owner = this.business();
    // Includes choices that the server has not answered yet, so boxes built anew do not jump back.
    // Without a business every box is off.
    const on = this.owner && this.globalChannels.of(this.owner);
    const boxes = Object.keys(this.form.controls).map((id) => [id, !!on?.find(id)]);
    this.before = Object.fromEntries(boxes) as Record<string, boolean>;
    // Reset also makes the form pristine, and the silent option keeps saveAtOnce from taking the
    // new values for presses.
    this.form.reset(this.before, { emitEvent: false });
  }
}
