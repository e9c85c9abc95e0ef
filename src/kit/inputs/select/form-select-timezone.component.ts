import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { followed } from '../../forms/followed';
import { parentForm } from '../base-form-control';
import { silentAccessor } from '../silent-accessor';
import { selectImports } from './base-select';
import { FixedSelect } from './fixed-select';
import { describeZone, timeZones } from './time-zones';

/** A time zone of the world. The form holds its code. */
@Component({
  selector: 'vn-form-select-timezone',
  imports: selectImports,
  templateUrl: './base-select.html',
  styleUrl: './base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectTimezoneComponent extends FixedSelect {
  override readonly label = input<string | false>('Timezone');
  /** A zone that the list does not know stays chosen. */
  override readonly options = computed(() => {
    const { value } = followed(this.control) as { value: string | null };
    const zones = timeZones();
    return !value || zones.some((zone) => zone.value === value) ? zones : [...zones, describeZone(value)];
  });
}
