/*
 * Gives a business the booking address of a location, with a QR code as image and PDF, and serves
 * the page that the address leads to. The first endpoint looks up the location for the user; the
 * second is open and reads the store directly.
 */
import { squaresPdf } from '../documents/pdf';
import { squaresPng } from '../documents/png';
import { qrCode } from '../documents/qr-code';
import { Content, type ApiRequest, type Endpoint } from '../http';
import { notFound } from '../json-api/api-error';
import { findVisible } from '../json-api/save';

export const linkEndpoints: Endpoint[] = [
  { method: 'GET', path: 'v1/locations/:id/links', answer: locationLinks },
  { method: 'GET', path: 'booking/:type/:id', open: true, answer: bookingPage },
];

/** What a business hands its clients so that they find a location online. */
function locationLinks(request: ApiRequest) {
  const { files } = request;
  const location = findVisible('locations', request.path['id']!, request);
  const link = files.address(`booking/locations/${location.id}`);
  // One set of squares feeds both files, so image and PDF hold the same link.
  const squares = qrCode(link);
  return {
    data: {
      qr: { link, image: files.add(squaresPng(squares)), pdf: files.add(squaresPdf(squares)) },
      clients: {
        code: `VARNEL-${location.id.padStart(4, '0')}`,
        location_link: link,
        business_link: files.address(`booking/businesses/${String(location.links['business'])}`),
      },
    },
  };
}

/** Stands for the page where clients book. */
function bookingPage({ path, store }: ApiRequest): Content {
  const { type = '', id = '' } = path;
  // The type comes from the address and names the store type read below, so `booking/clients/1`
  // ends here.
  if (!['locations', 'businesses'].includes(type)) throw notFound();
  const name = String(store.get(type, id).attributes['name']).replace(/[<&]/g, '');
  return new Content(`<!doctype html><title>Booking</title><h1>${name}</h1>`, 'text/html; charset=utf-8');
}
