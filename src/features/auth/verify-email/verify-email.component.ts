/*
 * Hands the template the root-provided service and the icon names, and keeps no state of its own:
 * what the reminder shows and does is decided in VerifyEmailService, whose signals redraw this
 * OnPush view when the template reads them.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { VerifyEmailService } from './verify-email.service';

@Component({
  selector: 'vn-verify-email',
  imports: [FormButtonComponent, TranslatePipe],
  templateUrl: './verify-email.component.html',
  styleUrl: './verify-email.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VerifyEmailComponent {
  protected readonly service = inject(VerifyEmailService);
  protected readonly icons = IconsEnum;
}
