import { InjectionToken } from '@angular/core';
import { LayoutEnum } from '../../styles/style.enums';
import { isMobile } from './is-mobile';

/**
 * The layout that the page was loaded with. Routes, frames and links that differ by layout keep it until the next page
 * load, whatever becomes of the window; dialogs ask `isMobile` each time.
 */
export const LOADED_LAYOUT = new InjectionToken<LayoutEnum>('layout of the page load', {
  factory: () => (isMobile() ? LayoutEnum.mobile : LayoutEnum.desktop),
});
