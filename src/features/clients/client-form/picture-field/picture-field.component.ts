import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../../core/texts/translator';
import { followed } from '../../../../kit/forms/followed';
import { ConfirmationService } from '../../../../kit/dialogs/confirmation/confirmation.service';
import { IconComponent } from '../../../../kit/basics/icon/icon.component';
import { FavouriteButtonComponent } from '../../favourite-button/favourite-button.component';
import { ClientPicture } from '../client-picture';

/** Shows somebody's picture, takes another one, and holds the heart of clients who can be favourites. */
@Component({
  selector: 'vn-picture-field',
  imports: [FavouriteButtonComponent, IconComponent, NgbTooltip, TranslatePipe],
  templateUrl: './picture-field.component.html',
  styleUrl: './picture-field.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // Like changed fields, another picture keeps the dialog open.
  host: { '[class.ng-dirty]': 'picture.chosen() !== undefined' },
})
export class PictureFieldComponent {
  readonly favorite = input<FormControl<boolean>>();
  /** Which files the chooser offers; all unless given. */
  readonly accept = input<string>();
  /** What the picture says to screen readers: a translated text. */
  readonly alt = input('');

  protected readonly icons = IconsEnum;
  protected readonly picture = inject(ClientPicture);
  private readonly confirmation = inject(ConfirmationService);

  protected isFavorite(favorite: FormControl<boolean>): boolean {
    return followed(favorite).value;
  }

  protected onFileChanged(chooser: HTMLInputElement): void {
    this.picture.choose(chooser.files?.[0]);
    // The same file can then be chosen again.
    chooser.value = '';
  }

  protected clearAvatar(): void {
    this.confirmation
      .setTitle('Delete avatar')
      .setLabel('Are you sure you want to delete this avatar?')
      .open()
      .then(
        () => this.picture.remove(),
        () => undefined,
      );
  }
}
