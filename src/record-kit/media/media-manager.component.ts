/*
 * Lists the pictures of a record and lets the user add, view and delete them. With a record, each
 * chosen file is read into a data URL and saved on its own, and the list is loaded again from the
 * server once no upload is left. Without a record nothing is sent: pictures are only put into
 * `media` or taken out of it. In a dialog's frame, a loader covers the content from a confirmed
 * deletion until the new list is there or something fails.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  model,
  signal,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subscription } from 'rxjs';
import { DateFormats } from '../../core/time/date-formats.enum';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../core/texts/translator';
import { Logger } from '../../core/log/logger';
import { FileReaderService } from '../../core/platform/file-reader.service';
import { UtcDatePipe } from '../../core/time/date.pipes';
import { ToastService } from '../../core/toast/toast.service';
import { uniqueId } from '../../kit/unique-id';
import { BaseCollection } from '../../json-api/base-collection';
import type { BaseResource } from '../../json-api/base-resource';
import { MediaService, type Media } from '../../records/media';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { ConfirmationService } from '../../kit/dialogs/confirmation/confirmation.service';
import { MobileModalBodyComponent } from '../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../kit/dialogs/mobile-modal/mobile-modal.component';
import { MobileModalService } from '../../kit/dialogs/mobile-modal/mobile-modal.service';
import { IconComponent } from '../../kit/basics/icon/icon.component';
import { LightboxService } from './lightbox.service';
import { ProgressBarComponent } from '../../kit/basics/progress-bar/progress-bar.component';
import { MobileTableRowComponent } from '../../kit/lists/mobile-table/mobile-table-row.component';
import { MobileTableComponent } from '../../kit/lists/mobile-table/mobile-table.component';

/** 100 MiB */
const largestFile = 104_857_600;

/**
 * The pictures of a record, to add, order, show and delete. Without a record they wait in `media`: the form around them
 * attaches them to its own new record.
 */
@Component({
  selector: 'vn-media-manager',
  imports: [
    FormButtonComponent,
    IconComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileTableComponent,
    MobileTableRowComponent,
    NgTemplateOutlet,
    ProgressBarComponent,
    TranslatePipe,
    UtcDatePipe,
  ],
  templateUrl: './media-manager.component.html',
  styleUrl: './media-manager.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MediaManagerComponent implements OnInit {
  readonly resource = model<BaseResource | null>();
  readonly collectionName = model('default');
  /** In a dialog's frame, or bare for the form that places it. */
  readonly isModal = input(true);
  /** MIME types that the file chooser offers. */
  readonly fileTypes = input<readonly string[]>();
  readonly withOrder = input(false);

  media = new BaseCollection<Media>();
  protected readonly uploadingMedia = signal<readonly Media[]>([]);
  /**
   * "image/png" and "image/jpeg" give ".png, .jpeg"; without file types the result is undefined.
   */
  protected readonly extensions = computed(() =>
    this.fileTypes()
      ?.map((type) => `.${type.split('/').at(-1)}`)
      .join(', '),
  );
  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  /**
   * Unique for each instance, so that two managers on one page do not share an id.
   */
  protected readonly fieldId = `files_${uniqueId()}`;

  private readonly logger = new Logger('MediaManagerComponent');
  private readonly service = inject(MediaService);
  private readonly readers = inject(FileReaderService);
  private readonly lightbox = inject(LightboxService);
  private readonly confirmations = inject(ConfirmationService);
  private readonly frames = inject(MobileModalService);
  private readonly toasts = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * `EMPTY` is already closed, so the first `unsubscribe` in `load` does nothing and needs no
   * check.
   */
  private loading = Subscription.EMPTY;
  /** Pictures have been saved that the list does not show yet. */
  private isBehind = false;

  ngOnInit(): void {
    this.load();
  }

  load(): void {
    const resource = this.resource();
    // A record that has no id yet cannot have pictures on the server, so there is nothing to ask
    // for.
    if (!resource?.id) return;
    // Drops a load that is still running, so that its older answer cannot overwrite the newer one.
    this.loading.unsubscribe();
    // Asks for a single page of up to 999999 entries, as there is no code here that would fetch a
    // second.
    this.loading = this.service
      .all({
        remotefilter: { resource_type: resource.type, resource_id: resource.id },
        page: { number: 1, size: 999999 },
        ttl: 0,
      })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (list) => {
          this.media.infinitySync(list);
          // A list can arrive before it is marked as loaded. It is shown at once, but the loader
          // stays until the loaded one comes.
          if (list.loaded) this.uncover();
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          this.uncover();
        },
      });
  }

  /** "1,024", and 1 for the smallest. */
  protected getKilobytes({ attributes }: Media): string {
    // 1,500,000 bytes are 1464.8 units of 1024 and show as "1,464"; 300 bytes round down to 0 and
    // are raised to 1.
    return Math.max(1, Math.floor(attributes.size / 1024)).toLocaleString('en');
  }

  protected getAcceptedTypes(): string {
    return this.fileTypes()?.join(', ') ?? '';
  }

  protected onFilesChanged(files: FileList | null): void {
    this.uploadingMedia.set([]);
    for (const file of Array.from(files ?? [])) {
      // A file that is not an image ends the whole loop: those before it are already being read,
      // those after it are not looked at. A file that is too large is only passed over.
      if (!file.type.includes('image')) {
        this.toasts.error('Only images are supported.');
        return;
      }
      // Reading it whole could crash the phone's web view.
      if (file.size > largestFile) this.toasts.error('File size is too large! File will be skipped.');
      else this.read(file);
    }
  }

  protected async delete(picture: Media): Promise<void> {
    // Such a picture exists in memory only, so it goes without a question and without a request.
    // It is found by identity, as it has no id to compare.
    if (!this.resource() && !picture.id) {
      this.media.data = this.media.data.filter((other) => other !== picture);
      return;
    }
    // A dialog that is closed with a rejection counts as a no.
    const isSure = await this.confirmations
      .setTitle('Delete media')
      .setLabel('Are you sure you want to delete this media?')
      .open()
      .catch(() => false);
    if (!isSure) return;
    // The loader is not taken away when the deletion succeeds: `load` runs next and uncovers when
    // its list is there. Only the error branch uncovers here.
    this.cover();
    picture.delete().subscribe({
      next: () => this.load(),
      error: (err: unknown) => {
        this.logger.error('err', err);
        this.uncover();
      },
    });
  }

  /**
   * `index` is the position in `media.data`, so the caller must count in that same order.
   */
  protected openLightbox(index: number): void {
    this.lightbox.open(this.media.data, index);
  }

  private read(file: File): void {
    const reader = this.readers.getFileReader();
    // `readAsDataURL` makes the result a string, which holds the file's type and its whole
    // content.
    reader.onload = () => this.add(file, String(reader.result));
    reader.onerror = () => this.logger.error('err', reader.error);
    reader.readAsDataURL(file);
  }

  private add({ name, size }: File, url: string): void {
    const picture = this.service.new();
    const collection_name = this.collectionName();
    // The same data URL serves twice: as the content to be saved and as the address under which
    // the picture can be shown before the server has given it one.
    Object.assign(picture.attributes, { file_content: url, file_name: name, collection_name, size, url });
    const resource = this.resource();
    // Without a record the picture stops here and waits in the list, unsaved.
    if (!resource) {
      this.media.data = [...this.media.data, picture];
      return;
    }
    // Must come before `save`, so that the request already says which record the picture belongs
    // to.
    picture.addRelationship(resource, 'model');
    this.uploadingMedia.update((pictures) => [...pictures, picture]);
    picture.save().subscribe({
      next: () => this.finish(picture),
      error: (err: unknown) => {
        this.logger.error('err', err);
        this.uploadingMedia.set([]);
        this.catchUp();
      },
    });
  }

  private finish(picture: Media): void {
    // Removes just this picture, by identity; the others are still on their way.
    this.uploadingMedia.update((pictures) => pictures.filter((other) => other !== picture));
    // Set before `catchUp`, which loads nothing without it. With three files, the first two calls
    // find uploads left and return, and the third loads the list once for all three.
    this.isBehind = true;
    this.catchUp();
  }

  /** After the last upload, also when that one has failed. */
  private catchUp(): void {
    // If every upload has failed, `isBehind` is still false and the list is left alone.
    if (!this.isBehind || this.uploadingMedia().length) return;
    // Cleared before loading, so that a further call without a new picture does not load again.
    this.isBehind = false;
    this.load();
  }

  /** A form that places the pictures covers itself. */
  private cover(): void {
    if (this.isModal()) this.frames.showLoader();
  }

  private uncover(): void {
    if (this.isModal()) this.frames.hideLoader();
  }
}
