import {
  afterEveryRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  forwardRef,
  input,
  signal,
  viewChild,
  type ElementRef,
} from '@angular/core';
import { NG_VALUE_ACCESSOR, ReactiveFormsModule } from '@angular/forms';
import { BaseFormControl } from '../base-form-control';
import { followed } from '../../forms/followed';
import { FormLabelComponent } from '../label/form-label.component';

/** Whatever is missing or 0 takes its usual value: from 0 to 10 in steps of 1. The texts are shown as they come. */
export interface RangeOptions {
  min?: number;
  max?: number;
  step?: number;
  minValueLabelEvent?: (value: number) => string;
  maxValueLabelEvent?: (value: number) => string;
  currentValueLabelEvent?: (value: number) => string;
}

/** Two labels closer than this, in px, read as one. */
const gap = 4;

/** A slider for a number. The chosen value floats above the thumb, except at the ends, where it stands already. */
@Component({
  selector: 'vn-form-range',
  imports: [FormLabelComponent, ReactiveFormsModule],
  templateUrl: './range-form-input.component.html',
  styleUrl: './range-form-input.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => RangeFormInput), multi: true }],
})
export class RangeFormInput extends BaseFormControl<number> {
  readonly label = input<string>();
  readonly options = input<RangeOptions>({});

  protected readonly min = computed(() => this.options().min || 0);
  protected readonly max = computed(() => this.options().max || 10);
  protected readonly step = computed(() => this.options().step || 1);
  protected readonly value = computed(() => followed(this.control).value);

  protected readonly minLabel = computed(() => this.options().minValueLabelEvent?.(this.min()) ?? String(this.min()));
  protected readonly maxLabel = computed(() => this.options().maxValueLabelEvent?.(this.max()) ?? String(this.max()));
  protected readonly currentLabel = computed(() => {
    const value = this.value();
    return value === null ? '' : (this.options().currentValueLabelEvent?.(value) ?? String(value));
  });
  protected readonly isCurrentValueVisible = computed(() => {
    const value = this.value();
    return value !== null && value > this.min() && value < this.max();
  });
  /** How far the thumb has come, from 0 to 1. */
  protected readonly position = computed(() => ((this.value() ?? 0) - this.min()) / (this.max() - this.min()));

  protected readonly coversMin = signal(false);
  protected readonly coversMax = signal(false);
  private readonly minLabelElement = viewChild.required<ElementRef<HTMLElement>>('minValue');
  private readonly maxLabelElement = viewChild.required<ElementRef<HTMLElement>>('maxValue');
  private readonly currentValueElement = viewChild.required<ElementRef<HTMLElement>>('currentValue');

  constructor() {
    super();
    // Not only after a change: a dialog builds its content while hidden, when nothing has a width.
    afterEveryRender({ read: () => this.findCoveredLabels() });
  }

  private findCoveredLabels(): void {
    const [min, max, current] = [this.minLabelElement(), this.maxLabelElement(), this.currentValueElement()].map(
      ({ nativeElement }) => nativeElement.getBoundingClientRect(),
    ) as [DOMRect, DOMRect, DOMRect];
    this.coversMin.set(this.isCurrentValueVisible() && current.left < min.right + gap);
    this.coversMax.set(this.isCurrentValueVisible() && current.right > max.left - gap);
  }
}
