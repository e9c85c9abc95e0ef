import { Injectable } from '@angular/core';

/** The native shell's file plugin puts a wrapper around the browser's reader and keeps the real one inside. */
type WrappedFileReader = FileReader & { _realReader?: FileReader };

@Injectable({ providedIn: 'root' })
export class FileReaderService {
  /** A reader whose load events fire, in a browser and inside the native shell. */
  getFileReader(): FileReader {
    const reader: WrappedFileReader = new FileReader();
    return reader._realReader ?? reader;
  }
}
