/*
 * Edits one colour in several ways that all meet in `color`. Typed numbers go there through
 * `choose`, while pointer and arrow keys go through `change`, which turns a shade into hex first.
 * In return, `shade` and the text of the number field follow `color`, but each is left alone when
 * it already expresses the new colour, so that the user's own input isn't rewritten. Saving is
 * held back while the number is invalid.
 */
import { ChangeDetectionStrategy, Component, computed, effect, linkedSignal, model } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, type AbstractControl, type ValidationErrors } from '@angular/forms';
import { TranslatePipe } from '../../../core/texts/translator';
import { BaseModal } from '../../dialogs/base-modal';
import { MobileModalBodyComponent, MobileModalFooterComponent } from '../../dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../dialogs/mobile-modal/mobile-modal.component';
import { FormButtonComponent } from '../../basics/button/form-button.component';
import { followed } from '../../forms/followed';
import { FormErrorsComponent } from '../errors/form-errors.component';
import { readShade, writeShade, type Shade } from './shade';

/** "#ff6801", or "transparent" for no colour. */
export interface Colour {
  hex: string;
}

const noColour = 'transparent';
/**
 * The first entry is also the shade to start from when no colour is set.
 */
const colors = [
  '#ff6801',
  '#fcb900',
  '#7bddb4',
  '#02d084',
  '#8fd0fc',
  '#0293e3',
  '#abb8c3',
  '#eb134c',
  '#ff6565',
  noColour,
];

/** Chooses a colour from an area, a rainbow, a palette or by its number. */
@Component({
  selector: 'app-color-picker-modal',
  imports: [
    FormButtonComponent,
    FormErrorsComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalFooterComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './color-picker-modal.component.html',
  styleUrls: ['../field.css', './color-picker-modal.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ColorPickerModalComponent extends BaseModal {
  readonly title = model('Color picker');
  readonly color = model<Colour>({ hex: noColour });

  protected readonly colors = colors;
  protected readonly noColour = noColour;
  /** Black and white have no hue, so the last one is kept for the way back. */
  protected readonly shade = linkedSignal<string, Shade>({
    source: () => this.color().hex,
    computation: (hex, previous) => {
      const last = previous?.value;
      // A shade that already writes this hex is kept, because hex can't hold all of it: at
      // brightness 0 every hue and saturation write "#000000", and reading that back would give
      // saturation 0.
      if (last && writeShade(last) === hex) return last;
      return readShade(hex === noColour ? colors[0]! : hex, last?.hue);
    },
  });
  protected readonly number = new FormControl('', { nonNullable: true, validators: checkNumber });
  protected readonly isWrong = computed(() => followed(this.number).invalid && this.number.touched);

  constructor() {
    super();
    // Runs again only when `color` changes, since the control's value is no signal. "FF6801"
    // already means "#ff6801" and stays as typed.
    effect(() => {
      if (readNumber(this.number.value) !== this.color().hex) this.showNumber();
    });
    this.number.valueChanges.pipe(takeUntilDestroyed()).subscribe((text) => {
      const hex = readNumber(text);
      // An unfinished number changes nothing, so the last good colour stays in force.
      if (hex) this.choose(hex);
    });
  }

  saveColor(): void {
    // While the text is wrong, `color` still holds the last good colour. Saving it would store
    // something other than the field shows, so the field is marked instead and `isWrong` can turn
    // true.
    if (this.number.valid) this.save(this.color());
    else this.number.markAsTouched();
  }

  protected choose(hex: string): void {
    this.color.set({ hex });
  }

  protected change(part: Partial<Shade>): void {
    const shade = { ...this.shade(), ...part };
    // Kept in full precision next to the hex, which rounds each channel to one of 256 values;
    // small steps would otherwise get lost in the rounding.
    this.shade.set(shade);
    this.choose(writeShade(shade));
  }

  protected point(event: PointerEvent): void {
    const area = event.currentTarget as HTMLElement;
    // Capturing the pointer lets a drag go on outside the area. Moves without a pressed button are
    // ignored.
    if (event.type === 'pointerdown') area.setPointerCapture(event.pointerId);
    else if (!event.buttons) return;
    const { left, top, width, height } = area.getBoundingClientRect();
    const inside = (value: number) => Math.min(1, Math.max(0, value));
    // In an area 200 wide and 100 high, a point 50 from the left and 30 from the top gives
    // saturation 0.25 and brightness 0.7. Points outside count as the nearest edge.
    this.change({
      saturation: inside((event.clientX - left) / width),
      brightness: 1 - inside((event.clientY - top) / height),
    });
  }

  protected step(event: KeyboardEvent): void {
    const { saturation, brightness } = this.shade();
    const steps: Record<string, Partial<Shade>> = {
      ArrowLeft: { saturation: Math.max(0, saturation - 0.02) },
      ArrowRight: { saturation: Math.min(1, saturation + 0.02) },
      ArrowDown: { brightness: Math.max(0, brightness - 0.02) },
      ArrowUp: { brightness: Math.min(1, brightness + 0.02) },
    };
    const step = steps[event.key];
    if (!step) return;
    // Reached only for the four arrows, which would otherwise scroll the page; Tab and the rest
    // keep their effect.
    event.preventDefault();
    this.change(step);
  }

  protected showNumber(): void {
    const { hex } = this.color();
    // Silent, because the subscription would take the text for typing: black chosen in the area
    // would be written as "000000" and read back as no colour.
    this.number.setValue(hex === noColour ? '' : hex.slice(1), { emitEvent: false });
  }
}

/** The typed colour; undefined while it is none. Black typed as a number means no colour. */
function readNumber(text: string): string | undefined {
  // The "#" may be left out and case doesn't matter, but all six digits are needed: " FF6801 "
  // becomes "#ff6801", "f60" is none.
  const [, digits] = /^#?([\da-f]{6})$/i.exec(text.trim()) ?? [];
  return digits && (digits === '000000' ? noColour : `#${digits.toLowerCase()}`);
}

function checkNumber({ value }: AbstractControl<string>): ValidationErrors | null {
  // An empty field is valid.
  return value && !readNumber(value) ? { pattern: true } : null;
}
