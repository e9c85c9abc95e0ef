import type { BaseResource } from '../../json-api/base-resource';
import { fullNameOf, type Named } from '../../records/contact';

/** What screen readers call the row of a record: without it they add the names of all buttons in the row. */
export function recordName({ attributes }: BaseResource): string | undefined {
  const { name, ...person } = attributes as Partial<Named> & { name?: string };
  return name ?? (person.first_name ? fullNameOf(person as Named) : undefined);
}
