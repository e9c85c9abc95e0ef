/*
 * Saves two settings of the business, whether discounts and taxes are left out of commissions, as
 * soon as their switches are turned. Each turn is noted at once, sent after a short pause through
 * the save queue, and struck off when the server answers. When nothing is waiting any more the
 * session is loaded again. Turns made during that loading are put back into the session and sent
 * again, so the notes have to be right at each step.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { debounceTime, tap } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import { SaveQueue } from '../../../json-api/saving/save-queue.service';
import { showSetting } from '../../../kit/forms/setting-control';
import { SessionService } from '../../../session/session.service';

/**
 * The keys are the names of the settings and of the form controls as well, so all three have to
 * change together.
 */
const messages = {
  exclude_discount: 'The discount rule has been applied!',
  exclude_tax: 'The tax rule has been applied!',
};
type Switch = keyof typeof messages;

/** From which price the server works out commissions. */
@Component({
  selector: 'app-exclusion-switches',
  standalone: false,
  templateUrl: './exclusion-switches.component.html',
  styleUrl: './exclusion-switches.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExclusionSwitchesComponent {
  protected readonly form = new FormGroup({
    exclude_discount: new FormControl(false),
    exclude_tax: new FormControl(false),
  });

  private readonly logger = new Logger('CommissionsList');
  private readonly session = inject(SessionService);
  private readonly queue = inject(SaveQueue);
  private readonly toasts = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);
  /** What the user has turned and the server has not answered yet. */
  private readonly waiting = new Map<Switch, boolean | null>();

  constructor() {
    this.bind('exclude_discount');
    this.bind('exclude_tax');
  }

  private bind(key: Switch): void {
    const control = this.form.controls[key];
    showSetting(control, this.session.business(false), ['commissions', key], Boolean);
    control.valueChanges
      .pipe(
        tap((value) => this.waiting.set(key, value)),
        debounceTime(500),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((value) => this.saveBusiness(key, value));
  }

  private saveBusiness(key: Switch, value: boolean | null): void {
    const business = this.session.business(false);
    if (!business) return;
    this.queue
      .add(business, () => business.saveSetting('commissions', key, value))
      .pipe(
        tap({ next: () => this.forget(key, value), error: () => this.forget(key, value) }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: () => {
          this.toasts.success(messages[key]);
          if (!this.waiting.size) void this.reload();
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  /** Unless the user has turned it again. */
  private forget(key: Switch, value: boolean | null): void {
    // If true was sent and the user has since gone back to false, the note says false and stays
    // until that is answered.
    if (this.waiting.get(key) === value) this.waiting.delete(key);
  }

  /** On desktops the page is made anew right after it, and shows what the session says. */
  private async reload(): Promise<void> {
    // A failed load is only logged, and the turns below are still sent.
    await this.session.load().catch((err: unknown) => this.logger.error('Session reload error:', err));
    if (this.destroyRef.destroyed) return;
    for (const [key, value] of this.waiting) {
      // The business is looked up again, since loading may have replaced the one known before.
      const setting = this.session.business(false)?.findSetting('commissions', key);
      if (setting) setting.attributes.value = value;
      this.saveBusiness(key, value);
    }
  }
}
