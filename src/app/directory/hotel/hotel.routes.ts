import type { Route, Routes } from '@angular/router';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';

const roomCheckout = async () =>
  (await import('./hotel-room-checkout-page.component')).HotelRoomCheckoutPageComponent;
const checkoutConfirm = async () =>
  (await import('./hotel-room-checkout-confirm-page.component'))
    .HotelRoomCheckoutConfirmPageComponent;
const diningAuth = async () =>
  (await import('./hotel-room-dining-auth-page.component')).HotelRoomDiningAuthPageComponent;

function dialog(path: string, loadComponent: Route['loadComponent'], data: object): Route {
  return {
    path,
    loadComponent,
    canActivate: [RouteGuardService],
    data: { reuse: false, auth: false, entry: false, checkpoint: false, ...data },
  };
}

export const HOTEL_ROUTES: Routes = [
  dialog('hotel-room-checkout', roomCheckout, { reuse: true, screen: 'HotelRoomCheckoutInput' }),
  dialog('hotel-room-checkout-confirm', checkoutConfirm, { screen: 'HotelRoomCheckoutConfirm' }),
  dialog('hotel-room-dining-auth', diningAuth, { screen: 'HotelRoomDiningAuth' }),
];
