import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { PlatformService } from '../../../core/shell/platform.service';
import { RoutingService } from '../routing.service';
import { APP_LINK_TARGETS, MENU_TARGETS, menuDestination, type TargetCall } from './hash-targets';
import { OrderNowService } from './order-now.service';

/** Follows the targets that a brand's configuration gives to its menus, banners and ads. */
@Injectable({ providedIn: 'root' })
export class TargetService {
  private readonly location = inject(Location);
  private readonly context = inject(SubscribeService);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly ordering = inject(OrderNowService);

  /** Follows the route of a menu item: a hash target, an outside link, "modal:" or a path. */
  navigateByUrl(target: string, address = '', extraQuery: Params = {}): void {
    if (target.startsWith('#')) MENU_TARGETS.get(target)?.(this.callFrom(address));
    else if (/^https?:\/\//.test(target)) this.platformService.openExternalLink(target);
    else this.routingService.follow(menuDestination(target, address, extraQuery));
  }

  /** Follows the app link of a banner or an ad: a hash target, a path or an outside link. */
  processDeeplink(target: string, params: Params = {}): void {
    if (target.startsWith('/')) this.routingService.navigate(target, { queryParams: params });
    else if (target.startsWith('http')) this.platformService.openExternalLink(target);
    else APP_LINK_TARGETS.get(target)?.(this.callFrom(this.location.path(true), params));
  }

  private callFrom(address: string, params: Params = {}): TargetCall {
    const { context, ordering, platformService, routingService: routing } = this;
    return { routing, ordering, context, isApp: platformService.isApp(), address, params };
  }
}
