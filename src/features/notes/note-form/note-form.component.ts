/*
 * Shows one note in a form, new or stored, and writes the input back to the record. The base class
 * RecordForm drives loading and saving; this class hands it the service, the controls and the
 * relations to fetch, and overrides what is written and how the dialog ends. A stored note is
 * shown from the copy at hand and then asked from the server, while a new one starts with the
 * defaults of the controls.
 */
import { ChangeDetectionStrategy, Component, inject, model, viewChild, type OnInit } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { ColorPickerComponent } from '../../../kit/inputs/color-picker/color-picker.component';
import { FormFooterComponent } from '../../../kit/forms/form-footer.component';
import { RecordForm, type FormOutcome } from '../../../kit/forms/record-form';
import { FormInputComponent } from '../../../kit/inputs/input/form-input.component';
import { FormSwitchComponent } from '../../../kit/inputs/switch/form-switch.component';
import type { BaseResource } from '../../../json-api/base-resource';
import { NotesService, type Note } from '../../../records/clients/note';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
} from '../../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import { MediaManagerComponent } from '../../../record-kit/media/media-manager.component';

const fileTypes = ['image/gif', 'image/jpg', 'image/jpeg', 'application/pdf', 'image/png'];

/** Creates, changes and deletes one note. */
@Component({
  selector: 'app-note',
  imports: [
    ColorPickerComponent,
    FormFooterComponent,
    FormInputComponent,
    FormSwitchComponent,
    MediaManagerComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalFooterComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './note-form.component.html',
  styleUrl: './note-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoteFormComponent extends RecordForm<Note> implements OnInit {
  /** None for a new one. */
  readonly note = model<Note | null>(null);
  /** The owner. */
  readonly resource = model<BaseResource | null>(null);

  override readonly thing = 'note';
  protected override readonly logger = new Logger('app-note FormComponent');
  protected override readonly records = inject(NotesService);
  protected override readonly include = ['notable', 'media'];
  /**
   * The controls carry the names of the note's attributes, under which their values are sent. A
   * new note whose user only types a text is created with these defaults: color 323232, written
   * without a hash, and visible false.
   */
  protected override readonly form = new FormGroup({
    note: new FormControl<string | null>(null, Validators.required),
    color: new FormControl<string | null>('323232'),
    visible: new FormControl(false),
  });
  protected readonly fileTypes = fileTypes;
  /**
   * Throws when read before the view exists. The only reader is write, for a new note.
   */
  private readonly attachments = viewChild.required(MediaManagerComponent);

  ngOnInit(): void {
    const note = this.note();
    // Without an id there is nothing stored to show or to ask for.
    if (!note?.id) return;
    // Comes before the request so that the fields are filled at once, and stay filled if the
    // request fails.
    this.show(note);
    this.loadDataFromServer(note.id);
  }

  protected override finish(outcome: FormOutcome): void {
    // The opener gets this as its result. NoteViewComponent looks for deleted in it to close
    // itself too; after a plain save the result is undefined.
    this.save(outcome === 'deleted' ? { deleted: true } : undefined);
  }

  /** Leaves the note's place among the others alone, and its files too: only a new note takes them along. */
  protected override write(record: Note): void {
    super.write(record);
    const owner = this.resource();
    // An owner without an id cannot be referred to yet, so the note is then written without one.
    if (owner?.id) record.addRelationship(owner, 'notable');
    if (record.isNew) for (const file of this.attachments().media.data) record.addCustomRelationship(file, 'media');
  }
}
