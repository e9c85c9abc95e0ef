import type { Endpoint } from '../http';
import type { RecordType } from '../json-api/record-type';
import { businessTypes } from './businesses';
import { employeeTypes } from './employees';
import { referenceTypes } from './reference';
import { userTypes } from './users';

/** Every type that the server knows. */
export const recordTypes: RecordType[] = [
  ...referenceTypes, //
  ...businessTypes,
  ...employeeTypes,
  ...userTypes,
];

/** Requests that are more than reading and saving a record. They come before the general ones. */
export const specialEndpoints: Endpoint[] = [];
