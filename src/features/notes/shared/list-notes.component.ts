/*
 * Lists the notes of one owner, page by page on phones and in one large page on desktops. A
 * PhoneList asks for the pages through a query built from the owner. The dialogs to add and open
 * notes return nothing to the list: changes come back through followChanges, which loads the notes
 * again.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { isMobile } from '../../../core/platform/is-mobile';
import type { BaseResource } from '../../../json-api/base-resource';
import { followChanges } from '../../../json-api/record-changes';
import type { ListQuery } from '../../../json-api/request';
import { NotesService, type Note } from '../../../records/clients/note';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { NotFoundComponent } from '../../../kit/lists/not-found/not-found.component';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { MobileTableRowComponent } from '../../../kit/lists/mobile-table/mobile-table-row.component';
import { PhoneRowsComponent } from '../../../kit/lists/phone-rows/phone-rows.component';
import { PhoneList } from '../../../kit/lists/phone-list';

/** All notes of one owner, to add, open and order them. */
@Component({
  selector: 'vn-list-notes',
  imports: [
    FormButtonComponent,
    MobileTableColumnComponent,
    MobileTableRowComponent,
    NotFoundComponent,
    PhoneRowsComponent,
    TranslatePipe,
  ],
  templateUrl: './list-notes.component.html',
  styleUrl: './list-notes.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[attr.title]': 'null' },
})
export class ListNotesComponent implements OnInit {
  /** The owner. */
  readonly resource = input.required<BaseResource>();
  /** Stands above the list on desktops: a translated text. */
  readonly title = input<string>();

  protected readonly icons = IconsEnum;
  /**
   * Asked once per component, so the page size in getQuery does not switch while the list is in
   * use.
   */
  protected readonly isPhone = isMobile();
  /**
   * The callback must not run during construction: the service is assigned only after this field,
   * and the required owner cannot be read that early.
   */
  protected readonly notes = new PhoneList<Note>((page) => this.service.all(this.getQuery(page)));
  private readonly service = inject(NotesService);

  constructor() {
    // Neither the kind nor the id of the change is looked at, so a note of another owner causes a
    // reload too.
    followChanges([this.service], () => this.loadNotesFromServer());
  }

  ngOnInit(): void {
    // The first load waits for this hook because the query needs the owner, a required input.
    this.loadNotesFromServer();
  }

  addNote(): void {
    // The owner goes along so that the form can tie the new note to it.
    void this.service.openForm(null, this.resource());
  }

  protected openNoteView(note: Note): void {
    void this.service.openView(note);
  }

  private loadNotesFromServer(): void {
    this.notes.load();
  }

  private getQuery(number: number): ListQuery {
    // An id is unique only within its type, so the filter needs both: a client 7 and another
    // record 7 may each have notes.
    const { id, type } = this.resource();
    // For page 2 a phone sends only the number 2, which leaves the size open; a desktop sends
    // number 2 with size 9999.
    return {
      remotefilter: { notable_id: id, notable_type: type },
      // Desktops have room for all notes at once.
      page: this.isPhone ? { number } : { number, size: 9999 },
    };
  }
}
