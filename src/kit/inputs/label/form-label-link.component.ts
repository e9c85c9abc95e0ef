import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../basics/button/form-button.component';

/** A small button beside the label of a select, such as the one that adds a record. Its placer hears the click. */
@Component({
  selector: 'vn-form-label-link',
  imports: [FormButtonComponent, TranslatePipe],
  template: `<vn-form-button
    size="small"
    color="success"
    outline="white"
    [shape]="title() ? 'rectangle' : 'square'"
    [icon]="icons.plus"
    [ariaLabel]="title() ? undefined : ('Add new' | translate)"
    >{{ title() }}</vn-form-button
  >`,
  styleUrl: './form-label-link.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormLabelLinkComponent {
  /** Shown as it is: callers translate it. */
  readonly title = input('');

  protected readonly icons = IconsEnum;
}
