import { ChangeDetectionStrategy, Component, forwardRef, input } from '@angular/core';
import { NG_VALUE_ACCESSOR, ReactiveFormsModule } from '@angular/forms';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../../basics/icon/icon.component';
import { PopoverComponent } from '../../basics/popover/popover.component';
import { BaseFormControl } from '../base-form-control';
import { FormLabelComponent } from '../label/form-label.component';

/** On or off, with room for an explanation. */
@Component({
  selector: 'vn-form-switch',
  imports: [FormLabelComponent, IconComponent, PopoverComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './form-switch.component.html',
  styleUrl: './form-switch.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormSwitchComponent), multi: true }],
})
export class FormSwitchComponent extends BaseFormControl<boolean> {
  readonly label = input<string>();
  readonly helpText = input<string>();
  /** Shown as it is: callers translate it. */
  readonly subtext = input<string>();
  /** Puts a warning sign before the subtext. */
  readonly subtextRemark = input(false);
  /** Shows the subtext only while the switch is on. */
  readonly switchOnEffect = input(false);

  protected readonly icons = IconsEnum;
}
