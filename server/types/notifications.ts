/*
 * Describes notifications, which are shown to the user they are linked to, and news, which any
 * signed-in user may read. A list of notifications also carries two counts of what waits for an
 * answer, found by filtering bookings and user locations in the same context.
 */
import type { Context } from '../json-api/context';
import type { RecordType } from '../json-api/record-type';
import { matching } from '../json-api/list';

export const notificationTypes: RecordType[] = [
  {
    type: 'notifications',
    attributes: { read_at: null },
    computed: { notification: '', data: {}, created_at: '' },
    one: { user: 'users' },
    filters: { unread: ({ attributes }, value) => !attributes['read_at'] === (value === '1') },
    visible: ({ links }, { user }) => links['user'] === user?.id,
    meta: (context) => ({
      counts: {
        waiting_online_bookings: matching('appointment-clients', { filters: waitingBookings }, context).length,
        waiting_user_locations: matching('user-locations', { filters: { status: 'waiting' } }, context).length,
      },
    }),
  },
  {
    type: 'news',
    fixed: true,
    attributes: {},
    computed: { title: '', description: '', body: '', created_at: '', important: false },
    many: { media: 'media.model' },
    visible: (_, { user }: Context) => Boolean(user),
  },
];

/**
 * Stands below its use, which works because meta reads it when called, after the module has
 * loaded.
 */
const waitingBookings = { appointment_status_id: '1', created_channel: 'shared_mobile_application' };
