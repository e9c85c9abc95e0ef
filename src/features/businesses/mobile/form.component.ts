/*
 * Adapts the shared business form to phones: the cash register switch can't be changed, and the
 * form closes with the business that was sent. send() remembers that record and finish() hands it
 * on, after the session has been reloaded.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import type { JsonApiDocument, ResourceObject } from '../../../json-api/document';
import type { FormOutcome } from '../../../kit/forms/record-form';
import type { Business } from '../../../records/business/business';
import { BusinessForm } from '../business-form';

/** The form of a business on phones. */
@Component({
  selector: 'app-add',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrl: './form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends BusinessForm {
  protected override readonly logger = new Logger('app-add');
  private saved?: Business;

  constructor() {
    super();
    // Disabled, the control still takes part in writing, because the base class reads the raw
    // value. It can be reached only after super(), which creates the form.
    this.form.controls.required_cash_register.disable();
  }

  protected override send(business: Business, before?: ResourceObject): Promise<JsonApiDocument> {
    this.saved = business;
    return super.send(business, before);
  }

  protected override async finish(outcome: FormOutcome): Promise<void> {
    await this.reloadSession();
    // Only a saved business is handed on; after the other outcomes the result is undefined.
    this.save(outcome === 'saved' ? this.saved : undefined);
  }
}
