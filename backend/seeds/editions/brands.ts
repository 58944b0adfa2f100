/** The small brands that share the build with Half Moon. Each shows one edition of the application. */
import type { Json } from '../../records.ts';
import { about, bilingual } from '../brand/writing.ts';
import { queue } from '../places/queues.ts';

/** "Name|名稱", its price, and its emoji as the picture. */
export type DishRow = [id: string, name: string, price: number, emoji: string, about?: string];
/** "Two/lines|兩/行", and the line below them. */
export type BannerRow = [emoji: string, headline: string, line: string];

/**
 * One brand as plain data. small-brand.ts turns it into the start document, the store and the
 * articles, and scenes.ts turns its banners into pictures. Those pictures are named by host and
 * banner number, without the country, so brands that share a host also share picture names and the
 * later one wins. The two Rondivo entries get away with this by having the same banners and
 * colour; keep them equal, or give the names something more.
 */
export interface SmallBrand {
  /** Before "localhost" in the brand's address. */
  host: string;
  /** Another country of a host has a brand of its own. */
  country?: string;
  /**
   * Other ids are worked out from this one, so it must be unique: brand 48 has store 481, articles
   * 480 and 481, and ads from 4800 on. The ads have a hundred numbers to a brand and ten to a
   * trigger, which leaves room for ten triggers. Changing it also means changing the store number
   * written into the brand's queues.
   */
  id: number;
  /**
   * English and Chinese with a bar between them, like the other texts here.
   */
  name: string;
  /**
   * Has to be written as # and six hex digits, because tint reads the channels at fixed places; a
   * short form such as "#fff" would leave the last one without a number. For "#1f6f5c" and a share
   * of 0.14 the channels 31, 111 and 92 become 224, 235 and 232, the light end of the first
   * banner's ground.
   */
  colour: string;
  /**
   * Becomes the secondary colour of the look. Without it that key is left out altogether, and the
   * banners don't use it.
   */
  accent?: string;
  /** The edition of the app's own pages. */
  module: string;
  /** The edition of the member home, which is then the brand's home. */
  memberHome?: string;
  /** A programme of Half Moon that the brand has taken over. */
  programme?: string;
  /** Six of them. */
  dishes: DishRow[];
  /**
   * Exactly two, as their index of 0 or 1 goes into the ads' ids, start dates and priorities. Each
   * trigger gets an ad from both. The first is also the picture that welcomes guests who order at
   * the table, so their order matters.
   */
  banners: [BannerRow, BannerRow];
  /** The shape of its home's banners, width by height. */
  bannerRatio?: number;
  /** What its home shows ads for. */
  triggers: string[];
  /** What the ads for one of them have of their own. */
  adsFor?: Partial<Record<string, Json>>;
  /** Entries of its tab bar, in place of the last ones of Half Moon. */
  tabs?: Json[];
  /** Entries of its side menu, before those of Half Moon. */
  sideMenu?: Json[];
  /** Its own wording of texts, by key. */
  words?: Record<string, string>;
  /**
   * Spread last into the built store's extra fields, after the modes, so a field of the same name
   * here replaces the usual one. Queues in it must carry the store's id, which is ten times the
   * brand's plus one.
   */
  store?: Json;
  /** What its settings tell about it: "<p>…</p>|<p>…</p>". */
  story?: string;
  /** What a guest reads before the menu, in the same way. */
  notice?: string;
}

/**
 * Gives the channel as well as the icon, so that an entry of the tab bar or side menu which
 * spreads this is meant for the app alone. It is spread last, and would replace an icon or
 * channels written before it.
 */
const icon = (name: string) => ({ icon: { src: 'mat', name }, channels: ['app'] });

/**
 * Both Rondivo entries hold this same list, so an edit shows in Hong Kong and Macau. Order counts:
 * the first dish lends its emoji to the store and the section, and the first three are featured on
 * the home. A row without a fifth entry gives a dish with no text.
 */
const rondivoDishes: DishRow[] = [
  [
    'margherita',
    'Pizza Margherita|瑪格麗特薄餅',
    88,
    '🍕',
    'Two minutes in the stone oven.|石爐烤焗兩分鐘。',
  ],
  ['carbonara', 'Spaghetti carbonara|卡邦尼意粉', 82, '🍝'],
  ['cheese-plate', 'Cheese plate|芝士拼盤', 76, '🧀'],
  ['focaccia', 'Rosemary focaccia|迷迭香佛卡夏', 34, '🍞'],
  ['gelato', 'Pistachio gelato|開心果雪糕', 38, '🍨'],
  ['spritz', 'Orange spritz|香橙氣泡酒', 58, '🍹'],
];
/**
 * The slash breaks the headline in the picture, and becomes a space in the ad's name: "Two minutes
 * in the oven". The line below is written without a full stop, because the ad's text adds one in
 * each language, so a stop here would be doubled.
 */
const rondivoBanners: [BannerRow, BannerRow] = [
  ['🍕', 'Two minutes/in the oven|石爐/兩分鐘', 'Two days for the dough|麵糰靜置兩日'],
  ['🍨', 'Gelato made/this morning|今早新製/意式雪糕', 'Twelve kinds every day|十二款口味任選'],
];

/**
 * A single bar parts the two languages, so the text itself can't contain one, and the paragraphs
 * must be closed on both sides of it. Each Rondivo brand gets an article of its own from it,
 * numbered 480 and 490.
 */
const rondivoStory =
  '<p>Rondivo began in 1998 with one stone oven and a dough that rests for two days.</p><p>It still does. The tomatoes come from one village, and the gelato is <b>made every morning</b>.</p>|<p>朗迪沃於1998年開業，只有一座石爐，以及靜置兩日的麵糰。</p><p>至今如是。番茄來自同一條村莊，意式雪糕<b>每朝新鮮製作</b>。</p>';

/**
 * With the module "standard" and a memberHome, as for Lunmere, the brand opens at its member home,
 * /crm/brand/50/home. Dantoro has a memberHome too, but a module of its own, so it opens at
 * /app/home/brand/46. The place of a trigger in its list goes into the ads' ids and priorities, so
 * moving one renumbers them; an empty list means no ads. The Macau entry repeats Rondivo's look
 * but not its tabs, side menu or queues, and so keeps the app tabs of Half Moon.
 */
export const smallBrands: SmallBrand[] = [
  {
    host: 'wenlaki',
    id: 41,
    name: 'Wenlaki|穩樂記',
    module: 'wenlaki',
    colour: '#1f6f5c',
    accent: '#d9772b',
    dishes: [
      ['congee', 'Fish congee|魚片粥', 38, '🥣', 'Rice simmered until it is silk.|慢火熬至綿滑。'],
      ['dough-stick', 'Crisp dough stick|油炸鬼', 14, '🥖'],
      ['claypot', 'Clay pot rice|煲仔飯', 68, '🍲', 'Twenty minutes over charcoal.|炭火二十分鐘。'],
      ['choi-sum', 'Choi sum|菜心', 32, '🥬'],
      ['wontons', 'Wonton soup|雲吞湯', 42, '🥟'],
      ['barley', 'Barley water|薏米水', 16, '🥛'],
    ],
    banners: [
      ['🥣', 'Congee from/six in the morning|清晨六時/新鮮粥品', 'Simmered overnight|通宵慢熬'],
      ['🍲', 'Clay pots/are back|煲仔飯/重臨', 'Until the end of winter|供應至冬末'],
    ],
    notice:
      '<p>Clay pots take twenty minutes. Start with a bowl of congee.</p>|<p>煲仔飯需時二十分鐘，不妨先來一碗粥。</p>',
    triggers: ['app-home-banner', 'app-home-slider', 'app-home-news-list'],
  },
  {
    host: 'quorel',
    id: 42,
    name: 'Quorel|珂瑞',
    module: 'quorel-zero',
    colour: '#1d1d1f',
    accent: '#c9a227',
    dishes: [
      [
        'ribeye',
        'Ribeye, 300 g|肉眼扒（300克）',
        288,
        '🥩',
        'Aged for thirty days.|乾式熟成三十日。',
      ],
      ['oysters', 'Half a dozen oysters|生蠔半打', 188, '🦪'],
      ['mushrooms', 'Grilled mushrooms|炭燒蘑菇', 68, '🍄'],
      ['salad', 'Bitter leaves|苦葉沙律', 72, '🥗'],
      ['red-wine', 'House red, glass|紅酒（杯）', 78, '🍷'],
      ['chocolate', 'Dark chocolate tart|黑朱古力撻', 62, '🍫'],
    ],
    banners: [
      ['🥩', 'Fire, salt/and time|炭火、海鹽/與時間', 'Aged for thirty days|熟成三十日'],
      ['🦪', 'Oysters/at five|五時/生蠔時光', 'Half price until seven|七時前半價'],
    ],
    bannerRatio: 16 / 9,
    triggers: ['app-home-banner', 'app-home-slider'],
    words: {
      'crm.home.member-header-card.progress-desc':
        '{{points}}P more to {{tier}}|再儲 {{points}}P 可升級至{{tier}}',
    },
    tabs: [{ title: 'half-moon.more', route: '#sideMenu', match: 'side/menu', ...icon('menu') }],
  },
  {
    host: 'quilo-sg',
    id: 43,
    name: 'Quilo Singapore|基洛 新加坡',
    module: 'quilosg',
    memberHome: 'quilosg',
    colour: '#e2571e',
    dishes: [
      [
        'laksa',
        'Prawn laksa|鮮蝦喇沙',
        58,
        '🍜',
        'Coconut, dried shrimp and laksa leaf.|椰奶、蝦米與叻沙葉。',
      ],
      ['satay', 'Chicken satay|雞肉沙嗲', 42, '🍢'],
      ['chicken-rice', 'Chicken rice|海南雞飯', 52, '🍚'],
      ['popiah', 'Fresh popiah|新鮮薄餅', 26, '🌯'],
      ['lime-juice', 'Lime juice|青檸汁', 18, '🍋'],
      ['cendol', 'Cendol|珍多冰', 28, '🍧'],
    ],
    banners: [
      ['🍜', 'Laksa like/in Katong|加東風味/喇沙', 'Spicy, or a little less|辣度任選'],
      ['🍢', 'Ten satay,/one price|十串沙嗲/一口價', 'After six|六時後供應'],
    ],
    bannerRatio: 9 / 14,
    triggers: ['app-home-slider', 'app-home-popup'],
    tabs: [{ title: 'half-moon.my-code', route: '#scanQR', match: 'scan-qr', ...icon('qr_code') }],
  },
  {
    host: 'quilo-hk',
    id: 44,
    name: 'Quilo Hong Kong|基洛 香港',
    module: 'quilohk',
    colour: '#7a3fa0',
    dishes: [
      ['taro-bun', 'Taro bun|芋頭包', 16, '🍠'],
      ['curry-fish', 'Curry fish balls|咖喱魚蛋', 24, '🍡'],
      ['egg-waffle', 'Egg waffle|雞蛋仔', 26, '🧇', 'Crisp outside, soft inside.|外脆內軟。'],
      ['macaroni', 'Macaroni in soup|湯通粉', 34, '🍝'],
      ['milk-tea', 'Hong Kong milk tea|港式奶茶', 22, '🧋'],
      ['grape-soda', 'Grape soda|提子梳打', 20, '🍇'],
    ],
    banners: [
      ['🧇', 'Egg waffles/off the iron|即製/雞蛋仔', 'Eat them while they crackle|趁熱香脆'],
      ['🧋', 'Tea pulled/eight times|八次拉茶/更香滑', 'With every breakfast|早餐必配'],
    ],
    bannerRatio: 9 / 14,
    triggers: ['app-home-slider'],
  },
  {
    host: 'corvesh',
    id: 45,
    name: 'Corvesh|歌維舒',
    module: 'corvesh',
    colour: '#2456a6',
    dishes: [
      ['fish-chips', 'Fish and chips|炸魚薯條', 88, '🐟', 'Fried when you order.|即叫即炸。'],
      ['mussels', 'Mussels in cider|蘋果酒煮青口', 96, '🦪'],
      ['peas', 'Mint peas|薄荷青豆', 24, '🫛'],
      ['chips', 'Chips|薯條', 28, '🍟'],
      ['crab-roll', 'Crab roll|蟹肉包', 78, '🦀'],
      ['lemonade', 'Lemonade|檸檬水', 22, '🍋'],
    ],
    banners: [
      ['🐟', 'Today’s catch,/fried now|今日漁獲/即炸', 'From the morning boat|清晨漁船直送'],
      ['🦀', 'Crab rolls/on Fridays|星期五/蟹肉包', 'While they last|售完即止'],
    ],
    triggers: [],
  },
  {
    host: 'dantoro',
    id: 46,
    name: 'Dantoro|丹多羅',
    module: 'dantoro',
    memberHome: 'dantoro',
    colour: '#8a5a2b',
    dishes: [
      ['espresso', 'Espresso|特濃咖啡', 20, '☕'],
      ['cortado', 'Cortado|可塔朵', 28, '🥛'],
      [
        'croissant',
        'Butter croissant|牛油牛角包',
        24,
        '🥐',
        'Three days in the making.|三日製成。',
      ],
      ['bagel', 'Salmon bagel|煙三文魚貝果', 58, '🥯'],
      ['cookie', 'Oat cookie|燕麥曲奇', 18, '🍪'],
      ['honey-toast', 'Honey toast|蜜糖多士', 32, '🍯'],
    ],
    banners: [
      ['☕', 'Roasted/on Tuesday|星期二/新鮮烘焙', 'In your cup by Thursday|星期四入杯'],
      ['🥐', 'Croissants/until noon|午前/牛角包', 'Or until they are gone|售完即止'],
    ],
    triggers: [],
  },
  {
    host: 'talvero',
    id: 47,
    name: 'Talvero|塔維羅',
    module: 'ph',
    colour: '#ffd400',
    dishes: [
      [
        'fried-chicken',
        'Crispy chicken, 2 pieces|脆炸雞（兩件）',
        48,
        '🍗',
        'With gravy and rice.|配肉汁及白飯。',
      ],
      ['spaghetti', 'Sweet spaghetti|甜醬意粉', 38, '🍝'],
      ['burger', 'Cheese burger|芝士漢堡', 42, '🍔'],
      ['garlic-rice', 'Garlic rice|蒜香飯', 14, '🍚'],
      ['halo-halo', 'Halo-halo|哈囉哈囉', 36, '🍨'],
      ['mango-shake', 'Mango shake|芒果奶昔', 28, '🥭'],
    ],
    banners: [
      ['🍗', 'A bucket/for everyone|全家/共享桶', 'Eight pieces, four rice|八件雞配四碗飯'],
      ['🥭', 'Mango/season|芒果/當造', 'Shakes, pies and ice|奶昔、批及刨冰'],
    ],
    triggers: ['app-home-slider', 'app-home-news', 'app-home-promote', 'app-home-popup'],
  },
  {
    host: 'rondivo',
    id: 48,
    name: 'Rondivo|朗迪沃',
    module: 'rondivo-hk',
    colour: '#a50a23',
    dishes: rondivoDishes,
    banners: rondivoBanners,
    story: rondivoStory,
    bannerRatio: 1.8,
    triggers: [
      'app-home-banner',
      'app-home-promote',
      'app-onboarding',
      'complete-profile-banner',
      'queue-detail',
    ],
    adsFor: {
      'complete-profile-banner': {
        ...bilingual('name', 'A gelato for your birthday|生日送您意式雪糕'),
        ...bilingual(
          'subtitle',
          'Tell us the day, and we keep one cold.|告訴我們您的生日，我們為您預備。',
        ),
        ...about(
          '<ul><li>Any two kinds</li><li>Points from your first order</li></ul>|<ul><li>任選兩款口味</li><li>首張訂單即可儲分</li></ul>',
        ),
      },
    },
    tabs: [
      { title: 'half-moon.queue', route: '/app/queue', match: 'queue', ...icon('groups') },
      {
        title: 'half-moon.my-code',
        route: '/app/member-qr/brand/@brandId',
        match: 'member-qr',
        member: true,
        ...icon('qr_code'),
      },
    ],
    sideMenu: [
      {
        title: 'half-moon.coupons',
        route: '/app/couponList/brand/@brandId',
        match: 'couponList',
        ...icon('confirmation_number'),
      },
      {
        title: 'half-moon.stamp-cards',
        route: '/app/stampCard/brand/@brandId',
        match: 'stampCard',
        ...icon('verified'),
      },
    ],
    store: {
      features: ['queuing'],
      queues: [
        queue(481, 481, 1, 4, {
          current: 20,
          currentDisplay: 'A20',
          currentCallDate: Date.parse('2026-01-05T12:55+08:00'),
          next: 3,
        }),
        queue(482, 481, 5, 12),
      ],
    },
  },
  {
    host: 'rondivo',
    country: 'MO',
    id: 49,
    name: 'Rondivo Macau|朗迪沃 澳門',
    module: 'rondivo-hk',
    colour: '#a50a23',
    dishes: rondivoDishes,
    banners: rondivoBanners,
    story: rondivoStory,
    bannerRatio: 1.8,
    triggers: ['app-home-banner', 'app-home-promote'],
  },
  {
    host: 'lunmere',
    id: 50,
    name: 'Lunmere|朗湄',
    module: 'standard',
    memberHome: 'lunmere',
    colour: '#0f7b8a',
    dishes: [
      [
        'sashimi',
        'Sashimi, 9 slices|刺身（九片）',
        128,
        '🍣',
        'Three kinds of the day.|當日三款。',
      ],
      ['tempura', 'Prawn tempura|天婦羅炸蝦', 78, '🍤'],
      ['onigiri', 'Rice ball|飯糰', 22, '🍙'],
      ['miso', 'Miso soup|味噌湯', 18, '🥣'],
      ['udon', 'Cold udon|冷烏冬', 58, '🍜'],
      ['mochi', 'Mochi|麻糬', 26, '🍡'],
    ],
    banners: [
      ['🍣', 'Nine slices/of the day|當日/九片刺身', 'Chosen at the dawn market|清晨市場精選'],
      ['🍡', 'Mochi/with a story|麻糬/有故事', 'Made by the Sato family|佐藤家手作'],
    ],
    triggers: ['crm-home-news', 'crm-home-popup'],
  },
  {
    host: 'olvane',
    id: 51,
    name: 'Olvane|奧凡',
    module: 'standard',
    memberHome: 'olvane',
    programme: 'member-id',
    colour: '#5b7a1f',
    dishes: [
      ['soup', 'Soup of the day|是日餐湯', 32, '🍅', 'From our own vegetables.|自家蔬菜熬製。'],
      ['sandwich', 'Garden sandwich|田園三文治', 48, '🥪'],
      ['quiche', 'Leek quiche|大蔥法式鹹批', 44, '🥧'],
      ['bowl', 'Grain bowl|穀物碗', 62, '🥗'],
      ['apple-juice', 'Apple juice|蘋果汁', 26, '🍎'],
      ['carrot-cake', 'Carrot cake|甘筍蛋糕', 36, '🥕'],
    ],
    banners: [
      ['🥗', 'Straight from/the garden|田園/直送', 'Picked this morning|今早採摘'],
      ['🥕', 'Carrot cake/at four|四時/甘筍蛋糕', 'With a pot of tea|配一壺茶'],
    ],
    triggers: ['home-banner'],
  },
];
