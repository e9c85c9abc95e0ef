/*
 * Counts pages per table id in the shared `tablePages` map, so the numbers live outside this
 * service and stay there until the id is destroyed.
 */
import { Injectable } from '@angular/core';
import { uniqueId } from '../../unique-id';
import type { PageEvent } from '../../../json-api/base-collection';
import { tablePages } from '../../../json-api/table-pages';

/** Knows which page each phone list has reached. */
@Injectable({ providedIn: 'root' })
export class MobileTableService {
  increaseInfinityScrollCurrentPage(id: string): void {
    // An unknown id counts from 0: its first increase gives 1, while a table set to page 1 comes
    // to 2.
    tablePages.set(id, (tablePages.get(id) ?? 0) + 1);
  }

  getInfinityScrollCurrentPage(id: string): number | undefined {
    return tablePages.get(id);
  }

  setInfinityScrollCurrentPage({ id, page }: PageEvent): void {
    tablePages.set(id, page);
  }

  destroyInfinityScrollCurrentPage(id: string): void {
    tablePages.delete(id);
  }

  createTableId(): string {
    return `mobile-table-${uniqueId()}`;
  }
}
