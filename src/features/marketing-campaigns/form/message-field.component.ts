/*
 * Edits the text of a message and inserts variables for the name of the client. The input binds to
 * a control of the surrounding form by its name, while the button above it opens a menu of
 * variables. Choosing one passes it to `insertAtCaret` together with the input element and its
 * control.
 */
import { ChangeDetectionStrategy, Component, inject, input, viewChild } from '@angular/core';
import { Translator } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { parentForm } from '../../../kit/inputs/base-form-control';
import { FormInputComponent } from '../../../kit/inputs/input/form-input.component';
import { DropdownMenuService } from '../../../kit/menus/dropdown-menu/dropdown-menu.service';
import { insertAtCaret } from '../../notifications/shared/insert-at-caret';

/** The text of a message, with the names that it can address its reader by. */
@Component({
  selector: 'app-message-field',
  standalone: false,
  template: `
    <vn-form-button
      class="add"
      size="small"
      color="success"
      outline="white"
      [icon]="icons.plus"
      (click)="openVariables($event)"
    >
      {{ 'Add variable' | translate }}
    </vn-form-button>
    <vn-form-input type="textarea" label="Message" [formControlName]="name()" [rows]="4" />
  `,
  styles: `
    :host {
      display: block;
      position: relative;
    }

    .add {
      position: absolute;
      z-index: 1;
      top: -12px;
      right: 0;
    }
  `,
  viewProviders: [parentForm],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageFieldComponent {
  /** Of its control. */
  readonly name = input.required<string>();

  protected readonly icons = IconsEnum;
  private readonly menus = inject(DropdownMenuService);
  private readonly translator = inject(Translator);
  /**
   * Required, so reading it before the view exists would throw; it is read only once a variable is
   * chosen.
   */
  private readonly field = viewChild.required(FormInputComponent);

  protected async openVariables(click: MouseEvent): Promise<void> {
    // Only the title is translated. The variable goes into the text exactly as written here, in
    // any language.
    const entry = (title: string, variable: string) => ({
      title: this.translator.translate(title),
      isVisible: true,
      action: () => this.variableInsert(variable),
    });
    const entries = [
      entry('Add client first name', ':client_first_name'),
      entry('Add client last name', ':client_last_name'),
    ];
    // The click may land on the icon or the label, so the button around it is looked up as the
    // anchor. The menu has to be created before it can be opened, hence the `await`.
    await this.menus.create(entries, null, (click.target as HTMLElement).closest('button'), click);
    this.menus.open();
  }

  private variableInsert(variable: string): void {
    const { control, inputElement } = this.field();
    // Without an element there is no caret to insert at, and the text stays as it is.
    if (inputElement) insertAtCaret(inputElement, control, variable);
  }
}
