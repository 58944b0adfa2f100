/*
 * Builds the seed list of advertisements, each a plain record that tells where it shows, from
 * when, in which words and with which pictures. `ad` lays down the defaults, and small helpers
 * such as `on`, `since`, `link` and `promotes` each return a fragment that is merged over them.
 * `homeBanner` and `slides` turn one entry into a phone record and a wide record, so their results
 * are spread into the list. The merge is shallow and the last fragment wins, so the order of
 * arguments matters. The whole list is computed once, when the module loads.
 */
import { pictureOf } from '../../home/banners.ts';
import type { Json } from '../../records.ts';
import { about, bilingual } from './writing.ts';

/**
 * `homeBanner` and `slides` pick a picture's shape with `devices === PHONE`, which compares the
 * object itself and not its content. A copy such as `{ ...PHONE }` would get the wide shape. `ad`
 * copies the `devices` property over, so the records share this one array.
 */
export const PHONE = { devices: ['mobile'] };
/**
 * The counterpart of `PHONE`. In `[PHONE, WIDE]` it stands second, so it takes the odd place in
 * each pair of ids: `homeBanner(41, …)` gives 41 to the phone and 42 to this one.
 */
export const WIDE = { devices: ['tablet', 'desktop'] };

/**
 * Collects its arguments in one `trigger` array. Two such fragments in one `ad` call would not add
 * up, because the later `trigger` replaces the earlier, so places that belong together go into a
 * single call.
 */
const on = (...trigger: string[]) => ({ trigger });
/**
 * The offset is spelled out so that the start doesn't depend on the time zone of the machine:
 * without it, a date with a time is read as local time. `since('2025-11-02')` is 09:00 at +08:00,
 * which is 01:00 UTC. The date needs the form YYYY-MM-DD; one that can't be parsed gives NaN and
 * no error.
 */
const since = (date: string) => ({ start: Date.parse(`${date}T09:00+08:00`) });
/**
 * Points an ad at something on the menu by type and id, as in `Item` with `pork-dumplings` or
 * `Category` with `festival`. The id is plain text that nothing here checks against the menu.
 */
const promotes = (promotionType: string, promotionId: string) => ({ promotionType, promotionId });
/**
 * `name` becomes the key under `links`, so `link('app', '#ordering', 'Order now|立即點餐')` gives
 * `links.app` with `url`, `buttonText`, `buttonText_zh` and `buttonText_zh-cn`. Since `links` is
 * replaced as a whole when fragments merge, an ad that needs two links has to write them in one
 * object, as `INVITATION` does for its own shape.
 */
const link = (name: string, url: string, buttonText: string) => ({
  links: { [name]: { url, ...bilingual('buttonText', buttonText) } },
});

/** An ad with the pictures of its scene, at every size that a screen asks for. */
function ad(id: number, scene: string, name: string, subtitle: string, ...more: Json[]): Json {
  // The defaults that fragments may replace. The priority falls as the id rises: ad 11 gets 89 and
  // ad 87 gets 13, so giving an ad a new id also moves its rank. An empty subtitle is kept as an
  // empty string, without translations.
  const record = {
    id,
    ...bilingual('name', name),
    ...bilingual('subtitle', subtitle),
    priority: 100 - id,
    openings: { always: true },
    images: {
      banner: pictureOf(scene, 'banner', 2),
      default: pictureOf(scene, 'still', 1.6),
      thumbnail: pictureOf(scene, 'still', 1.333),
    },
  };
  // Fragments are copied over the record from left to right, one level deep. An ad that brings
  // `images: { default: … }` therefore loses the `banner` and `thumbnail` made above, as ad 52
  // does. The fragments themselves stay unchanged, which lets constants such as `NEWS` serve
  // several ads.
  return Object.assign(record, ...more);
}

/** The wide banners of the member home and of a store's landing page. */
const homeBanner = (id: number, scene: string, name: string, more: Json = {}) =>
  [PHONE, WIDE].map((devices, index) =>
    ad(id + index, scene, name, '', on('home-banner'), devices, more, {
      images: {
        banner: pictureOf(scene, 'banner', 2.925),
        default: pictureOf(scene, 'banner', devices === PHONE ? 1.8 : 3.27),
      },
    }),
  );

/** Slides of a dialog, which is tall on a phone. */
const slides = (id: number, trigger: string, ...rows: [scene: string, name: string][]) =>
  rows.flatMap(([scene, name], index) =>
    [PHONE, WIDE].map((devices, shape) =>
      ad(id + 2 * index + shape, scene, name, '', on(trigger), devices, {
        images: { default: pictureOf(scene, 'banner', devices === PHONE ? 0.6 : 1.62) },
      }),
    ),
  );

/**
 * Two fragments spread into ads 81 and 82, which differ only in their trigger and in the shape of
 * their picture. Both records end up pointing to the same `links` object, so changing it in one at
 * run time would change the other.
 */
const INVITATION = [
  {
    links: {
      adTc: {
        url: '/files/privacy.pdf',
        ...bilingual('title', 'Terms apply.|須受條款約束。'),
        ...bilingual('buttonText', 'Read them here|按此閱讀'),
      },
    },
  },
  about(
    '<p>Give a friend your code. Their first cup is on us, and you get 100 points.</p>|<p>把推薦碼送給好友，首杯由我們請客，您亦可獲 100 分。</p>',
  ),
];

/**
 * Puts an ad in three general news places and in one named list: `newsIn('news-video')` ends with
 * `news-video` after the three fixed triggers.
 */
const newsIn = (list: string) => on('app-home-news-list', 'app-news', 'home-news-list', list);
/**
 * Ad 33 takes this as it is. Ad 31 spreads its `trigger` into a new array instead, to add the
 * slider without losing the news places.
 */
const NEWS = newsIn('news');
/**
 * Used only through its `trigger` array, which `DISH` and ad 23 extend with places of their own.
 */
const PROMOTION = on('app-promote', 'home-promote', 'crm-home-promote');
/**
 * The three places of `PROMOTION` with `promote` in front, four in all, for the ads that promote a
 * dish or a category.
 */
const DISH = on('promote', ...PROMOTION.trigger);

/**
 * Ids have to stay distinct, and the helpers use more of them than is visible: three slides from
 * 63 fill 63 to 68, and three from 71 fill 71 to 76. A fifth slide in the first set would run into
 * 71. The entries don't stand in strict id order, as 84 and 85 come before 81. In the queue ads,
 * the width and height written beside the picture match the shape asked for: 960 by 600 is 1.6.
 */
export const ads: Json[] = [
  ad(
    11,
    'noodles',
    'Noodles pulled when you order|麵條現拉，即叫即煮',
    'Ready in twelve minutes|十二分鐘上桌',
    on('app-home-banner', 'home-news'),
    since('2025-11-02'),
    link('app', '#ordering', 'Order now|立即點餐'),
    about(
      '<p>Our dough rests overnight. It is pulled <b>when your order reaches the kitchen</b>, so every bowl takes twelve minutes.</p>|<p>麵糰靜置一晚，<b>收到訂單才拉麵</b>，十二分鐘為您送上。</p>',
    ),
  ),
  ad(
    12,
    'dumplings',
    'Folded by hand this morning|今早手包，新鮮出籠',
    'Six to a basket|一籠六隻',
    on('app-home-banner'),
    since('2025-11-09'),
    promotes('Item', 'pork-dumplings'),
    about(
      '<p>Pork from the morning market, chives and a thin skin.</p>|<p>當朝豬肉、韭菜，皮薄餡足。</p>',
    ),
  ),
  ad(
    13,
    'moon',
    'Moon cakes from our oven|自家烘焙中秋月餅',
    'Small batches, while they last|小批製作，售完即止',
    on('app-home-banner', 'home-slider'),
    since('2025-11-16'),
    promotes('Category', 'festival'),
    about('<p>Lava custard, baked twice a day.</p>|<p>流心奶黃，每日烘焙兩次。</p>'),
  ),

  ad(
    21,
    'cucumber',
    'A cool start to any bowl|一碟爽脆拍青瓜',
    'Smashed cucumber, $ 28|拍青瓜，$ 28',
    DISH,
    since('2025-12-01'),
    promotes('Item', 'cucumber'),
    { end: Date.parse('2027-03-31') },
    about(
      '<p>Garlic, black vinegar and sesame oil on smashed cucumber. It goes with every bowl on our menu.</p>|<p>蒜蓉、黑醋、麻油，配任何一碗都合適。</p>',
    ),
  ),
  ad(
    22,
    'pearls',
    'Pearls cooked every hour|珍珠每小時新鮮煮',
    'Milk tea, hot or iced|奶茶冷熱皆宜',
    DISH,
    since('2025-12-08'),
    promotes('Category', 'milk-tea'),
    about(
      '<p>Brown sugar pearls are soft for an hour. So we cook them every hour.</p>|<p>黑糖珍珠只有一小時最軟糯，所以我們每小時都煮。</p>',
    ),
  ),
  ad(
    23,
    'tea',
    'A pot of tea on the house|送您一壺好茶',
    'For members, every Monday|會員逢星期一',
    { trigger: [...PROMOTION.trigger, 'app-home-slider', 'home-slider'] },
    since('2025-12-14'),
    // The address answers with the one to open.
    { isServerRedirectUrl: true },
    link('default', '/files/tea-offer.json', 'See the tea list|查看茶單'),
    about(
      '<p>Members choose any tea of the house with their meal on Mondays.</p>|<p>會員逢星期一用餐，可任選一壺茶。</p>',
    ),
  ),

  ad(
    31,
    'harbour',
    'Lunch by the water|海邊午餐',
    'Half Moon Harbour is open|半月海港店開幕',
    { trigger: [...NEWS.trigger, 'app-home-slider'] },
    since('2025-12-18'),
    link('default', '/files/harbour.html', 'How to get there|如何前往'),
    about(
      '<p>Our new tea house stands on Pier 7, with <b>forty seats</b> facing the harbour.</p><p>Come by ferry, or walk from Central.</p>|<p>新店位於中環7號碼頭，<b>四十個座位</b>面向維港。</p><p>可乘渡輪，或由中環步行前往。</p>',
    ),
  ),
  ad(
    32,
    'kitchen',
    'Watch the dough fly|看師傅飛麵',
    'One minute in our kitchen|走進廚房一分鐘',
    newsIn('news-video'),
    since('2025-12-11'),
    { links: { embed: { url: '/files/kitchen.html', title: 'Our kitchen' } } },
    about('<p>Master Lau pulls two hundred bowls a day.</p>|<p>劉師傅每日拉麵二百碗。</p>'),
  ),
  ad(
    33,
    'noodles',
    'Bring your own bowl|自備餐具有禮',
    'We fill it, and take $ 2 off|減 $ 2，一起走塑',
    NEWS,
    since('2025-11-27'),
    about(
      '<p>Any clean bowl with a lid will do. Hand it over at the counter.</p>|<p>乾淨有蓋的容器即可，於櫃檯交給我們。</p>',
    ),
  ),

  ...homeBanner(
    41,
    'noodles',
    'Noodles pulled when you order|麵條現拉，即叫即煮',
    link('app', '#ordering', 'Order now|立即點餐'),
  ),
  ...homeBanner(
    43,
    'tea',
    'A pot of tea on the house|送您一壺好茶',
    link('default', '#rewards', 'Rewards|獎賞'),
  ),
  ...homeBanner(45, 'dumplings', 'Folded by hand this morning|今早手包，新鮮出籠'),

  ad(
    51,
    'tea',
    'A pot of tea on the house|送您一壺好茶',
    '',
    on('crm-home-popup'),
    { frequency: 'once' },
    link('default', '#login', 'Sign in|登入'),
    { images: { default: pictureOf('tea', 'banner', 1.333) } },
  ),
  ad(
    52,
    'dumplings',
    'Folded by hand this morning|今早手包，新鮮出籠',
    '',
    on('home-popup'),
    { frequency: 'once', storeIds: [5] },
    promotes('Item', 'pork-dumplings'),
    { images: { default: pictureOf('dumplings', 'banner', 1.333) } },
  ),
  ad(
    53,
    'gift',
    'A tea for your birthday|生日送您一杯茶',
    'Tell us the day, and we keep one ready.|告訴我們您的生日，我們為您預備。',
    on('complete-profile-banner'),
    about(
      '<ul><li>Any tea of the house</li><li>Points from your first order</li></ul>|<ul><li>任選一款茶飲</li><li>首張訂單即可儲分</li></ul>',
    ),
    { images: { default: pictureOf('gift', 'still', 1) } },
  ),

  ad(
    61,
    'tea',
    'A pot of tea on the house|送您一壺好茶',
    'For members, every Monday|會員逢星期一',
    on('crm-home-banner'),
    { images: { default: pictureOf('tea', 'banner', 2.63) } },
  ),
  ad(
    62,
    'rare',
    'Our rarest teas at member prices|珍藏茗茶會員優惠',
    'With the Gold Card|憑金卡尊享',
    on('crm-home-banner'),
    { images: { default: pictureOf('rare', 'banner', 2.63) } },
  ),

  ...slides(
    63,
    'tooltip',
    ['rare', 'Member prices|會員價'],
    ['lantern', 'A table on holidays|佳節留座'],
    ['gift', 'A birthday tea|生日送茶'],
  ),
  ...slides(
    71,
    'app-onboarding',
    ['scan', 'Scan|掃描'],
    ['noodles', 'Choose|點餐'],
    ['star', 'Collect points|儲分'],
  ),
  ad(
    84,
    'noodles',
    'Order while you wait|等候時先點餐',
    'We start cooking when you sit down.|您就座後即開始烹調。',
    on('queue-detail'),
    { images: { default: { ...pictureOf('noodles', 'still', 1.6), width: 960, height: 600 } } },
  ),
  ad(
    85,
    'tea',
    'Tea at the door|門前奉茶',
    'Our host pours you a cup.|歡迎向接待員取一杯熱茶。',
    on('queue-detail'),
    { images: { default: { ...pictureOf('tea', 'still', 1.6), width: 960, height: 600 } } },
  ),
  ad(81, 'friends', 'Tea with a friend|與好友一起飲茶', '', on('referral'), ...INVITATION, {
    images: { default: pictureOf('friends', 'still', 0.6) },
  }),
  ad(82, 'friends', 'Tea with a friend|與好友一起飲茶', '', on('app-referral'), ...INVITATION, {
    images: { default: pictureOf('friends', 'still', 0.31) },
  }),
  ad(
    86,
    'rare',
    'Our rarest teas by post|珍藏茗茶送到府上',
    '',
    on('web-reward-mycoupon', 'app-reward-mycoupon'),
    { images: { default: pictureOf('rare', 'banner', 2.63) } },
  ),
  ad(
    87,
    'tea',
    'A pot of tea on the house|送您一壺好茶',
    '',
    on('web-reward-redeemable', 'app-reward-redeemable'),
    { images: { default: pictureOf('tea', 'banner', 2.63) } },
  ),
  ad(83, 'star', 'Member code|會員碼', '', on('app-seasonal-member-qrcode-bg'), {
    images: { default: pictureOf('lantern', 'ground', 0.6) },
  }),
];
