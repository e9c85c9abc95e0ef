/*
 * Lists two screens for the owner, each with the path that opens it.
 */
import type { Screen } from '../helpers/screen';

export const screens: Screen[] = [
  { name: 'pending-appointments', path: '/pending-approvals/appointments', user: 'owner' },
  { name: 'pending-clients', path: '/pending-approvals/clients', user: 'owner' },
];
