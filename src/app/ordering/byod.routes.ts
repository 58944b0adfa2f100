import type { Route, Routes } from '@angular/router';
import {
  type GuardedRouteData,
  RouteGuardService,
} from '../platform/navigation/route-guard.service';
import { importAgain } from '../util/import-again';
import { CartGuard } from './checkout/cart/cart.guard';
import { PostedOrderGuard } from './checkout/posted-order.guard';
import { courtGuard } from './court.guard';
import { OrderPageComponent } from './menu/page/order-page.component';
import { CanBackFromSecureVerifyGuard } from './status/can-back-from-secure-verify.guard';
import { UnpaidOrderGuard } from './status/payment/unpaid-order.guard';

interface PageData extends GuardedRouteData {
  /** The page is kept alive when the guest goes on from it. */
  reuse?: boolean;
  /** A page that is built anew for another value of this parameter. */
  subject?: string;
  /** The page takes the start-up picture away itself, when it has something to show. */
  preloader?: boolean;
  /** Its name in the analytics. */
  screen?: string;
}

const menu = () => OrderPageComponent;
const cart = async () =>
  (await import('./checkout/cart/mobile-cart-page.component')).MobileCartPageComponent;
const checkout = async () =>
  (await import('./checkout/page/checkout-page.component')).CheckoutPageComponent;
const partnerLanding = async () =>
  (await import('./checkout/kavrilo-auth-challenge.component')).KavriloAuthChallengeComponent;
const recommendations = async () =>
  (await import('./menu/favorites/recommendation-page.component')).RecommendationPageComponent;
const favorites = async () =>
  (await import('./menu/favorites/favorite-item-page.component')).FavoriteItemPageComponent;
const noService = async () =>
  (await import('./menu/panels/no-service/no-service-page.component')).NoServicePageComponent;
const orderDetail = async () =>
  (await import('./status/detail/page/order-detail-page.component')).OrderDetailPageComponent;
const orderHistory = async () =>
  (await import('./status/history/order-history-page.component')).OrderHistoryPageComponent;
const pending = async () =>
  (await import('./status/pending/order-pending-page.component')).OrderPendingPageComponent;
const saved = async () =>
  (await import('./status/saved/order-saved-page.component')).OrderSavedPageComponent;
/** What the card's issuer shows there is held in memory alone: no page may be loaded anew for it. */
const secureVerify = async () => {
  const file = await import('./status/payment/secure-verify-page.component').catch(
    importAgain<typeof import('./status/payment/secure-verify-page.component')>,
  );
  return file.SecureVerifyPageComponent;
};
const retryPayment = async () =>
  (await import('./status/payment/retry-payment-page.component')).RetryPaymentPageComponent;
const payLater = async () =>
  (await import('./status/payment/pay-later-checkout-page.component'))
    .PayLaterCheckoutPageComponent;
const hotelCheckout = async () =>
  (await import('./status/payment/hotel-checkout-summary-page.component'))
    .HotelCheckoutSummaryPageComponent;

const MENU = { reuse: true, entry: true, checkpoint: true, preloader: true, screen: 'Menu' };
const ORDER = { reuse: true, entry: true, subject: 'orderId', screen: 'OrderDetail' };
const HISTORY = { reuse: true, entry: true, screen: 'OrderHistory' };
const OF_COURT: Route = { canActivate: [RouteGuardService, courtGuard] };
/** What a link wants once goes out of the address, and must not come back with the checkpoint. */
const OF_MENU: Route = { ...OF_COURT, runGuardsAndResolvers: 'paramsOrQueryParamsChange' };
const ASKS_BEFORE_LEAVING = { canDeactivate: [CanBackFromSecureVerifyGuard] };

function page(
  path: string,
  loadComponent: Route['loadComponent'],
  data: PageData,
  guards?: Route,
): Route {
  return { path, loadComponent, data, canActivate: [RouteGuardService], ...guards };
}

/** The pages under `/order`. */
// prettier-ignore
export const BYOD_ROUTES: Routes = [
  page('store/:storeId/kavrilo-auth-challenge', partnerLanding, {}, { canActivate: [] }),
  page('store/:storeId/mode/:mode', menu, MENU, OF_MENU),
  page('re/store/:storeId/mode/:mode', menu, MENU, OF_MENU),
  page('store/:storeId/cart', cart, { screen: 'Cart' }, { canActivate: [RouteGuardService, CartGuard] }),
  page('store/:storeId/checkout', checkout, { screen: 'Checkout' }, ASKS_BEFORE_LEAVING),
  page('store/:storeId/secure-verify', secureVerify, { screen: 'SecureVerify' }, ASKS_BEFORE_LEAVING),
  page('store/:storeId/order-saved', saved, { entry: true, checkpoint: true, screen: 'OrderSaved' }),
  page('store/:storeId/order/:orderId', orderDetail, ORDER),
  page('brand/:brandId/order/:orderId', orderDetail, ORDER),
  page('store/:storeId/pendingOrder', pending, { entry: true, screen: 'PendingOrder' }, { canActivate: [PostedOrderGuard] }),
  page('store/:storeId/mode/:mode/recommendation', recommendations, { reuse: true, screen: 'Recommendations' }),
  page('store/:storeId/retry-payment', retryPayment, { screen: 'Retry Payment' }, { canActivate: [RouteGuardService, UnpaidOrderGuard] }),
  page('brand/:brandId/order-history', orderHistory, HISTORY),
  page('court/:courtId/order-history', orderHistory, HISTORY, OF_COURT),
  page('group/:groupId/order-history', orderHistory, HISTORY),
  page('store/:storeId/favorite-item', favorites, { reuse: true, auth: true, screen: 'FavoriteItem' }),
  page('court/:courtId/no-service', noService, {}),
  page('store/:storeId/pay-later-checkout', payLater, { screen: 'Checkout' }),
  page('brand/:brandId/hotel-checkout', hotelCheckout, { reuse: true, screen: 'HotelCheckout' }),
];
