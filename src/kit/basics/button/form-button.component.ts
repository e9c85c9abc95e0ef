import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  signal,
} from '@angular/core';
import { isObservable, Subscription } from 'rxjs';
import type { ColorEnum } from '../../../styles/style.enums';
import { CountComponent, shortCount } from '../count/count.component';

/** The work that a click has started: a promise, a subscription, or a plain yes while it runs. */
export type ButtonWork = Promise<unknown> | Subscription | boolean | null;

/** The button and text link of every screen. Callers listen to the click of the component's own element. */
@Component({
  selector: 'vn-form-button',
  imports: [CountComponent, NgTemplateOutlet],
  templateUrl: './form-button.component.html',
  styleUrls: ['../colors.css', './form-button.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.disabled]': 'disableComponent' },
})
export class FormButtonComponent {
  /** Extra class names of the inner button or link. */
  readonly classes = input('');
  readonly size = input<'small' | 'normal' | 'large'>('normal');
  /** A value of `IconsEnum`, drawn before the label. */
  readonly icon = input<string>();
  /** All but rectangles show their icon alone. */
  readonly shape = input<'rectangle' | 'square' | 'circle' | 'icon'>('rectangle');
  readonly color = input<`${ColorEnum}`>('primary');
  readonly outline = input<false | 'white' | 'transparent'>(false);
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly type = input<'button' | 'submit' | 'anchor'>('button');
  readonly promise = input<ButtonWork>();
  readonly badge = input<number | string | null>();
  /** Depth of the shadow, from 0 to 3. */
  readonly elevation = input(0);
  /** Names a button that shows only its icon: a translated text. */
  readonly ariaLabel = input<string>();
  /** Whether the menu behind the button is open; left out where there is none. */
  readonly expanded = input<boolean>();

  /** These three are for links. */
  readonly href = input<string>();
  readonly target = input('_self');
  readonly download = input(false, { transform: booleanAttribute });

  protected readonly showsLabel = computed(() => this.shape() === 'rectangle');
  /** The work that has ended, so that the newest one alone decides what shows. */
  private readonly ended = signal<ButtonWork>(null);
  private readonly isWorking = computed(() => {
    const work = this.promise();
    if (work instanceof Subscription) return !work.closed && work !== this.ended();
    return typeof work === 'object' && work !== null && work !== this.ended();
  });
  protected readonly isBusy = computed(() => this.promise() === true || this.isWorking());
  /** Until the screen has shown what a press has begun, a second one would begin it again. */
  private isPressed = false;
  private readonly injector = inject(Injector);

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The kit's menus give the focus back to the element that they know.
    element.focus = (options) => element.querySelector<HTMLElement>('button, a')?.focus(options);
    effect(() => {
      const work = this.promise();
      if (isObservable(work)) throw new Error('Subscribe to the stream and bind the subscription.');
      const end = () => {
        // An older one that ends late says nothing about the newest.
        if (this.promise() === work) this.ended.set(work ?? null);
      };
      if (work instanceof Subscription) work.add(end);
      else if (work instanceof Promise) work.then(end, end);
    });
  }

  /** True while nothing inside may be pressed. */
  get disableComponent(): boolean {
    return this.disabled() || this.isWorking();
  }

  protected getButtonClasses(): string {
    const look = [`shape-${this.shape()}`, `size-${this.size()}`, `color-${this.color()}`, `outline-${this.outline()}`];
    return ['button', ...look, `elevation-${this.elevation()}`, this.classes()].join(' ');
  }

  protected getLinkClasses(): string {
    const state = [this.disabled() && 'disabled', this.outline() && 'outline'].filter(Boolean);
    return ['anchor-link', this.classes(), `color-${this.color()}`, `size-${this.size()}`, ...state].join(' ');
  }

  /** With the count, which nobody else would tell. */
  protected getName(): string | undefined {
    return this.ariaLabel() && [this.ariaLabel(), shortCount(this.badge())].filter(Boolean).join(' ');
  }

  /** The pointer cannot reach what is blocked, but the Enter key can. */
  protected refuseWhileBlocked(event: Event): void {
    if (this.disabled() || this.isBusy() || this.isPressed) {
      event.preventDefault();
      event.stopPropagation();
    } else if (this.promise() !== undefined) {
      this.isPressed = true;
      afterNextRender(() => (this.isPressed = false), { injector: this.injector });
    }
  }
}
