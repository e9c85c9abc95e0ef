/*
 * Edits the name and the active state of a referral source in a dialog. With an id the source is
 * loaded first; without one the form keeps its starting values and serves for a new source.
 * Loading and saving come from RecordForm, and write() adds the business to what is sent.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { RecordForm } from '../../kit/forms/record-form';
import { ReferralSourcesService, type ReferralSource } from '../../records/clients/referral-source';

/** Creates, changes, deletes and restores one referral source. */
@Component({
  selector: 'app-add',
  standalone: false,
  template: `
    <vn-form-dialog
      [record]="this"
      [formGroup]="form"
      [title]="referralSourceId() ? 'Edit referral source' : 'New referral source'"
    >
      <vn-form-input formControlName="name" label="Referral name" />
      <vn-form-switch formControlName="active" label="Active referral source" />
    </vn-form-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<ReferralSource> implements OnInit {
  /** None for a new one. */
  readonly referralSourceId = model<string | null>(null);

  override readonly thing = 'referral source';
  protected override readonly logger = new Logger('app-add referralSource');
  protected override readonly records = inject(ReferralSourcesService);
  /**
   * A new source starts out active, and only the name has to be filled in.
   */
  protected override readonly form = new FormGroup({
    name: new FormControl('', Validators.required),
    active: new FormControl(true),
  });
  /**
   * Keeps the accessor and not its result, so write() gets the business that is current at the
   * time of saving.
   */
  private readonly business = inject(CurrentSession).business;

  /**
   * The id is passed in from outside and is not yet set in the constructor, so loading has to wait
   * until here.
   */
  ngOnInit(): void {
    const id = this.referralSourceId();
    if (id) this.loadDataFromServer(id);
  }

  protected override write(source: ReferralSource): void {
    super.write(source);
    // Set on each write, for new and changed sources alike, since the form has no field for the
    // business.
    source.addRelationship(this.business(), 'business');
  }
}
