/*
 * Assembles the document that an app of this brand starts from: its profile, its styles and a
 * `context` with brand, programme, forms, menus, ads, agreements and discounts. Most of the parts
 * come from neighbouring seeds, and the constants above the export join or reshape them first.
 * Everything is built once at load, so importers share one object and its nested arrays. Brand 1
 * is written out by hand in `brandId`, `brand.id`, `webUrl` and `domain.home`, and in the
 * programme's own record, so a change of that id has to reach each of them.
 */
import { STRIPE_CARD } from '../../payments/gateways/cards.ts';
import type { InitDocument, Json } from '../../records.ts';
import { teaHouseMenu } from '../dishes/dishes.ts';
import { cardDiscount } from '../members/benefits.ts';
import { addressFields } from '../places/address-fields.ts';
import { checkRoomFields, pmsId } from '../places/hotel.ts';
import { regions } from '../places/regions.ts';
import { ads as homeAds } from './ads.ts';
import { contactUsFields } from './content.ts';
import { nav, translations } from './nav.ts';
import { countryCodes, crm, joiningAgreements, memberAgreements, regFields } from './programme.ts';
import { bilingual, picture } from './writing.ts';

/**
 * Takes the single picture out of the `images` record and wraps it in a list, the form that the
 * theme entries use. The file name comes from the code point of the sign, here
 * `/pictures/1f962.webp`. Both theme keys, for items and for categories, hold this same array.
 */
const fallbackPicture = [picture('🥢').images['default']];
/**
 * Returns an object rather than a string so that it can be used in two ways: nested, as for the
 * logo, or spread, as in agreement 13, where `url` becomes a member of the agreement itself.
 */
const file = (name: string) => ({ url: `/files/${name}` });

/**
 * Simpler than the builder of the same name behind `homeAds`: one trigger, no subtitle, the
 * pictures passed in whole, and a priority equal to the id instead of 100 minus the id.
 */
const ad = (id: number, name: string, trigger: string, images: Json): Json => ({
  id,
  ...bilingual('name', name),
  trigger: [trigger],
  priority: id,
  openings: { always: true },
  images,
});

/**
 * Joined in front of `homeAds` in the context. Its id 1 has to stay clear of theirs, which begin
 * at 11.
 */
const ads = [ad(1, 'Moon festival|中秋節', 'app-seasonal-loading', picture('🥮').images)];

/**
 * The text of an agreement travels in one of three ways: as HTML in `body`, as a document at
 * `url`, or as an address in `body`. Several may share a trigger: `register` brings up 13 and also
 * 15 and 16 from the joining agreements. The ids run from 12 to 19 across the three lists, so a
 * new one has to be free in all of them.
 */
const agreements = [
  {
    id: 12,
    enabled: true,
    trigger: ['pay', 'home', 'app'],
    // What is on a table's bill has been served, and a pre-order waits for its table.
    modes: ['takeaway', 'dinein', 'delivery', 'catering', 'web'],
    frequency: 'session',
    activeAccept: true,
    mime: 'text/html',
    ...bilingual(
      'title',
      'Terms of ordering|點餐條款|เงื่อนไขการสั่งอาหาร|Ketentuan pemesanan|Terma pesanan',
    ),
    ...bilingual(
      'body',
      '<p>Your order goes to the kitchen <b>as soon as you place it</b>.</p><p>Please tell us about allergies first.</p>|<p>訂單<b>確認後會即時</b>送往廚房。</p><p>如有食物敏感，請先告知我們。</p>|<p>ออเดอร์จะส่งถึงครัว<b>ทันทีที่คุณยืนยัน</b></p><p>หากแพ้อาหาร กรุณาแจ้งเราก่อน</p>|<p>Pesanan Anda langsung ke dapur <b>begitu Anda memesan</b>.</p><p>Beri tahu kami dulu jika ada alergi.</p>|<p>Pesanan anda terus ke dapur <b>sebaik sahaja anda memesan</b>.</p><p>Sila beritahu kami dahulu tentang alahan.</p>',
    ),
  },
  {
    id: 13,
    enabled: true,
    trigger: ['register', 'home', 'app-privacy'],
    mime: 'application/pdf',
    ...file('privacy.pdf'),
    ...bilingual(
      'title',
      'Privacy notice|私隱聲明|นโยบายความเป็นส่วนตัว|Kebijakan privasi|Notis privasi',
    ),
  },
  {
    id: 14,
    enabled: true,
    trigger: ['cookie-consent'],
    passive: true,
    mime: 'text/html',
    ...bilingual('title', 'Cookies|Cookies'),
    // The body of this one is the address of the policy.
    body: '/files/privacy.pdf',
  },
  ...joiningAgreements,
  ...memberAgreements,
];

/**
 * One array for both the brand and the context, which keeps the two the same. The brand's
 * translations cover more languages than are offered here.
 */
const languages = ['en', 'zh'];

/**
 * The order here is the order of the featured items, because the ids are mapped one by one. Each
 * has to be the id of a dish in the menu; one without a match would leave `undefined` in the list.
 */
const FEATURED = ['beef-noodles', 'pork-dumplings', 'cucumber', 'pearl', 'fish-pot', 'custard'];
/**
 * Flattens the items of every group into one list to search by id. If an id stands in more than
 * one group, `find` takes the first. The featured items are the menu's own objects, not copies.
 */
const dishes = teaHouseMenu.groups.flatMap(({ items }) => items);

/** Half Moon, a small chain of tea houses. The profile gets its hosts from the request. */
export const initDocument: InitDocument = {
  app: { webUrl: '/app/home/brand/1', module: 'standard' },
  profile: {
    name: 'dev',
    production: false,
    applePay: '/api/v1/pay/applepay.json',
    googlePayMerchantId: 'HALFMOON',
  },
  version: '1.0.0',
  css: `:root {
    --nav-bar-bg: var(--brand);
    --CF1: 'Figtree Variable', sans-serif;
    --CF2: 'Open Sans', sans-serif;
  }`,
  context: {
    groupId: 1,
    group: { id: 1, ...bilingual('name', 'Half Moon Group|半月集團') },
    brandId: 1,
    brand: {
      id: 1,
      groupId: 1,
      ...bilingual('name', 'Half Moon|半月'),
      timezone: 'GMT+8',
      features: [
        'login',
        'reward',
        'tips',
        'glogin',
        'flogin',
        'byod',
        'crm',
        'queuing',
        'phone-notify',
      ],
      modes: ['takeaway', 'dinein', 'delivery', 'byod', 'web'],
      languages,
      payments: [],
      pmsId,
      extra: { surveyUrl: '/files/survey.html' },
      colors: { primary: '#c8372a' },
      images: { logo: file('logo.svg') },
      links: { memberPrivilege: file('privileges.html'), aboutApp: file('how-to.html') },
      themes: { byod: { 'item-fb': fallbackPicture, 'category-fb': fallbackPicture } },
    },
    crm,
    // What a tier is bought with, and the wallet is filled from.
    payments: [
      { id: 11, gateway: 'gcash', method: 'gcash' },
      { id: 12, ...STRIPE_CARD },
    ],
    // One of a new project: `stand-ins/maps/places.ts` has those of others.
    gmapKey: 'stand-in',
    form: {
      country: 'HK',
      search: { useGps: true, textSearch: true, useRegion: true, layout: 'region' },
      addressFields,
      regions,
      checkRoomFields,
      contactUsFields,
      countryCode: '+852',
      countryCodes,
      regFields,
    },
    config: {
      data: {
        nav,
        translations,
        advanceTakeawayDays: 3,
        advanceDeliveryDays: 3,
        isPlaceOrderSticky: true,
        repayFeature: true,
        crm: {
          enableEstamps: true,
          enableShareEstamps: true,
          showScanButton: true,
          showCouponId: true,
        },
        // A first start speaks Chinese, so each page that a code leads to offers the way to English.
        showHeaderLanguageButton: [
          { page: 'brand-home-page' },
          { page: 'store-home-page' },
          { page: 'menu-page' },
        ],
        paymentIcons: { visa: 1, master: 1, applepay: 1, octopus: 1, cash: 1 },
        app: {
          applinks: { ios: '/files/app-store.html?ios', android: '/files/app-store.html?android' },
        },
      },
    },
    fields: [
      'form',
      'config',
      'crm',
      'agreements',
      'ads',
      'campaigns',
      'discounts',
      'featuredItems',
    ],
    ads: [...ads, ...homeAds],
    featuredItems: FEATURED.map((id) => dishes.find((dish) => dish.id === id)),
    agreements,
    discounts: [cardDiscount],
    language: 'en',
    languages,
    country: 'HK',
    currency: 'HKD',
    currencySign: '$',
    defaultStoreId: 5,
    defaultStoreMode: 'takeaway',
    domain: { home: '/app/home/brand/1' },
    firestoreConfig: { projectId: 'stand-in' },
  },
};
