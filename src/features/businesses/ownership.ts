import type { Business } from '../../records/business/business';
import type { User } from '../../records/users/user';

/** Both numbers may come as texts. */
export function isOwned({ attributes }: Business, user: User | null): boolean {
  return !!user && String(attributes.owner_id) === String(user.attributes.user_id);
}
