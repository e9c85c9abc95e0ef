/*
 * Shows two sample dialogs, one in the phone frame and one in the desktop frame, both built on
 * BaseModal and filled with the same long text. Each hides the loader of its own frame service
 * when it starts, unless isLoading asks to keep it. The phone dialog also opens a second copy of
 * itself, puts a question before closing and offers a sheet of actions. Both finish by passing a
 * word such as 'saved' to the inherited save.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import { ActionSheetService } from '../../../kit/menus/action-sheet/action-sheet.service';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { DesktopModalComponent } from '../../../kit/dialogs/desktop-modal/desktop-modal.component';
import {
  DesktopModalBodyComponent,
  DesktopModalFooterComponent,
} from '../../../kit/dialogs/desktop-modal/desktop-modal-slots';
import { DesktopModalService } from '../../../kit/dialogs/desktop-modal/desktop-modal.service';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
  MobileModalHeaderComponent,
} from '../../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';

/**
 * The number makes each text different, which matters because the templates track paragraphs by
 * their text.
 */
const paragraphs = Array.from({ length: 12 }, (_, index) => `Visit ${index + 1}: root colour, cut and blow-dry.`);

/**
 * The template's iconsEnum and save are not declared in this class; they come from BaseModal, as
 * does closeAll.
 */
@Component({
  selector: 'app-sample-phone-dialog',
  imports: [
    FormButtonComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalFooterComponent,
    MobileModalHeaderComponent,
  ],
  template: `
    <vn-mobile-modal [title]="name()" subTitle="Lake Street">
      <vn-mobile-modal-header>
        <vn-form-button
          shape="icon"
          size="large"
          color="transparent"
          ariaLabel="Options"
          [icon]="iconsEnum.more"
          (click)="choose()"
        />
      </vn-mobile-modal-header>
      <vn-mobile-modal-body>
        <p>
          <label>Note <input /></label>
        </p>
        @for (paragraph of paragraphs; track paragraph) {
          <p>{{ paragraph }}</p>
        }
        <vn-form-button outline="white" (click)="openAnother()">Open another</vn-form-button>
      </vn-mobile-modal-body>
      <vn-mobile-modal-footer>
        <vn-form-button outline="white" (click)="ask()">Ask first</vn-form-button>
        <vn-form-button (click)="save('saved')">Save</vn-form-button>
      </vn-mobile-modal-footer>
    </vn-mobile-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SamplePhoneDialogComponent extends BaseModal implements OnInit {
  /**
   * openAnother passes its values under the names of these two models, so renaming one means
   * changing that call too.
   */
  readonly name = model('Edit appointment');
  /** Stays covered, as if the data did not come. */
  readonly isLoading = model(false);

  /**
   * A template reads only members of its class, hence this field for the module constant.
   */
  protected readonly paragraphs = paragraphs;
  private readonly frames = inject(MobileModalService);
  private readonly dialogs = inject(DialogOpener);
  private readonly confirmation = inject(ConfirmationService);
  private readonly sheets = inject(ActionSheetService);

  /**
   * The model is read here and not in a constructor, where it would still hold its default and a
   * passed isLoading would be missed.
   */
  ngOnInit(): void {
    if (!this.isLoading()) this.frames.hideLoader();
  }

  /**
   * The copy gets isLoading true, so its ngOnInit leaves the loader in place.
   */
  protected openAnother(): void {
    void this.dialogs.openDialog(SamplePhoneDialogComponent, { name: 'Another dialog', isLoading: true }, sliding);
  }

  /** Asks before the close button closes, from now on. */
  protected ask(): void {
    // The handler goes on the frame that is last active at the moment of the click, and runs at
    // closing, not now. The non-null assertion relies on a dialog being open, which holds for a
    // button inside one.
    this.frames.getLastActiveModalInstance()!.onCloseEvent = () =>
      this.confirmation.setTitle('Leave without saving?').open();
  }

  protected async choose(): Promise<void> {
    // The sheet is created first and awaited, since open takes no arguments and shows what create
    // prepared.
    await this.sheets.create([{ type: 'item', title: 'Close all', isVisible: true, action: () => this.closeAll() }]);
    this.sheets.open();
  }
}

@Component({
  selector: 'app-sample-desktop-dialog',
  imports: [DesktopModalBodyComponent, DesktopModalComponent, DesktopModalFooterComponent, FormButtonComponent],
  template: `
    <vn-desktop-modal [title]="name()" subTitle="Edit general information about the client">
      <vn-desktop-modal-body>
        <p>
          <label>Note <input /></label>
        </p>
        @for (paragraph of paragraphs; track paragraph) {
          <p>{{ paragraph }}</p>
        }
      </vn-desktop-modal-body>
      <vn-desktop-modal-footer>
        <vn-form-button shape="square" color="danger" ariaLabel="Delete" [icon]="iconsEnum.delete" (click)="delete()" />
        <vn-form-button (click)="save('saved')">Save</vn-form-button>
      </vn-desktop-modal-footer>
    </vn-desktop-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SampleDesktopDialogComponent extends BaseModal implements OnInit {
  /**
   * Same pair of models as in the phone dialog, with another default title.
   */
  readonly name = model('Edit Client');
  /** Stays covered, as if the data did not come. */
  readonly isLoading = model(false);

  protected readonly paragraphs = paragraphs;
  /**
   * The desktop frame has its own loader service; the phone one would not uncover this dialog.
   */
  private readonly loaders = inject(DesktopModalService);
  private readonly confirmation = inject(ConfirmationService);

  ngOnInit(): void {
    if (!this.isLoading()) this.loaders.hideLoader();
  }

  /**
   * Deletes no record: it asks, and on a yes ends the dialog's work with 'deleted'. A refusal
   * rejects the promise, and the second handler absorbs it so the dialog simply stays. As it is
   * the second argument of then and not a catch, an error from save is not swallowed.
   */
  protected delete(): void {
    this.confirmation
      .setTitle('Delete client')
      .setLabel('Are you sure you want to delete this client?')
      .open()
      .then(
        () => this.save('deleted'),
        () => undefined,
      );
  }
}
