import { booleanAttribute, ChangeDetectionStrategy, Component, computed, forwardRef, input } from '@angular/core';
import { NG_VALUE_ACCESSOR, ReactiveFormsModule } from '@angular/forms';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { IconComponent } from '../../basics/icon/icon.component';
import { BaseFormControl } from '../base-form-control';
import { compareValues } from '../compare-values';
import { followed } from '../../forms/followed';
import { RadioFieldDirective } from './radio-field.directive';

/** A choice as a card: one of several that share a control, or a tick of its own. Callers translate all texts. */
@Component({
  selector: 'vn-form-radio-box',
  imports: [IconComponent, RadioFieldDirective, ReactiveFormsModule],
  templateUrl: './form-radio-box.component.html',
  styleUrl: './form-radio-box.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormRadioBoxComponent), multi: true }],
})
export class FormRadioBoxComponent extends BaseFormControl {
  readonly type = input<'single' | 'multiple'>('single');
  /** What a single box writes into the control. */
  readonly value = input<unknown>();
  readonly label = input<string>();
  readonly subtext = input<string>();
  readonly example = input<string>();
  readonly smallSubtext = input<string>();
  readonly icon = input<keyof typeof IconsEnum>();
  readonly disable = input(false, { transform: booleanAttribute });
  /** "remove" shows the chosen box as one that goes with the next save. */
  readonly selectStyle = input<'add' | 'remove'>('add');

  protected readonly icons = IconsEnum;
  protected readonly inputId = `multiple-box-${this.id}`;
  protected readonly isChosen = computed(() => {
    const { value } = followed(this.control);
    return this.type() === 'single' ? compareValues(this.value(), value) : !!value;
  });
}
