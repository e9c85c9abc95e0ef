import type { Context } from './context';
import type { Row } from './store';

/** The business that a record belongs to; none for what all share, such as countries. */
export function businessOf(row: Row, context: Context): Row | undefined {
  if (row.type === 'businesses') return row;
  const { store } = context;
  const { one, belongsTo } = store.definition(row.type);
  if (one?.['business']) return store.linkedOne(row, 'business');
  const owner = belongsTo && store.linkedOne(row, belongsTo);
  return owner ? businessOf(owner, context) : undefined;
}

/** A user sees what all share and what belongs to a business where they work or that they own. */
export function isVisible(row: Row, context: Context): boolean {
  const visible = context.store.definition(row.type).visible;
  if (visible) return visible(row, context);
  const business = businessOf(row, context);
  return !business || worksIn(business, context);
}

export function worksIn(business: Row, { store, user }: Context): boolean {
  if (!user) return false;
  return isOwner(business, user) || store.linked(business, 'employees').some((employee) => isAccount(employee, user));
}

export function isOwner(business: Row, user: Row): boolean {
  return String(business.attributes['owner_id']) === user.id;
}

function isAccount(employee: Row, user: Row): boolean {
  return String(employee.attributes['user_id']) === user.id && !employee.attributes['deleted_at'];
}

/** The user's own employee record in a business. */
export function employeeOf(business: Row, { store, user }: Context): Row | undefined {
  return user ? store.linked(business, 'employees').find((employee) => isAccount(employee, user)) : undefined;
}
