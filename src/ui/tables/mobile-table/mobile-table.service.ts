import { Injectable } from '@angular/core';
import { uniqueId } from '../../../forms/unique-id';

/** A phone list wants a page, or has got it. */
export interface PageEvent {
  /** Id of the table. */
  id: string;
  /** Counted from 1. */
  page: number;
}

/** Knows which page each phone list has reached. */
@Injectable({ providedIn: 'root' })
export class MobileTableService {
  private readonly _mobileTableInfinityScroll = new Map<string, number>();

  increaseInfinityScrollCurrentPage(id: string): void {
    this._mobileTableInfinityScroll.set(id, (this.getInfinityScrollCurrentPage(id) ?? 0) + 1);
  }

  getInfinityScrollCurrentPage(id: string): number | undefined {
    return this._mobileTableInfinityScroll.get(id);
  }

  setInfinityScrollCurrentPage({ id, page }: PageEvent): void {
    this._mobileTableInfinityScroll.set(id, page);
  }

  destroyInfinityScrollCurrentPage(id: string): void {
    this._mobileTableInfinityScroll.delete(id);
  }

  createTableId(): string {
    return `mobile-table-${uniqueId()}`;
  }
}
