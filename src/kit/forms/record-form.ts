import { computed, Directive, ElementRef, inject, signal, type WritableSignal } from '@angular/core';
import { FormControl, type FormGroup } from '@angular/forms';
import { last, lastValueFrom, takeUntil, type Observable } from 'rxjs';
import type { Logger } from '../../core/log/logger';
import { ToastService } from '../../core/toast/toast.service';
import { ask } from '../../json-api/guarding';
import type { BaseResource } from '../../json-api/base-resource';
import type { BaseService } from '../../json-api/base-service';
import type { JsonApiDocument, ResourceObject } from '../../json-api/document';
import { isAnswerLost } from '../../json-api/saving/lost-answer';
import { isAlike } from '../../json-api/values';
import { BaseModal } from '../dialogs/base-modal';
import { ConfirmedChange } from '../dialogs/confirmation/confirmed-change';
import type { FrameCover } from '../dialogs/frame-cover';
import { MobileModalService } from '../dialogs/mobile-modal/mobile-modal.service';
import { refuse } from '../dialogs/dialog-opener';
import { OpenDialog } from '../dialogs/open-dialog';
import { Attempt } from './attempt';
import { Doubt, untilRead } from './doubt';
import { FormService } from './form.service';
import { joinLinks } from '../../json-api/saving/join-links';

/** What a form has done when its dialog closes. */
export type FormOutcome = 'saved' | 'deleted' | 'restored';

/**
 * A dialog in which one record is created, changed, deleted and restored. It says what its fields are and how they
 * become a record; everything around them is here. Its footer is `vn-form-footer`.
 */
@Directive()
export abstract class RecordForm<Model extends BaseResource> extends BaseModal {
  /** The record as the server has it; none for a new one. */
  readonly stored = signal<Model | null>(null);
  readonly isNew = signal(true);
  readonly isDeleted = computed(() => !!this.stored()?.attributes['deleted_at']);
  /** For the buttons. */
  readonly saving = signal<Promise<void> | null>(null);
  readonly removing = signal<Promise<void> | null>(null);
  /** As the questions name it: "Delete client". */
  abstract readonly thing: string;

  protected abstract readonly logger: Logger;
  protected abstract readonly records: BaseService<Model>;
  protected abstract readonly form: FormGroup;
  /** What else of a stored record the form shows. */
  protected readonly include: string[] = [];
  /** Whether the form stays open after it saved what a colleague had deleted meanwhile, and offers to restore it. */
  protected readonly keepsDeleted: boolean = true;
  /** Lists of links in which two people can add and remove at the same time. */
  protected readonly sharedLists: readonly string[] = [];

  protected readonly forms = inject(FormService);
  protected readonly questions = inject(ConfirmedChange);
  private readonly notices = inject(ToastService);
  protected readonly frames: FrameCover = inject(MobileModalService);
  protected readonly dialog = inject(OpenDialog);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** Whether a save may have reached the server although its answer got lost. */
  protected wasSent = false;
  /** What a save would have sent before the user changed anything. */
  private untouched?: ResourceObject;
  private attempt?: Attempt<Model>;
  private readonly doubt = new Doubt();
  private isWorking = false;
  /** Notices from this one on tell what `catchUp` has shown. */
  private firstNews = Infinity;

  constructor() {
    super();
    this.dialog.ended.subscribe(() => {
      // A form that asks before it is left has told it, and a save that still runs will know better.
      if (this.isNew() && !this.saving() && !this.dialog.mayLeave) this.doubt.remind();
    });
  }

  /** Also the Enter key comes here, while the button is busy and while the dialog closes. */
  update(): void {
    this.start(this.saving, () => this.submit());
  }

  delete(): void {
    this.start(this.removing, async () => {
      await this.askToDelete(this.stored()!);
      return this.finish('deleted');
    });
  }

  restore(): void {
    this.start(this.removing, async () => {
      await this.askToRestore(this.stored()!);
      return this.finish('restored');
    });
  }

  /** Fills the form with a stored record, and uncovers the dialog. */
  protected loadDataFromServer(id: string): void {
    this.isNew.set(false);
    this.records
      .get(id, { include: this.include })
      // What comes before the server's answer may lack everything but the id.
      .pipe(last(), takeUntil(this.dialog.ended))
      .subscribe({
        next: (record) => {
          this.show(record);
          this.hideLoader();
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          this.loadFailed(err, () => this.loadDataFromServer(id));
        },
      });
  }

  /** What the user has typed by now stays, and counts as his change. */
  protected show(record: Model): void {
    const typed = Object.entries(this.form.controls).flatMap(([name, control]) =>
      control instanceof FormControl && control.dirty ? [[name, control.value as unknown]] : [],
    );
    this.stored.set(record);
    this.fill(record);
    this.untouched = this.read().toRequest();
    this.form.patchValue(Object.fromEntries(typed) as object);
  }

  protected fill({ attributes }: Model): void {
    this.form.patchValue(attributes);
  }

  /** Puts the form's values into the record to save, which holds nothing else. */
  protected write(record: Model): void {
    record.fillAttributes(this.form.value as object);
  }

  protected askToDelete(record: Model): Promise<void> {
    return this.questions.delete(record, this.thing);
  }

  protected askToRestore(record: Model): Promise<unknown> {
    return this.questions.restore(record, this.thing);
  }

  /** Whatever has to happen before the form is read. Rejects when it may not be saved. */
  protected async check(form: FormGroup = this.form): Promise<void> {
    try {
      await this.forms.isValid(form);
    } catch (err) {
      this.forms.showFirstFault(this.element);
      throw err;
    }
  }

  /** Closes the dialog. When it rejects, the form stays open and changes what was saved. */
  protected finish(outcome: FormOutcome, answer?: JsonApiDocument): void | Promise<void>;
  protected finish(): void | Promise<void> {
    this.save();
  }

  protected loadFailed(err: unknown, retry: () => void): void {
    this.frames.fail(this.dialog, err, retry);
  }

  protected hideLoader(): void {
    this.frames.hideLoader();
  }

  /**
   * Looks what others have done while the form was open. What the user saw is what is saved: when it is no longer what the
   * server has, the form shows the new state, says so and rejects, and the next press sends. It asks through `look`.
   */
  protected catchUp?(): Promise<void>;

  /** What the server has by now. When it does not tell, the save goes on without, unless an answer got lost before. */
  protected async look<Answer>(question: () => Observable<Answer>, by = ask): Promise<Answer | undefined> {
    const answer = await by(question);
    if (answer === undefined) await this.doubt.tell();
    return answer;
  }

  /** The answer to a save got lost: `catchUp` may have to know later what it has sent. */
  protected rememberLost?(): void;

  /** The record to write into. A new one at each attempt: a refused save leaves nothing behind. */
  protected createRecord(): Model {
    const id = this.stored()?.id;
    return id ? this.records.partOf(id) : this.records.new();
  }

  /** Sends the record: as a whole, or what is not as it was before the user came. */
  protected send(record: Model, before?: ResourceObject): Promise<JsonApiDocument> {
    return lastValueFrom(record.save(before));
  }

  private read(): Model {
    const record = this.createRecord();
    this.write(record);
    return record;
  }

  private async submit(): Promise<void> {
    // The user has read them, and goes on.
    this.notices.clear('info', this.firstNews);
    this.firstNews = Infinity;
    await this.check();
    const before = this.notices.lastId;
    let arrived: Model | undefined;
    try {
      arrived = await this.takeUpAttempt();
      if (!arrived) await this.catchUp?.();
    } catch (err) {
      this.firstNews = before + 1;
      // A refusal has no reason.
      if (!err) {
        this.tellUnsaved();
        await untilRead();
      }
      throw err;
    }
    if (arrived) return this.finish('saved', { data: arrived });
    const record = this.read();
    const attempt = await Attempt.begin(record, this.records, this.attempt);
    if (this.untouched && !record.isNew) await joinLinks(record, this.untouched, this.sharedLists, this.records);
    const answer = await this.send(record, this.untouched).catch((err: unknown) => {
      if (isAnswerLost(err)) {
        this.wasSent = true;
        this.doubt.begin();
        if (record.isNew) this.attempt = attempt;
        this.rememberLost?.();
      }
      throw err;
    });
    this.doubt.end();
    this.attempt = attempt;
    if (!this.isDeleted()) await this.tellDeleted(answer);
    return this.finish('saved', answer);
  }

  /** Whoever has closed the form can neither check it nor press again, as the notices ask him to. */
  private tellUnsaved(): void {
    if (!this.dialog.hasEnded || this.wasSent) return;
    this.notices.clear('info', this.firstNews);
    this.notices.error('Something has changed meanwhile, and nothing was saved. Please enter it again.');
  }

  private async tellDeleted({ data }: JsonApiDocument): Promise<void> {
    // There is none when nothing was left to send.
    const saved = data as ResourceObject | undefined;
    if (!saved?.attributes?.['deleted_at']) return;
    this.notices.error('Somebody has deleted this meanwhile. Your changes are saved: restore it to go on using it.');
    if (!this.keepsDeleted) return;
    const deleted = await ask(() => this.records.get(saved.id!, { include: this.include }));
    if (!deleted) return;
    this.show(deleted);
    this.attempt = undefined;
    return refuse();
  }

  /**
   * What an earlier press has brought to the server is changed from here on, never created again. Gives the record when
   * nothing is left to change.
   */
  private async takeUpAttempt(): Promise<Model | undefined> {
    if (!this.attempt) return undefined;
    const { found, mayHaveArrived } = await this.attempt.find();
    if (mayHaveArrived) await this.doubt.tell();
    this.doubt.end();
    if (!found) return undefined;
    const isUnchanged = isAlike(this.read().toRequest(), this.attempt.request);
    const stored = (await ask(() => this.records.get(found.id, { include: this.include }))) ?? found;
    this.stored.set(stored);
    this.isNew.set(false);
    this.untouched = this.attempt.request;
    this.attempt = undefined;
    return isUnchanged ? stored : undefined;
  }

  /** One thing at a time, and after a success nothing more: a second tap would make a second record. */
  private start(button: WritableSignal<Promise<void> | null>, work: () => Promise<void>): void {
    if (!this.isWorking && !button()) button.set(this.run(button, work));
  }

  private async run(button: WritableSignal<Promise<void> | null>, work: () => Promise<void>): Promise<void> {
    this.isWorking = true;
    try {
      await work();
    } catch (err) {
      // Whoever thinks better of it, or has filled in something wrongly, knows it already.
      if (err && typeof err === 'object') this.logger.error('err', err);
      if (this.isNew() && this.dialog.hasEnded) this.doubt.remind();
      this.isWorking = false;
      button.set(null);
    }
  }
}
