/*
 * Hands enums and sample values to a template that shows basic pieces of the interface in their
 * variants. It keeps no state and has no methods, so what changes on the page comes from the
 * pieces themselves.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ColorEnum } from '../../core/enums/style.enums';
import { IconsEnum } from '../../core/enums/icons.enum';
import { FormButtonComponent } from '../../ui/button/form-button.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { LoaderComponent } from '../../ui/loader/loader.component';
import { PopoverComponent } from '../../ui/popover/popover.component';
import { SeeMoreComponent } from '../../ui/see-more/see-more.component';
import { TagComponent } from '../../ui/tag/tag.component';

/** Buttons, icons, tags, cards and headers in all their states. */
@Component({
  selector: 'app-kit-display',
  imports: [FormButtonComponent, IconComponent, LoaderComponent, PopoverComponent, SeeMoreComponent, TagComponent],
  templateUrl: './kit-display.component.html',
  styleUrl: './kit-display.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KitDisplayComponent {
  /**
   * A template reaches members of its class and not imports, so the enum needs this field.
   */
  protected readonly icons = IconsEnum;
  protected readonly colors = Object.values(ColorEnum);
  /**
   * Without "as const" the elements would be plain strings and no longer fit an input that takes
   * just these words.
   */
  protected readonly sizes = ['small', 'normal', 'large'] as const;
  protected readonly longText =
    'Allergic to ammonia. Prefers the chair at the window and always comes with her dog, who is called Bobi.';
  protected readonly outlines = ['white', 'transparent'] as const;
}
