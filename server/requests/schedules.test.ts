/*
 * Saves schedules through the batch endpoint and checks both what changed and what had to stay.
 * `timesOf` turns the hours of an employee into short texts, so whole schedules can be compared
 * before and after. The tests use one server in turn, and the last one depends on shifts of
 * employee 3 that the earlier ones leave alone.
 */
import assert from 'node:assert/strict';
import { after, describe, it } from 'node:test';
import { today } from '../json-api/time';
import { startTestServer } from '../testing';

const server = await startTestServer();
after(() => server.close());
await server.signIn('owner');

/**
 * `Date.UTC` carries over the year: in January 2024 the offset -1 gives month index -1, which is
 * December 2023. Taking the first of the month avoids days that a shorter month lacks.
 */
const [month, lastMonth] = [0, -1].map((offset) => {
  const [year, number] = today('Europe/Sofia').split('-').map(Number) as [number, number];
  return new Date(Date.UTC(year, number - 1 + offset, 1)).toISOString().slice(0, 7);
}) as [string, string];

/** One employee's times, as "DAY START-END at LOCATION". */
async function timesOf(employee: string, type: 'work' | 'break') {
  // Work and breaks are fetched apart, so a test can show that one changed and the other did not.
  const filters = `filter[employee_id]=${employee}&filter[working_hour_type]=${type}`;
  const { body } = await server.request('GET', `v1/working-hours?${filters}&page[size]=1000&include=location`);
  return body.data.map(({ attributes, relationships }) => {
    const [start, end] = [String(attributes['start']), String(attributes['end'])];
    const location = (relationships['location'] as { data: { id: string } | null }).data?.id;
    // Cuts the parts out of the text, without any shift of time zone: 12:00 to 16:00 on the 14th
    // at location 1 ends in `-14 12:00-16:00 at 1`.
    return `${start.slice(0, 10)} ${start.slice(11, 16)}-${end.slice(11, 16)} at ${location}`;
  });
}

const save = (data: object) => server.request('POST', 'v1/working-hours/batch/update', { data });

describe('schedules', () => {
  it('of a location become what was sent, and its staff keep their shifts', async () => {
    const shifts = await timesOf('3', 'work');
    // The date is only there to fill the format; the answer below must show bare times with the
    // day sent.
    const time = { day: 2, start: '2024-05-01 11:00:00', end: '2024-05-01 15:30:00', working_hour_type: 'work' };
    const data = [{ type: 'working-hours', attributes: time }];
    await save({ resources: [{ id: '1', type: 'locations', relationships: { workingHours: { data } } }] });

    const { body } = await server.request('GET', 'v1/locations/1?include=workingHours');
    // Compares the full list, so old hours that stayed would fail the test as well.
    assert.deepEqual(
      body.included.map(({ attributes }) => [attributes['day'], attributes['start'], attributes['end']]),
      [[2, '11:00', '15:30']],
    );
    assert.deepEqual(await timesOf('3', 'work'), shifts);
  });

  it('of an employee change one month at one location, and no breaks', async () => {
    // Silvia works at two locations.
    const [before, breaks, others] = [
      await timesOf('8', 'work'),
      await timesOf('8', 'break'),
      await timesOf('3', 'work'),
    ];
    // Matches just what the save may touch: this month at location 1.
    const isReplaced = (time: string) => time.startsWith(month) && time.endsWith('at 1');
    // Makes sure there is something to replace and something older to keep; otherwise the test
    // would pass without proving anything.
    assert.equal(before.some(isReplaced) && before.some((time) => time.startsWith(lastMonth)), true);
    // A single shift for the whole month, so all others of that month at this location must go.
    const attributes = { start: `${month}-14 12:00:00`, end: `${month}-14 16:00:00`, working_hour_type: 'work' };
    await save({
      start: `${month}-01 00:00:00`,
      end: `${month}-31 23:59:59`,
      location_id: '1',
      resources: [{ id: 8, type: 'employees', relationships: { workingHours: { data: [{ attributes }] } } }],
    });

    const kept = before.filter((time) => !isReplaced(time));
    // Both sides are sorted because the order of the list is not the point here.
    assert.deepEqual((await timesOf('8', 'work')).sort(), [...kept, `${month}-14 12:00-16:00 at 1`].sort());
    // The second employee was not among the resources sent, so those shifts must be the same too.
    assert.deepEqual([await timesOf('8', 'break'), await timesOf('3', 'work')], [breaks, others]);
  });

  it('are there to print, and to send only for those who may', async () => {
    // Turning the parts into numbers drops the leading zero, so May is sent as 5 and the endpoint
    // has to pad it.
    const [year, number] = month.split('-').map(Number);
    const path = `v1/working-hours/download?year=${year}&month=${number}&location_id=1&employee_id=3`;
    const headers = { Authorization: `Bearer ${server.token()}` };
    // Uses `fetch` with the token because the answer is a PDF and its raw text is needed.
    const file = await fetch(`${server.apiUrl}${path}`, { headers });
    assert.equal(file.headers.get('content-type'), 'application/pdf');
    // `[^]*` also runs across line breaks. The pattern finds name and hours only while the PDF
    // holds its text uncompressed.
    assert.match(await file.text(), /^%PDF-[^]*Martin[^]*09:00 - 18:00/);

    // This user lacks the right to send shifts. The owner signs in again afterwards.
    await server.signIn('petya.koleva');
    const answer = await server.request('POST', 'v1/working-hours/send', { location_id: 1, year, month: number });
    assert.equal(answer.status, 403);
    await server.signIn('owner');
  });
});
