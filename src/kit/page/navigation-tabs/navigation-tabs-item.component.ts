import { ChangeDetectionStrategy, Component, input, output, viewChild, type TemplateRef } from '@angular/core';

/** One tab of `vn-navigation-tabs`, which shows its content. */
@Component({
  selector: 'vn-navigation-tabs-item',
  template: '<ng-template #content><ng-content /></ng-template>',
  styles: ':host { display: none; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavigationTabsItemComponent {
  /** A translated text. */
  readonly name = input<string | null>();
  readonly badgeValue = input<number | null>();
  /** Extra class names of the content's block. */
  readonly classes = input('');
  /** Comes once, when the tab is first seen: time to load its data. */
  readonly tabOnView = output();

  readonly content = viewChild.required<TemplateRef<unknown>>('content');
  private loadOnView = true;

  emitEventOnView(): void {
    if (!this.loadOnView) return;
    this.loadOnView = false;
    this.tabOnView.emit();
  }
}
