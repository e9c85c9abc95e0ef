import type { Endpoint } from '../http';
import type { Context } from '../json-api/context';
import type { RecordType } from '../json-api/record-type';
import { matching } from '../json-api/list';
import type { Row } from '../json-api/store';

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

const waitingBookings = { appointment_status_id: '1', created_channel: 'shared_mobile_application' };

export const notificationEndpoints: Endpoint[] = [
  {
    method: 'POST',
    path: 'v1/notifications/read-all',
    answer: ({ store, user }) => {
      const read_at = new Date().toISOString();
      for (const { attributes, links } of store.rows('notifications')) {
        if (links['user'] === user!.id) attributes['read_at'] ??= read_at;
      }
      return { data: null };
    },
  },
];

/** Tells a user about something, in the application and at once. */
export function notify(user: Row, notification: string, data: object, { store, events }: Context): void {
  store.add('notifications', { notification, data }, { user: user.id });
  events.publishToUser(user.id, 'notifications.database.created', { notification, data });
}
