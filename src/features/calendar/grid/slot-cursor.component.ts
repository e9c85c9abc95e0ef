import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
  type ElementRef,
} from '@angular/core';
import { minutesOf, timeAt } from '../../../core/time/plain-time';
import { shareOf } from './grid-parts';
import type { Minutes } from './placement';

interface Place {
  index: number;
  minutes: number;
}

/**
 * Leads the keyboard to every slot of the grid. There is one cell only, which the arrow keys move: thousands of them
 * would slow the page down. Each step makes a new cell, because screen readers read out what gets the focus, not what
 * changes under it.
 */
@Component({
  selector: 'vn-slot-cursor',
  template: `
    <div role="grid" tabindex="-1" [attr.aria-colcount]="cells().length" (keydown)="move($event)">
      <div role="row">
        @for (place of [place()]; track place) {
          <div
            #cell
            role="gridcell"
            tabindex="0"
            [attr.aria-colindex]="place.index + 1"
            [attr.aria-label]="describe()(cells()[place.index]!, place.minutes)"
            [style.grid-column]="place.index + 2 + ' / span 1'"
            [style.top.%]="top()"
            [style.height.%]="height()"
            (focus)="stay()"
          >
            {{ clock() }}
          </div>
        }
      </div>
    </div>
  `,
  styleUrl: './slot-cursor.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SlotCursorComponent<Cell> {
  readonly cells = input.required<readonly Cell[]>();
  readonly shown = input.required<Minutes>();
  readonly slot = input.required<number>();
  /** The time of day where the cursor waits at first: "09:30". */
  readonly start = input('');
  /** Names a slot. */
  readonly describe = input.required<(cell: Cell, minutes: number) => string>();
  readonly picked = output<Place>();

  private readonly changes = inject(ChangeDetectorRef);
  private readonly cell = viewChild.required<ElementRef<HTMLElement>>('cell');
  private readonly wanted = signal<Place | null>(null);

  /** The wanted place, or the nearest one that is there. */
  protected readonly place = computed<Place>(
    () => {
      const { from, to } = this.shown();
      const slot = this.slot();
      const { index, minutes } = this.wanted() ?? { index: 0, minutes: minutesOf(this.start() || '00:00') };
      const last = Math.ceil((to - from) / slot) - 1;
      const count = Math.min(Math.max(0, Math.floor((minutes - from) / slot)), last);
      return { index: Math.min(Math.max(0, index), this.cells().length - 1), minutes: from + count * slot };
    },
    { equal: isSame },
  );
  protected readonly top = computed(() => shareOf(this.place().minutes, this.shown()));
  protected readonly height = computed(
    () => shareOf(Math.min(this.place().minutes + this.slot(), this.shown().to), this.shown()) - this.top(),
  );
  protected readonly clock = computed(() => timeAt(this.place().minutes));

  /** From now on the present time no longer moves it. */
  protected stay(): void {
    this.wanted.set(this.place());
  }

  protected move(event: KeyboardEvent): void {
    const { index, minutes } = this.place();
    const { from, to } = this.shown();
    const steps: Record<string, Place> = {
      ArrowLeft: { index: index - 1, minutes },
      ArrowRight: { index: index + 1, minutes },
      ArrowUp: { index, minutes: minutes - this.slot() },
      ArrowDown: { index, minutes: minutes + this.slot() },
      PageUp: { index, minutes: minutes - 60 },
      PageDown: { index, minutes: minutes + 60 },
      Home: { index, minutes: from },
      End: { index, minutes: to },
    };
    const step = steps[event.key];
    if (step) {
      this.wanted.set(step);
      // At once: the next press of a held key must find the new cell.
      this.changes.detectChanges();
      this.cell().nativeElement.focus();
    } else if (event.key === 'Enter' || event.key === ' ') this.picked.emit(this.place());
    else return;
    event.preventDefault();
  }
}

function isSame(one: Place, other: Place): boolean {
  return one.index === other.index && one.minutes === other.minutes;
}
