import { Injectable, signal } from '@angular/core';
import type { Business } from '../../records/business/business';
import type { User } from '../../records/users/user';

/**
 * Who is signed in and where, to look at only. `SessionService` fills it; whatever runs before the sign-in page reads
 * it here, so that the records and their services need not be there yet.
 */
@Injectable({ providedIn: 'root' })
export class CurrentSession {
  readonly user = signal<User | null>(null);
  readonly business = signal<Business | null>(null);
}
