import { registerPlugin } from '@capacitor/core';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { FileReaderService } from './file-reader.service';
import { PlatformService } from './platform.service';

interface FilesystemPlugin {
  /** Takes base64 and replaces an older file. */
  writeFile(options: { path: string; data: string; directory: 'DATA' | 'EXTERNAL' }): Promise<{ uri: string }>;
}

interface FileViewerPlugin {
  openDocumentFromLocalPath(options: { path: string }): Promise<void>;
}

const Filesystem = registerPlugin<FilesystemPlugin>('Filesystem');
const FileViewer = registerPlugin<FileViewerPlugin>('FileViewer');

/** Tells how far the native shell came with a file. */
export class FileProblem extends Error {
  constructor(
    readonly step: 'write' | 'open',
    cause: unknown,
  ) {
    super(`The file could not be ${step === 'write' ? 'written' : 'opened'}.`, { cause });
  }
}

/** Gives the user a file: as a download in a browser, stored and opened inside the native shell. */
@Injectable({ providedIn: 'root' })
export class FileSaver {
  private readonly document = inject(DOCUMENT);
  private readonly platform = inject(PlatformService);
  private readonly readers = inject(FileReaderService);

  /** Of a name with folders only the last part counts. Rejects with a `FileProblem`. */
  async save(content: Blob, fileName: string): Promise<void> {
    const name = fileName.split(/[/\\]/).at(-1)!;
    if (this.platform.isHybrid()) await this.writeAndOpen(content, name);
    else this.download(content, name);
  }

  private async writeAndOpen(content: Blob, path: string): Promise<void> {
    const directory = this.platform.isIOS() ? 'DATA' : 'EXTERNAL';
    const { uri } = await this.toBase64(content)
      .then((data) => Filesystem.writeFile({ path, data, directory }))
      .catch((err: unknown) => {
        throw new FileProblem('write', err);
      });
    await FileViewer.openDocumentFromLocalPath({ path: uri }).catch((err: unknown) => {
      throw new FileProblem('open', err);
    });
  }

  private download(content: Blob, name: string): void {
    const link = this.document.createElement('a');
    link.href = URL.createObjectURL(content);
    link.download = name;
    link.click();
    // The browser has to begin before the address goes.
    setTimeout(() => URL.revokeObjectURL(link.href), 10_000);
  }

  private toBase64(content: Blob): Promise<string> {
    return new Promise((resolve, reject) => {
      const reader = this.readers.getFileReader();
      reader.onload = () => resolve((reader.result as string).split(',')[1] ?? '');
      reader.onerror = () => reject(reader.error ?? new Error('The content cannot be read.'));
      reader.readAsDataURL(content);
    });
  }
}
