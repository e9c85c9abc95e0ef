/*
 * Holds a one-field form and turns its typing into search events. Text passes through a pause and
 * a check for repeats before it is told, and the clear button is updated at the same moment.
 * Clearing takes a shorter way: it updates the button at once, while the emptied text still goes
 * through the pause.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { debounceTime, distinctUntilChanged } from 'rxjs';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../../basics/icon/icon.component';
import { FormInputComponent } from '../input/form-input.component';

/**
 * In milliseconds.
 */
const typingPause = 500;

/** The words by which a list is searched. It tells them when the user pauses. */
@Component({
  selector: 'vn-form-search-input',
  imports: [FormInputComponent, IconComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './form-search-input.component.html',
  styleUrl: './form-search-input.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.takes-focus]': 'autofocus()' },
})
export class FormSearchInputComponent {
  readonly autofocus = input(false);
  readonly placeholder = input('Start typing...');
  /** The text as typed; null for none. */
  readonly typeSearchEvent = output<string | null>();
  readonly clearSearchEvent = output();

  readonly formGroup = new FormGroup({ search: new FormControl('') });
  protected readonly icons = IconsEnum;
  protected readonly isClearable = signal(false);

  constructor() {
    // The repeat check comes after the pause, so it compares with the last text told: "ab" changed
    // to "abc" and back within the pause tells nothing.
    this.formGroup.controls.search.valueChanges
      .pipe(debounceTime(typingPause), distinctUntilChanged(), takeUntilDestroyed())
      .subscribe((text) => {
        this.typeSearchEvent.emit(text || null);
        this.manageClearButton();
      });
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The inner input exists only once the view has rendered. `autofocus` is read this one time,
    // so turning it on later moves no focus.
    afterNextRender(() => {
      if (this.autofocus()) element.querySelector('input')!.focus();
    });
  }

  clearSearch(): void {
    // Emptied first, so that listeners to the event find no text in the form.
    this.empty();
    this.clearSearchEvent.emit();
  }

  /** Without telling at once. */
  empty(): void {
    // This still emits from `valueChanges`, so null follows after the pause unless the last text
    // told was empty too.
    this.formGroup.controls.search.setValue('');
    this.manageClearButton();
  }

  private manageClearButton(): void {
    this.isClearable.set(!!this.formGroup.value.search);
  }
}
