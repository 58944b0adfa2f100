/** The chain's branches away from Central. Each shows a state in which a list can find a store. */
import type { Settings } from '../../../src/app/core/context/settings.ts';
import type { Item, Json, Menu } from '../../records.ts';
import { at, bilingual, daily, picture, store } from '../brand/writing.ts';
import { teaHouseMenu } from '../dishes/dishes.ts';

/**
 * The logo comes after the spread, so it stands even if the picture brings one of its own.
 */
const images = { ...picture('🏮').images, logo: { url: '/files/logo.svg' } };
/** One copy for all: nobody changes the menu of a branch. */
const menu = structuredClone(teaHouseMenu);

/**
 * Builds new groups around filtered lists, so the menu that the branches share keeps the dish. The
 * items left are still the shared objects, and a group that loses its only item stays, with an
 * empty list. An id that no item has takes nothing away.
 */
function without(dish: string): Menu {
  const keep = ({ id }: Item) => id !== dish;
  return {
    ...menu,
    groups: menu.groups.map((group) => ({ ...group, items: group.items.filter(keep) })),
  };
}

/**
 * The further records reach the store after the common ones, in the order given. Branches 51 and
 * 54 hand in a menu of their own this way.
 */
const branch = (id: number, name: string, phone: string, ...more: Json[]) =>
  store(id, name, menu, { images, languages: ['en', 'zh'], phone }, ...more);

/**
 * One record serves branches 52 to 59; 51 and 60 are given no hours here.
 */
const hours = daily('08:00', '22:00');

/** A label that the brand gives some of its stores. */
const tag = (name: string, bgColor: string, emoji: string, ...tagStoreIds: number[]): Json => ({
  badges: [
    { type: 'directory', tagStoreIds, ...bilingual('name', name), bgColor, ...picture(emoji) },
  ],
});

/**
 * Laid into a new menu object for branch 51 alone. Set on the shared menu, it would reach the
 * other branches too.
 */
const byPin: Settings = { isAddressDragDropPinFlow: true, hideDetailedAddress: false };

/**
 * Each position equals that of a place in the gazetteer, so a branch that moves needs both
 * changed. Branches 56 and 57 carry the same tag, and each call names both ids: a third store with
 * that label has to be added to both.
 */
export const branches = [
  branch(
    51,
    'Half Moon Quarry Bay|半月 鰂魚涌店',
    '2555 0151',
    at('28 Tong Chong Street, Quarry Bay|鰂魚涌糖廠街28號', 22.2865, 114.2125),
    { modes: ['byod', 'takeaway', 'dinein', 'preorder'] },
    // Here an address is entered by a pin on the map; elsewhere by a form.
    { menu: { ...menu, config: byPin } },
  ),
  branch(
    52,
    'Half Moon Sham Shui Po|半月 深水埗店',
    '2555 0152',
    at('60 Fuk Wing Street, Sham Shui Po|深水埗福榮街60號', 22.3305, 114.163),
    hours,
    { closed: true },
  ),
  branch(
    53,
    'Half Moon Mong Kok|半月 旺角店',
    '2555 0153',
    at('12 Sai Yeung Choi Street, Mong Kok|旺角西洋菜街12號', 22.319, 114.1705),
    hours,
    { suspended: ['takeaway'] },
  ),
  branch(
    54,
    'Half Moon Kwun Tong|半月 觀塘店',
    '2555 0154',
    at('88 Hoi Yuen Road, Kwun Tong|觀塘開源道88號', 22.3115, 114.2235),
    hours,
    { menu: without('curry-rice') },
  ),
  branch(
    55,
    'Half Moon Sha Tin|半月 沙田店',
    '2555 0155',
    at('18 Sha Tin Centre Street, Sha Tin|沙田正街18號', 22.3815, 114.1885),
    hours,
    { features: ['pickup-quota'], bookings: { 1830: 10 } },
  ),
  branch(
    56,
    'Half Moon Aberdeen|半月 香港仔店',
    '2555 0156',
    at('6 Old Main Street, Aberdeen|香港仔舊大街6號', 22.2485, 114.155),
    hours,
    tag('Moon festival|中秋限定', '#7a4a12', '🥮', 56, 57),
  ),
  branch(
    57,
    'Half Moon Stanley|半月 赤柱店',
    '2555 0157',
    at('25 Stanley Main Street, Stanley|赤柱大街25號', 22.2185, 114.2125),
    hours,
    tag('Moon festival|中秋限定', '#7a4a12', '🥮', 56, 57),
  ),
  branch(
    58,
    'Half Moon Tsuen Wan|半月 荃灣店',
    '2555 0158',
    at('100 Sha Tsui Road, Tsuen Wan|荃灣沙咀道100號', 22.3705, 114.115),
    hours,
  ),
  branch(
    59,
    'Half Moon Tuen Mun Town Hall Square|半月 屯門大會堂廣場店',
    '2555 0159',
    at('2 Heung Sze Wui Road, Tuen Mun|屯門鄉事會路2號', 22.3915, 113.977),
    hours,
  ),
  branch(
    60,
    'Half Moon Online Kitchen|半月 網上廚房',
    '2555 0160',
    at('50 Wong Chuk Hang Road, Wong Chuk Hang|黃竹坑黃竹坑道50號', 22.2477, 114.169),
    { modes: ['web'] },
  ),
];
