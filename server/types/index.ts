import type { Endpoint } from '../http';
import type { RecordType } from '../json-api/record-type';
import { appointmentTypes } from './appointments';
import { businessTypes } from './businesses';
import { clientTypes } from './clients';
import { commissionTypes } from './commissions';
import { employeeTypes } from './employees';
import { mediaTypes } from './media';
import { messageTypes } from './messages';
import { notificationTypes } from './notifications';
import { paymentTypes } from './payments';
import { referenceTypes } from './reference';
import { reviewTypes } from './reviews';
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
export const specialEndpoints: Endpoint[] = [];
