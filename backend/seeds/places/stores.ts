/*
 * Gathers the stores of the brand into one list, with the stock of a few dishes beside it. A tea
 * house starts from a common name, menu and look, and records from the other seeds are laid over
 * it to give it its orders, payments, queues or hotel. The online shop and the branches come ready
 * made and are added at the end. Stock is kept by the id of a dish or choice, apart from the
 * menus.
 */
import { welcomes } from '../../home/banners.ts';
import { STRIPE_SECURE_CARD } from '../../payments/gateways/cards.ts';
import type { Json } from '../../records.ts';
import { at, daily, delivers, picture, store, usualPayments } from '../brand/writing.ts';
import { teaHouseMenu } from '../dishes/dishes.ts';
import { eShop } from '../members/e-shop.ts';
import { garden, gardenPickup, manila, starStreet } from '../orders/checkout.ts';
import { payCounter } from '../orders/payments.ts';
import { branches } from './branches.ts';
import { hotel } from './hotel.ts';
import { nightMarketQueues, starStreetQueues } from './queues.ts';

/**
 * The picture gives the lantern, and the logo is set after it so that it cannot be replaced by one
 * from there.
 */
const images = { ...picture('🏮').images, logo: { url: '/files/logo.svg' } };

/**
 * Each tea house gets a deep copy of the menu, so a change to the menu of one does not reach
 * another. The branches, by contrast, share a single copy. What a store has of its own follows the
 * common records.
 */
const teaHouse = (id: number, name: string, ...more: Json[]) =>
  store(id, name, structuredClone(teaHouseMenu), { images, languages: ['en', 'zh'] }, ...more);

/** The usual ways to pay, and cards. */
const withCards = {
  brand: {
    id: 1,
    groupId: 1,
    payments: [...usualPayments(), { id: 4, ...STRIPE_SECURE_CARD }],
  },
};

/**
 * The ids are used elsewhere: queues and table codes point to stores 5 and 7, so a new number here
 * has to be carried there. The night market opens at 18:00 and shuts at 02:00 on the following
 * day, a span that crosses midnight. Its menu is cloned after the settings are merged, because a
 * spread alone would still share the groups with the original menu.
 */
export const stores = [
  // Never closed, so that there is a menu to look at whenever the application is started.
  teaHouse(
    5,
    'Half Moon Star Street|半月 星街店',
    at('9 Star Street, Wan Chai|灣仔星街9號', 22.276, 114.168),
    delivers,
    starStreet,
    starStreetQueues,
    { phone: '2555 0118', fullPhone: '+85225550118', ...welcomes('noodles') },
    withCards,
  ),
  teaHouse(
    6,
    'Half Moon Harbour|半月 海港店',
    at('Pier 7, Central|中環7號碼頭', 22.287, 114.161),
    daily('11:00', '22:00'),
    {
      phone: '2555 0106',
      modes: [...delivers.modes, 'catering', 'preorder'],
      features: ['takeaway-advance-order'],
      orderCutoffTime: 30,
    },
  ),
  teaHouse(
    7,
    'Half Moon Night Market|半月 夜市店',
    at('Temple Street, Jordan|佐敦廟街', 22.306, 114.17, {
      hours: 'Monday to Sunday\n18:00 - 02:00',
    }),
    delivers,
    daily('18:00', '02:00'),
    nightMarketQueues,
    {
      phone: '2555 0107',
      pos: { requireSpot: true, inputSpot: true },
      menu: structuredClone({
        ...teaHouseMenu,
        settings: { ...teaHouseMenu.settings, inputSeats: true },
      }),
    },
  ),
  teaHouse(
    70,
    'Half Moon Garden|半月 花園店',
    at('19 Cotton Tree Drive, Central|中環紅棉路19號', 22.277, 114.162, gardenPickup),
    garden,
    withCards,
  ),
  teaHouse(
    90,
    'Half Moon Pay Counter|半月 收銀處',
    at('1 Exchange Square, Central|中環交易廣場1號', 22.284, 114.158),
    payCounter,
  ),
  teaHouse(
    91,
    'Half Moon Hotel|半月酒店',
    at('22 Salisbury Road, Tsim Sha Tsui|尖沙咀梳士巴利道22號', 22.295, 114.172),
    hotel,
  ),
  teaHouse(
    92,
    'Half Moon Manila|半月 馬尼拉店',
    at('8 Ongpin Street, Binondo|岷倫洛王彬街8號', 14.6, 120.975),
    manila,
  ),
  eShop,
  ...branches,
];

/** Sold out, in preparation, and the last three portions. */
export const stock = {
  'crab-dumplings': 0,
  'pearl-iced-large': 0,
  'egg-tart': -999,
  'moon-cake': 3,
};
