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

  /**
   * Moves parameters out of the address into the history entry's state. `NavParams.get` finds them
   * there, also after a reload, while no page that follows does.
   */
  async stow(...names: string[]): Promise<void> {
    await this.routingService.historySettled();
    const query = this.router.parseUrl(this.router.url).queryParams;
    const found = names.filter((name) => name in query);
    if (!found.length) return;
    const none = Object.fromEntries(found.map((name) => [name, null]));
    await this.replace(none, Object.fromEntries(found.map((name) => [name, query[name]])));
  }

  /** Changes the history entry itself; null removes a parameter. */
  async replace(queryParams: Params, state: Params = {}): Promise<void> {
    await this.routingService.historySettled();
    await this.router.navigate([], {
      queryParams,
      queryParamsHandling: 'merge',
      replaceUrl: true,
      // The entry may be that of an open dialog, which keeps its depth and its input there.
      state: { ...Object(this.location.getState()), ...state },
    });
  }
}
