/*
 * Offers five fixed lengths of time through the shared select template. The reader inherited from
 * `FixedSelect` puts an option's number, not its position or title, into the form.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { parentForm } from '../base-form-control';
import { silentAccessor } from '../silent-accessor';
import { selectImports } from './base-select';
import { FixedSelect, type FixedOption } from './fixed-select';

/**
 * Values are minutes, so choosing "2h" stores the number 120. One array serves all instances of
 * the select.
 */
const durations: readonly FixedOption[] = [
  { title: '30m', value: 30 },
  { title: '1h', value: 60 },
  { title: '2h', value: 120 },
  { title: '3h', value: 180 },
  { title: '4h', value: 240 },
];

/** A few usual durations, in minutes. */
@Component({
  selector: 'vn-form-select-duration',
  imports: selectImports,
  templateUrl: './base-select.html',
  styleUrl: './base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectDurationComponent extends FixedSelect {
  override readonly label = input<string | false>('During time');
  override readonly options = signal(durations);
}
