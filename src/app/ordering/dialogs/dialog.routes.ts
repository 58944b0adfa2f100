/*
 * Gives each dialog of ordering a loader and a route. `DIALOGS` holds the loaders by key, and
 * `DIALOG_ROUTES` puts them under paths, which `DialogModule` mounts as children of
 * `DialogHostComponent`; its registry of names takes some of the same loaders. `dialog` makes a
 * route with the usual data, while `guarded`, `personal` and `small` each return a changed copy of
 * the route they get, so they can be nested.
 */
import type { Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import { ItemDialogRouteGuard } from './base/item-dialog-route-guard';

/**
 * `satisfies` holds every entry of `DIALOGS` to this type and still keeps the exact keys, so a
 * misspelt key does not compile.
 */
export type DialogLoader = () => Promise<Type<unknown>>;

/** Each dialog's code is fetched when it is first opened. */
// prettier-ignore
export const DIALOGS = {
  // The path has to stay a literal inside `import()`, so that the bundler can split the dialog
  // into a chunk of its own. A static import of the same component elsewhere in the app could pull
  // it back into an earlier chunk.
  alacarte: () => import('./items/alacarte-dialog.component').then((m) => m.AlacarteDialogComponent),
  nutrition: () => import('./items/nutrition-facts-dialog.component').then((m) => m.NutritionFactsDialogComponent),
  search: () => import('./items/search/search-item-dialog.component').then((m) => m.SearchItemDialogComponent),
  upsell: () => import('./items/upsell-item-dialog.component').then((m) => m.UpsellItemDialogComponent),
  allModifiers: () => import('./modifiers/all-modifiers-dialog.component').then((m) => m.AllModifiersDialogComponent),
  itemModifiers: () => import('./modifiers/tabbed/item-modifiers-dialog.component').then((m) => m.ItemModifiersDialogComponent),
  segmentModifiers: () => import('./modifiers/tabbed/segment-modifiers-dialog.component').then((m) => m.SegmentModifiersDialogComponent),
  // The key, the path and the registered name of a dialog are independent: this one is `remark`
  // here, `message` among the routes and `ItemRemarkDialogComponent` in the registry. Renaming one
  // does not rename the others.
  remark: () => import('./groups/remark/item-remark-dialog.component').then((m) => m.ItemRemarkDialogComponent),
  combo: () => import('./combo/combo-dialog.component').then((m) => m.ComboDialogComponent),
  multiSteps: () => import('./steps/multi-steps-page-item-dialog.component').then((m) => m.MultiStepsPageItemDialogComponent),
  variations: () => import('./variations/variations-items-dialog.component').then((m) => m.VariationsItemsDialogComponent),
  filterVariations: () => import('./variations/filter-variations.component').then((m) => m.FilterVariationsComponent),
  unlockCategory: () => import('./unlock/category/unlock-category-dialog.component').then((m) => m.UnlockCategoryDialogComponent),
  unlockItem: () => import('./unlock/item/unlock-item-dialog.component').then((m) => m.UnlockItemDialogComponent),
  table: () => import('./table/input-table-dialog.component').then((m) => m.InputTableDialogComponent),
  seats: () => import('./table/input-seats-dialog.component').then((m) => m.InputSeatsDialogComponent),
  reward: () => import('../benefits/rewards/use-reward-dialog.component').then((m) => m.UseRewardDialogComponent),
  payment: () => import('./payment/payment-selector-dialog.component').then((m) => m.PaymentSelectorDialogComponent),
  discountCards: () => import('../benefits/cards/ph-discount-dialog.component').then((m) => m.PhDiscountDialogComponent),
  tableCode: () => import('./table/input-table-code-dialog.component').then((m) => m.InputTableCodeDialogComponent),
  pickupMethod: () => import('./order/pickup/pickup-method-dialog.component').then((m) => m.PickupMethodDialogComponent),
  pickupPoint: () => import('./order/pickup/pickup-point-dialog.component').then((m) => m.PickupPointDialogComponent),
  addressDetails: () => import('./order/address/address-details.component').then((m) => m.AddressDetailsComponent),
  terms: () => import('./order/tnc-dialog.component').then((m) => m.TncDialogComponent),
  time: () => import('./order/select-time-dialog.component').then((m) => m.SelectTimeDialogComponent),
  orderQr: () => import('./order/byod-qrcode-dialog.component').then((m) => m.ByodQrcodeDialogComponent),
  trackDriver: () => import('./order/track-driver-dialog.component').then((m) => m.TrackDriverDialogComponent),
  quickRegistration: () => import('./order/quick-reg-confirm-dialog.component').then((m) => m.QuickRegConfirmDialogComponent),
  manualVerification: () => import('./payment/payment-manual-verification-dialog.component').then((m) => m.PaymentManualVerificationDialogComponent),
  cardDropIn: () => import('./payment/drop-in/adyen-payment-dialog.component').then((m) => m.AdyenPaymentDialogComponent),
} satisfies Record<string, DialogLoader>;

/** A dialog that is kept, with its choices, while another lies above it. */
function dialog(path: string, screen: string | undefined, loadComponent: DialogLoader): Route {
  // The defaults that the helpers below build on. They spread this record before adding their own
  // keys, so what they don't name, such as `screen`, is kept.
  const data = { screen, reuse: true, auth: false, entry: false, checkpoint: false };
  return { path, loadComponent, data };
}

/** Opens only once table, seats and mode are known. */
function guarded(route: Route): Route {
  // The guard runs before the route is activated; when it returns false, the navigation is
  // cancelled and the dialog is not shown.
  return { ...route, canActivate: [ItemDialogRouteGuard] };
}

/** Shows a guest's own data, so it is built anew on every visit. */
function personal(route: Route): Route {
  // The order matters: `reuse` and `auth` come after the spread, or the defaults of `dialog` would
  // win. For `use-reward` the result has `reuse: false` and `auth: true`, with its screen
  // `UseReward` unchanged.
  return { ...route, data: { ...route.data, reuse: false, auth: true } };
}

/** Asks little, so on a wide screen it is only as high as its content. */
function small(route: Route, width = '450px'): Route {
  // Adds `ownSize` and touches no other key, so it combines with `personal` in either order:
  // `pickup-method` is 450px wide, asks for `auth` and is not reused. `payment-selector` passes
  // 600px instead.
  return { ...route, data: { ...route.data, ownSize: { width, height: 'auto' } } };
}

/**
 * Callers open a dialog by these paths, as in `order/dialog/all-modifiers`, so changing one breaks
 * them without a compile error. All paths differ and the router compares whole segments, so
 * `unlock` does not catch `unlock-item` and the order of the entries is free. Several routes may
 * share a screen name, as the three for modifiers do.
 */
export const DIALOG_ROUTES: Routes = [
  guarded(dialog('variations', 'Variations', DIALOGS.variations)),
  guarded(dialog('filter-variations', 'Filter-Variations', DIALOGS.filterVariations)),
  dialog('multi-steps-combo', 'Combo', DIALOGS.multiSteps),
  guarded(dialog('alacarte', 'Single', DIALOGS.alacarte)),
  dialog('all-modifiers', 'Modifiers', DIALOGS.allModifiers),
  dialog('segment-modifiers', 'Modifiers', DIALOGS.segmentModifiers),
  dialog('item-modifiers', 'Modifiers', DIALOGS.itemModifiers),
  dialog('tnc', undefined, DIALOGS.terms),
  dialog('changeTime', 'TC', DIALOGS.time),
  guarded(dialog('combo', 'Combo', DIALOGS.combo)),
  dialog('unlock', 'Unlock', DIALOGS.unlockCategory),
  dialog('ph-discount', 'PHDiscount', DIALOGS.discountCards),
  dialog('message', 'ItemRemark', DIALOGS.remark),
  dialog('nutrition-facts', 'Nutrition', DIALOGS.nutrition),
  small(dialog('byod-qrcode', 'OrderQR', DIALOGS.orderQr)),
  personal(dialog('use-reward', 'UseReward', DIALOGS.reward)),
  personal(dialog('adyen-payment', 'AdyenPayment', DIALOGS.cardDropIn)),
  small(dialog('payment-manual-verification', 'PaymentVerification', DIALOGS.manualVerification)),
  small(personal(dialog('pickup-method', 'PickupMethod', DIALOGS.pickupMethod))),
  dialog('search-item', 'SearchItem', DIALOGS.search),
  small(dialog('address-details', 'AddressDetails', DIALOGS.addressDetails)),
  small(dialog('input-seats', 'InputSeats', DIALOGS.seats)),
  dialog('upsell', 'Upsell', DIALOGS.upsell),
  small(dialog('input-table-no', 'InputTableNo', DIALOGS.table)),
  small(dialog('input-table-code', 'InputTableCode', DIALOGS.tableCode)),
  dialog('track-driver', 'TrackDriver', DIALOGS.trackDriver),
  small(dialog('quick-registration', 'QuickRegistrationConfirm', DIALOGS.quickRegistration)),
  small(dialog('payment-selector', 'PaymentSelector', DIALOGS.payment), '600px'),
  small(personal(dialog('pickup-point', 'PickupPoint', DIALOGS.pickupPoint))),
  dialog('unlock-item', 'UnlockItem', DIALOGS.unlockItem),
];
