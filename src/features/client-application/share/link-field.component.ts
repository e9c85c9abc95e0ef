import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type ElementRef,
  viewChild,
} from '@angular/core';
import { InAppBrowserService } from '../../../core/platform/in-app-browser.service';
import { TextCopier } from '../../../core/platform/text-copier';
import { Translator } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';

/** A text to hand on, with the button that copies it; a link can be looked at too. */
@Component({
  selector: 'app-link-field',
  standalone: false,
  template: `
    <span class="box">
      @if (opens()) {
        <vn-icon class="lock" [name]="icons.lock" />
      }
      <input
        #field
        readonly
        [class.link]="opens()"
        [value]="text() ?? ''"
        [attr.aria-label]="label() | translate"
        (focus)="field.select()"
      />
    </span>
    <span class="buttons">
      @if (opens()) {
        <vn-form-button
          shape="square"
          color="info"
          outline="white"
          [icon]="icons.list_external"
          [ariaLabel]="'Show' | translate"
          (click)="open()"
        />
      }
      <vn-form-button class="copy" color="info" outline="white" (click)="copyInputValue()">
        {{ (opens() ? 'Copy link' : 'Copy code') | translate }}
      </vn-form-button>
    </span>
  `,
  styleUrl: './link-field.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // Its buttons are called like those of the other links.
  host: { role: 'group', '[attr.aria-label]': 'translator.translate(label())' },
})
export class LinkFieldComponent {
  readonly text = input<string>();
  /** Names the field: a translation key. */
  readonly label = input.required<string>();
  /** A code leads nowhere. */
  readonly opens = input(true, { transform: booleanAttribute });

  protected readonly icons = IconsEnum;
  protected readonly translator = inject(Translator);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly browser = inject(InAppBrowserService);
  private readonly copier = inject(TextCopier);

  protected open(): void {
    this.browser.open(this.text() ?? '');
  }

  /** Where nothing may be copied the text is chosen, for the user's own keys. */
  protected async copyInputValue(): Promise<void> {
    if (!this.text()) return;
    const isCopied = await this.copier.copy(this.text(), this.opens() ? 'Link copied' : 'Code copied');
    if (!isCopied) this.field().nativeElement.focus();
  }
}
