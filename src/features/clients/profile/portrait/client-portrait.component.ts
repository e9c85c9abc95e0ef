/*
 * Draws the avatar, heart and pencil from its inputs and reports clicks to the parent without
 * changing anything itself. Picture and pencil both emit `edit`, and the heart emits
 * `toggleFavorite`. The heart looks different only once the parent sets `favorite` anew.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../../core/texts/translator';
import type { Client } from '../../../../records/clients/client';
import { AvatarComponent } from '../../../../kit/basics/avatar/avatar.component';
import { IconComponent } from '../../../../kit/basics/icon/icon.component';
import { FavouriteButtonComponent } from '../../favourite-button/favourite-button.component';

/** The client's picture with the heart of a favourite and the pencil that opens the form. */
@Component({
  selector: 'vn-client-portrait',
  imports: [AvatarComponent, FavouriteButtonComponent, IconComponent, NgbTooltip, TranslatePipe],
  template: `
    <vn-avatar
      size="large"
      [gravatarId]="client().attributes.email"
      [name]="client().names()"
      [src]="client().getAvatarThumbUrl()"
      (click)="edit.emit()"
    />
    <vn-favourite-button
      class="heart"
      container="body"
      [favorite]="favorite()"
      [ngbTooltip]="(favorite() ? 'Remove from favorite' : 'Add to favorite') | translate"
      (click)="toggleFavorite.emit()"
    />
    <button
      type="button"
      class="pencil"
      container="body"
      [attr.aria-label]="'Edit client' | translate"
      [ngbTooltip]="'Edit client' | translate"
      (click)="edit.emit()"
    >
      <vn-icon [name]="icons.edit" />
    </button>
  `,
  styleUrl: './client-portrait.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientPortraitComponent {
  /**
   * With `OnPush`, altering a field inside the same record does not by itself redraw the picture.
   * A new record does.
   */
  readonly client = input.required<Client>();
  /** Changes before the client does: the record itself tells nobody. */
  readonly favorite = input(false);
  /**
   * Carries no value: the parent already knows which client it passed in.
   */
  readonly edit = output();
  /**
   * Asks for a switch and does not say to which state, so the parent works that out from what it
   * holds. The tooltip likewise follows `favorite` and not the click.
   */
  readonly toggleFavorite = output();

  protected readonly icons = IconsEnum;
}
