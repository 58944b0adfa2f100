import { InjectionToken, type Type } from '@angular/core';
import type { OrderContextManager } from '../engine/loading/order-context-manager';
import type { MenuManager } from '../engine/menu/menu-manager';
import type { OrderManager } from '../engine/order/order-manager';
import type { DeepLinkService } from '../platform/container/deep-link.service';
import type { HostTakeover } from '../platform/container/host-takeover';
import type { LocationService } from '../platform/device/location/location.service';
import type { CustomRouteReuseStrategy } from '../platform/navigation/pages/custom-route-reuse-strategy';
import type { SentryService } from '../platform/tracking/sentry.service';
import type { DialogService } from '../ui/dialogs/dialog.service';
import type { ThemeColorService } from '../ui/theme/theme-color.service';

/**
 * Tokens by which a lower layer reaches a service of a higher one without importing its file:
 * `injectLater(ORDER_MANAGER)`. Only types are imported here; `root/upper-services.providers.ts`
 * ties each token to its class.
 */
export const SENTRY_SERVICE = new InjectionToken<SentryService>('SentryService');
export const DEEP_LINK_SERVICE = new InjectionToken<DeepLinkService>('DeepLinkService');
export const HOST_TAKEOVER = new InjectionToken<HostTakeover>('HostTakeover');
export const KEPT_PAGES = new InjectionToken<CustomRouteReuseStrategy>('KeptPages');
export const THEME_SERVICE = new InjectionToken<ThemeColorService>('ThemeColorService');
export const DIALOG_SERVICE = new InjectionToken<DialogService>('DialogService');
export const LOCATION_SERVICE = new InjectionToken<LocationService>('LocationService');
export const ORDER_MANAGER = new InjectionToken<OrderManager>('OrderManager');
export const MENU_MANAGER = new InjectionToken<MenuManager>('MenuManager');
export const ORDER_CONTEXT_MANAGER = new InjectionToken<OrderContextManager>('OrderContextManager');

/** Fetches the dialog that names what would leave the cart: a screen that the engine opens. */
export const CART_DIALOG = new InjectionToken<() => Promise<Type<unknown>>>('CartDialog');
