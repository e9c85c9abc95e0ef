/*
 * Adds two CSV exports, nine and two days old, to the media of the studio, each as a row with a
 * stored file behind it.
 */
import { Content } from '../http';
import type { Context } from '../json-api/context';
import { address, type Row } from '../json-api/store';
import { storeFile } from '../types/media';
import { daysAgo } from './people';

/** Report files that wait to be downloaded. */
export function addExports(context: Context, studio: Row): void {
  for (const [age, file_name] of [
    [9, 'appointments-by-date.csv'],
    [2, 'payments-by-date.csv'],
  ] as const) {
    const attributes = { file_name, collection_name: 'exports', business_id: studio.id, created_at: daysAgo(age) };
    // The row has to exist first, because `storeFile` takes it along with the content.
    const media = context.store.add('media', attributes, { model: address(studio) });
    storeFile(media, new Content('date;count;amount\n', 'text/csv'), context);
  }
}
