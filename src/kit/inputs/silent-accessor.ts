import type { Provider } from '@angular/core';
import { NG_VALUE_ACCESSOR, type ControlValueAccessor } from '@angular/forms';

const accessor: ControlValueAccessor = {
  writeValue: () => undefined,
  registerOnChange: () => undefined,
  registerOnTouched: () => undefined,
};

/** Lets an element carry `formControlName` whose value goes through the inputs inside it. */
export const silentAccessor: Provider = { provide: NG_VALUE_ACCESSOR, useValue: accessor, multi: true };
