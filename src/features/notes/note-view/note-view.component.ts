/*
 * Shows one note in a dialog, first as it was handed in and then as the server tells it. Changes
 * announced by the notes service cause another load, so what is saved in the form opened from here
 * shows up without passing through the form's result. That result matters only for a deletion,
 * which closes this dialog as well.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, model, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { last } from 'rxjs';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { followChanges } from '../../../json-api/record-changes';
import { NotesService, type Note } from '../../../records/clients/note';
import { ActiveIndicatorComponent } from '../../../kit/basics/active-indicator/active-indicator.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import {
  MobileModalBodyComponent,
  MobileModalHeaderComponent,
} from '../../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import { MediaThumbsComponent } from '../../../record-kit/media/media-thumbs.component';

/** One note to read; its form lies behind the pencil. */
@Component({
  selector: 'app-note-modal',
  imports: [
    ActiveIndicatorComponent,
    FormButtonComponent,
    MediaThumbsComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './note-view.component.html',
  styleUrls: ['../note-colour.css', './note-view.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoteViewComponent extends BaseModal implements OnInit {
  /** Shows until the server has answered. */
  readonly note = model.required<Note>();

  private readonly logger = new Logger('Note modal');
  private readonly service = inject(NotesService);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    super();
    // The callback reads the note only when a change arrives. In the constructor itself the
    // required model has no value yet.
    followChanges([this.service], ({ kind, id }) => {
      // A change that names no id may concern any note and counts as this one. With note 5 open, a
      // change to note 8 is passed over.
      const isAbout = !id || id === this.note().id;
      // A deleted note can no longer be fetched; editNote deals with that case.
      if (isAbout && kind !== 'deleted') this.loadDataFromServer();
    });
  }

  ngOnInit(): void {
    this.loadDataFromServer();
  }

  protected editNote(): void {
    const note = this.note();
    this.service.openForm(note, note.relationships.notable.data ?? null).then(
      // The form closes first: the focus then finds its way back.
      (result) => result?.deleted && this.save(),
      () => undefined,
    );
  }

  private loadDataFromServer(): void {
    // Only the final value of the stream is shown. The destroy operator stands after last, so a
    // view closed early ends quietly instead of having last pass on a value received before. The
    // reference is handed over because this also runs outside an injection context.
    this.service
      .get(this.note().id, { include: ['notable', 'media'] })
      .pipe(last(), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (note) => this.note.set(note),
        error: (err: unknown) => this.logger.error('err', err),
      });
  }
}
