/*
 * Shows the notes of a list that belongs to other data and keeps them current without loading that
 * list again. When a note in the list is saved, it is fetched alone, put into the list and then
 * shown. A click opens the note's view.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { last } from 'rxjs';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import type { BaseResource } from '../../../json-api/base-resource';
import { followChanges } from '../../../json-api/record-changes';
import type { RecordList } from '../../../json-api/record-list';
import { NotesService, type Note } from '../../../records/clients/note';
import { IconComponent } from '../../../kit/basics/icon/icon.component';

/** Notes beside other data, one line each. Each opens by itself and leaves the row around it alone. */
@Component({
  selector: 'vn-notes-render',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './notes-render.component.html',
  styleUrls: ['../note-colour.css', './notes-render.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotesRenderComponent {
  readonly notes = input<RecordList<Note> | null>();
  /** The owner. */
  readonly resource = input<BaseResource | null>();

  protected readonly icons = IconsEnum;
  /**
   * Follows the input but can also be set by replace. A new list from the parent overrides what
   * was set here, and a missing list counts as empty.
   */
  protected readonly shown = linkedSignal(() => this.notes()?.data ?? []);
  private readonly logger = new Logger('Notes render');
  private readonly service = inject(NotesService);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    followChanges([this.service], ({ kind, id }) => {
      // Saved notes that are not in this list cause no request.
      if (kind === 'saved' && this.notes()?.find(id)) this.reloadNode(id);
    });
  }

  protected read(note: Note, event: Event): void {
    // Otherwise the click would bubble up and also trigger the row that holds the note.
    event.stopPropagation();
    void this.service.openView(note);
  }

  private reloadNode(id: string): void {
    // The reference is passed explicitly because this runs from a callback, where
    // takeUntilDestroyed could not inject one itself.
    this.service
      .get(id)
      .pipe(last(), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (note) => this.replace(note),
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  /** The owner's list gets it too, so that the note is the new one wherever that list shows next. */
  private replace(note: Note): void {
    const notes = this.notes();
    // Asked again because the parent may have handed over another list while the request ran, and
    // replaceOrAdd could add the note to a list where it does not belong.
    if (!notes?.find(note.id)) return;
    notes.replaceOrAdd(note);
    // The input signal does not notice a change inside its list, so the shown notes are set by
    // hand. Signals compare by identity: the view is told only if data is now a different array.
    this.shown.set(notes.data);
  }
}
