/*
 * Builds a handful of members with their coupons, addresses and tastes, as plain data made once
 * when the module loads. The member builder derives the phone, card and membership identifiers
 * from one numeric id, so they agree with each other. Both coupons point back to a member through
 * memberId 101, and the second carries the checkout's twentyOff discount.
 */
import type { Offer } from '../ordering/records.ts';
import type { Json, Member } from '../records.ts';
import { twentyOff } from './checkout.ts';
import { bilingual } from './writing.ts';

/**
 * Since more is spread last, it replaces whole top-level fields: a membership passed there would
 * drop the derived one. Id 101 gives membership id 501 and the qrcode member-101.
 */
const member = (
  id: number,
  name: string,
  tier: string,
  points: number,
  more: Json = {},
): Member => ({
  id,
  name,
  guest: false,
  method: 'phone',
  phone: `55120${id}`,
  cardNo: `8801 4${id}`,
  infoCompleted: true,
  verified: true,
  membership: {
    id: id + 400,
    backendId: `88014${id}`,
    qrcode: `member-${id}`,
    status: 'active',
    tier,
    points,
    usablePoints: points,
  },
  ...more,
});

export const members = [
  member(101, 'Mei Chan', 'Gold', 1280),
  member(102, 'Sam Lee', 'Classic', 100),
  member(103, 'Front desk', 'Classic', 0, { extra: { isWebPos: true } }),
];

export const COUPON_CODE = 'WELCOME';

export const offers: Offer[] = [
  {
    id: 71,
    memberId: 101,
    reward: { id: 7, type: 'itemVoucher', ...bilingual('name', 'A tea on us|請你飲茶') },
  },
  {
    id: 72,
    memberId: 101,
    rewardId: 8,
    reward: {
      id: 8,
      ...bilingual('name', '$ 20 off from $ 100|滿 $100 減 $20'),
      discount: twentyOff,
    },
  },
];

export const addresses: Json[] = [
  { id: 1, name: 'Home', full: 'Flat 8B, 21 Moon Street, Wan Chai' },
];

/** The taste profile that comes with an order session. */
export const tastes = {
  food: {
    ingredients: [
      { name: 'beef', intensity: 80, prop: 60 },
      { name: 'seafood', intensity: 60, prop: 40 },
    ],
  },
};
