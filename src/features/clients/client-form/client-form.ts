import { Directive, inject, model, type OnInit } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import type { JsonApiDocument } from '../../../json-api/document';
import { RecordForm, type FormOutcome } from '../../../kit/forms/record-form';
import { ClientsService, type Client } from '../../../records/clients/client';
import { injectContactPermission } from '../../../session/contact-permission';
import { createClientFields, showChannels, showClient } from './client-form-fields';
import { ClientPicture } from './client-picture';
import { ClientWriter } from './client-writer';

/** Creates, changes, deletes and restores a client. Each layout has its own template around it. */
@Directive()
export abstract class ClientForm extends RecordForm<Client> implements OnInit {
  /** The one to edit, of whom only the id has to be there; none for a new one. */
  readonly client = model<Client | null>(null);
  /** The first name of a new one. */
  readonly name = model<string | null>(null);

  override readonly thing = 'client';
  protected override readonly logger = new Logger('FormComponent');
  protected override readonly records = inject(ClientsService);
  protected override readonly include = [
    ...['groups', 'avatar', 'disabledNotificationChannels', 'phoneCountry', 'referralSource', 'language', 'country'],
    ...['user.phoneCountry', 'user.avatar'],
  ];
  protected override readonly sharedLists = ['groups'];
  protected readonly business = inject(CurrentSession).business;
  protected override readonly form = createClientFields(this.business()?.relationships.phoneCountry.data ?? null);
  protected readonly picture = inject(ClientPicture);

  private readonly writer = inject(ClientWriter);
  private readonly maySeeContacts = injectContactPermission();

  ngOnInit(): void {
    const { first_name, phone, phone_country, email } = this.form.controls;
    const client = this.client();
    if (client && !this.maySeeContacts) for (const control of [phone, phone_country, email]) control.disable();
    if (this.name()) first_name.setValue(this.name());
    if (client) this.loadDataFromServer(client.id);
    else showChannels(this.form, this.business(), null);
  }

  protected override fill(client: Client): void {
    this.picture.show(client.getAvatarThumbUrl());
    showClient(this.form, client);
    if (!this.maySeeContacts) this.form.patchValue({ phone: null, email: null });
    showChannels(this.form, this.business(), client);
    // What is stored wrongly, such as a number with blanks, would otherwise keep the form from saving without a word.
    this.form.markAllAsTouched();
  }

  protected override async check(): Promise<void> {
    await super.check();
    await this.picture.whenRead();
  }

  protected override write(record: Client): void {
    this.writer.write(record, this.form, this.stored(), this.picture.chosen());
  }

  /** Openers get the answer to a save, and nothing after the other two. */
  protected override finish(outcome: FormOutcome, answer?: JsonApiDocument): void {
    this.save(outcome === 'deleted' ? null : answer);
  }
}
