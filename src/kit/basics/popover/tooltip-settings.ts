import type { FactoryProvider } from '@angular/core';
import { NgbTooltipConfig } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { isMobile } from '../../../core/platform/is-mobile';

/** Tooltips hang on the page's body; the phone layout has none, because a finger points at nothing. */
export const tooltipSettings: FactoryProvider = {
  provide: NgbTooltipConfig,
  useFactory: () => {
    const settings = new NgbTooltipConfig();
    settings.container = 'body';
    settings.tooltipClass = 'vn-custom';
    settings.disableTooltip = isMobile();
    return settings;
  },
};
