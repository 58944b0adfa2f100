import type { Provider } from '@angular/core';
import {
  CART_DIALOG,
  DEEP_LINK_SERVICE,
  DIALOG_SERVICE,
  HOST_TAKEOVER,
  KEPT_PAGES,
  LOCATION_SERVICE,
  MENU_MANAGER,
  ORDER_CONTEXT_MANAGER,
  ORDER_MANAGER,
  SENTRY_SERVICE,
  THEME_SERVICE,
} from '../core/upper-services';
import { OrderContextManager } from '../engine/loading/order-context-manager';
import { MenuManager } from '../engine/menu/menu-manager';
import { OrderManager } from '../engine/order/order-manager';
import { DeepLinkService } from '../platform/container/deep-link.service';
import { HostTakeover } from '../platform/container/host-takeover';
import { LocationService } from '../platform/device/location/location.service';
import { CustomRouteReuseStrategy } from '../platform/navigation/pages/custom-route-reuse-strategy';
import { SentryService } from '../platform/tracking/sentry.service';
import { loadCartDialog } from '../shared/dialogs/cart/load-cart-dialog';
import { DialogService } from '../ui/dialogs/dialog.service';
import { ThemeColorService } from '../ui/theme/theme-color.service';

/** Ties the tokens of `core/upper-services.ts` to their classes. */
export const UPPER_SERVICE_PROVIDERS: Provider[] = [
  { provide: ORDER_CONTEXT_MANAGER, useExisting: OrderContextManager },
  { provide: MENU_MANAGER, useExisting: MenuManager },
  { provide: DEEP_LINK_SERVICE, useExisting: DeepLinkService },
  { provide: HOST_TAKEOVER, useExisting: HostTakeover },
  { provide: KEPT_PAGES, useExisting: CustomRouteReuseStrategy },
  { provide: ORDER_MANAGER, useExisting: OrderManager },
  { provide: LOCATION_SERVICE, useExisting: LocationService },
  { provide: DIALOG_SERVICE, useExisting: DialogService },
  { provide: THEME_SERVICE, useExisting: ThemeColorService },
  { provide: SENTRY_SERVICE, useExisting: SentryService },
  { provide: CART_DIALOG, useValue: loadCartDialog },
];
