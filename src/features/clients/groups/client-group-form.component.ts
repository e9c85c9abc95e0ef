/*
 * Edits the name and the active flag of a client group on top of `RecordForm`. On init the form
 * takes the suggested name and, given an id, starts loading the record; `write` adds the business
 * to what the base class puts into the group.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { RecordForm } from '../../../kit/forms/record-form';
import { ClientGroupsService, type ClientGroup } from '../../../records/clients/client-group';

/** Creates, changes and deletes one group. */
@Component({
  selector: 'app-add',
  standalone: false,
  templateUrl: './client-group-form.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientGroupFormComponent extends RecordForm<ClientGroup> implements OnInit {
  /** None for a new group. */
  readonly clientGroupId = model<string | null>(null);
  /** For a new group: the name that was looked for in vain. */
  readonly name = model<string | null>(null);

  override readonly thing = 'group';
  protected override readonly logger = new Logger('app-add clientGroup');
  protected override readonly records = inject(ClientGroupsService);
  /**
   * A new group starts active. `nonNullable` makes a reset return to these values instead of null.
   */
  protected override readonly form = new FormGroup({
    name: new FormControl('', { nonNullable: true, validators: Validators.required }),
    active: new FormControl(true, { nonNullable: true }),
  });
  private readonly session = inject(CurrentSession);

  ngOnInit(): void {
    const id = this.clientGroupId();
    // Filled in before the load starts, so that the suggestion can't overwrite what the load
    // brings.
    this.form.patchValue({ name: this.name() ?? '' });
    if (id) this.loadDataFromServer(id);
  }

  protected override write(group: ClientGroup): void {
    super.write(group);
    // The form has no control for the business, so the link is taken from the session here.
    group.addRelationship(this.session.business(), 'business');
  }
}
