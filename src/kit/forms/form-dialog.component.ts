import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '../../core/texts/translator';
import type { BaseResource } from '../../json-api/base-resource';
import { MobileModalBodyComponent, MobileModalFooterComponent } from '../dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../dialogs/mobile-modal/mobile-modal.component';
import { FormFooterComponent } from './form-footer.component';
import type { RecordForm } from './record-form';

/** The whole dialog of a small record's form, around its fields: `<vn-form-dialog [record]="this" [formGroup]="form">`. */
@Component({
  selector: 'vn-form-dialog',
  imports: [
    FormFooterComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalFooterComponent,
    TranslatePipe,
  ],
  template: `
    <vn-mobile-modal [autoShowLoader]="!record().isNew()" [title]="title() | translate" [subTitle]="subTitle()">
      <vn-mobile-modal-body>
        <form class="fields" novalidate (submit)="record().update()">
          <ng-content />
          <!-- The buttons stand outside the form. This one lets the Enter key save. -->
          <button type="submit" hidden></button>
        </form>
      </vn-mobile-modal-body>
      <vn-mobile-modal-footer><vn-form-footer [form]="record()" [label]="saveLabel()" /></vn-mobile-modal-footer>
    </vn-mobile-modal>
  `,
  styles: `
    :host {
      display: contents;
    }

    .fields {
      display: grid;
      gap: var(--space-16);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  // A title written as plain attribute would become a tooltip of the whole dialog.
  host: { '[attr.title]': 'null' },
})
export class FormDialogComponent {
  readonly record = input.required<RecordForm<BaseResource>>();
  /** A translation key. */
  readonly title = input.required<string>();
  /** Translated, or a name. */
  readonly subTitle = input<string>();
  /** A translation key, where the button always reads the same. */
  readonly saveLabel = input<string>();
}
