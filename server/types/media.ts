/*
 * Declares the media type and stores uploaded files. Content arrives as a data URL in an
 * attribute, is handed to the file store when the record is created, and from then on the record
 * holds its address, size and type. Who may see a file depends on the business behind it.
 */
import { readDataUrl } from '../files';
import { Content } from '../http';
import type { Context } from '../json-api/context';
import { anyType, type RecordType } from '../json-api/record-type';
import { businessOf, worksIn } from '../json-api/rights';
import type { Row } from '../json-api/store';

export const mediaTypes: RecordType[] = [
  {
    type: 'media',
    attributes: { file_content: '', file_name: '', collection_name: 'default', business_id: '', order_index: 0 },
    computed: { name: '', created_at: '', size: 0, mime_type: '', url: '', conversions: {}, responsive: [] },
    one: { model: anyType },
    belongsTo: ['model'],
    filters: {
      resource_type: ({ links }, value) => String(links['model']).startsWith(`${String(value)}/`),
      // The slash keeps id 4 from matching a link that ends in 14.
      resource_id: ({ links }, value) => String(links['model']).endsWith(`/${String(value)}`),
    },
    visible: isOpen,
    // The text is emptied once it has been read, so the record does not carry the file a second
    // time. Content that readDataUrl cannot turn into a file becomes an empty one.
    created: (media, context) => {
      const content = readDataUrl(String(media.attributes['file_content']));
      media.attributes['file_content'] = '';
      storeFile(media, content ?? new Content(''), context);
    },
  },
];

/** Keeps the file and writes down where it is served. */
export function storeFile(media: Row, content: Content, { files }: Context): void {
  const url = files.add(content);
  // Pictures are not scaled: thumbnail, avatar and the 300 entry all point to the same address.
  // Other files get none of these.
  const isPicture = content.type.startsWith('image/');
  Object.assign(media.attributes, {
    url,
    name: String(media.attributes['file_name']).replace(/\.\w+$/, ''),
    size: content.bytes.length,
    mime_type: content.type,
    conversions: isPicture ? { thumbnail: { url }, avatar: { url } } : {},
    responsive: isPicture ? { '300': url } : [],
  });
}

/** Of one's own businesses, and what belongs to none: pictures of people. */
function isOpen(media: Row, context: Context): boolean {
  const { store } = context;
  // The business of the linked record goes first; business_id is used when there is no such record
  // or it has no business.
  const owner = store.linkedOne(media, 'model');
  const business =
    (owner && businessOf(owner, context)) ?? store.find('businesses', String(media.attributes['business_id']));
  return !business || worksIn(business, context);
}
