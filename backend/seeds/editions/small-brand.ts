/*
 * Turns each brand's record into three things the backend can serve: a start document, a store
 * with its menu, and articles. The start document is a copy of Half Moon's with the brand's own
 * parts laid over it, so what isn't replaced is shared between brands and must not be changed in
 * place. Ads, words, tabs and dishes are each worked out by a small function from the same record.
 * Ids are computed from the brand's id, which is how the start document can name a store that is
 * built separately.
 */
import type { KeyTable } from '../../../src/app/core/context/init/context-config.ts';
import { pictureOf } from '../../home/banners.ts';
import type { InitDocument, Json, Store } from '../../records.ts';
import { PHONE, WIDE } from '../brand/ads.ts';
import { initDocument } from '../brand/brand.ts';
import { nav, translations } from '../brand/nav.ts';
import { about, at, bilingual, item, menu, picture, section, store } from '../brand/writing.ts';
import { COUPONS_EXPIRE } from '../members/benefits.ts';
import { type SmallBrand, smallBrands } from './brands.ts';
import { sceneName } from './scenes.ts';

/** Pictures that are not twice as wide as high. */
const TALL = {
  'app-home-popup': 1.333,
  'crm-home-popup': 1.333,
  'crm-home-news': 1.333,
};
/** Their names stand beside the pictures. */
const PLAIN = /^(app-home-(news|promote|slider)|home-banner$|complete-profile)/;
/**
 * How many app tabs of Half Moon stay in front when a brand brings its own; a brand without any
 * keeps them all.
 */
const HOME_TABS = 3;
/** The slides of a dialog, which is tall on a phone. */
const SLIDES = [
  { ...PHONE, ratio: 0.6 },
  { ...WIDE, ratio: 1.62 },
];

const homeOf = ({ id, memberHome, module }: SmallBrand) =>
  memberHome && module === 'standard' ? `/crm/brand/${id}/home` : `/app/home/brand/${id}`;

/**
 * Used both for the store and for defaultStoreId, so the two can't drift apart: brand 41 has store
 * 411.
 */
const storeIdOf = ({ id }: SmallBrand) => id * 10 + 1;
const logoOf = ({ host }: SmallBrand) => ({ url: `/files/logos/${host}.svg` });

/** Two ads for everything that its home shows. */
function adsOf(brand: SmallBrand): Json[] {
  return brand.triggers.flatMap((trigger, row) =>
    brand.banners.flatMap(([, headline, line], index) => {
      const scene = sceneName(brand, index);
      // The trigger's own shape comes first, then the brand's, then 2. Quilo Singapore's popup is
      // therefore 1.333, while its slider takes the brand's 9 / 14.
      const usual = { ratio: TALL[trigger as keyof typeof TALL] ?? brand.bannerRatio ?? 2 };
      const shapes = trigger === 'app-onboarding' ? SLIDES : [usual];
      // Banners add 0 or 1 to the id and shapes add 0 or 5, so the ads of one trigger never share
      // a number: Rondivo's second banner on the wide onboarding slide is 4800 + 20 + 5 + 1 =
      // 4826. The brand's adsFor is spread last, to replace the name, subtitle and text made from
      // the banner.
      return shapes.map(({ ratio, ...devices }, shape) => ({
        ...devices,
        id: brand.id * 100 + row * 10 + shape * 5 + index,
        ...bilingual('name', headline.replaceAll('/', ' ')),
        ...bilingual('subtitle', line),
        ...about(`<p>${line.replace('|', '.</p>|<p>')}。</p>`),
        trigger: [trigger],
        // So that two rows do not begin with the same picture.
        priority: (index + row) % 2,
        start: Date.parse(`2025-12-1${index}T09:00+08:00`),
        openings: { always: true },
        ...(trigger.endsWith('popup') && { frequency: 'once' }),
        ...(trigger.endsWith('promote') && { end: COUPONS_EXPIRE }),
        images: {
          banner: pictureOf(scene, 'banner', ratio),
          default: pictureOf(scene, PLAIN.test(trigger) ? 'still' : 'banner', ratio),
          thumbnail: pictureOf(scene, 'still', 1.333),
        },
        ...brand.adsFor?.[trigger],
      }));
    }),
  );
}

/** Those of Half Moon's entries, which stay in its menus, and its own. */
function wordsOf({ words = {} }: SmallBrand, position: 0 | 1): KeyTable {
  // A deep copy, because the loop below writes into nested tables and the translations are shared
  // by the brands.
  const table: KeyTable = structuredClone(translations[position ? 'zh' : 'en']);
  for (const [key, texts] of Object.entries(words)) {
    const path = key.split('.');
    const last = path.pop()!;
    // Walks down the dotted key and makes the tables that don't exist yet; the last part was taken
    // off before, since it holds the text.
    const record = path.reduce((parent, name) => (parent[name] ??= {}) as KeyTable, table);
    record[last] = texts.split('|')[position];
  }
  return table;
}

const dishesOf = ({ dishes }: SmallBrand) =>
  dishes.map(([id, name, price, emoji, text]) =>
    item(id, name, price, picture(emoji), text ? about(text) : {}),
  );

/**
 * The brand's id shifts the latitude a little, 22.2858 for brand 48, so the stores don't lie on
 * one point of the map.
 */
export function storeOf(brand: SmallBrand): Store {
  const { id, name, dishes } = brand;
  return store(
    storeIdOf(brand),
    name,
    menu([section('dishes', 'From our kitchen|廚房精選', dishesOf(brand), picture(dishes[0][3]))]),
    { ...picture(dishes[0][3]), brandId: id, languages: ['en', 'zh'] },
    { brand: { id, groupId: 1, payments: [{ id: 1, gateway: 'cash', method: 'cash' }] } },
    at('1 Queen’s Road, Central|中環皇后大道中1號', 22.281 + id / 10_000, 114.158),
    { modes: ['byod', 'takeaway', 'dinein', 'delivery'], ...brand.store },
  );
}

/** Its own look and home; programme, form, payments and agreements are those of Half Moon. */
function initOfBrand(brand: SmallBrand): InitDocument {
  const { id, name, colour, accent, tabs = [], sideMenu = [] } = brand;
  const { context } = initDocument;
  const home = homeOf(brand);
  // Compares the channels as one string, so only a tab for the app alone matches. One for several
  // channels, or with none given, counts as a member tab and stays whatever the brand brings.
  const appTabs = nav.tabbar.filter(({ channels }) => String(channels) === 'app');
  const memberTabs = nav.tabbar.filter((tab) => !appTabs.includes(tab));
  const logo = logoOf(brand);
  return {
    ...initDocument,
    app: { webUrl: home, module: brand.module },
    ...(brand.memberHome && { crm: { module: brand.memberHome } }),
    context: {
      ...context,
      brandId: id,
      brand: {
        ...context.brand,
        id,
        ...bilingual('name', name),
        colors: { primary: colour, ...(accent && { secondary: accent }) },
        images: { logo },
        themes: { byod: { welcome: [pictureOf(sceneName(brand, 0), 'still', 1.6)] } },
      },
      config: {
        data: {
          ...context.config.data,
          translations: { en: wordsOf(brand, 0), zh: wordsOf(brand, 1) },
          nav: {
            ...nav,
            tabbar: [
              ...appTabs.slice(0, tabs.length ? HOME_TABS : undefined),
              ...tabs,
              ...memberTabs,
            ],
            'side-menu': [...sideMenu, ...homeEntries(brand)],
          },
        },
      },
      ads: adsOf(brand),
      featuredItems: dishesOf(brand).slice(0, 3),
      defaultStoreId: storeIdOf(brand),
      domain: { home },
    },
  };
}

function articlesOf({ id, story, notice }: SmallBrand): Json[] {
  // Gives a list of one article or an empty one, so that a brand without the text simply adds
  // nothing when it is spread.
  const article = (offset: number, trigger: string, title: string, body?: string) =>
    body
      ? [
          {
            id: id * 10 + offset,
            brandId: id,
            trigger: [trigger],
            mime: 'text/html',
            ...bilingual('title', title),
            ...bilingual('body', body),
          },
        ]
      : [];
  return [
    ...article(0, 'about-us', 'Our story|我們的故事', story),
    ...article(1, 'enter-menu', 'Before you order|點餐之前', notice),
  ];
}

/** A member home is the home of its brand's menus, too. */
function homeEntries(brand: SmallBrand): Json[] {
  if (brand.module !== 'standard') return nav['side-menu'];
  // Makes a new entry for the changed route, since the menu of Half Moon is shared with the other
  // brands.
  return nav['side-menu'].map((entry) =>
    entry['route'] === '#home' ? { ...entry, route: '#crmHome' } : entry,
  );
}

/**
 * Worked out once, on import. The finished store is called kitchen because store already holds the
 * brand's few fields of its own.
 */
export const editions = smallBrands.map((brand) => ({
  ...brand,
  init: initOfBrand(brand),
  kitchen: storeOf(brand),
  articles: articlesOf(brand),
}));
