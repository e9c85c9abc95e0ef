/*
 * Dialog form for one resource, built on RecordForm, which gets the service, the relationships to
 * include and the form group from the fields here. With an id the record is loaded and filled into
 * the form, without one the form starts from its defaults. The overrides add what the base is not
 * left to do alone: the location and business relationships, and a reload of the session before
 * the dialog ends.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { RecordForm } from '../../kit/forms/record-form';
import type { Location } from '../../records/business/location';
import { ResourcesService, type Resource } from '../../records/services/resource';
import { SessionService } from '../../session/session.service';

/** Creates, changes, deletes and restores a room, a chair or a device. */
@Component({
  selector: 'app-add',
  standalone: false,
  template: `
    <vn-form-dialog [record]="this" [formGroup]="form" [title]="resourceId() ? 'Edit resource' : 'New resource'">
      <vn-form-input formControlName="name" label="Name" [placeholder]="'Name' | translate" />
      <vn-form-input
        formControlName="description"
        type="textarea"
        label="Description"
        [placeholder]="'Description' | translate"
      />
      <vn-form-select-location formControlName="location" label="Location" [defaultOption]="true" />
      <vn-form-switch formControlName="active" label="Active resource" />
    </vn-form-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<Resource> implements OnInit {
  /** None for a new one. */
  readonly resourceId = model<string | null>(null);

  override readonly thing = 'resource';
  protected override readonly logger = new Logger('app-add');
  protected override readonly records = inject(ResourcesService);
  /**
   * Fill reads the location from the loaded record, so it has to come along.
   */
  protected override readonly include = ['location'];
  /**
   * Name and location are required, the description is not. A new resource starts active, and a
   * reset returns that switch to true instead of null.
   */
  protected override readonly form = new FormGroup({
    name: new FormControl<string | null>(null, Validators.required),
    description: new FormControl<string | null>(null),
    location: new FormControl<Location | null>(null, Validators.required),
    active: new FormControl(true, { nonNullable: true }),
  });
  private readonly business = inject(CurrentSession).business;
  private readonly session = inject(SessionService);

  ngOnInit(): void {
    const id = this.resourceId();
    // Without an id nothing is loaded and the defaults stay.
    if (id) this.loadDataFromServer(id);
  }

  protected override fill(resource: Resource): void {
    super.fill(resource);
    // The location is a relationship, not an attribute, and is set by itself; patchValue leaves
    // the other controls as super.fill left them.
    this.form.patchValue({ location: resource.relationships.location.data ?? null });
  }

  protected override write(resource: Resource): void {
    super.write(resource);
    // The business comes from the current session and not from the form, so the user has no
    // control for it.
    resource.addRelationship(this.business(), 'business');
    resource.addRelationship(this.form.controls.location.value, 'location');
  }

  /** The change is stored, whatever becomes of the reload. */
  protected override async finish(): Promise<void> {
    // Without the catch a failed reload would reject here, and save() would never be reached.
    await this.session.load().catch(() => undefined);
    this.save();
  }
}
