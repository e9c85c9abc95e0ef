/*
 * Shows a list of picture addresses in a dialog, with `index` as the one that is in view. Buttons
 * and arrow keys both end in `move`, which asks the slider to show a neighbour of that picture.
 * The caption is computed from the index and the number of pictures, so it follows each change of
 * either.
 */
import { ChangeDetectionStrategy, Component, computed, inject, model, viewChild } from '@angular/core';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { TranslatePipe, Translator } from '../../core/texts/translator';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { BaseModal } from '../../kit/dialogs/base-modal';
import { OpenDialog } from '../../kit/dialogs/open-dialog';
import { SlideDirective, SliderComponent } from '../../kit/basics/slider/slider.component';

/** Pictures side by side over a dark page. Fingers, arrow keys and buttons move them. */
@Component({
  selector: 'app-lightbox',
  imports: [FormButtonComponent, SlideDirective, SliderComponent, TranslatePipe],
  templateUrl: './lightbox.component.html',
  styleUrl: './lightbox.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(document:keydown)': 'press($event)' },
})
export class LightboxComponent extends BaseModal {
  readonly pictures = model<readonly string[]>([]);
  readonly index = model(0);

  protected readonly icons = IconsEnum;
  protected readonly dialog = inject(OpenDialog);
  protected readonly caption = computed(() => {
    // `translator` is declared further down, which works because a computed value runs only when
    // it is first read. Index 0 of three pictures gives "Image 1 of 3".
    const text = this.translator.translate('Image %1 of %2');
    return text.replace('%1', String(this.index() + 1)).replace('%2', String(this.pictures().length));
  });
  private readonly translator = inject(Translator);
  private readonly slider = viewChild.required(SliderComponent);

  protected move(step: number): void {
    this.slider().show(this.index() + step);
  }

  /** The slider hears the keys itself while it has the focus. */
  protected press(event: KeyboardEvent): void {
    const step = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
    // Other keys find no step and do nothing. An event whose default is already prevented counts
    // as handled; moving here as well would make one press go two pictures.
    if (step && !event.defaultPrevented) this.move(step);
  }

  protected closeBeside({ target }: Event): void {
    // `closest` also matches the target itself, so a click on a picture keeps the dialog open and
    // one anywhere else closes it.
    if (!(target as Element).closest('img')) this.close();
  }
}
