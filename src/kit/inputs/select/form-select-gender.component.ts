/*
 * Offers three fixed choices through the shared select template, with the inherited reader handing
 * the option's `value` to the form.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { parentForm } from '../base-form-control';
import { silentAccessor } from '../silent-accessor';
import { selectImports } from './base-select';
import { FixedSelect, type FixedOption } from './fixed-select';

/**
 * A changed title alters only the text shown; a changed `value` alters what forms hold, and a
 * value held from before would match no option.
 */
const genders: readonly FixedOption[] = [
  { title: 'Male', value: 'male' },
  { title: 'Female', value: 'female' },
  { title: 'Other', value: 'other' },
];

/** The gender of a client. */
@Component({
  selector: 'vn-form-select-gender',
  imports: selectImports,
  templateUrl: './base-select.html',
  styleUrl: './base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectGenderComponent extends FixedSelect {
  override readonly options = signal(genders);
}
