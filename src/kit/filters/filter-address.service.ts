import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Logger } from '../../core/log/logger';

/** Keeps the filters of a page in its address, so that the page comes back as it was left. */
@Injectable({ providedIn: 'root' })
export class FilterAddress {
  private readonly logger = new Logger('FilterService');
  private readonly router = inject(Router);

  /** Names and texts, whoever wrote them. */
  read(): [name: string, text: string][] {
    const { queryParamMap } = this.router.routerState.snapshot.root;
    return queryParamMap.keys.map((parameter) => [
      parameter.startsWith('filter[') ? parameter.slice('filter['.length, -1) : parameter,
      // No filter expects a list, which only an address written by hand holds.
      queryParamMap.getAll(parameter).join(','),
    ]);
  }

  /** Other parameters leave the address. `replaceUrl` makes no new step for the way back. */
  write(filters: Record<string, string>, sort: string | null, replaceUrl = false): void {
    const parameters = Object.entries(filters).map(([name, text]) => [`filter[${name}]`, text]);
    const queryParams = Object.fromEntries(sort ? [...parameters, ['sort', sort]] : parameters) as Record<
      string,
      string
    >;
    this.router
      .navigate([], { queryParams, replaceUrl })
      .catch((err: unknown) => this.logger.error('updateRoute error', err));
  }
}
