import { ChangeDetectionStrategy, Component, ElementRef, inject, input, signal } from '@angular/core';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { environment } from '../../core/environment/environment';
import { LanguageChoiceService } from '../language-choice.service';
import { I18nService } from '../../core/texts/i18n.service';
import { TranslatePipe } from '../../core/texts/translator';

/** Shows the flag of the language in use, and offers the others. */
@Component({
  selector: 'vn-language-switcher',
  imports: [TranslatePipe],
  templateUrl: './language-switcher.component.html',
  styleUrl: './language-switcher.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '(keydown.escape)': 'close()',
    '(document:click)': 'closeWhenLeft($event.target)',
    // Safari gives a pressed button no focus, so that nobody is told where it goes.
    '(focusout)': '$event.relatedTarget && closeWhenLeft($event.relatedTarget)',
  },
})
export class LanguageSwitcherComponent {
  /** A translation key before the flag; the empty text hides it. */
  readonly text = input('We speak your language:');

  protected readonly i18n = inject(I18nService);
  private readonly choice = inject(LanguageChoiceService);
  protected readonly languages = environment.supportedLanguages;
  protected readonly icon = IconsEnum.DesktopTopMenuArrowUp;

  protected readonly isOpen = signal(false);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected choose(key: string): void {
    this.close();
    void this.choice.change(key);
  }

  protected close(): void {
    if (!this.isOpen()) return;
    this.isOpen.set(false);
    this.element.querySelector('button')?.focus();
  }

  protected closeWhenLeft(target: EventTarget | null): void {
    if (!this.element.contains(target as Node | null)) this.isOpen.set(false);
  }
}
