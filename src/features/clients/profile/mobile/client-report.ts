import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogStack } from '../../../../kit/dialogs/dialog-stack.service';

/** The way from a profile to the report that lists all the client's appointments or sales. */
export function injectClientReport(report: 'appointments' | 'sales', clientId: () => string): () => void {
  const router = inject(Router);
  const profile = inject(NgbActiveModal);
  const dialogs = inject(DialogStack);
  return () => {
    void router.navigate([`reports/${report}/list`], { queryParams: { client_id: clientId() } });
    // Whatever the profile was opened from would cover the list. Only a form with changes stays.
    if (dialogs.holdChanges()) profile.dismiss();
    else dialogs.dismissAll();
  };
}
