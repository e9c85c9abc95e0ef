import { inject, Injectable } from '@angular/core';
import type { Client } from '../../records/clients/client';
import { ConfirmedChange } from '../../kit/dialogs/confirmation/confirmed-change';

/** Deletes clients and brings them back. Both ask first, and reject when the user thinks better of it. */
@Injectable({ providedIn: 'root' })
export class ClientRemoval {
  private readonly changes = inject(ConfirmedChange);

  delete(client: Client): Promise<unknown> {
    return this.changes.ask(() => client.delete(), {
      title: 'Delete client',
      label: 'Are you sure you want to delete this client?',
    });
  }

  restore(client: Client): Promise<unknown> {
    return this.changes.ask(() => client.restore(), {
      title: 'Restore client',
      label: 'Are you sure you want to restore this client?',
    });
  }
}
