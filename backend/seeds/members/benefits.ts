/** Further ways to pay less: codes, what they unlock, coupons, and Manila's discount cards. */
import type { Benefit, Condition, Discount, Offer } from '../../ordering/records.ts';
import type { Json } from '../../records.ts';
import { about, bilingual, item, picture, section } from '../brand/writing.ts';

/**
 * Makes a discount with exactly one benefit. Because more is spread last, it can add fields such
 * as modes or enabledStoreIds, but would also replace conditions or benefits if it named them.
 */
function discount(
  id: number,
  name: string,
  conditions: Condition[],
  benefit: Benefit,
  more?: Json,
): Discount {
  return { id, ...bilingual('name', name), conditions, benefits: [benefit], ...more };
}
const byCode = (code: string) => ({ type: 'code', code });
/**
 * Codes are strings, so a numeric reward id is converted: byReward(7) asks for code '7'.
 */
const byReward = (id: number) => ({ type: 'reward', code: String(id) });
const off = (amount: number) => ({ type: 'amount', amount });

/**
 * The checkout menus take each entry apart: the category goes into their unlocks and the group
 * joins their other groups. Items here cost 0, except the cake, whose 5 is a surcharge that its
 * text repeats.
 */
export const unlockedSections = [
  section(
    'free-teas',
    'A tea on us|請你飲茶',
    [
      item('free-jasmine', 'Pot of jasmine tea|茉莉花茶一壺', 0, picture('🫖')),
      item('free-green', 'Cup of green tea|綠茶一杯', 0, picture('🍵')),
    ],
    { type: 'unlock', unlockBenefitMin: 1 },
  ),
  section(
    'free-sweets',
    'Something sweet|甜品任揀',
    [
      item('free-pudding', 'Mango pudding|芒果布甸', 0, picture('🍮')),
      item(
        'free-cake',
        'Slice of cream cake|忌廉蛋糕',
        5,
        picture('🍰'),
        about('For $ 5 more.|另加 $5。'),
      ),
    ],
    { type: 'unlock' },
  ),
];

/**
 * The code has to equal the id of a section in unlockedSections. It is a plain string, so the
 * compiler does not notice when one of the two is renamed.
 */
const unlocks = (code: string) => ({ type: 'unlock', code, max: 1 });

/**
 * Reward 7 is the one inside coupon 71 in members.ts, which embeds this record and its id 501.
 */
export const freeTea = discount(501, 'A tea on us|請你飲茶', [byReward(7)], unlocks('free-teas'));
/**
 * Has its own constant because coupon 73 below embeds the same object and id, so the coupon and
 * the menu's discount cannot drift apart.
 */
const deliveryOnly = discount(505, '$ 15 off a delivery|外送減 $15', [byReward(9)], off(15), {
  modes: ['delivery'],
});

/**
 * The reward ids 21 and 23 here are those of the catalogue entries in rewards.ts that embed these
 * two discounts, so a change of id has to be made in both places.
 */
export const eggTart = discount(508, 'Egg tart|蛋撻', [byReward(21)], off(12));
export const dimSumForTwo = discount(509, 'Dim sum for two|雙人點心', [byReward(23)], off(120));

export const furtherDiscounts = [
  freeTea,
  eggTart,
  dimSumForTwo,
  discount(
    502,
    '$ 80 off from $ 500|滿 $500 減 $80',
    [byCode('BIG500'), { type: 'total', amount: 500 }],
    off(80),
  ),
  discount(503, 'Something sweet|甜品任揀', [byCode('SWEET')], unlocks('free-sweets')),
  discount(504, 'Gift voucher|禮券', [{ type: 'couponSet', codes: ['SET-A', 'SET-B'] }], off(5)),
  deliveryOnly,
];

/**
 * Stays out of furtherDiscounts, because only the Manila menu adds it to its list.
 */
export const cardDiscount = discount(
  510,
  'Senior citizen and PWD discount|長者及殘疾人士折扣',
  [{ type: 'demo', demos: ['elder', 'disability'] }],
  { type: 'percent', percent: 20, max: 2, paxDiscountable: true },
  { enabledStoreIds: [92] },
);

/**
 * The store id and the 20 % in the text repeat cardDiscount by hand, so a change there has to be
 * made here too.
 */
export const cardPolicy = {
  storeId: 92,
  trigger: ['country-policy'],
  ...bilingual(
    'body',
    '<p>Card holders get <b>20 % off</b> their share. Please show the cards when you collect the order.</p>|<p>持卡人的份額可享<b>八折</b>，取餐時請出示證件。</p>',
  ),
};

/** The one code that the partner programme knows. */
export const PARTNER_MEMBER_CODE = '912340000012345';

/** When the seeded coupons end: far off, so that there are some whenever the application is started. */
export const COUPONS_EXPIRE = Date.parse('2035-12-31T12:00+08:00');

/**
 * In milliseconds, so the `now` given to datedOffers must be as well. Coupon 76 starts one day
 * after it and ends 29 days after it, a window of 28 days.
 */
const DAY = 24 * 60 * 60_000;

/**
 * The fields of more come last and can replace the defaults: coupon 75 passes its own expire,
 * while coupon 73 keeps COUPONS_EXPIRE. The qrcode follows from the id, as in coupon-73.
 */
const coupon = (id: number, name: string, reward: Json & { id: number }, more?: Json): Offer => ({
  id,
  memberId: 101,
  expire: COUPONS_EXPIRE,
  qrcode: `coupon-${id}`,
  reward: { ...bilingual('name', name), ...reward },
  ...more,
});

/** Member 101's coupons that do not fit a takeaway. */
export const otherOffers = [
  coupon(73, '$ 15 off a delivery|外送減 $15', {
    id: 9,
    discountId: deliveryOnly.id,
    discount: deliveryOnly,
    ...about('On any order that we bring to you|適用於任何外送訂單'),
    ...picture('🛵'),
  }),
  coupon(
    74,
    'A welcome bun|迎新菠蘿包',
    { id: 10, ...picture('🍞') },
    { used: true, usedDate: Date.parse('2025-12-20T15:10+08:00') },
  ),
  coupon(
    75,
    'Winter dumplings|冬至湯圓',
    { id: 11, ...picture('🥟') },
    { expire: Date.parse('2025-12-22T00:00+08:00') },
  ),
];

/** Those whose times are counted from `now`. */
export const datedOffers = (now: number): Offer[] => [
  coupon(
    76,
    'A cake for your birthday|生日蛋糕',
    {
      id: 12,
      discountId: 506,
      discount: { id: 506, modes: ['dinein'] },
      start: now + DAY,
      ...about('One slice at your table, with a candle|堂食蛋糕一件，附蠟燭'),
      ...picture('🎂'),
    },
    { start: now + DAY, expire: now + 29 * DAY },
  ),
  coupon(
    77,
    'Tea refills at your table|堂食免費續杯',
    {
      id: 13,
      discountId: 507,
      discount: { id: 507, modes: ['dinein'], channels: ['pos'] },
      ...about('Ask at the counter|請向收銀處查詢'),
      ...picture('🍵'),
    },
    { start: now - 2 * DAY, isTransferable: false },
  ),
];
