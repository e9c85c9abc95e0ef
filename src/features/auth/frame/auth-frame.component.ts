/*
 * Frames the desktop guest pages with the emblem slider, the language switcher and links to app
 * stores and social networks. Both link lists are built once from the settings when the component
 * is created, so a later change of the settings would not show in a frame that already stands.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { settings } from '../../../core/environment/environment';
import { LanguageSwitcherComponent } from '../../../session/language-switcher/language-switcher.component';
import { TranslatePipe } from '../../../core/texts/translator';

import { EmblemSliderComponent } from './emblem-slider.component';

/** The desktop frame of the guest pages: the application presents itself beside the page's own box. */
@Component({
  selector: 'app-auth-frame',
  imports: [EmblemSliderComponent, LanguageSwitcherComponent, TranslatePipe],
  templateUrl: './auth-frame.component.html',
  styleUrl: './auth-frame.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AuthFrameComponent {
  /**
   * Defaults to false, the opposite of the slider's input of the same name.
   */
  readonly clickableDots = input(false);

  /** A link without an address is not shown. */
  protected readonly stores = [
    { name: 'Apple Store', url: settings.appStoreUrl },
    { name: 'Google Play', url: settings.googlePlayUrl },
  ].filter(({ url }) => url);
  /**
   * Filtered like the stores: with only a Facebook address set, one entry remains, and with none
   * the list is empty.
   */
  protected readonly networks = [
    { name: 'Instagram', icon: IconsEnum.instagram, url: settings.instagramUrl },
    { name: 'Facebook', icon: IconsEnum.facebook, url: settings.facebookUrl },
    { name: 'LinkedIn', icon: IconsEnum.linkedin, url: settings.linkedinUrl },
  ].filter(({ url }) => url);
}
