import { ChangeDetectionStrategy, Component, forwardRef, input } from '@angular/core';
import { NG_VALUE_ACCESSOR, ReactiveFormsModule } from '@angular/forms';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { IconComponent } from '../../basics/icon/icon.component';
import { BaseFormControl } from '../base-form-control';

/** One tick. The box's own change event reaches whoever places this. */
@Component({
  selector: 'vn-form-checkbox',
  imports: [IconComponent, ReactiveFormsModule],
  templateUrl: './form-checkbox.component.html',
  styleUrl: '../tick.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormCheckboxComponent), multi: true }],
})
export class FormCheckboxComponent extends BaseFormControl<boolean> {
  /** Sanitised markup. Whatever people have typed has to be escaped before it comes here. */
  readonly label = input<string>();

  protected readonly icons = IconsEnum;
}
