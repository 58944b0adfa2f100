/*
 * Builds the member records, their passwords and the coupons of member 101, all tied together by
 * numeric ids. The memberships carry no points, since those come from bookings under the same ids.
 * Two coupons are written out here and the rest come from benefits.ts; each of the two embeds its
 * discount and repeats that discount's id. The stamp card looks up coupons 71 and 72 in this list
 * when its module loads, so both have to stay.
 */
import type { Offer } from '../../ordering/records.ts';
import type { Json, Member } from '../../records.ts';
import { about, bilingual, picture } from '../brand/writing.ts';
import { twentyOff } from '../orders/checkout.ts';
import { COUPONS_EXPIRE, freeTea, otherOffers } from './benefits.ts';

/** The ledger knows its points. */
export const membershipOf = (id: number, tier = 'Classic'): Json => ({
  id: id + 400,
  backendId: `88014${id}`,
  qrcode: `member-${id}`,
  referralCode: `MOON${id}`,
  status: 'active',
  tier,
});

/**
 * The name is split at spaces: 'Mei Chan' gives Mei and Chan, a third word would be dropped, and a
 * single word leaves lastName undefined. Anything in more wins over the derived fields.
 */
const member = (id: number, name: string, tier: string, more: Json = {}): Member => ({
  id,
  name,
  firstName: name.split(' ')[0],
  lastName: name.split(' ')[1],
  guest: false,
  method: 'phone',
  countryCode: '+852',
  phone: `55120${id}`,
  email: `member${id}@halfmoon.example`,
  cardNo: `8801 4${id}`,
  infoCompleted: true,
  verified: true,
  membership: membershipOf(id, tier),
  ...more,
});

/**
 * An explicit undefined still overrides when spread, which is how member 141 ends up without a
 * membership. Member 142 sets both name parts, because splitting 'Ho' would have made it the first
 * name.
 */
export const members = [
  member(101, 'Mei Chan', 'Gold'),
  member(102, 'Sam Lee', 'Classic', { gm: { id: 102, programs: ['ecolune'] } }),
  member(103, 'Front desk', 'Classic', { extra: { isWebPos: true } }),
  member(141, 'Ada Wong', 'Classic', { membership: undefined }),
  member(142, 'Ho', 'Classic', { firstName: undefined, lastName: 'Ho', infoCompleted: false }),
  member(143, 'Ben Yip', 'Classic'),
];

export const PASSWORD = 'Moon#2026';

/** Member 143 has never set one. */
export const passwords = new Map([101, 102, 103, 141, 142].map((id) => [id, PASSWORD]));

/** What programmes without passwords know their members by. */
export const memberIds = new Map<string | undefined, number>([['A100', 101]]);

export const COUPON_CODE = 'WELCOME';

/**
 * Coupon 72 spreads twentyOff into a new object to add its modes, so the shared discount that the
 * checkout menus list keeps its own shape. Coupon 71 embeds freeTea itself, so a change to that
 * object shows in both places.
 */
export const offers: Offer[] = [
  {
    id: 71,
    memberId: 101,
    expire: COUPONS_EXPIRE,
    qrcode: 'coupon-71',
    reward: {
      id: 7,
      type: 'itemVoucher',
      discountId: freeTea.id,
      ...bilingual('name', 'A tea on us|請你飲茶'),
      ...bilingual('hint', 'Jasmine or green|茉莉花茶或綠茶'),
      ...about('One pot or cup with your order|隨單奉送一壺或一杯'),
      ...bilingual(
        'instruction',
        '<ol><li>Choose your dishes.</li><li>Use this coupon, and pick a tea.</li></ol>|<ol><li>選擇菜式。</li><li>使用此券並選一款茶。</li></ol>',
      ),
      ...picture('🫖'),
      discount: freeTea,
    },
  },
  {
    id: 72,
    memberId: 101,
    rewardId: 8,
    expire: COUPONS_EXPIRE,
    qrcode: 'coupon-72',
    reward: {
      id: 8,
      discountId: twentyOff.id,
      ...bilingual('name', '$ 20 off from $ 100|滿 $100 減 $20'),
      ...bilingual(
        'termCondition',
        '<p>One to an order. Delivery and tips do <b>not</b> count.</p>|<p>每張訂單限用一張，運費及小費<b>不計算</b>在內。</p>',
      ),
      ...picture('🍜'),
      discount: { ...twentyOff, modes: ['byod', 'takeaway', 'dinein', 'delivery'] },
    },
  },
  ...otherOffers,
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
