import type { Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import { ItemDialogRouteGuard } from './base/item-dialog-route-guard';

export type DialogLoader = () => Promise<Type<unknown>>;

/** Holds the place of a dialog whose feature is not part of the application yet. */
export const placeholder: DialogLoader = () =>
  import('./placeholders/placeholder-dialog.component').then((m) => m.PlaceholderDialogComponent);

/** Each dialog's code is fetched when it is first opened. */
// prettier-ignore
export const DIALOGS = {
  alacarte: () => import('./items/alacarte-dialog.component').then((m) => m.AlacarteDialogComponent),
  nutrition: () => import('./items/nutrition-facts-dialog.component').then((m) => m.NutritionFactsDialogComponent),
  search: () => import('./items/search/search-item-dialog.component').then((m) => m.SearchItemDialogComponent),
  upsell: () => import('./items/upsell-item-dialog.component').then((m) => m.UpsellItemDialogComponent),
  allModifiers: () => import('./modifiers/all-modifiers-dialog.component').then((m) => m.AllModifiersDialogComponent),
  itemModifiers: () => import('./modifiers/tabbed/item-modifiers-dialog.component').then((m) => m.ItemModifiersDialogComponent),
  segmentModifiers: () => import('./modifiers/tabbed/segment-modifiers-dialog.component').then((m) => m.SegmentModifiersDialogComponent),
  remark: () => import('./groups/remark/item-remark-dialog.component').then((m) => m.ItemRemarkDialogComponent),
  combo: () => import('./combo/combo-dialog.component').then((m) => m.ComboDialogComponent),
  multiSteps: () => import('./steps/multi-steps-page-item-dialog.component').then((m) => m.MultiStepsPageItemDialogComponent),
  variations: () => import('./variations/variations-items-dialog.component').then((m) => m.VariationsItemsDialogComponent),
  filterVariations: () => import('./variations/filter-variations.component').then((m) => m.FilterVariationsComponent),
  unlockCategory: () => import('./unlock/category/unlock-category-dialog.component').then((m) => m.UnlockCategoryDialogComponent),
  unlockItem: () => import('./unlock/item/unlock-item-dialog.component').then((m) => m.UnlockItemDialogComponent),
  table: () => import('./placeholders/input-table-dialog.component').then((m) => m.InputTableDialogComponent),
  seats: () => import('./placeholders/input-seats-dialog.component').then((m) => m.InputSeatsDialogComponent),
  reward: () => import('./placeholders/use-reward-dialog.component').then((m) => m.UseRewardDialogComponent),
  payment: () => import('./placeholders/payment-selector-dialog.component').then((m) => m.PaymentSelectorDialogComponent),
} satisfies Record<string, DialogLoader>;

/** A dialog that is kept, with its choices, while another lies above it. */
function dialog(path: string, screen: string | undefined, loadComponent: DialogLoader): Route {
  const data = { screen, reuse: true, auth: false, entry: false, checkpoint: false };
  return { path, loadComponent, data };
}

/** Opens only once table, seats and mode are known. */
function guarded(route: Route): Route {
  return { ...route, canActivate: [ItemDialogRouteGuard] };
}

/** Shows a guest's own data, so it is built anew on every visit. */
function personal(route: Route): Route {
  return { ...route, data: { ...route.data, reuse: false, auth: true } };
}

export const DIALOG_ROUTES: Routes = [
  guarded(dialog('variations', 'Variations', DIALOGS.variations)),
  guarded(dialog('filter-variations', 'Filter-Variations', DIALOGS.filterVariations)),
  dialog('multi-steps-combo', 'Combo', DIALOGS.multiSteps),
  guarded(dialog('alacarte', 'Single', DIALOGS.alacarte)),
  dialog('all-modifiers', 'Modifiers', DIALOGS.allModifiers),
  dialog('segment-modifiers', 'Modifiers', DIALOGS.segmentModifiers),
  dialog('item-modifiers', 'Modifiers', DIALOGS.itemModifiers),
  dialog('tnc', undefined, placeholder),
  dialog('changeTime', 'TC', placeholder),
  guarded(dialog('combo', 'Combo', DIALOGS.combo)),
  dialog('unlock', 'Unlock', DIALOGS.unlockCategory),
  dialog('ph-discount', 'PHDiscount', placeholder),
  dialog('message', 'ItemRemark', DIALOGS.remark),
  dialog('nutrition-facts', 'Nutrition', DIALOGS.nutrition),
  dialog('byod-qrcode', 'OrderQR', placeholder),
  personal(dialog('use-reward', 'UseReward', DIALOGS.reward)),
  personal(dialog('adyen-payment', 'AdyenPayment', placeholder)),
  dialog('payment-manual-verification', 'PaymentVerification', placeholder),
  personal(dialog('pickup-method', 'PickupMethod', placeholder)),
  dialog('search-item', 'SearchItem', DIALOGS.search),
  dialog('address-details', 'AddressDetails', placeholder),
  dialog('input-seats', 'InputSeats', DIALOGS.seats),
  dialog('upsell', 'Upsell', DIALOGS.upsell),
  dialog('input-table-no', 'InputTableNo', DIALOGS.table),
  dialog('input-table-code', 'InputTableCode', placeholder),
  dialog('track-driver', 'TrackDriver', placeholder),
  dialog('quick-registration', 'QuickRegistrationConfirm', placeholder),
  dialog('payment-selector', 'PaymentSelector', DIALOGS.payment),
  personal(dialog('pickup-point', 'PickupPoint', placeholder)),
  dialog('unlock-item', 'UnlockItem', DIALOGS.unlockItem),
];
