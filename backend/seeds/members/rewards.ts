/** What members can buy with points. The checkout honours each coupon. */
import type { Offer } from '../../ordering/records.ts';
import type { Json } from '../../records.ts';
import { about, bilingual, picture } from '../brand/writing.ts';
import { twentyOff } from '../orders/checkout.ts';
import { dimSumForTwo, eggTart } from './benefits.ts';

/**
 * The reward part of a coupon plus its price in points, so an entry has the shape that an offer's
 * reward needs.
 */
export type CatalogueReward = Offer['reward'] & { cost: number };

const HOW_TO = bilingual(
  'instruction',
  '<ol><li>Redeem it with your points.</li><li>Use the coupon in an order, or show its code at the counter.</li></ol>|<ol><li>以積分換領。</li><li>點餐時使用優惠券，或於收銀處出示二維碼。</li></ol>',
);
const TERMS = bilingual(
  'termCondition',
  '<p>The coupon lasts 30 days. Points do <b>not</b> come back.</p>|<p>優惠券有效期為30日，積分<b>不設退還</b>。</p>',
);

/**
 * The id must be one that the discount's own reward condition names: eggTart asks for 21,
 * dimSumForTwo for 23, and twentyOff accepts 8 or 22. With another id, the coupon would carry a
 * discount that does not answer to it.
 */
function reward(
  id: number,
  cost: number,
  name: string,
  discount: { id: number },
  ...more: Json[]
): CatalogueReward {
  const record = { id, cost, ...bilingual('name', name), discountId: discount.id, discount };
  // Later sources win, so a text in more would replace the shared instruction or terms. Only the
  // fresh record is written to; HOW_TO and TERMS stay as they are for the next reward.
  return Object.assign(record, HOW_TO, TERMS, ...more) as CatalogueReward;
}

export const catalogue = [
  reward(21, 80, 'Egg tart|蛋撻', eggTart, about('Warm from our oven|新鮮出爐'), picture('🥧')),
  reward(
    22,
    200,
    '$ 20 off|減 $20',
    twentyOff,
    about('On an order from $ 100|訂單滿 $100 適用'),
    picture('🎟️'),
  ),
  reward(
    23,
    2000,
    'Dim sum for two|雙人點心',
    dimSumForTwo,
    about('Six baskets and a pot of tea|六籠點心，一壺好茶'),
    picture('🥟'),
  ),
];
