/*
 * The core services and base classes that a feature module can count on: `import * as CoreBarrel`.
 * The ground floor itself imports the single files, or its imports would run in a circle.
 */
export { ModifierBuilder } from '../engine/builders/modifier-builder';
export { OrderItemBuilder } from '../engine/builders/order-item-builder';
export { PriceManager } from '../engine/loading/price-manager';
export { RecommendationManager } from '../engine/loading/recommendation-manager';
export { DiscountManager } from '../engine/order/discount-manager';
export { InventoryManager } from '../engine/menu/inventory-manager';
export { MenuManager } from '../engine/menu/menu-manager';
export { OrderManager } from '../engine/order/order-manager';
export { LocationService } from '../platform/device/location.service';
export { AnalyticsService } from '../platform/tracking/analytics.service';
export { ApiRequest } from './backend/api-request';
export { ConfigService } from './backend/config.service';
export { DataService } from './backend/data.service';
export { StorageService } from './backend/storage/storage.service';
export { BaseContext } from './context/base-context';
export { ContextManager } from './context/context-manager';
export { MainContext } from './context/main-context';
export { MemberContext } from './context/member/member-context';
export { MemberContextManager } from './context/member/member-context-manager';
export { OrderContext } from './context/order/order-context';
export { BasePage } from './ui/base-page';
export { BaseComponent } from './ui/base.component';
export { BaseService } from './ui/base.service';
export { DialogService } from './ui/dialog.service';
export { SharedModule } from './ui/shared.module';
export { ThemeColorService } from './ui/theme-color.service';
