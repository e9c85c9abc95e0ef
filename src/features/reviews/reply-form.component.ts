/*
 * Dialog form for the reply to an existing review, built on RecordForm. The reply consists of
 * attributes of the review itself, so saving updates that review, and deleting removes only its
 * reply. Before a save replaces anything, catchUp fetches the review again and compares its reply
 * with the set of known ones. Sending and deleting both leave their review in result, which finish
 * hands to the opener.
 */
import { ChangeDetectionStrategy, Component, inject, model, signal, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import { ToastService } from '../../core/toast/toast.service';
import type { JsonApiDocument } from '../../json-api/document';
import { refuse } from '../../kit/dialogs/dialog-opener';
import { RecordForm, type FormOutcome } from '../../kit/forms/record-form';
import { ReviewsService, type Review } from '../../records/clients/review';

/**
 * Shared by the validator and, through the field of the same name, the template.
 */
const longest = 500;

/** Writes, changes and removes the public answer to a review. */
@Component({
  selector: 'app-reply-form',
  standalone: false,
  templateUrl: './reply-form.component.html',
  styleUrl: './reply-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReplyFormComponent extends RecordForm<Review> implements OnInit {
  readonly review = model<Review | null>(null);

  override readonly thing = 'reply';
  protected override readonly logger = new Logger('ReviewReplyFormComponent');
  protected override readonly records = inject(ReviewsService);
  protected override readonly form = new FormGroup({
    reply: new FormControl<string | null>('', [Validators.required.bind(Validators), Validators.maxLength(longest)]),
    reply_from: new FormControl<Review['attributes']['reply_from']>('location'),
    reply_public_invisible: new FormControl(false),
  });

  protected readonly longest = longest;
  protected readonly options = [
    { label: 'Location', value: 'location' },
    { label: 'Employee', value: 'employee' },
  ];
  protected readonly optionLabel = (_index: number, { label }: { label: string }): string => label;
  protected readonly optionValue = (_index: number, { value }: { value: string }): string => value;
  /** What somebody else has answered since the dialog opened. */
  protected readonly otherReply = signal('');
  private readonly toasts = inject(ToastService);
  /** Those that a save may replace: the user has seen them, or written them himself. */
  private readonly known = new Set<string | null>(['', null]);
  /**
   * Stays undefined until something was sent or deleted.
   */
  private result?: Review;

  ngOnInit(): void {
    // The review exists already, even when it has no reply yet.
    this.isNew.set(false);
    // The opener has to set the review before this runs; with null the next line would throw.
    this.show(this.review()!);
    this.known.add(this.review()!.attributes.reply);
  }

  protected get hasReply(): boolean {
    return !!this.review()?.attributes.reply;
  }

  protected override fill({ attributes }: Review): void {
    // setValue demands a value for every control, so a control added to the form has to be added
    // here too. The switch means the opposite of the attribute: visible true shows as false, and
    // write turns it back.
    this.form.setValue({
      reply: attributes.reply ?? '',
      reply_from: attributes.reply_from || 'location',
      reply_public_invisible: !attributes.reply_public_visible,
    });
  }

  protected override write(review: Review): void {
    const { reply, reply_from, reply_public_invisible } = this.form.getRawValue();
    review.fillAttributes({ reply, reply_from, reply_public_visible: !reply_public_invisible });
  }

  /** Two may answer at once, and clients read only one reply. */
  protected override async catchUp(): Promise<void> {
    const review = await this.look(() => this.records.get(this.review()!.id));
    // Goes on when the look brought no review, or when its reply is one the user may replace.
    if (!review || this.known.has(review.attributes.reply)) return;
    const { reply } = review.attributes;
    // Makes the second attempt pass. Say the dialog opened on "Thanks" and the server now has
    // "Sorry": the first attempt is refused and "Sorry" becomes known, so the next goes through,
    // unless a third text has appeared by then.
    this.known.add(reply);
    this.otherReply.set(reply!);
    this.toasts.info('Somebody has answered meanwhile. Send your reply again to replace theirs.');
    return refuse();
  }

  /** Always as a whole: who signs and who may see it belong to the text. */
  protected override send(review: Review): Promise<JsonApiDocument> {
    this.result = review;
    // Remembered before sending: should the answer get lost although the reply was stored, a
    // further attempt finds the user's own text and does not take it for somebody else's.
    this.known.add(review.attributes.reply);
    return super.send(review);
  }

  protected override async askToDelete(review: Review): Promise<void> {
    // Assigned only once the removal has succeeded; a rejection leaves result as it was.
    this.result = await this.records.removeReviewReply(review);
  }

  protected override finish(outcome: FormOutcome): void {
    // Any other outcome closes without a message from here.
    if (outcome === 'saved') this.toasts.success('Successful reply!');
    this.save(this.result);
  }
}
