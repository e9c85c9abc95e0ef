import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ReactiveFormsModule, type FormControl, type FormGroup } from '@angular/forms';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { IconComponent } from '../../basics/icon/icon.component';
import { followed } from '../../forms/followed';

/** A chip that ticks one row of a list of records. */
@Component({
  selector: 'vn-checkbox-box',
  imports: [IconComponent, ReactiveFormsModule],
  templateUrl: './checkbox-box.component.html',
  styleUrl: './checkbox-box.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxBoxComponent {
  /** The row: it holds at least `name` and `selected`. */
  readonly control = input.required<FormGroup>();

  protected readonly icons = IconsEnum;
  protected readonly selected = computed(() => this.control().get('selected') as FormControl<boolean>);
  protected readonly name = computed(() => followed(this.control()).get('name')?.value as string);
}
