import { ChangeDetectionStrategy, Component, inject, model, signal, type OnInit } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
import type { Location } from '../../../records/business/location';
import { MediaService } from '../../../records/media';
import { BookingLinksService, type BookingLinks } from './links.service';

type FileKind = 'png' | 'pdf';

/** The links, the code and the picture with which clients find a location online. */
@Component({
  selector: 'app-qr-form',
  standalone: false,
  templateUrl: './qr-form.component.html',
  styleUrl: './qr-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrFormComponent extends BaseModal implements OnInit {
  readonly location = model<Location | null>(null);

  protected readonly data = signal<BookingLinks | null>(null);
  protected readonly downloadLoader = signal<Partial<Record<FileKind, Promise<void>>>>({});
  private readonly logger = new Logger('QrFormComponent');
  private readonly links = inject(BookingLinksService);
  private readonly files = inject(MediaService);
  private readonly frames = inject(MobileModalService);

  ngOnInit(): void {
    void this.loadData();
  }

  protected async loadData(): Promise<void> {
    this.frames.showLoader();
    try {
      this.data.set(await this.links.load(this.location()!.id));
    } catch (err) {
      this.logger.error('err', err);
    }
    this.frames.hideLoader();
  }

  /** One download of each kind at a time: the busy button takes no click. */
  protected saveFile(kind: FileKind, address?: string): void {
    if (address) this.downloadLoader.update((all) => ({ ...all, [kind]: this.files.saveFile(address, `qr.${kind}`) }));
  }
}
