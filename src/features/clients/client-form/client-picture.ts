import { computed, inject, Injectable, signal } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { FileReaderService } from '../../../core/platform/file-reader.service';

export interface ChosenPicture {
  name: string;
  /** A data URL. */
  content: string;
}

/** The picture in the client form. Each form has one of its own. */
@Injectable()
export class ClientPicture {
  /** Undefined until somebody touches it; null once it was removed. */
  readonly chosen = signal<ChosenPicture | null | undefined>(undefined);

  private readonly logger = new Logger('FormComponent');
  private readonly readers = inject(FileReaderService);
  /** The address of the stored one. */
  private readonly stored = signal<string | null>(null);
  /** The address of one that is on its way. */
  private readonly coming = signal<string | null>(null);
  private reading: Promise<void> = Promise.resolve();
  /** Counts choices: a large old picture must not replace a small new one. */
  private choice = 0;

  /** What the form shows. */
  readonly url = computed(() => {
    const chosen = this.chosen();
    return this.coming() ?? (chosen === undefined ? this.stored() : (chosen?.content ?? null));
  });

  show(url: string | null): void {
    this.stored.set(url);
  }

  choose(file: File | undefined): void {
    if (!file) return;
    if (file.type.includes('image')) void this.take(file.name, Promise.resolve(file));
    else this.logger.error('Only images are supported.');
  }

  /** Takes a picture that lies on the server. While it comes the preview shows; after a failure the old one is back. */
  copy(name: string, url: string, preview: string): Promise<void> {
    const copying = this.take(name, download(url));
    this.coming.set(preview);
    return copying;
  }

  remove(): void {
    this.choice++;
    this.reading = Promise.resolve();
    this.coming.set(null);
    this.chosen.set(null);
  }

  /** A save has to wait: large pictures take a moment. */
  whenRead(): Promise<void> {
    return this.reading;
  }

  private take(name: string, file: Promise<Blob>): Promise<void> {
    const choice = ++this.choice;
    this.coming.set(null);
    this.reading = file
      .then((blob) => this.read(blob))
      .then(
        (content) => choice === this.choice && this.chosen.set({ name, content }),
        (err: unknown) => this.logger.error('err', err),
      )
      .then(() => {
        if (choice === this.choice) this.coming.set(null);
      });
    return this.reading;
  }

  private read(file: Blob): Promise<string> {
    return new Promise((resolve, reject) => {
      const reader = this.readers.getFileReader();
      reader.onload = () => resolve(reader.result as string);
      reader.onerror = () => reject(reader.error ?? new Error('The picture cannot be read.'));
      reader.readAsDataURL(file);
    });
  }
}

/** Outside our own requests: the picture may lie on another host, which must not get the user's token. */
async function download(url: string): Promise<Blob> {
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`The picture answers ${answer.status}.`);
  return answer.blob();
}
