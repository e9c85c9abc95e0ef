import { Directive, DestroyRef, inject, linkedSignal, model, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import { isCutOff, quietly } from '../../../json-api/guarding';
import { followChanges } from '../../../json-api/record-changes';
import { isAnswerLost } from '../../../json-api/saving/lost-answer';
import { ClientsService, type Client } from '../../../records/clients/client';
import { NotesService } from '../../../records/clients/note';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { injectContactPermission } from '../../../session/contact-permission';

/** What the profiles of both layouts have in common: one client to look at. */
@Directive()
export abstract class ClientProfile extends BaseModal implements OnInit {
  readonly clientId = model.required<string>();

  /** A copy of the profile's own: at first what is known already, then the server's answer. */
  protected readonly client = signal<Client | null>(null);
  protected readonly isFavorite = linkedSignal(() => this.client()?.attributes.favorite ?? false);
  protected readonly hasPermissionToSensitiveInfo = injectContactPermission();

  protected abstract readonly logger: Logger;
  /** The relationships that the profile shows. */
  protected abstract readonly include: string[];
  protected readonly clients = inject(ClientsService);
  protected readonly destroyRef = inject(DestroyRef);
  private readonly toasts = inject(ToastService);
  /** The server has answered once. */
  private isThere = false;

  constructor() {
    super();
    followChanges([this.clients, inject(NotesService)], ({ type, id }) => {
      const isAbout = type !== this.clients.type || !id || id === this.clientId();
      if (isAbout) quietly(() => this.load());
    });
  }

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    this.clients
      .get(this.clientId(), { include: this.include })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (client) => {
          this.isThere ||= client.loaded;
          // Of somebody who was never seen before nothing is known until the server answers.
          if (client.loaded || client.names()) this.show(client);
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          // It was there a moment ago, and is only not shown anew.
          if (this.isThere) return;
          // Without a connection or a session nobody knows, and the user has been told.
          if (!isAnswerLost(err) && !isCutOff(err)) this.toasts.error('Client not found');
          this.close();
        },
      });
  }

  protected show(client: Client): void {
    this.client.set(client);
  }

  protected edit(): void {
    void this.clients.openClientsForm(this.client()!.copy());
  }

  protected async toggleFavorite(): Promise<void> {
    const client = this.client()!;
    await client.changeFavourite();
    if (client === this.client()) this.isFavorite.set(client.attributes.favorite);
  }
}
