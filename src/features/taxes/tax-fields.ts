/** What the lists show of each tax. */
export const taxFields = { taxes: ['name', 'active', 'rate', 'order_index', 'deleted_at'] };
