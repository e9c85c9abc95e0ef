import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { CurrentSession } from '../../../core/session/current-session';
import { FilterAddress } from '../../../kit/filters/filter-address.service';

/**
 * The address of the open report. Its filters name records of one business: when another is chosen, the shell makes the
 * report anew under the same address, which says nothing about the new one.
 */
@Injectable()
export class ReportAddress extends FilterAddress {
  private readonly navigations = inject(Router);
  private readonly business = inject(CurrentSession).business;
  /** The newest navigation, and the business that it was for. */
  private newest: { id?: number; business?: string } = {};

  override read(): [name: string, text: string][] {
    return this.isOfFormerBusiness() ? [] : super.read();
  }

  isOfFormerBusiness(): boolean {
    const id = this.getNavigation()?.id;
    const business = this.business()?.id;
    if (this.newest.id !== id) this.newest = { id, business };
    return this.newest.business !== business;
  }

  /** The user has gone back to it, or forward. */
  isFromHistory(): boolean {
    return this.getNavigation()?.trigger === 'popstate' && !this.isOfFormerBusiness();
  }

  private getNavigation() {
    return this.navigations.currentNavigation() ?? this.navigations.lastSuccessfulNavigation();
  }
}
