import type { ListQuery } from '../../json-api/request';

/** What the lists of both layouts show. */
export const wantedOfResources: ListQuery = {
  fields: { resources: ['name', 'active', 'order_index', 'location', 'deleted_at'] },
  include: ['location'],
};
