/*
 * Keeps the active tab, the slider's scroll position and the line's measures in step. A tap goes
 * from changeTab to the slider, a swipe from the slider through followSlider to the active tab.
 * Both end in the activeTab signal, whose effects tell the tab that it is seen and measure its
 * label. The isJumping flag keeps the two directions from fighting.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  contentChildren,
  effect,
  signal,
  untracked,
  viewChild,
  viewChildren,
  type ElementRef,
} from '@angular/core';
import { NavigationTabsItemComponent } from './navigation-tabs-item.component';
import { CountComponent } from '../../basics/count/count.component';

/**
 * In pixels. A tab's width plus this is the distance between two tabs, both when jumping and when
 * reading the position.
 */
const gap = 12;

/** Tabs that a finger changes by swiping their content or by tapping their labels. */
@Component({
  selector: 'vn-navigation-tabs',
  imports: [CountComponent, NgTemplateOutlet],
  templateUrl: './navigation-tabs.component.html',
  styleUrl: './navigation-tabs.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavigationTabsComponent {
  protected readonly tabs = contentChildren(NavigationTabsItemComponent);
  protected readonly activeTab = signal(0);
  protected readonly line = signal({ left: 0, width: 20 });

  private readonly labels = viewChildren<ElementRef<HTMLElement>>('label');
  private readonly slider = viewChild.required<ElementRef<HTMLElement>>('slider');
  /** On the way to a tapped tab the slider passes others, which nobody looks at. */
  private isJumping = false;

  constructor() {
    effect(() => {
      const tab = this.tabs()[this.activeTab()];
      // Listeners may read signals of their own, which must not become reasons to run this effect
      // again.
      untracked(() => tab?.emitEventOnView());
    });
    afterRenderEffect((onCleanup) => {
      const label = this.labels()[this.activeTab()]?.nativeElement;
      if (!label) return;
      label.parentElement?.scrollTo({ left: label.offsetLeft, behavior: 'smooth' });
      // Tells the first size too, and the new one when another language or the font arrives.
      const sizes = new ResizeObserver(() => this.line.set({ left: label.offsetLeft, width: label.offsetWidth }));
      sizes.observe(label);
      // Runs before the next label is observed, so only the active one sets the line.
      onCleanup(() => sizes.disconnect());
    });
  }

  protected changeTab(tab: number): void {
    // Without this, a tap on the active tab would raise isJumping with no scroll to lower it.
    if (tab === this.activeTab()) return;
    const slider = this.slider().nativeElement;
    this.isJumping = true;
    this.activeTab.set(tab);
    slider.scrollTo({ left: tab * (slider.clientWidth + gap) });
  }

  protected followSlider(): void {
    const slider = this.slider().nativeElement;
    // The nearest tab wins: at width 320, a scroll of 200 gives 200 / 332 = 0.6, so tab 1.
    const tab = Math.round(slider.scrollLeft / (slider.clientWidth + gap));
    // Arrival near the tapped tab ends the jump; until then the tabs passed are ignored.
    if (tab === this.activeTab()) this.isJumping = false;
    else if (!this.isJumping) this.activeTab.set(tab);
  }

  protected takeOver(): void {
    // From here on, the slider's position decides again, even if a jump has not arrived.
    this.isJumping = false;
  }

  protected step(by: 1 | -1): void {
    const tab = this.activeTab() + by;
    // Beyond either end there is no label, so the step does nothing and does not wrap.
    const label = this.labels()[tab];
    if (!label) return;
    this.changeTab(tab);
    label.nativeElement.focus();
  }
}
