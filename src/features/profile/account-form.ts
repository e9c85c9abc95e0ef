import { Directive, ElementRef, inject, signal } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import { lastValueFrom, type Observable } from 'rxjs';
import type { Logger } from '../../core/log/logger';
import { ToastService } from '../../core/toast/toast.service';
import { isAnswerLost } from '../../json-api/saving/lost-answer';
import { BaseModal } from '../../kit/dialogs/base-modal';
import { FormService } from '../../kit/forms/form.service';

/** A dialog whose few fields go out in one request. After a failure it stays as it is, to be sent again. */
@Directive()
export abstract class AccountForm extends BaseModal {
  protected abstract readonly logger: Logger;
  protected abstract readonly form: FormGroup;
  /** For the button. */
  protected readonly sending = signal(false);
  protected readonly toasts = inject(ToastService);
  private readonly forms = inject(FormService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private isUnanswered = false;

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
      if (this.form.invalid) this.forms.showFirstFault(this.element);
    } finally {
      this.sending.set(false);
    }
  }

  protected abstract send(): Promise<void>;

  /**
   * For what the server does only once. Its answer may get lost, and the next press is refused, because the code is used
   * up or the password no longer the old one: `isDone` finds out whether that is all.
   */
  protected async sendOnce(request: Observable<unknown>, isDone: (refusal: unknown) => Promise<boolean>) {
    try {
      return await lastValueFrom(request);
    } catch (err) {
      if (isAnswerLost(err)) this.isUnanswered = true;
      else if (this.isUnanswered && (await isDone(err))) {
        this.toasts.clear();
        return null;
      }
      throw err;
    }
  }
}
