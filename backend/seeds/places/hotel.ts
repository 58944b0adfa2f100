/*
 * Sets up a hotel's restaurant and the rooms whose guests can charge their meals to it. The hotel
 * record is laid over a common tea house in the list of stores, and brings the room charge as its
 * first way to pay. The rooms hold the guests and bills against which such a charge can be tried.
 */
import type { Settings } from '../../../src/app/core/context/settings.ts';
import type { Room } from '../../hotel/rooms.ts';
import { CHARGE_TO_ROOM } from '../../payments/gateways/room.ts';
import { bilingual, usualPayments } from '../brand/writing.ts';
import { teaHouseMenu } from '../dishes/dishes.ts';

/**
 * Exported as well as set on the brand below, so that both sides name the same hotel system.
 */
export const pmsId = 'half-moon-hotel';

export const checkRoomFields = [
  { name: 'room', ...bilingual('title', 'Room number|房號'), input: 'text', required: true },
  { name: 'lastName', ...bilingual('title', 'Last name|姓氏'), input: 'text', required: true },
];

/** Dining in is for the hotel's guests, whose room is their table. */
export const hotel = {
  modes: ['takeaway', 'dinein'],
  pos: { requireSpot: true },
  brand: {
    id: 1,
    groupId: 1,
    pmsId,
    payments: [{ id: 5, ...CHARGE_TO_ROOM }, ...usualPayments()],
  },
  menu: {
    ...structuredClone(teaHouseMenu),
    config: { verifiedByPmsForRoomNumber: true } satisfies Settings,
  },
};

/**
 * Wraps a single dish as an order item of its own. In room 12, 118 and 42 make the total of 160;
 * tax of 16 brings it to 176, and the 50 already paid leaves 126 to charge.
 */
const dish = (name: string, price: number) => ({ items: [{ ...bilingual('name', name), price }] });

/** One that owes nothing, one with an open bill, and one on which nothing may be put. */
export const rooms: Room[] = [
  { roomNo: '88', guest: { id: 8801, lastName: 'Lee', email: 'lee@moon.example' }, bills: [] },
  {
    roomNo: '12',
    guest: { id: 1201, lastName: 'Wong' },
    bills: [
      {
        backendId: 'RS-2041',
        total: 160,
        tax: 16,
        grandTotal: 176,
        chargeAmount: 126,
        orderitems: [dish('Club sandwich|公司三文治', 118), dish('Pot of oolong|烏龍茶一壺', 42)],
        payments: [{ amount: 50 }],
      },
    ],
  },
  { roomNo: '13', guest: { id: 1301, lastName: 'Ho' }, bills: [], barred: true },
];
