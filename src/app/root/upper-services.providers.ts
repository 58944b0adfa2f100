import type { Provider } from '@angular/core';
import { OrderContextManager } from '../engine/loading/order-context-manager';
import { MenuManager } from '../engine/menu/menu-manager';
import { DeepLinkService } from '../platform/container/deep-link.service';
import { OrderManager } from '../engine/order/order-manager';
import { LocationService } from '../platform/device/location.service';
import { DialogService } from '../core/ui/dialog.service';
import { ThemeColorService } from '../core/ui/theme-color.service';
import {
  SENTRY_SERVICE,
  THEME_SERVICE,
  DIALOG_SERVICE,
  LOCATION_SERVICE,
  ORDER_MANAGER,
  DEEP_LINK_SERVICE,
  MENU_MANAGER,
  ORDER_CONTEXT_MANAGER,
} from '../core/upper-services';
import { SentryService } from '../platform/tracking/sentry.service';

/** Ties the tokens of `core/upper-services.ts` to their classes. */
export const UPPER_SERVICE_PROVIDERS: Provider[] = [
  { provide: ORDER_CONTEXT_MANAGER, useExisting: OrderContextManager },
  { provide: MENU_MANAGER, useExisting: MenuManager },
  { provide: DEEP_LINK_SERVICE, useExisting: DeepLinkService },
  { provide: ORDER_MANAGER, useExisting: OrderManager },
  { provide: LOCATION_SERVICE, useExisting: LocationService },
  { provide: DIALOG_SERVICE, useExisting: DialogService },
  { provide: THEME_SERVICE, useExisting: ThemeColorService },
  { provide: SENTRY_SERVICE, useExisting: SentryService },
];
