import type { Provider } from '@angular/core';
import { DialogService } from '../core/ui/dialog.service';
import { ThemeColorService } from '../core/ui/theme-color.service';
import {
  DEEP_LINK_SERVICE,
  DIALOG_SERVICE,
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
import { LocationService } from '../platform/device/location.service';
import { CustomRouteReuseStrategy } from '../platform/navigation/custom-route-reuse-strategy';
import { SentryService } from '../platform/tracking/sentry.service';

/** Ties the tokens of `core/upper-services.ts` to their classes. */
export const UPPER_SERVICE_PROVIDERS: Provider[] = [
  { provide: ORDER_CONTEXT_MANAGER, useExisting: OrderContextManager },
  { provide: MENU_MANAGER, useExisting: MenuManager },
  { provide: DEEP_LINK_SERVICE, useExisting: DeepLinkService },
  { provide: KEPT_PAGES, useExisting: CustomRouteReuseStrategy },
  { provide: ORDER_MANAGER, useExisting: OrderManager },
  { provide: LOCATION_SERVICE, useExisting: LocationService },
  { provide: DIALOG_SERVICE, useExisting: DialogService },
  { provide: THEME_SERVICE, useExisting: ThemeColorService },
  { provide: SENTRY_SERVICE, useExisting: SentryService },
];
