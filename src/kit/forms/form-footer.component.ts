import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '../../core/texts/translator';
import { FormButtonComponent } from '../basics/button/form-button.component';
import { IconsEnum } from '../basics/icon/icons.enum';
import type { BaseResource } from '../../json-api/base-resource';
import type { RecordForm } from './record-form';

/** The buttons of a record's form: delete or restore it, and save. Stands in the footer of either frame. */
@Component({
  selector: 'vn-form-footer',
  imports: [FormButtonComponent, TranslatePipe],
  template: `
    @if (form().stored()) {
      @if (form().isDeleted()) {
        <vn-form-button
          shape="square"
          color="danger"
          [ariaLabel]="'Restore ' + form().thing | translate"
          [icon]="icons.restore"
          [promise]="form().removing()"
          (click)="form().restore()"
        />
      } @else {
        <vn-form-button
          shape="square"
          color="danger"
          [ariaLabel]="'Delete ' + form().thing | translate"
          [icon]="icons.delete"
          [promise]="form().removing()"
          (click)="form().delete()"
        />
      }
    }
    <vn-form-button [disabled]="disabled()" [promise]="form().saving()" (click)="form().update()">
      {{ label() ?? (form().isNew() ? 'Create' : 'Save') | translate }}
    </vn-form-button>
  `,
  // The frame arranges the buttons.
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormFooterComponent {
  readonly form = input.required<RecordForm<BaseResource>>();
  readonly disabled = input(false);
  /** A translation key, where the button always reads the same. */
  readonly label = input<string>();

  protected readonly icons = IconsEnum;
}
