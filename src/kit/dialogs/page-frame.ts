import { Location } from '@angular/common';
import { inject, type Provider } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { OpenDialog } from './open-dialog';

/** For a dialog's screen that is shown as a page: whatever closes it goes back in the history. */
export const pageFrame: Provider[] = [
  OpenDialog,
  {
    provide: NgbActiveModal,
    useFactory: (): Pick<NgbActiveModal, 'close' | 'dismiss'> => {
      const location = inject(Location);
      return { close: () => location.back(), dismiss: () => location.back() };
    },
  },
];
