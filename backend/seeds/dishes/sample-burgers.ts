/** The sample store of the test area, and its food court. Only their addresses lead to them. */
import { welcomes } from '../../home/banners.ts';
import type { Court } from '../../records.ts';
import {
  about,
  at,
  bilingual,
  group,
  item,
  menu,
  picture,
  section,
  store,
} from '../brand/writing.ts';
import { queue } from '../places/queues.ts';

/**
 * One number serves as the id of the store and of the court, and as the prefix of the menu's ids.
 */
export const SAMPLE_ID = 500;
/**
 * Makes "500-ITEM1" from "ITEM1", which keeps these ids apart from those of other menus.
 * References need the same call as the definitions.
 */
const id = (name: string) => `${SAMPLE_ID}-${name}`;

const burgers = section(
  id('CAT1'),
  'Burgers|漢堡',
  [
    item(id('ITEM1'), 'Cheese Burger|芝士漢堡', 10, picture('🍔'), about('With pickles.|配酸瓜。')),
    item(id('ITEM2'), 'French Fries|薯條', 5, picture('🍟')),
    item(id('ITEM12'), 'Garden Salad|田園沙律', 8, picture('🥗')),
    item(
      id('ITEM8'),
      'Combo Meal|漢堡套餐',
      18,
      picture('🍱'),
      { combo: true, groupIds: [id('IG2'), id('IG3')] },
      about('A burger and a drink.|漢堡配飲品。'),
    ),
  ],
  picture('🍔'),
  { groupIds: [id('IG1')] },
);
// The section was built under "500-CAT1" but lists "500-IG1" in its groupIds, so its group has to
// take that id for the reference to lead anywhere.
burgers.group.id = id('IG1');

const ONE = { min: 1, max: 1 };
/**
 * The two groups that the Combo Meal names in its groupIds; they reach the menu as its second
 * argument.
 */
const courses = [
  group(
    id('IG2'),
    'Burger|漢堡',
    [
      item(id('ITEM3'), 'Cheese Burger|芝士漢堡', 0, picture('🍔')),
      item(id('ITEM4'), 'Fish Burger|魚柳漢堡', 2, picture('🐟')),
    ],
    ONE,
  ),
  group(
    id('IG3'),
    'Drink|飲品',
    [
      item(id('ITEM5'), 'Lemonade|檸檬水', 0, picture('🍋')),
      item(id('ITEM6'), 'Coffee|咖啡', 0, picture('☕')),
    ],
    ONE,
  ),
];

/**
 * courtId, and the second argument of the queue, must stay equal to the ids of the court and the
 * store.
 */
export const sampleStore = store(
  SAMPLE_ID,
  'Sample Burgers|樣本漢堡',
  menu([burgers], courses, { settings: { catLayout: 'sideMenu' } }),
  picture('🍔'),
  at('1 Test Street, Central|中環測試街1號', 22.283, 114.157),
  {
    courtId: SAMPLE_ID,
    features: ['queuing'],
    queues: [queue(501, SAMPLE_ID, 1, 99)],
  },
);

/**
 * The court lists a shallow copy of the store with its menu blanked; sampleStore itself keeps the
 * menu.
 */
export const sampleCourt: Court = {
  id: SAMPLE_ID,
  groupId: 1,
  ...bilingual('name', 'Sample Food Court|樣本美食廣場'),
  images: { logo: { url: '/pictures/1f354.webp' } },
  ...welcomes('harbour'),
  openings: { always: true },
  features: [],
  discounts: [],
  stores: [{ ...sampleStore, menu: undefined }],
};
