import { forbidden, notFound } from './api-error';
import type { Context } from './context';
import { anyType } from './record-type';
import type { SentResource } from './save';
import type { Row } from './store';

/** The business that a record belongs to; none for what all share, such as countries. */
export function businessOf(row: Row, context: Context): Row | undefined {
  if (row.type === 'businesses') return row;
  const { store } = context;
  for (const name of ownersOf(row.type, context)) {
    const owner = store.linkedOne(row, name);
    const business = owner && businessOf(owner, context);
    if (business) return business;
  }
  return undefined;
}

/** The to-ones that lead to the business, the shortest way first. */
function ownersOf(type: string, { store }: Context): string[] {
  const { one, belongsTo = [] } = store.definition(type);
  return one?.['business'] ? ['business', ...belongsTo] : belongsTo;
}

/** A user sees what all share and what belongs to a business where they work or that they own. */
export function isVisible(row: Row, context: Context): boolean {
  return visibility(context)(row);
}

/** Tests many rows, and looks at each business once. */
export function visibility(context: Context): (row: Row) => boolean {
  const open = new Map<Row, boolean>();
  return (row) => {
    const visible = context.store.definition(row.type).visible;
    if (visible) return visible(row, context);
    const business = businessOf(row, context);
    if (!business) return true;
    if (!open.has(business)) open.set(business, worksIn(business, context));
    return open.get(business)!;
  };
}

export function worksIn(business: Row, context: Context): boolean {
  if (!context.user) return false;
  return isOwner(business, context.user) || Boolean(employeeOf(business, context));
}

export function isOwner(business: Row, user: Row): boolean {
  return String(business.attributes['owner_id']) === user.id;
}

/** The user's own employee record in a business. */
export function employeeOf(business: Row, { store, user }: Context): Row | undefined {
  return store
    .linked(business, 'employees')
    .find(({ attributes }) => String(attributes['user_id']) === user?.id && !attributes['deleted_at']);
}

export function permissionsIn(business: Row, context: Context): Row[] {
  if (context.user && isOwner(business, context.user)) return context.store.rows('permissions');
  const employee = employeeOf(business, context);
  return employee ? context.store.linked(employee, 'permissions') : [];
}

/** What no permission allows. */
const onlyForOwners = ['v1.businesses.delete'];

/** Everybody but the owner needs the permission of that name, where there is one. */
export function demand(permission: string, business: Row | undefined, context: Context): void {
  if (!business) return;
  if (!worksIn(business, context)) throw notFound();
  if (onlyForOwners.includes(permission)) return demandOwner(business, context);
  const named = ({ attributes }: Row) => attributes['name'] === permission;
  if (!context.store.rows('permissions').some(named) || permissionsIn(business, context).some(named)) return;
  throw forbidden();
}

/** The server itself, which has no user, may do everything. */
export function demandOwner(business: Row, { user }: Context): void {
  if (user && !isOwner(business, user)) throw forbidden();
}

/** Nobody but the owner changes his own permissions, or gives somebody one that he lacks. */
export function demandGrant(wanted: string[], employee: Row | undefined, business: Row, context: Context): void {
  if (!context.user || isOwner(business, context.user)) return;
  const idsOf = (permissions: Row[]) => permissions.map(({ id }) => id);
  const held = idsOf(employee ? context.store.linked(employee, 'permissions') : []);
  const own = idsOf(permissionsIn(business, context));
  const added = wanted.filter((id) => !held.includes(id));
  const isChanged = added.length > 0 || held.some((id) => !wanted.includes(id));
  const isOwn = employee === employeeOf(business, context);
  if (isOwn ? isChanged : added.some((id) => !own.includes(id))) throw forbidden();
}

/** The business for which a new record is sent. */
export function businessOfSent(type: string, sent: SentResource, context: Context): Row | undefined {
  const { store } = context;
  const businessId = sent.attributes?.['business_id'];
  for (const name of ownersOf(type, context)) {
    const data = [sent.relationships?.[name]?.data ?? []].flat()[0];
    const declared = store.definition(type).one?.[name] ?? '';
    const ownerType = declared === anyType ? (data?.type ?? '') : declared;
    const owner = data?.id && store.hasType(ownerType) ? store.find(ownerType, String(data.id)) : undefined;
    const business = owner && businessOf(owner, context);
    if (business) return business;
  }
  return businessId ? store.find('businesses', String(businessId)) : undefined;
}
