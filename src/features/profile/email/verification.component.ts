import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  model,
  signal,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { map, Subscription, take, timer } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { UsersService } from '../../../records/users/user';
import { ask } from '../../../json-api/guarding';
import { AccountForm } from '../account-form';

const digit = () =>
  new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.pattern(/^\d$/)] });

/** Seconds until the code can be mailed once more. */
const pause = 60;

/** Takes the code that was mailed, one digit in each box. */
@Component({
  selector: 'app-verification',
  standalone: false,
  templateUrl: './verification.component.html',
  styleUrls: ['../account-form.css', './verification.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VerificationComponent extends AccountForm {
  /** Has the code mailed again. */
  readonly mailCode = model.required<() => Promise<void>>();
  readonly newEmail = model.required<string>();

  protected override readonly logger = new Logger('app-verification');
  protected override readonly form = new FormGroup({
    token1: digit(),
    token2: digit(),
    token3: digit(),
    token4: digit(),
  });
  protected readonly boxNames = Object.keys(this.form.controls);
  /** Seconds left; 0 when the button can be pressed. */
  protected readonly countdown = signal(0);

  private readonly users = inject(UsersService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');
  private ticking = Subscription.EMPTY;

  protected resendCode(): void {
    this.countdown.set(pause);
    this.ticking = timer(1000, 1000)
      .pipe(
        take(pause),
        map((second) => pause - 1 - second),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((left) => this.countdown.set(left));
    this.mailCode()().catch((err: unknown) => {
      this.logger.error('err', err);
      // No code is on its way.
      this.ticking.unsubscribe();
      this.countdown.set(0);
    });
  }

  /**
   * Keeps one digit in the box, the newest, and goes to the next. Listens to the field and not to the keys: many phones
   * name none, and a code can also be pasted or filled in by the browser.
   */
  protected changeNext(event: Event, place: number): void {
    const { value } = event.target as HTMLInputElement;
    const typed = digitsOf((event as InputEvent).data ?? value);
    if (typed.length > 2) return this.fillIn(typed);
    const control = Object.values(this.form.controls)[place]!;
    control.setValue(typed.at(-1) ?? digitsOf(value).at(-1) ?? '');
    if (typed) this.goTo(place + 1);
  }

  protected paste(event: ClipboardEvent): void {
    event.preventDefault();
    const code = digitsOf(event.clipboardData?.getData('text') ?? '');
    if (code) this.fillIn(code);
  }

  protected override async send(): Promise<void> {
    const code = Object.values(this.form.getRawValue()).join('');
    await this.sendOnce(this.users.changeEmail(code), () => this.isChanged());
    this.toasts.success('Email changed successfully.');
    this.save();
  }

  private async isChanged(): Promise<boolean> {
    const user = await ask(() => this.users.get('me'));
    return user?.attributes.email.toLowerCase() === this.newEmail().toLowerCase();
  }

  /** From the first box on, wherever the caret stood. */
  private fillIn(code: string): void {
    Object.values(this.form.controls).forEach((control, place) => control.setValue(code.charAt(place)));
    this.goTo(code.length);
  }

  private goTo(place: number): void {
    const boxes = this.boxes();
    boxes[Math.min(place, boxes.length - 1)]!.nativeElement.focus();
  }
}

function digitsOf(text: string): string {
  return text.replace(/\D/g, '');
}
