const focusable = 'input, select, textarea, button';

/**
 * Brings the first field with an error into view and puts the cursor there. Some have only a button. The marks follow
 * the form with the next picture: who presses Enter right after the last letter would be led to what is right by now.
 */
export function showFirstFault(form: HTMLElement): void {
  requestAnimationFrame(() => {
    const field = findFirstFault(form);
    field?.scrollIntoView({ block: 'center' });
    field?.focus({ preventScroll: true });
  });
}

function findFirstFault(form: HTMLElement): HTMLElement | null | undefined {
  const faults = [...form.querySelectorAll<HTMLElement>('.ng-invalid')];
  const fields = faults
    // Whatever stands around a wrong field is marked too.
    .filter((fault) => !fault.matches('form') && !fault.querySelector('.ng-invalid'))
    .map((fault) => (fault.matches(focusable) ? fault : fault.querySelector<HTMLElement>(focusable)));
  return fields.find((candidate) => candidate?.getClientRects().length);
}
