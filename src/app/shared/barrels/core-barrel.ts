/*
 * The core services and base classes that a feature module can count on: `import * as CoreBarrel`.
 * The ground floor itself imports the single files, or its imports would run in a circle.
 */
export { ModifierBuilder } from '../../model/builders/modifier-builder';
export { PricedModifierBuilder } from '../../model/builders/priced-modifier-builder';
export { OrderItemBuilder } from '../../model/builders/order-item-builder';
export { OrderItemDraft } from '../../model/builders/order-item-draft';
export { LineAvailability } from '../../engine/cart/line-availability';
export { OrderPriceRuleService } from '../../engine/loading/order-price-rule.service';
export { PriceManager } from '../../engine/loading/price-manager';
export { RecommendationManager } from '../../engine/loading/recommendation-manager';
export {
  groupRecommendations,
  sortRecommendationGroups,
} from '../../engine/loading/recommendations/grouping';
export { ItemRecommendations } from '../../engine/loading/recommendations/item-recommendations';
export { DiscountManager } from '../../engine/order/discount-manager';
export { InventoryManager } from '../../engine/menu/inventory-manager';
export { MenuAvailability } from '../../engine/menu/menu-availability';
export { MenuManager } from '../../engine/menu/menu-manager';
export { OrderManager } from '../../engine/order/order-manager';
export {
  getNetAmount,
  getOfferItemPriceSafe,
  setStoreGrandTotalFormat,
} from '../../engine/order/pricing/net-amount';
export { MultiStoreOrder } from '../../engine/order/stores/multi-store-order';
export { initOrdersMes } from '../../engine/order/stores/orders-summary';
export { getLast, LocationService } from '../../platform/device/location/location.service';
export { reverseGeocode } from '../../platform/device/location/reverse-geocode';
export { MemberPages } from '../../platform/navigation/member-pages';
export { TabbarService } from '../../platform/navigation/menus/tabbar.service';
export { AnalyticsService } from '../../platform/tracking/analytics.service';
export { VisitAnalytics } from '../../platform/tracking/visit-analytics';
export { ApiRequest } from '../../core/backend/api-request';
export { ConfigService } from '../../core/backend/profile/config.service';
export { DataService } from '../../core/backend/data.service';
export { LiveAccess } from '../../core/backend/live/live-access';
export { StorageService } from '../../core/backend/storage/storage.service';
export { BaseContext } from '../../core/context/base-context';
export { ContextManager } from '../../core/context/context-manager';
export { ContextSwitch } from '../../core/context/context-switch';
export { MainContext } from '../../core/context/main-context';
export { getLocalContext, setLocalContext } from '../../core/context/member/local-context';
export { MemberContext } from '../../core/context/member/member-context';
export { MemberContextManager } from '../../core/context/member/member-context-manager';
export { MemberListeners } from '../../core/context/member/member-listeners';
export { OrderContext } from '../../core/context/order/order-context';
export { BasePage } from '../../ui/base-page';
export { BaseComponent } from '../../ui/base.component';
export { BaseService } from '../../ui/base.service';
export { DialogService } from '../../ui/dialogs/dialog.service';
export { SharedModule } from './shared.module';
export { ThemeColorService } from '../../ui/theme/theme-color.service';
