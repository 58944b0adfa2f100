/** What a guest meets at the checkout: discounts, points, tips, a courier and the extras. */
import type { Settings, StoreMenuSettings } from '../../../src/app/core/context/settings.ts';
import type { Discount } from '../../ordering/records.ts';
import type { Json, Menu } from '../../records.ts';
import { about, bilingual, item, picture, type Section, section } from '../brand/writing.ts';
import { teaHouseMenu } from '../dishes/dishes.ts';
import { cardDiscount, furtherDiscounts, unlockedSections } from '../members/benefits.ts';

const moneyOff = (id: number, name: string, amount: number, more: Json): Discount => ({
  id,
  ...bilingual('name', name),
  benefits: [{ type: 'amount', amount }],
  ...more,
});
const byCode = (code: string) => ({ conditions: [{ type: 'code', code }] });

/** What the rewards with the ids 8 and 22 are good for. */
export const twentyOff = moneyOff(403, '$ 20 off from $ 100|滿 $100 減 $20', 20, {
  conditions: [
    { type: 'reward', codes: ['8', '22'] },
    { type: 'total', amount: 100 },
  ],
});

const discounts = [
  moneyOff(401, 'Moon festival treat|中秋優惠', 10, byCode('MOON10')),
  moneyOff(402, '$ 50 on us|$50 禮券', 50, { ...byCode('SAVE50'), allowZeroTotal: true }),
  twentyOff,
  ...furtherDiscounts,
];

const tableware = section(
  'tableware',
  'Tableware|餐具',
  [item('chopsticks', 'Chopsticks|筷子', 0, picture('🥢'), { backendId: 'chopsticks', max: 4 })],
  { type: 'accessory' },
);

const suggestions = section('suggestions', 'Goes well with it|推介配搭', [
  item('suggested-egg', 'Tea egg|茶葉蛋', 8, picture('🥚')),
  item('suggested-greens', 'Greens with garlic|蒜蓉時蔬', 36, picture('🥬')),
  item('suggested-soy-milk', 'Fresh soy milk|鮮豆漿', 18, picture('🥛')),
  item('suggested-rice-balls', 'Sesame rice balls|芝麻湯圓', 30, picture('🍡')),
]);

const addOns = section(
  'add-ons',
  'A little extra|超值加購',
  [
    item('almond-cookie', 'Almond cookie|杏仁餅', 6, picture('🍪'), { max: 2 }),
    item('fortune-cookie', 'Fortune cookie|幸運曲奇', 4, picture('🥠')),
    item('mandarins', 'Two mandarins|柑桔兩個', 8, picture('🍊')),
    item('chestnuts', 'Roasted chestnuts|炒栗子', 12, picture('🌰')),
  ],
  { type: 'accessory2' },
  about('With any order from $ 100.|惠顧滿 $100 即可加購。'),
);

/** The tea houses' menu with further settings, and sections that stand apart from its categories. */
function teaHouseMenuWith(
  settings: StoreMenuSettings,
  apart: Section[],
  more: Partial<Menu>,
): Menu {
  const { groups, ...menu } = teaHouseMenu;
  return structuredClone({
    ...menu,
    ...more,
    settings: { ...menu.settings, ...settings },
    groups: [...groups, ...apart.map(({ group }) => group)],
  });
}

export const starStreet = {
  menu: teaHouseMenuWith({ discountInput: true }, [tableware, ...unlockedSections], {
    discounts,
    unlocks: unlockedSections.map(({ category }) => category),
    accessories: [tableware.category],
    tippingPolicy: { fixedAmounts: [5, 10] },
  }),
  crm: { addPoints: true, pointToMoneyRatio: 10, features: ['point-as-cash'] },
  courier: { name: 'Moon Riders', minimum: 80, fee: 20 },
};

/** Star Street's menu, with every benefit that the checkout knows switched on. */
export const manila = {
  country: 'PH',
  menu: structuredClone({
    ...starStreet.menu,
    discounts: [...discounts, cardDiscount],
    config: {
      openPhDiscountCardFeature: true,
      enableEcolune: true,
      linkKavriloMember: true,
      isMultiPromoCode: true,
      isMultiOffer: true,
      cartPaymentMethodPrompt: true,
    } satisfies Settings,
  }),
};

/** How and where the Garden hands a takeaway over. */
export const gardenPickup = {
  pickupMethod: ['counter', 'curbside'],
  pickupPoints: [
    { id: 1, ...bilingual('name', 'Main gate|正門') },
    { id: 2, ...bilingual('name', 'Tea pavilion, by the pond|池畔茶亭') },
  ],
};

/** Its guests change the cart at the checkout, and pay their table's bill themselves. */
export const garden = {
  menu: teaHouseMenuWith({ checkoutFlow: 'checkout' }, [suggestions, addOns], {
    recommendation: suggestions.category,
    accessories2: [addOns.category],
    config: { accessory2MinGrandTotal: 100 },
  }),
  modes: ['byod', 'takeaway', 'dinein', 'checkout'],
  pos: { tableLock: 'passcode' },
};

/** What the staff tell the guests at a locked table, by store. */
export const passcodes: Partial<Record<number, string>> = { 70: '1234' };
