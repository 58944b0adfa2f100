/** Paid at once, onto the bill of the hotel guest whom the order names as its member. */
import { Refusal } from '../../area.ts';
import type { Gateway } from '../records.ts';

export const CHARGE_TO_ROOM = { gateway: 'pms', method: 'charge-to-room' };

export const ROOM: Gateway[] = [
  {
    config: CHARGE_TO_ROOM,
    start({ world, charge: { order } }) {
      const { id: guestId }: { id?: number } = Object(order['member']);
      const room = world.rooms.find(({ guest }) => guest.id === guestId);
      if (!room || room.barred)
        throw new Refusal(406, 'PMS_NO_POST', 'We cannot charge this room.');

      const { id, total, tax, grandTotal, chargeAmount } = order;
      const orderitems = order.orderitems.flatMap(({ groups }) => groups);
      room.bills.push({ backendId: `RS-${id}`, total, tax, grandTotal, chargeAmount, orderitems });
      return { status: 'paid', order: { payment: 'pms' } };
    },
  },
];
