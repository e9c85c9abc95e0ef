/*
 * Shows a warning with two answers, full access or a custom choice, and merely reports which
 * button was clicked. It changes no permissions itself: the parent reacts to the outputs and can
 * pass the promise of its work back in, which the "Full" button receives.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';

/** Asks what an employee may do who can sign in and may do nothing yet. */
@Component({
  selector: 'app-missing-permissions',
  imports: [FormButtonComponent, IconComponent, TranslatePipe],
  template: `
    <vn-icon size="large" color="danger" [name]="icons.alert_outline" />
    <p>{{ 'This employee doesn’t have any access set. What permissions do you want to set?' | translate }}</p>
    <div class="buttons">
      <vn-form-button outline="white" color="info" [promise]="granting()" (click)="full.emit()">
        {{ 'Full' | translate }}
      </vn-form-button>
      <vn-form-button outline="white" color="info" (click)="custom.emit()">{{ 'Custom' | translate }}</vn-form-button>
    </div>
  `,
  styleUrl: './missing-permissions.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingPermissionsComponent {
  /**
   * Null while nothing is being granted. The "Custom" button takes no promise, since its click
   * only asks for another view.
   */
  readonly granting = input<Promise<void> | null>(null);
  readonly full = output();
  readonly custom = output();

  /**
   * Templates see only members of the class, so the enum needs a field here.
   */
  protected readonly icons = IconsEnum;
}
