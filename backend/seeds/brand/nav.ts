/** The entries of the tab bars and side menus. A brand that configures one list has no built-in one. */
import type { Json } from '../../records.ts';
import { simplified } from './simplified.ts';

/**
 * An icon named in the `mat` source. The result has the single key `icon`, so spreading another
 * icon after it replaces it whole.
 */
const mat = (name: string) => ({ icon: { src: 'mat', name } });
/**
 * The same shape without `src`, for names such as `side-menu-news-outline`. The `page` entries and
 * the login entry use it.
 */
const own = (name: string) => ({ icon: { name } });
/**
 * The prefix tells whose feature is meant: `brand:byod` matches `byod` in the brand's own
 * `features`, and `crm:news` matches `news` in those of the programme. Spreading two of these into
 * one entry keeps only the second, so several features belong in one call.
 */
const needs = (...features: string[]) => ({ features });
/**
 * Given to the ordering tab of both tab bars, where it is the third of five.
 */
const big = { displayType: 'bigBtn' };
/**
 * For entries that make sense only after a login, such as the rewards, the stamps and the wallet.
 * It is spread next to `needs`, which uses another key, so the two combine.
 */
const MEMBERS = { crmEnabled: true, displayUserGroups: ['member'] };
/**
 * The counterpart of `MEMBERS`. The sticky menu relies on the pair: login carries this one and
 * logout the other, so the two entries name different user groups.
 */
const GUESTS = { crmEnabled: true, displayUserGroups: ['guest'] };

const tab = (match: string, title: string, icon: string, more?: Json): Json => ({
  title: `app.tabs.${title}`,
  route: `/app/${match}/brand/@brandId`,
  match,
  ...mat(icon),
  channels: ['app'],
  ...more,
});
/**
 * Differs from `tab` in its channel, `mobile`, and in a route that names no brand. `more` has to
 * come last, because the code tab passes an empty title and replaces the resulting `app.tabs.`
 * with `half-moon.my-code`.
 */
const memberTab = (match: string, title: string, icon: string, more?: Json): Json => ({
  title: `app.tabs.${title}`,
  route: `/app/${match}`,
  match,
  ...mat(icon),
  channels: ['mobile'],
  ...more,
});
/**
 * The same routes and title keys as `tab`, but with the icons of `own`, for the side menu of the
 * app.
 */
const page = (match: string, title: string, icon: string, more?: Json): Json => ({
  title: `app.tabs.${title}`,
  route: `/app/${match}/brand/@brandId`,
  match,
  ...own(icon),
  channels: ['app'],
  ...more,
});
/**
 * Has no icon and no `match` of its own. The home entry adds its `match` through `more`, since its
 * route `#home` doesn't contain the path `app/home`.
 */
const web = (title: string, route: string, more?: Json): Json => ({
  title: `directory.components.side-menu.${title}`,
  route,
  channels: ['web', 'mobile'],
  ...more,
});
const dialog = (title: string, path: string, more?: Json) =>
  web(title, `modal:${path}`, { back: true, ...more });
/** A dialog in the menus of the phone app and of the web. */
const everywhere = (title: string, path: string, more: Json): Json => ({
  title,
  route: `modal:${path}`,
  channels: ['app', 'web', 'mobile'],
  back: true,
  ...more,
});

/**
 * Each list mixes entries for several channels. The tab bar holds five for `app` and then five for
 * `mobile`, and the side menu goes from the app's pages to the web entries, then to those shown in
 * both. An entry for one kind of screen therefore needs the right builder, not only the right
 * place. Titles that start with `half-moon.` need a text in `inLanguage`, while the other titles
 * use keys that this module doesn't define.
 */
export const nav = {
  tabbar: [
    tab('home', 'home', 'home', { isHome: true }),
    tab('membership', 'membership', 'card_membership'),
    tab('ordering', 'ordering', 'ramen_dining', big),
    tab('stores', 'stores', 'storefront'),
    tab('reorder', 'order-history', 'receipt_long'),
    memberTab('home', 'home', 'home', { isHome: true }),
    memberTab('membership', 'membership', 'card_membership'),
    memberTab('ordering', 'ordering', 'ramen_dining', big),
    memberTab('store-list', 'stores', 'storefront'),
    memberTab('member-qr', '', 'qr_code', { title: 'half-moon.my-code', member: true }),
  ],
  'side-menu': [
    page('home', 'home', 'nav-bar-home-outline', { isHome: true }),
    page('inbox', 'inbox', 'side-menu-inbox-outline', { crmEnabled: true, ...needs('crm:inbox') }),
    page('news', 'news', 'side-menu-news-outline', needs('crm:news')),
    page('ordering', 'ordering', 'nav-bar-ordering-outline', needs('brand:byod')),
    page('stores', 'stores', 'nav-bar-store-list-outline'),
    page('rewards', 'reward', 'nav-bar-reward-outline', {
      crmEnabled: true,
      ...needs('brand:reward'),
    }),
    page('stamps', 'stamps', 'side-menu-stamps-outline', {
      crmEnabled: true,
      ...needs('crm:stampcard'),
    }),
    page('membership', 'membership', 'nav-bar-member-outline', {
      crmEnabled: true,
      ...needs('brand:crm'),
    }),
    page('reorder', 'order-history', 'nav-bar-order-history-outline', needs('brand:byod')),
    page('settings', 'settings', 'side-menu-settings-outline'),

    web('home', '#home', { match: 'app/home' }),
    web('ordering', '#ordering'),
    dialog('rewards', 'crm/brand/@brandId/reward', { ...MEMBERS, ...needs('brand:reward') }),
    dialog('news', 'crm/brand/@brandId/news', needs('crm:news')),
    dialog('stamp', 'crm/brand/@brandId/stamp', { ...MEMBERS, ...needs('crm:stampcard') }),
    dialog('inbox', 'crm/brand/@brandId/inbox', { ...MEMBERS, ...needs('crm:inbox') }),
    web('order-history', '#orderHistory', needs('brand:byod')),

    everywhere('directory.components.side-menu.queue', 'directory/queue', {
      ...mat('groups'),
      ...needs('brand:queuing'),
    }),
    everywhere('crm.ewallet.ewallet-detail-page.title', 'crm/brand/@brandId/ewallet/details', {
      ...mat('account_balance_wallet'),
      ...MEMBERS,
      ...needs('crm:ecredit'),
    }),

    {
      title: 'half-moon.more',
      channels: ['app'],
      ...mat('more_horiz'),
      children: [
        { title: 'crm.membership.chat-btn', route: '#chatbot', ...mat('chat_bubble_outline') },
        { title: 'half-moon.guest-menu', route: 'modal:side/side-menu', ...mat('menu_open') },
        { title: 'half-moon.room-bill', route: '#hotelRoomCheckout', ...mat('hotel') },
        { title: 'half-moon.my-page', route: '/crm/brand/@brandId/home', ...mat('person') },
        {
          title: 'half-moon.allergies',
          route: 'modal:directory/warning?warning=allergies',
          ...mat('info'),
        },
      ],
    },
  ],
  'side-menu-sticky': [
    {
      title: 'directory.components.side-menu.login-or-signup',
      route: '#login',
      ...own('side-menu-login-outline'),
      ...GUESTS,
    },
    {
      title: 'directory.components.side-menu.logout',
      route: '#logout',
      ...mat('logout'),
      ...MEMBERS,
    },
  ],
};

/** In English, Chinese, Thai, Indonesian and Malay. */
const inLanguage = (position: number) => {
  // Positions follow the order English, Chinese, Thai, Indonesian, Malay, so
  // `'More|更多|เพิ่มเติม|Lainnya|Lagi'` at position 3 gives `Lainnya`. Every text needs all five
  // parts, because a missing one gives `undefined` and doesn't fall back to English. A bar can't
  // be part of a text.
  const pick = (texts: string) => texts.split('|')[position];
  // The nesting follows the dotted keys: the title `half-moon.my-page` is found under `half-moon`,
  // then `my-page`. The longer warning is written as a list and joined with bars, only to be split
  // again by `pick`, so that each language can have a line of its own.
  return {
    'half-moon': {
      'my-code': pick('My code|會員碼|รหัสของฉัน|Kode saya|Kod saya'),
      more: pick('More|更多|เพิ่มเติม|Lainnya|Lagi'),
      queue: pick('Queue|排隊|คิว|Antrean|Giliran'),
      coupons: pick('My coupons|我的優惠券|คูปองของฉัน|Kupon saya|Kupon saya'),
      'stamp-cards': pick('Stamp cards|印花卡|บัตรแสตมป์|Kartu stempel|Kad setem'),
      'guest-menu': pick('Hotel guests|酒店住客|แขกโรงแรม|Tamu hotel|Tetamu hotel'),
      'room-bill': pick(
        'Pay your room bill|結付房帳|ชำระค่าห้องพัก|Bayar tagihan kamar|Bayar bil bilik',
      ),
      'my-page': pick('Member home|會員主頁|หน้าสมาชิก|Beranda anggota|Laman ahli'),
      allergies: pick('Allergies|食物敏感|อาหารที่แพ้|Alergi|Alahan'),
    },
    directory: {
      pages: {
        'warning-page': {
          allergies: pick(
            [
              'Our kitchen works with <b>nuts, wheat and shellfish</b>. Please tell us about allergies before you order.',
              '廚房使用<b>果仁、小麥及甲殼類海產</b>。如有食物敏感，請於點餐前告知我們。',
              'ครัวของเราใช้<b>ถั่ว ข้าวสาลี และสัตว์น้ำมีเปลือก</b> หากแพ้อาหาร กรุณาแจ้งเราก่อนสั่ง',
              'Dapur kami memakai <b>kacang, gandum, dan kerang</b>. Beri tahu kami tentang alergi sebelum memesan.',
              'Dapur kami menggunakan <b>kacang, gandum dan kerang-kerangan</b>. Beritahu kami tentang alahan sebelum memesan.',
            ].join('|'),
          ),
        },
      },
    },
  };
};

/**
 * Kept in a constant because two languages come from it. For `zh-cn` the whole object is turned
 * into JSON, converted as one string and parsed again, which reaches every nested text without
 * walking the tree. That works because the keys contain no Chinese characters to convert. The
 * parsed result is a separate object.
 */
const chinese = inLanguage(1);

/** The brand's own words, for its own entries and its warning. */
export const translations = {
  en: inLanguage(0),
  zh: chinese,
  'zh-cn': JSON.parse(simplified(JSON.stringify(chinese))) as typeof chinese,
  th: inLanguage(2),
  id: inLanguage(3),
  ms: inLanguage(4),
};
