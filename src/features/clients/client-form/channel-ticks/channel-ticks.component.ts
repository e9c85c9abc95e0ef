import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { ReactiveFormsModule, type FormArray } from '@angular/forms';
import type { IconsEnum } from '../../../../core/enums/icons.enum';
import { TranslatePipe } from '../../../../core/i18n/translator';
import { BaseFormControl } from '../../../../forms/base-form-control';
import { followed } from '../../../../forms/followed';
import { FormRadioBoxComponent } from '../../../../forms/radio-box/form-radio-box.component';
import type { SelectionRow } from '../../../../forms/selection-row';
import type { NotificationChannel } from '../../../../resources/notification-channel';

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
