import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { MainContext } from '../../../core/context/main-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { FACES, type Face } from './faces';

export interface Way {
  /** "@" stands for the brand id. */
  path: string;
  query?: Params;
  /** A dialog, or a page that keeps the present query. Any other page gets `query` alone. */
  as?: 'dialog' | 'merged';
}

/** A control that leads to another page, by one address in the app and by another in a browser. */
export interface MemberTarget extends Face {
  key: string;
  app: Way;
  browser: Way;
}

export const BACK = { back: true };

export const to = (path: string, query?: Params, as?: Way['as']): Way => ({ path, query, as });

export const target = (key: keyof typeof FACES, app: Way, browser = app): MemberTarget => ({
  key,
  ...FACES[key],
  app,
  browser,
});

@Injectable({ providedIn: 'root' })
export class MemberTargets {
  private readonly context = inject(MainContext);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);

  open({ app, browser }: Pick<MemberTarget, 'app' | 'browser'>): void {
    const { path, query: queryParams = {}, as } = this.platformService.isApp() ? app : browser;
    const address = path.replace('@', String(this.context.brandId ?? ''));
    if (as === 'dialog') {
      this.routingService.navigateModal(address, {}, { queryParams });
    } else {
      const queryParamsHandling = as === 'merged' ? 'merge' : '';
      this.routingService.navigate(address, { queryParams, queryParamsHandling });
    }
  }
}
