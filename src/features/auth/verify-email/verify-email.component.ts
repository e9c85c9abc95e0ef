import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../core/enums/icons.enum';
import { TranslatePipe } from '../../../core/i18n/translator';
import { FormButtonComponent } from '../../../ui/button/form-button.component';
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
