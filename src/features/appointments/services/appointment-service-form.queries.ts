/*
 * Names the relations and fields to ask of the server in two JSON:API queries that lead to the
 * same price, service, employees and resources. One starts from a saved booking, the other from
 * the price itself, and `BookedServiceSource.readPrice` chooses between them. Where a type has a
 * field list, a relation has to stand in it as well as in `include`, or the link to the included
 * records is missing.
 */
import type { RecordQuery } from '../../../json-api/request';

/**
 * Shared by both queries, so that people and resources arrive with the same fields either way. The
 * `locations` of employees are needed to tell who works at a location.
 */
const choices = {
  'service-employees': ['active', 'employee'],
  employees: ['active', 'first_name', 'last_name', 'in_appointments', 'deleted_at', 'locations'],
  resources: ['name', 'deleted_at', 'location'],
  locations: ['name', 'deleted_at'],
};

/** A saved booked service, for all that its price and its service offer. */
export const bookedServiceQuery: RecordQuery = {
  include: [
    'servicePrice.children',
    'servicePrice.service.employees.employee.locations',
    'servicePrice.service.resources.location',
    'employees',
    'resources.location',
  ],
  fields: {
    'appointment-services': [
      'start_at',
      'start_at_input',
      'extra_time_type',
      'extra_time_duration',
      'auto_calculate',
      'duration',
      'servicePrice',
      'employees',
      'price',
      'price_type',
    ],
    'service-prices': [
      'name',
      'employee_id',
      'location_id',
      'deleted_at',
      'price',
      'price_type',
      'duration',
      'children',
      'employee',
      'location',
      'service',
    ],
    services: ['name', 'extra_time_type', 'employees_at_once', 'employees', 'resources'],
    ...choices,
  },
};

/**
 * Unlike the query above, this asks for the service's `extra_time_duration`, which
 * `BookedServiceSource.create` copies into a new booking; a saved booking brings its own.
 */
export const servicePriceQuery: RecordQuery = {
  include: ['children', 'service.employees.employee.locations', 'service.resources.location'],
  fields: {
    'service-prices': [
      'employee_id',
      'location_id',
      'name',
      'price',
      'deleted_at',
      'duration',
      'price_type',
      'children',
      'service',
      'employee',
      'location',
    ],
    services: ['name', 'employees_at_once', 'extra_time_type', 'extra_time_duration', 'employees', 'resources'],
    ...choices,
  },
};
