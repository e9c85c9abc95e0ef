import { NgComponentOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  output,
  viewChild,
  type ElementRef,
  type Type,
} from '@angular/core';
import type { ColorEnum } from '../../../styles/style.enums';
import { TranslatePipe } from '../../../core/texts/translator';
import { uniqueId } from '../../unique-id';
import type { BaseResource } from '../../../json-api/base-resource';
import { DialogStack } from '../../dialogs/dialog-stack.service';
import { FormButtonComponent } from '../../basics/button/form-button.component';
import { IconComponent } from '../../basics/icon/icon.component';
import { ActionSheetItemComponent } from './action-sheet-item.component';

/** Names the person or thing that a built sheet is about. */
export interface ActionSheetAvatar {
  type: 'avatar';
  resource: BaseResource;
  /** Shows its input `resource`. */
  component: Type<unknown>;
}

/** One row of a sheet that `ActionSheetService` builds. */
export interface ActionSheetRow {
  type: 'item';
  /** Translated by the caller. */
  title: string;
  /** A value of `IconsEnum`. */
  icon?: string;
  color?: `${ColorEnum}`;
  isVisible: boolean;
  action?: () => void;
}

export type ActionSheetEntry = ActionSheetAvatar | ActionSheetRow;

/**
 * The choices that rise from the bottom of a phone. A screen places it in its template with items inside, or has
 * `ActionSheetService` build it. It is a native modal dialog: the browser keeps the focus inside and gives it back.
 */
@Component({
  selector: 'vn-action-sheet',
  imports: [ActionSheetItemComponent, FormButtonComponent, IconComponent, NgComponentOutlet, TranslatePipe],
  templateUrl: './action-sheet.html',
  styleUrl: './action-sheet.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[attr.title]': 'null',
    // Neither goes on to the row or the dialog that holds the sheet.
    '(click)': '$event.stopPropagation()',
    '(keydown.escape)': '$event.stopPropagation()',
  },
})
export class ActionSheet {
  readonly closeButton = input(false);
  /** Shown as it is: screens translate it. */
  readonly title = input<string>();
  readonly items = input<readonly ActionSheetEntry[]>([]);
  readonly closed = output();

  protected readonly titleId = `action-sheet-${uniqueId()}`;
  private readonly dialogs = inject(DialogStack);
  private readonly dismiss = () => this.close();
  private readonly sheet = viewChild.required<ElementRef<HTMLDialogElement>>('sheet');

  constructor() {
    inject(DestroyRef).onDestroy(() => this.dialogs.removeMenu(this.dismiss));
    afterNextRender(() => {
      // Before the row's own handler: a dialog that it opens then gives the focus back to the button below the sheet.
      this.sheet().nativeElement.addEventListener('click', (event) => this.closeOnChoice(event), { capture: true });
    });
  }

  open(): void {
    const sheet = this.sheet().nativeElement;
    // Without a title of its own it is called like the button that opened it.
    const button = document.activeElement;
    if (!this.title()) sheet.ariaLabel = button?.ariaLabel ?? button?.textContent.trim() ?? null;
    sheet.showModal();
    this.dialogs.addMenu(this.dismiss);
  }

  close(): void {
    this.dialogs.removeMenu(this.dismiss);
    this.sheet().nativeElement.close();
  }

  /** Escape closes it without a call. */
  protected end(): void {
    this.dialogs.removeMenu(this.dismiss);
    this.closed.emit();
  }

  private closeOnChoice(event: MouseEvent): void {
    // The second click of a double click is meant for the button that has opened the sheet.
    if (event.detail > 1) return event.stopPropagation();
    const { target } = event;
    const isBeside = target === this.sheet().nativeElement;
    if (isBeside || (target as Element).closest('vn-action-sheet-item:not(.disabled)')) this.close();
  }
}
