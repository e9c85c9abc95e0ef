import { ChangeDetectionStrategy, Component, DestroyRef, inject, model, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { last, lastValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { FormSave } from '../../../kit/forms/form-save';
import { FormService } from '../../../kit/forms/form.service';
import { ClientGroupsService, type ClientGroup } from '../../../records/clients/client-group';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';

/** Creates, changes and deletes one group. */
@Component({
  selector: 'app-add',
  standalone: false,
  templateUrl: './client-group-form.component.html',
  styleUrl: './client-group-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientGroupFormComponent extends BaseModal implements OnInit {
  /** None for a new group. */
  readonly clientGroupId = model<string | null>(null);
  /** For a new group: the name that was looked for in vain. */
  readonly name = model<string | null>(null);

  protected readonly form = new FormGroup({
    name: new FormControl('', { nonNullable: true, validators: Validators.required }),
    active: new FormControl(true, { nonNullable: true }),
  });
  private readonly logger = new Logger('app-add clientGroup');
  protected readonly saving = new FormSave(this.logger);
  protected readonly deleting = signal<Promise<void> | null>(null);
  private group?: ClientGroup;

  private readonly service = inject(ClientGroupsService);
  private readonly session = inject(CurrentSession);
  private readonly forms = inject(FormService);
  private readonly changes = inject(ConfirmedChange);
  private readonly frames = inject(MobileModalService);
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    const id = this.clientGroupId();
    this.form.patchValue({ name: this.name() ?? '' });
    if (id) this.loadGroup(id);
  }

  protected saveGroup(): void {
    this.saving.start(() => this.sendGroup());
  }

  protected deleteGroup(): void {
    const deleting = this.changes.ask(() => this.group!.delete(), {
      title: 'Delete group',
      label: 'Are you sure you want to delete this group?',
    });
    this.deleting.set(deleting);
    deleting.then(
      () => this.save(),
      (reason: unknown) => this.logger.debug('dismissed', reason),
    );
  }

  private loadGroup(id: string): void {
    this.service
      .get(id)
      .pipe(last(), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (group) => {
          this.group = group;
          this.form.patchValue(group.attributes);
          this.frames.hideLoader();
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  private async sendGroup(): Promise<void> {
    await this.forms.isValid(this.form);
    const group = this.group ?? this.service.new();
    // Without the place in the list, which only dragging changes.
    group.fillAttributes(this.form.getRawValue());
    group.addRelationship(this.session.business(), 'business');
    await lastValueFrom(group.save());
    this.save();
  }
}
