import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The frame of a phone page: header, content, tabs. The content alone gives way. */
@Component({
  selector: 'vn-mobile-page',
  template: `
    <ng-content select="vn-mobile-header" />
    <main class="content" tabindex="-1">
      <ng-content select="router-outlet" />
      <ng-content select="vn-mobile-content" />
    </main>
    <ng-content select="vn-mobile-tabs" />
  `,
  styleUrl: './mobile-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobilePageComponent {}
