import type { Provider } from '@angular/core';
import { RouteReuseStrategy } from '@angular/router';
import { CustomRouteReuseStrategy } from '../navigation/pages/custom-route-reuse-strategy';
import { RoutingService } from '../navigation/routing.service';
import { NativeRoutingService } from './native/native-routing.service';

/** The routing role, played by its device class everywhere, and the router's reuse strategy. */
export const ROUTING_PROVIDERS: Provider[] = [
  { provide: RoutingService, useExisting: NativeRoutingService },
  { provide: RouteReuseStrategy, useExisting: CustomRouteReuseStrategy },
];
