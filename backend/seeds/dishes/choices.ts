/** What guests choose inside a dish: modifiers, and the courses of the sets. */
import { group, item, option, picture } from '../brand/writing.ts';

/**
 * Exactly one option has to be picked, so "noodle-kind" and "heat" can't be skipped on a dish that
 * uses them.
 */
const ONE = { modifier: true, min: 1, max: 1 };
/**
 * From none up to five options, which lets a guest leave such a group untouched. "sweetness"
 * spreads this and then sets max to 2; the override works because it comes after the spread.
 */
const ANY = { modifier: true, min: 0, max: 5 };

/**
 * Dishes and set courses point to these groups by id, as plain strings, so a renamed id must be
 * changed in both dishes.ts and setGroups. "pickles" and "no-pickles" name each other in absentId,
 * so the two have to be renamed or removed together.
 */
export const modifierGroups = [
  group(
    'noodle-kind',
    'Noodles|麵底',
    [
      option('thin', 'Thin egg noodles|幼蛋麵'),
      option('flat', 'Flat rice noodles|河粉'),
      option('hand-pulled', 'Hand-pulled noodles|手拉麵', 6),
    ],
    ONE,
  ),
  group(
    'in-the-bowl',
    'In the bowl|加料',
    [
      option('pickles', 'Pickled greens|酸菜', 3, { baseQty: 1, max: 3, absentId: 'no-pickles' }),
      option('no-pickles', 'No pickled greens|走酸菜', 0, { absentId: 'pickles' }),
      option('extra-egg', 'Tea egg|茶葉蛋', 8, { max: 3 }),
      option('extra-beef', 'More beef|加牛肉', 22),
      option('no-coriander', 'No coriander|走芫荽'),
    ],
    ANY,
  ),
  group(
    'heat',
    'Heat|辣度',
    [option('mild', 'Mild|小辣'), option('medium', 'Medium|中辣'), option('fiery', 'Fiery|大辣')],
    ONE,
  ),
  group(
    'dips',
    'Dips|蘸醬',
    [
      option('vinegar', 'Black vinegar and ginger|薑絲黑醋'),
      option('chilli-oil', 'House chilli oil|自家辣油', 3, { max: 2 }),
    ],
    ANY,
  ),
  group(
    'sweetness',
    'Sweetness|甜度',
    [
      option('less-sweet', 'Less sweet|少甜', 0, { mgroup: 'Sugar' }),
      option('no-sugar', 'No sugar|走甜', 0, { mgroup: 'Sugar' }),
      option('less-ice', 'Less ice|少冰'),
    ],
    { ...ANY, max: 2 },
  ),
];

/**
 * Courses are items with ids and prices of their own, apart from the same dishes on the menu: the
 * set carries its 88, so the fish pot is 18 here and 98 alone. A course may ask for modifiers in
 * turn, as "set-beef" does with "noodle-kind". The basket wants exactly three picks from three
 * items, with repeat set beside that count.
 */
export const setGroups = [
  group(
    'set-main',
    'Main|主食',
    [
      item('set-beef', 'Braised beef noodles|紅燒牛肉麵', 0, picture('🍜'), {
        mgroupIds: ['noodle-kind'],
      }),
      item('set-curry', 'Curry chicken rice|咖喱雞飯', 0, picture('🍛')),
      item('set-fish', 'Fish pot with rice|酸菜魚配飯', 18, picture('🍲')),
    ],
    { min: 1, max: 1 },
  ),
  group(
    'set-side',
    'Small plate|小食',
    [
      item('set-cucumber', 'Smashed cucumber|拍青瓜', 0, picture('🥒')),
      item('set-egg', 'Tea egg|茶葉蛋', 0, picture('🥚')),
      item('set-prawns', 'Crispy prawns|脆炸蝦', 12, picture('🍤')),
    ],
    { min: 1, max: 1 },
  ),
  group(
    'set-drink',
    'Drink|飲品',
    [
      item('set-jasmine', 'Jasmine tea|茉莉花茶', 0, picture('🍵')),
      item('set-lemon', 'Iced lemon tea|凍檸茶', 3, picture('🍹'), { mgroupIds: ['sweetness'] }),
      item('set-pearl', 'Pearl milk tea|珍珠奶茶', 8, picture('🧋'), { mgroupIds: ['sweetness'] }),
    ],
    { min: 1, max: 1 },
  ),
  group(
    'basket',
    'Three for the basket|任選三款',
    [
      item('basket-pork', 'Pork and chive dumplings|韭菜豬肉餃', 0, picture('🥟')),
      item('basket-rice', 'Sticky rice parcel|珍珠雞', 0, picture('🍙')),
      item('basket-skewer', 'Fish ball skewer|魚蛋串', 4, picture('🍢')),
    ],
    { min: 3, max: 3, repeat: true },
  ),
  group(
    'set-sweet',
    'Something sweet|甜品',
    [
      item('set-custard', 'Ginger milk custard|薑汁撞奶', 16, picture('🍮')),
      item('set-cake', 'Birthday slice|生日蛋糕', 28, picture('🍰'), {
        messageLimit: 1,
        messageMaxLength: 20,
      }),
    ],
    { min: 0, max: 1, optional: true, skippable: true },
  ),
];
