/*
 * Turns a text table into the studio's clients, with groups, referral sources, notes and one
 * linked online account. Groups and sources are stored first because clients link to their ids.
 * Properties the table lacks come from remainders of the line's position, so the data is the same
 * each time apart from dates. The resulting map, keyed by full name, is how other data finds a
 * client.
 */
import type { Context } from '../json-api/context';
import { address, type Row } from '../json-api/store';
import { today } from '../json-api/time';
import { addPerson, daysAgo } from './people';
import { addPortrait } from './pictures';
import { named } from './reference';

/** Name, gender, birthday and what the groups column says; the e-mail comes from the name. */
const people = `
Ana Todorova|f|1988-04-12|1,2
Kalina Boneva|f|1979-11-30|3
Petya Ruseva|f|1995-06-21|1
Laura Minkova|f|1991-03-08|1,3
Geri Vasova|f|1984-09-17|
Denitsa Rok|f|1990-01-25|3
Georgi Nedev|m|1982-07-02|1
Martin Kolev|m|1997-12-11|5
Peter Hadley|m|1975-05-05|
Stefan Iliev|m|1989-08-19|
Boyan Tsenev|m|1993-10-27|5
Nikola Dimov|m|2001-02-14|5
Emil Ivov|m|1968-06-30|7
Viktor Lazarov|m|1986-03-22|
Kiril Manev|m|1994-04-04|
Daniel Moore|m|1980-12-24|
Silvia Raeva|f|1992-02-29|4
Yana Petkova|f|1999-07-15|4,5
Rali Genova|f|1987-05-28|4
Tanya Marinova|f|1973-10-10|4
Мария Павлова|f|1981-01-06|1
Нели Савова|f|1996-09-09|
Зорница Канева|f|1985-11-03|
Елица Йорданова|f|1978-08-08|7
Rumyana Chakarova|f|1965-03-31|7
Bilyana Stancheva|f|1990-12-01|1
Hannah Weiss|f|1998-06-06|
Desislava Nikova|f|1983-02-18|3
Polina Geneva|f|2003-05-12|5
Simeon Vidov|m|1977-07-27|
Oleg Danchev|m|1991-11-11|
Asen Radkov|m|1988-10-02|1
Marco Velli|m|1970-04-25|
Ilian Sotirov|m|1995-01-19|
Irina Popova|f|1986-06-14|3
Гергана Димитрова-Александрова|f|1993-03-03|
Teodora Hristova|f|2000-08-23|5
Alexandra Konstantinova-Bogdanova|f|1989-12-29|2
Mihail||1992-09-05|
Radost Angelova|f|1994-05-17|
`;

/**
 * The table's last column counts these from 1, so a new name belongs just before the last, which
 * is picked by its place at the end.
 */
const groupNames = [
  ...['Regulars', 'VIP', 'Colour club', 'Nail art', 'Students', 'Brides', 'Pensioners', 'Friends of the house'],
  ...['Sensitive skin', 'Early birds', 'Saturday people', 'Teachers', 'Neighbours', 'Gift cards', 'Film crew'],
  ...['Новодошли', 'Winter 2023'],
];

const sources = ['Instagram', 'Google', 'A friend', 'Walked by', 'Приятел', 'Wedding fair'];

export type Clients = Map<string, Row>;

/** Forty clients and a deleted one, by name. Radost has never come. */
export function addClients(context: Context, studio: Row): Clients {
  const { store } = context;
  const business = studio.id;
  const bulgaria = named(store, 'countries', 'BG');
  const groups = groupNames.map(
    (name, order_index) =>
      store.add('client-groups', { name, order_index, active: name !== 'Winter 2023' }, { business }).id,
  );
  const sourceIds = sources.map((name) => store.add('referral-sources', { name, color: '8fd0fc' }, { business }).id);
  const clients: Clients = new Map();
  // Without the trim, the line breaks around the table would produce two nameless clients.
  // Inserting a line in the middle shifts the index of everybody below, and with it their flags,
  // phone numbers and dates.
  for (const [index, line] of people.trim().split('\n').entries()) {
    const [name = '', gender, birthdate, memberships = ''] = line.split('|');
    // Only the first two words are used. "Mihail" has no second, so the default makes his last
    // name null.
    const [first_name = '', last_name = null] = name.split(' ');
    // Without the u flag's help \w covers only ASCII letters, digits and underscore, so Cyrillic
    // names fail the test; they get no e-mail and Bulgarian as their language.
    const latin = /^[\w-]+$/.test(first_name);
    // Ana, index 0, gets 885550101, while indexes 5, 18 and 31 have no number. The first six
    // clients joined within the last days, and index 6 jumps to 86 days ago. An empty groups
    // column splits into one empty string, which the filter drops before it is used as a position.
    // "1,2" gives Regulars and VIP, and every ninth client also joins the inactive Winter 2023.
    const client = store.add(
      'clients',
      {
        first_name,
        last_name,
        birthdate,
        gender: { f: 'female', m: 'male' }[gender ?? ''] ?? null,
        email: latin ? `${name.toLowerCase().replace(' ', '.')}@example.com` : null,
        phone: index % 13 === 5 ? '' : `8855501${String(index + 1).padStart(2, '0')}`,
        favorite: index % 7 === 0,
        trusted: index % 5 === 0,
        active: index % 19 !== 13,
        accept_marketing_notifications: index % 3 !== 2,
        accept_online_appointments: index % 11 !== 6,
        city: index % 4 === 3 ? 'Plovdiv' : 'Sofia',
        created_at: daysAgo(index < 6 ? index : 20 + index * 11),
      },
      {
        business,
        country: bulgaria,
        phoneCountry: bulgaria,
        language: latin ? null : named(store, 'languages', 'bg'),
        referralSource: index % 3 === 1 ? sourceIds[index % sourceIds.length]! : null,
        groups: [
          ...memberships
            .split(',')
            .filter(Boolean)
            .map((place) => groups[Number(place) - 1]!),
          ...(index % 9 ? [] : [groups.at(-1)!]),
        ],
        disabledNotificationChannels: index % 8 === 3 ? [named(store, 'notification-channels', 'sms')] : [],
      },
    );
    // Names must be unique, since a second client of the same name would replace the first in the
    // map though both stay in the store.
    clients.set(name, client);
  }
  // Somebody's birthday is always today.
  const day = today('Europe/Sofia').slice(4);
  // Compares the month and day only, as in "-04-12". If nobody matches, Ana's birthday is moved to
  // today.
  if (![...clients.values()].some(({ attributes }) => String(attributes['birthdate']).endsWith(day))) {
    clients.get('Ana Todorova')!.attributes['birthdate'] = `1988${day}`;
  }
  // Not put in the map, so lookups by name can't reach this deleted client.
  store.add('clients', { first_name: 'Old', last_name: 'Record', deleted_at: daysAgo(40) }, { business, groups: [] });
  addOnlineAccount(context, clients.get('Peter Hadley')!);
  addNotes(context, clients);
  return clients;
}

/** The person's own account has a picture, another number and another country. */
function addOnlineAccount(context: Context, client: Row): void {
  const account = addPerson(context, 'peter@clients.test', 'Peter', 'Hadley', {
    attributes: { phone: '7700900123', city: 'London' },
    country: 'GB',
    currency: 'GBP',
  });
  addPortrait(account, 8, context);
  // The client and the account stay separate rows, so their differing phone numbers and cities can
  // both be seen.
  context.store.link(client, 'user', account.id);
}

function addNotes({ store }: Context, clients: Clients): void {
  // The note is tied to the client's address and not to a bare id. The order restarts at 0 for
  // each client.
  const add = (name: string, note: string, color: string, visible: boolean, order_index: number) =>
    store.add('notes', { note, color, visible, order_index }, { notable: address(clients.get(name)!) });
  add('Laura Minkova', 'Sensitive scalp, patch test done in May', 'ff6565', true, 0);
  add('Laura Minkova', 'Likes her coffee without milk', '8fd0fc', false, 1);
  add('Laura Minkova', 'Colour formula: 7/1 + 8/0, 30 minutes', 'fcb900', false, 2);
  add('Georgi Nedev', 'Always late, book him before the break', 'fcb900', true, 0);
  add('Мария Павлова', 'Алергия към лак с акрилати', 'eb134c', true, 0);
}
