import { Location } from '@angular/common';
import { inject, type Provider } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';

/** For a dialog's screen that is shown as a page: its close button goes back in the history. */
export const pageFrame: Provider[] = [
  OpenDialog,
  {
    provide: NgbActiveModal,
    useFactory: (): Pick<NgbActiveModal, 'dismiss'> => {
      const location = inject(Location);
      return { dismiss: () => location.back() };
    },
  },
];
