import { inject, Injectable } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../core/log/logger';
import { BaseResource } from '../json-api/base-resource';
import { BaseService } from '../json-api/base-service';
import { DialogOpener, sliding } from '../kit/dialogs/dialog-opener';
import { FileProblem, FileSaver } from '../core/platform/file-saver';
import { toOne } from '../json-api/relationships';

const sizeUnits = ['B', 'kB', 'MB', 'GB', 'TB'];

/** A stored file. */
export class Media extends BaseResource {
  override attributes = {
    name: '',
    created_at: '',
    /** In bytes. */
    size: 0,
    mime_type: '',
    url: '',
    /** Derived pictures by name: "thumbnail", "avatar". */
    conversions: {} as Record<string, { url: string }>,
    /** Addresses by width in pixels. */
    responsive: {} as Record<string, string>,
    /** A new file's content as a data URL. */
    file_content: '',
    file_name: '',
    /** Its place within the owner: "default", "avatar", "exports". */
    collection_name: '',
    business_id: '',
    order_index: 0,
  };
  override relationships = {
    /** The owner. */
    model: toOne<BaseResource>(),
  };

  /** The picture in all widths, the widest first. */
  getSrcsetMedia(): string {
    return Object.entries(this.attributes.responsive ?? {})
      .map(([width, url]) => `${url} ${width}w`)
      .reverse()
      .join(', ');
  }

  humanFileSize(): string {
    const { size } = this.attributes;
    const unit = size < 1 ? 0 : Math.min(Math.floor(Math.log(size) / Math.log(1024)), sizeUnits.length - 1);
    return `${Number((size / 1024 ** unit).toFixed(2))} ${sizeUnits[unit]}`;
  }

  /** The file itself when there is no such conversion; null for a conversion without an address. */
  getConversionUrl(name: string): string | null {
    const { conversions, url } = this.attributes;
    return (conversions?.[name] ? conversions[name].url : url) || null;
  }
}

@Injectable({ providedIn: 'root' })
export class MediaService extends BaseService<Media> {
  private readonly logger = new Logger('Media');
  private readonly dialogs = inject(DialogOpener);
  private readonly files = inject(FileSaver);

  constructor() {
    super('media', Media);
  }

  download({ id, attributes }: Media): Promise<void> {
    const headers = { Accept: attributes.mime_type };
    return this.saveFile(`v1/media/download/${encodeURIComponent(id)}`, attributes.file_name, headers);
  }

  /** Gives the user the file that the address leads to. What goes wrong he is told. */
  async saveFile(address: string, fileName: string, headers: Record<string, string> = {}): Promise<void> {
    try {
      const content = await lastValueFrom(this.http.get(address, { headers, responseType: 'blob' }));
      await this.files.save(content, fileName);
    } catch (err) {
      this.logger.error('err', err);
      if (!(err instanceof FileProblem)) return;
      this.toasts.error(
        err.step === 'write' ? 'Error when writing downloaded file!' : 'Error when opening downloaded file!',
      );
    }
  }

  /** Shows the files of a record, to add, order and delete them. */
  open(resource: BaseResource, collectionName = 'default'): Promise<void> {
    return this.dialogs.open({
      screen: () => import('../record-kit/media/media-manager.component').then((file) => file.MediaManagerComponent),
      inputs: { resource, collectionName },
      options: sliding,
    });
  }
}
