import { Directive, inject } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { IconsEnum } from '../basics/icon/icons.enum';
import { DialogStack } from './dialog-stack.service';

/** Base of the screens that end their own dialog. */
@Directive()
export abstract class BaseModal {
  protected readonly iconsEnum = IconsEnum;
  protected readonly modalService = inject(DialogStack);
  protected readonly activeModalService = inject(NgbActiveModal);

  /** The opener's promise rejects. */
  close(): void {
    this.activeModalService.dismiss();
  }

  closeAll(reason?: unknown): void {
    this.modalService.dismissAll(reason);
  }

  /** Closes the dialog and sends nothing: the opener's promise resolves with the result. */
  save(result?: unknown): void {
    this.activeModalService.close(result);
  }
}
