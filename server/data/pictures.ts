/*
 * Draws SVG portraits and interiors from a few numbers and colours and stores them as media. Both
 * kinds go through `addPicture`, which adds the row and then the file. They are tied to their
 * owner in opposite ways: a person links to the avatar, while an interior links back to its owner
 * as `model`. The same input gives the same drawing.
 */
import { Content } from '../http';
import type { Context } from '../json-api/context';
import { address, type Row } from '../json-api/store';
import { storeFile } from '../types/media';

const grounds = ['#f9cedc', '#d7f1f9', '#fce2c9', '#b2eaca', '#e9e7fd'];
const skins = ['#f6cfb2', '#e8b48f', '#c98a62', '#8f5a3c'];
const hairs = ['#2b2320', '#6b3f26', '#b5622e', '#d9a441', '#8b8f98'];

/** Draws a person. The number decides what they look like. */
function portrait(number: number): string {
  // The step sets how many numbers in a row share a colour. Number 7 takes hair 7 % 5 = 2, clothes
  // floor(7 / 2) % 4 = 3 and skin floor(7 / 3) % 4 = 2. Numbers must be whole and not negative, or
  // the index misses the list.
  const choose = (colours: string[], step: number) => colours[Math.floor(number / step) % colours.length]!;
  const hair = choose(hairs, 1);
  // Odd numbers get long hair. It is painted right after the background, so that shoulders and
  // face cover its middle.
  const long = number % 2 ? `<path d="M27 46c0-40 46-40 46 0v26H27z" fill="${hair}"/>` : '';
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="300" height="300">
<rect width="100" height="100" fill="${choose(grounds, 1)}"/>${long}
<path d="M18 100c0-22 16-28 32-28s32 6 32 28z" fill="${choose(['#44619a', '#14794f', '#8a5200', '#655fa9'], 2)}"/>
<path d="M43 60h14v14c0 6-14 6-14 0z" fill="${choose(skins, 3)}"/>
<ellipse cx="50" cy="46" rx="18" ry="21" fill="${choose(skins, 3)}"/>
<path d="M31 44c-2-30 40-30 38 0-6-12-12-14-19-14s-13 2-19 14z" fill="${hair}"/>
<circle cx="43" cy="47" r="2" fill="#172033"/><circle cx="57" cy="47" r="2" fill="#172033"/>
<path d="M44 57q6 5 12 0" fill="none" stroke="#172033" stroke-width="1.6" stroke-linecap="round"/></svg>`;
}

/** Draws a mirror, a chair and a plant in the given colour. */
function interior(colour: string, number: number): string {
  // The chair stands at 150, 220, 290 or 360, and the fifth picture starts over at 150. At 360 the
  // mirror ends at 470, just left of the plant pot at 478.
  const chair = 150 + (number % 4) * 70;
  // Colours come without the leading `#`, which is added here, unlike those in the lists for
  // portraits.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 400" width="600" height="400">
<rect width="600" height="400" fill="#f4f6fa"/><rect y="300" width="600" height="100" fill="#${colour}" opacity=".35"/>
<rect x="${chair - 40}" y="60" width="150" height="170" rx="75" fill="#fff" stroke="#${colour}" stroke-width="10"/>
<path d="M${chair} 220h70v60h-70zm-14 60h98v22h-98zm38 22h22v44h-22zm-24 44h70v10h-70z" fill="#172033"/>
<path d="M500 330q-40-90 0-150q40 60 0 150z" fill="#02d084"/><rect x="478" y="320" width="44" height="40" fill="#ff6801"/>
</svg>`;
}

function addPicture(name: string, drawing: string, attributes: object, context: Context, model?: Row): Row {
  const links = { model: model ? address(model) : null };
  const media = context.store.add('media', { file_name: `${name}.svg`, ...attributes }, links);
  storeFile(media, new Content(drawing, 'image/svg+xml'), context);
  return media;
}

/** Gives a person a picture. */
export function addPortrait(person: Row, number: number, context: Context): void {
  const attributes = { collection_name: 'avatar', business_id: String(person.links['business'] ?? '') };
  const name = String(person.attributes['first_name']).toLowerCase();
  // The picture is added without a model, so this link is what ties it to the person.
  context.store.link(person, 'avatar', addPicture(name, portrait(number), attributes, context).id);
}

export function addInteriors(owner: Row, colours: string[], context: Context): void {
  // Order starts at 0 but file names at 1: the first colour gives `picture-1.svg` with
  // `order_index` 0.
  for (const [order_index, colour] of colours.entries()) {
    addPicture(`picture-${order_index + 1}`, interior(colour, order_index), { order_index }, context, owner);
  }
}
