/*
 * Puts a client's list of notes into a phone dialog and lets the plus in the dialog's header add
 * one. The button calls `addNote` on the list itself through the template reference `notes`, so
 * renaming either breaks the button.
 */
import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import type { Client } from '../../../../records/clients/client';

/** All notes of a client on phones. */
@Component({
  selector: 'app-notes-list',
  standalone: false,
  template: `
    <vn-mobile-modal [autoShowLoader]="false" [title]="'Notes' | translate">
      <vn-mobile-modal-header>
        <vn-form-button
          shape="icon"
          size="large"
          color="transparent"
          [ariaLabel]="'Add note' | translate"
          [icon]="icons.plus_outline"
          (click)="notes.addNote()"
        />
      </vn-mobile-modal-header>
      <vn-mobile-modal-body [padding]="false">
        <vn-list-notes #notes [resource]="client()" />
      </vn-mobile-modal-body>
    </vn-mobile-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotesListModalComponent {
  /**
   * Whoever opens the dialog must pass the client, since the list below takes it as its resource.
   */
  readonly client = model.required<Client>();

  protected readonly icons = IconsEnum;
}
