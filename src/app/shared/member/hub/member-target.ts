import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { MainContext } from '../../../core/context/main-context';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { PlatformService } from '../../../platform/shell/platform.service';

/** An address in which "@" stands for the brand id. */
export interface Way {
  path: string;
  query?: Params;
  /** A dialog, or a page that keeps the present query. Any other page gets `query` alone. */
  as?: 'dialog' | 'merged';
}

/** A control that leads to another page. */
export interface MemberTarget {
  key: string;
  text: string;
  /** A file among the brand's pictures, or else an icon. */
  image?: string;
  icon?: string;
  source?: 'mat';
  /** Inside the app, and in a browser. */
  app: Way;
  browser: Way;
}

export const BACK = { back: true };

/** The same address in both worlds. */
export const everywhere = (way: Way) => ({ app: way, browser: way });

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
