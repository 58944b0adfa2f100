/** The stamp card: a stamp with every paid order, and coupons on the way. */
import { pictureOf } from '../../home/banners.ts';
import type { Json } from '../../records.ts';
import { about, bilingual, picture } from '../brand/writing.ts';
import { offers } from './members.ts';

const pictured = (image: Json) => ({ ...image, source: image['url'] });
const emoji = (sign: string) => pictured(picture(sign).images['default'] as Json);

const couponOf = (id: number) => offers.find((offer) => offer.id === id)!.reward;

/** The positions that give something, counted from 1. */
export const stampRewards = new Map([
  [4, couponOf(71)],
  [8, couponOf(72)],
]);

export const stampTemplate = {
  max: 8,
  ...bilingual('name', 'Eight bowls to a treat|八碗有禮'),
  ...bilingual('description', 'A stamp with every order.|每張訂單可得一個印花。'),
  images: {
    cardBg: pictured(pictureOf('noodles', 'still', 59 / 29)),
    stamp: emoji('🍜'),
    rewardPending: emoji('🎁'),
    rewardRedeemed: emoji('🎁'),
  },
};

/** What lies on a position, in the order of the positions. */
export const stampSlots = Array.from({ length: stampTemplate.max }, (_, index) => {
  const reward = stampRewards.get(index + 1);
  if (!reward) return {};
  const { images, ...rest } = reward;
  const { url } = ((images as Json | undefined)?.['default'] ?? {}) as Json;
  const shown = {
    ...rest,
    ...about('Yours with this stamp. It waits among your coupons.|集滿即贈，已放入您的優惠券。'),
  };
  return { stampRewards: [{ reward: { ...shown, images: { default: { url, source: url } } } }] };
});
