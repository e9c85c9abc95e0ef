import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { ReactiveFormsModule, type FormArray } from '@angular/forms';
import type { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../../core/texts/translator';
import { BaseFormControl } from '../../../../kit/inputs/base-form-control';
import { followed } from '../../../../kit/forms/followed';
import { FormRadioBoxComponent } from '../../../../kit/inputs/radio/form-radio-box.component';
import type { SelectionRow } from '../../../../kit/inputs/selection-row';
import type { NotificationChannel } from '../../../../records/messages/notification-channel';

/** Ticks the channels on which the client wants no messages. Stands on the form's array of channels. */
@Component({
  selector: 'vn-channel-ticks',
  imports: [FormRadioBoxComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './channel-ticks.component.html',
  styleUrl: './channel-ticks.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChannelTicksComponent extends BaseFormControl {
  protected readonly rows = computed(() => [
    ...(followed(this.form) as FormArray<SelectionRow<NotificationChannel>>).controls,
  ]);

  /** The icons of channels are named like them. */
  protected getIcon(row: SelectionRow<NotificationChannel>): keyof typeof IconsEnum {
    return row.getRawValue().name as keyof typeof IconsEnum;
  }
}
