/*
 * Adapts the shared employee form to phones: it supplies the template and a picture holder of its
 * own, and decides where the user ends up afterwards. Loading and saving stay in `EmployeeForm`,
 * which is extended at two points, the end of an action and the way out of the permissions.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Logger } from '../../../core/log/logger';
import type { JsonApiDocument } from '../../../json-api/document';
import type { FormOutcome } from '../../../kit/forms/record-form';
import { ClientPicture } from '../../clients/shared/picture-field';
import { EmployeeForm } from '../form/employee-form';

/** The employee form on phones. */
@Component({
  selector: 'app-add',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrls: ['../../clients/shared/phone-person-form.css', './form.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [ClientPicture],
})
export class FormComponent extends EmployeeForm {
  protected override readonly logger = new Logger('app-add Employee');
  private readonly router = inject(Router);

  /** The page below may show the deleted employee. */
  protected override async finish(outcome: FormOutcome, answer?: JsonApiDocument): Promise<void> {
    await super.finish(outcome, answer);
    // Runs after the inherited ending has completed, and only for a deletion; other outcomes leave
    // the route alone.
    if (outcome === 'deleted') void this.router.navigateByUrl('/employees');
  }

  protected override leavePermissions(): void {
    this.close();
  }
}
