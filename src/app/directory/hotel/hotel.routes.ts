/*
 * Three hotel dialogs are declared as routes here, each with a loader that imports its page when
 * called, which keeps the pages out of the code loaded at the start.
 */
import type { Routes } from '@angular/router';
import { dialogRoute } from '../../platform/navigation/dialogs/dialog-route';

const roomCheckout = async () =>
  (await import('./hotel-room-checkout-page.component')).HotelRoomCheckoutPageComponent;
const checkoutConfirm = async () =>
  (await import('./hotel-room-checkout-confirm-page.component'))
    .HotelRoomCheckoutConfirmPageComponent;
const diningAuth = async () =>
  (await import('./hotel-room-dining-auth-page.component')).HotelRoomDiningAuthPageComponent;

/**
 * Of the three, the room entry for checkout is the one that asks for `reuse`.
 */
export const HOTEL_ROUTES: Routes = [
  dialogRoute('hotel-room-checkout', 'HotelRoomCheckoutInput', roomCheckout, { reuse: true }),
  dialogRoute('hotel-room-checkout-confirm', 'HotelRoomCheckoutConfirm', checkoutConfirm),
  dialogRoute('hotel-room-dining-auth', 'HotelRoomDiningAuth', diningAuth),
];
