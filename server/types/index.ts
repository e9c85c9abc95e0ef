import type { Endpoint } from '../http';
import type { RecordType } from '../json-api/record-type';
import { appointmentEndpoints } from '../requests/appointments';
import { commissionEndpoints } from '../requests/commissions';
import { dashboardEndpoints } from '../requests/dashboard';
import { depositEndpoints } from '../requests/deposits';
import { demoEndpoints } from '../requests/demo-data';
import { linkEndpoints } from '../requests/links';
import { messageEndpoints } from '../requests/messages';
import { reportEndpoints } from '../requests/reports';
import { saleEndpoints } from '../requests/sales';
import { scheduleEndpoints } from '../requests/schedules';
import { appointmentTypes } from './appointments';
import { businessTypes } from './businesses';
import { clientEndpoints, clientTypes } from './clients';
import { commissionTypes } from './commissions';
import { employeeEndpoints, employeeTypes } from './employees';
import { mediaEndpoints, mediaTypes } from './media';
import { messageTypes } from './messages';
import { notificationEndpoints, notificationTypes } from './notifications';
import { paymentTypes } from './payments';
import { referenceTypes } from './reference';
import { reviewEndpoints, reviewTypes } from './reviews';
import { saleTypes } from './sales';
import { serviceTypes } from './services';
import { ticketTypes } from './tickets';
import { userTypes } from './users';
import { walletTypes } from './wallets';

/** Every type that the server knows. */
export const recordTypes: RecordType[] = [
  ...referenceTypes, //
  ...appointmentTypes,
  ...businessTypes,
  ...clientTypes,
  ...commissionTypes,
  ...employeeTypes,
  ...mediaTypes,
  ...messageTypes,
  ...notificationTypes,
  ...paymentTypes,
  ...reviewTypes,
  ...saleTypes,
  ...serviceTypes,
  ...ticketTypes,
  ...userTypes,
  ...walletTypes,
];

/** Requests that are more than reading and saving a record. They come before the general ones. */
export const specialEndpoints: Endpoint[] = [
  ...appointmentEndpoints, //
  ...clientEndpoints,
  ...commissionEndpoints,
  ...dashboardEndpoints,
  ...demoEndpoints,
  ...depositEndpoints,
  ...employeeEndpoints,
  ...linkEndpoints,
  ...mediaEndpoints,
  ...messageEndpoints,
  ...notificationEndpoints,
  ...reportEndpoints,
  ...reviewEndpoints,
  ...saleEndpoints,
  ...scheduleEndpoints,
];
