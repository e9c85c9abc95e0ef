const focusable = 'input, select, textarea, button';

/** Brings the first field with an error into view and puts the cursor there. Some have only a button. */
export function showFirstFault(form: HTMLElement): void {
  const faults = [...form.querySelectorAll<HTMLElement>('.ng-invalid')];
  const fields = faults
    // Whatever stands around a wrong field is marked too.
    .filter((fault) => !fault.matches('form') && !fault.querySelector('.ng-invalid'))
    .map((fault) => (fault.matches(focusable) ? fault : fault.querySelector<HTMLElement>(focusable)));
  const field = fields.find((candidate) => candidate?.getClientRects().length);
  field?.scrollIntoView({ block: 'center' });
  field?.focus({ preventScroll: true });
}
