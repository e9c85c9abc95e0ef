/*
 * Stacks header, content and tabs in a full-height column; the middle takes what height remains
 * and clips its overflow, so long content has to scroll within itself.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

/**
 * Projected children that match none of the selectors are not rendered.
 */
@Component({
  selector: 'vn-mobile-page',
  template: `<ng-content select="vn-mobile-header" />
    <div class="content"><ng-content select="router-outlet" /><ng-content select="vn-mobile-content" /></div>
    <ng-content select="vn-mobile-tabs" />`,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
    }
    .content {
      flex: 1;
      display: flex;
      flex-direction: column;
      min-height: 0;
      overflow: hidden;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobilePageComponent {}
