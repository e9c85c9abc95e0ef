import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { CurrentSession } from '../../../core/session/current-session';
import { FilterAddress } from '../../../kit/filters/filter-address.service';

/**
 * The address of the open report. Its filters name records of one business: they say nothing about another one, neither
 * when that is chosen while the report is open, nor when the user goes back to an address from before.
 */
@Injectable()
export class ReportAddress extends FilterAddress {
  private readonly navigations = inject(Router);
  private readonly business = inject(CurrentSession).business;

  override read(): [name: string, text: string][] {
    return this.isOfFormerBusiness() ? [] : super.read();
  }

  /** The browser keeps the business beside each address, also over a reload. */
  isOfFormerBusiness(): boolean {
    const present = this.business()?.id;
    const state = history.state as { business?: string } | null;
    if (!state?.business) history.replaceState({ ...state, business: present }, '');
    return Boolean(state?.business) && state?.business !== present;
  }

  /** The user has gone back to it, or forward. */
  isFromHistory(): boolean {
    const navigation = this.navigations.currentNavigation() ?? this.navigations.lastSuccessfulNavigation();
    return navigation?.trigger === 'popstate' && !this.isOfFormerBusiness();
  }
}
