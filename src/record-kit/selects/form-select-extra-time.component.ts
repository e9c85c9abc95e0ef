/*
 * Offers four fixed choices in a form select, combining processing or blocked time with before or
 * after. Nothing is loaded: the options are a constant list handed to the fixed-select base class.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ExtraTimeTypeEnum } from '../../records/services/extra-time-type.enum';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { FixedSelect, type FixedOption } from '../../kit/inputs/select/fixed-select';

/**
 * One array shared by each instance of the component, hence readonly. The value is what identifies
 * a choice, so titles can change without touching stored values.
 */
const kinds: readonly FixedOption[] = [
  { title: 'Processing time after', value: ExtraTimeTypeEnum.processingTimeAfter },
  { title: 'Processing time before', value: ExtraTimeTypeEnum.processingTimeBefore },
  { title: 'Blocked time after', value: ExtraTimeTypeEnum.blockedTimeAfter },
  { title: 'Blocked time before', value: ExtraTimeTypeEnum.blockedTimeBefore },
];

/** Which kind of time a service needs before or after it. */
@Component({
  selector: 'vn-form-select-extra-time',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectExtraTimeComponent extends FixedSelect {
  /**
   * Each instance has its own signal around the shared list, in the signal form in which the base
   * class declares its options.
   */
  override readonly options = signal(kinds);
}
