import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { toMany, toOne } from '../../json-api/relationships';
import type { Media } from '../media';

export class Note extends BaseResource {
  override attributes = {
    note: '',
    color: '',
    /** Stands beside its owner in other screens, such as an appointment. */
    visible: false,
    order_index: 0,
  };
  override relationships = {
    /** The owner. Lists ask for it with `notable_id` and `notable_type`. */
    notable: toOne<BaseResource>(),
    media: toMany<Media>(),
  };
}

@Injectable({ providedIn: 'root' })
export class NotesService extends BaseService<Note> {
  private readonly dialogs = inject(DialogOpener);

  constructor() {
    super('notes', Note);
  }

  /** Each owner's notes have an order of their own. Those on the screen are nearly always all. */
  override readOrder(): Promise<readonly Note[]> {
    return Promise.resolve([]);
  }

  protected override newestLike({ relationships }: Note): Observable<{ data: readonly Note[] }> {
    const owner = relationships.notable.data;
    return this.all({ remotefilter: { notable_id: owner?.id, notable_type: owner?.type }, page: { size: 9999 } });
  }

  /** `resource` is the note's owner. Resolves with `deleted` when the note is gone. */
  openForm(note: Note | null, resource: BaseResource | null = null): Promise<{ deleted: true } | undefined> {
    return this.dialogs.open({
      screen: () => import('../../features/notes/note-form/note-form.component').then((file) => file.NoteFormComponent),
      inputs: { note, resource },
      options: centred('md'),
    });
  }

  openView(note: Note): Promise<void> {
    return this.dialogs.open({
      screen: () => import('../../features/notes/note-view/note-view.component').then((file) => file.NoteViewComponent),
      inputs: { note },
      options: centred('md'),
    });
  }
}
