import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { CurrentSession } from '../../../core/session/current-session';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { SessionService } from '../../../session/session.service';
import type { Business } from '../../../records/business/business';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';

/**
 * Says what the session lacks and offers the active businesses. It only looks at the session: asking it for the
 * business or the location would lead back here.
 */
@Component({
  selector: 'vn-business-choice',
  imports: [FormButtonComponent, TranslatePipe],
  templateUrl: './business-choice.component.html',
  styleUrl: './business-choice.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BusinessChoiceComponent {
  /** What is missing, as a translation key; empty when nothing is. */
  readonly missing = input.required<string>();

  private readonly logger = new Logger('BusinessChoiceComponent');
  private readonly session = inject(SessionService);
  private readonly router = inject(Router);
  private readonly current = inject(CurrentSession);
  /** To choose the present one again would do nothing. */
  protected readonly businesses = computed(() =>
    (this.current.user()?.relationships.businesses.data ?? []).filter(
      ({ id, attributes }) => attributes.active && id !== this.current.business()?.id,
    ),
  );
  protected readonly choosing = signal<{ business: Business; work: Promise<void> } | null>(null);

  protected choose(business: Business): void {
    this.choosing.set({ business, work: this.select(business) });
  }

  private async select(business: Business): Promise<void> {
    try {
      await this.session.selectBusiness(business);
      await this.router.navigateByUrl('/');
    } catch (err) {
      this.logger.error('err', err);
    }
  }
}
