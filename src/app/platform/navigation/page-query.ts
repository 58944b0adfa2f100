import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { RoutingService } from './routing.service';

/** Changes the query of the page on show, and leaves path and dialogs as they are. */
@Injectable({ providedIn: 'root' })
export class PageQuery {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly routingService = inject(RoutingService);

  /** Makes a history entry of its own. */
  async merge(queryParams: Params): Promise<void> {
    await this.routingService.historySettled();
    await this.router.navigate([], { queryParams, queryParamsHandling: 'merge' });
  }

  /** Going back does not bring the parameters again. */
  remove(...names: string[]): Promise<void> {
    return this.replace(Object.fromEntries(names.map((name) => [name, null])));
  }

  /** Changes the history entry itself; null removes a parameter. */
  async replace(queryParams: Params): Promise<void> {
    await this.routingService.historySettled();
    await this.router.navigate([], {
      queryParams,
      queryParamsHandling: 'merge',
      replaceUrl: true,
      // The entry may be that of an open dialog, which keeps its depth and its input there.
      state: Object(this.location.getState()),
    });
  }
}
