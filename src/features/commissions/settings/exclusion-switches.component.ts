import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { debounceTime } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import { SaveQueue } from '../../../json-api/saving/save-queue.service';
import { showSetting, type SettingName } from '../../../kit/forms/setting-control';
import type { Business } from '../../../records/business/business';
import { SessionService } from '../../../session/session.service';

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

  constructor() {
    this.bind('exclude_discount', 'The discount rule has been applied!');
    this.bind('exclude_tax', 'The tax rule has been applied!');
  }

  private bind(key: 'exclude_discount' | 'exclude_tax', message: string): void {
    const control = this.form.controls[key];
    const business = this.session.business(false);
    const name: SettingName = ['commissions', key];
    showSetting(control, business, name, Boolean);
    if (!business) return;
    control.valueChanges
      .pipe(debounceTime(500), takeUntilDestroyed(this.destroyRef))
      .subscribe((value) => this.saveBusiness(business, name, value, message));
  }

  private saveBusiness(business: Business, name: SettingName, value: boolean | null, message: string): void {
    this.queue
      .add(business, () => business.saveSetting(...name, value))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          this.toasts.success(message);
          this.session.load().catch((err: unknown) => this.logger.error('Session reload error:', err));
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
  }
}
