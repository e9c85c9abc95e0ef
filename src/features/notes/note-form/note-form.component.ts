import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  model,
  signal,
  viewChild,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { last, lastValueFrom } from 'rxjs';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { ColorPickerComponent } from '../../../kit/inputs/color-picker/color-picker.component';
import { FormSave } from '../../../kit/forms/form-save';
import { FormService } from '../../../kit/forms/form.service';
import { FormInputComponent } from '../../../kit/inputs/input/form-input.component';
import { FormSwitchComponent } from '../../../kit/inputs/switch/form-switch.component';
import type { BaseResource } from '../../../json-api/base-resource';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
import { toMany } from '../../../json-api/relationships';
import type { Media } from '../../../records/media';
import { NotesService, type Note } from '../../../records/clients/note';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { BaseModal } from '../../../kit/dialogs/base-modal';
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
    FormButtonComponent,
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
export class NoteFormComponent extends BaseModal implements OnInit {
  /** None for a new one. */
  readonly note = model<Note | null>(null);
  /** The owner. */
  readonly resource = model<BaseResource | null>(null);

  protected readonly form = new FormGroup({
    note: new FormControl<string | null>(null, Validators.required),
    color: new FormControl<string | null>('323232'),
    visible: new FormControl(false),
  });
  protected readonly fileTypes = fileTypes;
  protected readonly isNew = computed(() => !this.note()?.id);
  private readonly logger = new Logger('app-note FormComponent');
  protected readonly saving = new FormSave(this.logger);
  protected readonly deleting = signal<Promise<void> | null>(null);

  private readonly attachments = viewChild.required(MediaManagerComponent);
  private readonly service = inject(NotesService);
  private readonly forms = inject(FormService);
  private readonly changes = inject(ConfirmedChange);
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    const note = this.note();
    if (!note?.id) return;
    this.fill(note);
    this.loadDataFromServer(note.id);
  }

  protected update(): void {
    this.saving.start(() => this.saveNote());
  }

  protected delete(): void {
    const deleting = this.changes.ask(() => this.note()!.delete(), {
      title: 'Delete note',
      label: 'Are you sure you want to delete this note?',
    });
    this.deleting.set(deleting);
    deleting.then(
      () => this.save({ deleted: true }),
      (reason: unknown) => this.logger.debug('dismissed', reason),
    );
  }

  private loadDataFromServer(id: string): void {
    this.service
      .get(id, { include: ['notable', 'media'] })
      .pipe(last(), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (note) => {
          this.note.set(note);
          this.fill(note);
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  /** What the user has changed by now stays. */
  private fill({ attributes }: Note): void {
    const { note, color, visible } = this.form.controls;
    if (note.pristine) note.setValue(attributes.note);
    if (color.pristine) color.setValue(attributes.color);
    if (visible.pristine) visible.setValue(attributes.visible);
  }

  private async saveNote(): Promise<void> {
    await this.forms.isValid(this.form);
    await lastValueFrom(this.createRecord().save());
    this.save();
  }

  /** Leaves the note's place among the others alone, and its files too: only a new note takes them along. */
  private createRecord(): Note {
    const record = this.note()?.copy() ?? this.service.new();
    record.fillAttributes(this.form.getRawValue());
    record.relationships.media = toMany<Media>();
    const owner = this.resource();
    if (owner?.id) record.addRelationship(owner, 'notable');
    if (record.isNew) for (const file of this.attachments().media.data) record.addCustomRelationship(file, 'media');
    return record;
  }
}
