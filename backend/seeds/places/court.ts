/*
 * Builds a food court and the two stalls that trade in it. The stalls are full stores with menus,
 * tied to the court by its id; the court then lists the same stalls without their menus.
 */
import { welcomes } from '../../home/banners.ts';
import type { Court } from '../../records.ts';
import { at, bilingual, delivers, item, menu, picture, section, store } from '../brand/writing.ts';

/**
 * Shared by the court and its stalls, so that the two sides of the link cannot drift apart.
 */
const COURT_ID = 3;
const pier = at('Pier 4, Central|中環4號碼頭', 22.2875, 114.1585);

export const stalls = [
  store(
    31,
    'Dockside Burgers|碼頭漢堡',
    menu([
      section(
        'burgers',
        'Burgers|漢堡',
        [
          item('cheeseburger', 'Cheeseburger|芝士漢堡', 58, picture('🍔')),
          item('fries', 'Fries|薯條', 24, picture('🍟')),
        ],
        picture('🍔'),
      ),
    ]),
    picture('🍔'),
    { courtId: COURT_ID },
    pier,
    delivers,
  ),
  store(
    32,
    'Little Oven|小焗爐',
    menu([
      section(
        'bakes',
        'From the oven|新鮮出爐',
        [
          item('croissant', 'Croissant|牛角包', 18, picture('🥐')),
          item('cake', 'Strawberry cake|士多啤梨蛋糕', 38, picture('🍰')),
        ],
        picture('🥐'),
      ),
    ]),
    picture('🥐'),
    { courtId: COURT_ID },
    pier,
    delivers,
  ),
];

/**
 * The stalls are copied before their menus are blanked, so the exported stalls keep theirs. As
 * JSON, an undefined menu is left out altogether.
 */
export const court: Court = {
  id: COURT_ID,
  groupId: 1,
  ...bilingual('name', 'Pier Food Hall|碼頭美食廣場'),
  images: { logo: { url: '/pictures/1f371.webp' } },
  ...welcomes('harbour'),
  openings: { always: true },
  features: [],
  discounts: [],
  stores: stalls.map((stall) => ({ ...stall, menu: undefined })),
};
