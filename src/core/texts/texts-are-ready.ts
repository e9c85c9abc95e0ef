import { inject } from '@angular/core';
import type { CanActivateChildFn } from '@angular/router';
import { I18nService } from './i18n.service';

/** Holds a page back until its texts have come or failed, so that it never shows keys first. */
export const textsAreReady: CanActivateChildFn = async () => {
  await inject(I18nService).ready();
  return true;
};
