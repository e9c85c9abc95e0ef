/*
 * Offers the referral sources for one client and emits the chosen one as a record. The base class
 * owns the form and calls readId() to show what the record says and choose() when the user picks;
 * this class translates between ids and sources. The record itself is not changed here: whoever
 * listens to chosen does that.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { FormSelectComponent } from '../../../kit/inputs/select/form-select.component';
import type { ReferralSource } from '../../../records/clients/referral-source';
import { ClientChoice } from './client-choice';

/** How a client came to book this appointment. */
@Component({
  selector: 'vn-referral-source-select',
  imports: [FormSelectComponent, ReactiveFormsModule],
  template: `
    <div class="select" [formGroup]="form">
      <vn-form-select
        formControlName="id"
        ariaLabel="Referral source client"
        defaultOptionText="Referral source client"
        [defaultOption]="true"
        [options]="options()"
        [optionValue]="readOptionId"
      />
    </div>
  `,
  styleUrl: './client-choice.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': '$event.stopPropagation()' },
})
export class ReferralSourceSelectComponent extends ClientChoice {
  readonly sources = input.required<readonly ReferralSource[]>();
  /** Null for none. */
  readonly chosen = output<ReferralSource | null>();

  /** A source that is no longer active still shows where it was chosen. */
  protected readonly options = computed(() => {
    // With sources 1 and 2 in the list and 7 on the record, the options are 1, 2 and 7. If the
    // record says 2 or nothing, the list is passed on as it is, so no source appears twice.
    const own = this.client().relationships.referralSource.data;
    const sources = this.sources();
    return !own || sources.some(({ id }) => id === own.id) ? sources : [...sources, own];
  });

  protected readonly readOptionId = (_index: number, source: ReferralSource) => source.id;

  protected readId(): string | null {
    return this.client().relationships.referralSource.data?.id ?? null;
  }

  protected choose(id: string | null): void {
    // Searches the options rather than the sources, so that the client's own source is found even
    // when the list lacks it. The default option has no source and ends as null.
    this.chosen.emit(this.options().find((source) => source.id === id) ?? null);
  }
}
