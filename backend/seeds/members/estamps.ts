/** The e-stamp campaign, and what its stamps buy. */
import { pictureOf } from '../../home/banners.ts';
import type { Json } from '../../records.ts';
import { bilingual, picture } from '../brand/writing.ts';

/**
 * Extending Json leaves room for the texts and the image beside the two typed numbers.
 */
export interface EstampGift extends Json {
  giftId: number;
  /**
   * Counted in e-stamps. The 18 that ledger.ts gives member 101 for joining cover the first gift
   * at 10, but not the second at 20.
   */
  cost: number;
}

/**
 * Gifts carry a bare imageUrl, so this lifts the address out of the default image. The cast only
 * tells the compiler that there is one; nothing checks it at run time.
 */
const imageOf = (emoji: string) => (picture(emoji).images['default'] as { url: string }).url;

/**
 * Used for the campaign as well as its gifts, so that both keep their terms under the same key.
 */
const terms = (texts: string) => bilingual('tnC', texts);

/**
 * Terms and instructions are the same for each gift; only what comes in as a parameter differs.
 */
const gift = (
  giftId: number,
  cost: number,
  emoji: string,
  name: string,
  description: string,
): EstampGift => ({
  giftId,
  cost,
  ...bilingual('name', name),
  ...bilingual('description', description),
  imageUrl: imageOf(emoji),
  ...terms(
    '<p>While stocks last. Gifts cannot be exchanged for cash.</p>|<p>數量有限，換完即止。禮品不可兌換現金。</p>',
  ),
  ...bilingual(
    'howToUse',
    '<ol><li>Show the code at the counter.</li><li>Take your gift home.</li></ol>|<ol><li>在櫃枱出示條碼。</li><li>領取禮品。</li></ol>',
  ),
});

export const estampCampaign = {
  campaignId: 'moon-kitchen',
  ...bilingual('title', 'A kitchen under the moon|月光廚房'),
  ...bilingual(
    'description',
    'Every $ 50 brings an e-stamp. Collect them alone or with friends, and take a piece of our kitchen home.|每消費 $50 可得電子印花一枚。獨自儲或與好友齊儲，把半月的廚具帶回家。',
  ),
  imageUrl: pictureOf('kitchen', 'still', 1200 / 679)['url'],
  ...terms(
    '<p>E-stamps last until the campaign ends. They have <b>no cash value</b>.</p>|<p>電子印花有效至推廣期完結，<b>不設現金價值</b>。</p>',
  ),
  gifts: [
    gift(
      1,
      10,
      '🥢',
      'Bamboo chopsticks|竹筷子',
      'Two pairs, from one piece of bamboo.|兩雙，以整枝竹製成。',
    ),
    gift(
      2,
      20,
      '🫖',
      'The little teapot|小茶壺',
      'Holds three cups, and keeps them warm.|可盛三杯，保溫持久。',
    ),
    gift(
      3,
      40,
      '🍲',
      'A clay pot for four|四人砂鍋',
      'The same as in our kitchen.|與我們廚房所用的一樣。',
    ),
  ],
};
