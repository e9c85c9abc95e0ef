import { Content, type ApiRequest } from '../http';
import type { Attributes } from '../json-api/record-type';
import { address, type Row } from '../json-api/store';
import { translate } from '../texts/translate';
import { storeFile } from '../types/media';
import { notify } from '../types/notifications';
import type { Line } from './reports';

/** Long enough for the page to have its answer first. */
const writingTime = 200;

/** All rows of a report as a table. The file is ready after the answer, and the user hears of it. */
export function exportSoon(lines: Line[], name: string, business: Row, request: ApiRequest): void {
  const { store, user, language } = request;
  const table = [Object.keys(lines[0]?.attributes ?? {}), ...lines.map(({ attributes }) => Object.values(attributes))];
  const file = new Content(table.map((cells) => cells.map(cellOf).join(',')).join('\n'), 'text/csv');
  const fileName = translate(name.replace('/', '-'), language);
  setTimeout(() => {
    const attributes = { file_name: `${fileName}.csv`, collection_name: 'exports' };
    const media = store.add('media', { ...attributes, business_id: business.id }, { model: address(business) });
    storeFile(media, file, request);
    notify(user!, 'App\\Notifications\\Reports\\ExportCompletedNotification', {}, request);
  }, writingTime).unref();
}

function cellOf(value: unknown): string {
  const text = value && typeof value === 'object' ? nameIn(value as Attributes) : String(value ?? '');
  return `"${text.replaceAll('"', '""')}"`;
}

/** People and services show by their names. */
function nameIn({ first_name, last_name, service, name }: Attributes): string {
  return [first_name, last_name, (service as Attributes | undefined)?.['name'], name].filter(Boolean).join(' ');
}
