import type { Provider } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { injectGoBack } from '../page/go-back';
import { OpenDialog } from './open-dialog';

/** For a dialog's screen that is shown as a page: whatever closes it goes back in the history. */
export const pageFrame: Provider[] = [
  OpenDialog,
  {
    provide: NgbActiveModal,
    useFactory: (): Pick<NgbActiveModal, 'close' | 'dismiss'> => {
      const goBack = injectGoBack();
      return { close: goBack, dismiss: goBack };
    },
  },
];
