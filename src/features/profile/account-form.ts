import { Directive, ElementRef, inject, signal } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import type { Logger } from '../../core/log/logger';
import { BaseModal } from '../../kit/dialogs/base-modal';
import { FormService } from '../../kit/forms/form.service';
import { showFirstFault } from '../../kit/forms/show-first-fault';

/** A dialog whose few fields go out in one request. After a failure it stays as it is, to be sent again. */
@Directive()
export abstract class AccountForm extends BaseModal {
  protected abstract readonly logger: Logger;
  protected abstract readonly form: FormGroup;
  /** For the button. */
  protected readonly sending = signal(false);
  private readonly forms = inject(FormService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Also the Enter key comes here, while the button is busy. */
  protected async submitForm(): Promise<void> {
    if (this.sending()) return;
    this.sending.set(true);
    try {
      await this.forms.isValid(this.form);
      await this.send();
    } catch (err) {
      // Whoever thinks better of it, or has filled in something wrongly, knows it already.
      if (err && typeof err === 'object') this.logger.error('err', err);
      if (this.form.invalid) showFirstFault(this.element);
    } finally {
      this.sending.set(false);
    }
  }

  protected abstract send(): Promise<void>;
}
