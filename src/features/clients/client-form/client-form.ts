import { computed, DestroyRef, Directive, inject, model, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { last, lastValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { FormSave } from '../../../kit/forms/form-save';
import { FormService } from '../../../kit/forms/form.service';
import { ClientsService, type Client } from '../../../records/clients/client';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { ClientRemoval } from '../client-removal';
import { injectContactPermission } from '../contact-permission';
import { createClientFields, showChannels, showClient } from './client-form-fields';
import { ClientPicture } from './client-picture';
import { ClientWriter } from './client-writer';

const include = [
  ...['groups', 'avatar', 'disabledNotificationChannels', 'phoneCountry', 'referralSource', 'language', 'country'],
  ...['user.phoneCountry', 'user.avatar'],
];

/** Creates, changes, deletes and restores a client. Each layout has its own template around it. */
@Directive()
export abstract class ClientForm extends BaseModal implements OnInit {
  /** The one to edit, of whom only the id has to be there; none for a new one. */
  readonly client = model<Client | null>(null);
  /** The first name of a new one. */
  readonly name = model<string | null>(null);

  protected readonly business = inject(CurrentSession).business;
  protected readonly formGroup = createClientFields(this.business()?.relationships.phoneCountry.data ?? null);
  protected readonly picture = inject(ClientPicture);
  /** The client as the server has it. */
  protected readonly stored = signal<Client | null>(null);
  protected readonly isDeleted = computed(() => !!this.stored()?.attributes.deleted_at);

  protected readonly logger = new Logger('FormComponent');
  protected readonly saving = new FormSave(this.logger);
  protected readonly removing = signal<Promise<unknown> | null>(null);

  private readonly clients = inject(ClientsService);
  private readonly writer = inject(ClientWriter);
  private readonly forms = inject(FormService);
  private readonly removal = inject(ClientRemoval);
  private readonly destroyRef = inject(DestroyRef);
  private readonly maySeeContacts = injectContactPermission();

  /** Uncovers the dialog. */
  protected abstract hideLoader(): void;

  ngOnInit(): void {
    const { first_name, phone, phone_country, email } = this.formGroup.controls;
    const client = this.client();
    if (client && !this.maySeeContacts) for (const control of [phone, phone_country, email]) control.disable();
    if (this.name()) first_name.setValue(this.name());
    if (client) this.loadClientData(client.id);
    else showChannels(this.formGroup, this.business(), null);
  }

  submitForm(): void {
    this.saving.start(() => this.saveClient());
  }

  removeClient(): void {
    this.removing.set(this.removal.delete(this.stored()!));
    this.removing()!.then(
      () => this.closeDeleted(),
      () => undefined,
    );
  }

  restore(): void {
    this.removing.set(this.removal.restore(this.stored()!));
    this.removing()!.then(
      () => this.save(),
      () => undefined,
    );
  }

  protected closeDeleted(): void {
    this.save(null);
  }

  private loadClientData(id: string): void {
    this.clients
      .get(id, { include })
      // What comes before the server's answer may lack everything but the id.
      .pipe(last(), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (client) => this.show(client),
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  private show(client: Client): void {
    this.stored.set(client);
    this.picture.show(client.getAvatarThumbUrl());
    showClient(this.formGroup, client);
    showChannels(this.formGroup, this.business(), client);
    // What is stored wrongly, such as a number with blanks, would otherwise keep the form from saving without a word.
    this.formGroup.markAllAsTouched();
    this.hideLoader();
  }

  private async saveClient(): Promise<void> {
    await this.forms.isValid(this.formGroup);
    await this.picture.whenRead();
    const record = this.writer.write(this.formGroup, this.stored(), this.picture.chosen());
    this.save(await lastValueFrom(record.save()));
  }
}
