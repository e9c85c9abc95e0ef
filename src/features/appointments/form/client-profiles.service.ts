import { inject, Injectable } from '@angular/core';
import { Translator } from '../../../core/texts/translator';
import { ToastService } from '../../../core/toast/toast.service';
import { ask } from '../../../json-api/guarding';
import { refuse } from '../../../kit/dialogs/dialog-opener';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import { ClientsService, type Client } from '../../../records/clients/client';

/** Keeps bookings off profiles that somebody has deleted or merged with another one: nobody would find them there. */
@Injectable({ providedIn: 'root' })
export class ClientProfiles {
  private readonly clients = inject(ClientsService);
  private readonly toasts = inject(ToastService);
  private readonly translator = inject(Translator);

  /** Looks at those who are not booked yet. Rejects when one is gone, and says who. */
  async check(booked: readonly AppointmentClient[]): Promise<void> {
    const added = booked.flatMap(({ id, relationships }) => (id ? [] : (relationships.client.data ?? [])));
    const isGone = await Promise.all(added.map((client) => this.isDeleted(client)));
    const gone = added.filter((_, place) => isGone[place]);
    if (!gone.length) return;
    const names = gone.map((client) => client.names()).join(', ');
    const text = 'This profile was deleted or merged with another one: {names}. Please select the client again.';
    this.toasts.error(this.translator.translate(text, { names }));
    return refuse();
  }

  private async isDeleted({ id }: Client): Promise<boolean> {
    const client = await ask(() => this.clients.get(id, { fields: { clients: ['deleted_at'] } }));
    return !!client?.attributes.deleted_at;
  }
}
