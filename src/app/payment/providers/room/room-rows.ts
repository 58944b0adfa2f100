/*
 * Offers the room charge as a payment row; the name and icons written here override the spread
 * ones.
 */
import type { PaymentRow } from '../../framework/methods/payment-row';
import { CHARGE_TO_ROOM, PmsChargeToRoomComponent } from './pms-charge-to-room.component';

export const ROOM_ROWS: PaymentRow[] = [
  {
    ...CHARGE_TO_ROOM,
    component: PmsChargeToRoomComponent,
    name: 'charge-to-room',
    icons: ['chargetoroom'],
  },
];
