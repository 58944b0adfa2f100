/** The menu of the Half Moon tea houses. */
import type { Json } from '../../records.ts';
import { about, bilingual, item, menu, picture, section } from '../brand/writing.ts';
import { modifierGroups, setGroups } from './choices.ts';

/**
 * The strings must equal the tag of a badge in teaHouseMenu, which is the English half of its
 * name: tags('Spicy', 'New') goes with the badges "Spicy" and "New".
 */
const tags = (...tags: string[]) => ({ tags });
/**
 * Takes ids from modifierGroups. They are plain strings to the compiler, so a misspelt one still
 * builds.
 */
const modifiers = (...mgroupIds: string[]) => ({ mgroupIds });
/**
 * Marks the dish as a combo and lists its courses by their ids in setGroups, in the order given:
 * main, side, drink and sweet for the lunch set.
 */
const courses = (...groupIds: string[]) => ({ groupIds, combo: true });
/**
 * Items with the same parentId belong together. Filters go by position: the first is a value from
 * the section's filters, the second one from filters2. With none given, the list is empty.
 */
const variationOf = (parentId: string, ...filters: string[]) => ({ parentId, filters });

/**
 * The beef noodles join a group that needs one pick, "noodle-kind", to one that may stay empty,
 * "in-the-bowl". Plain objects go in beside the helpers' results, for fields such as nutrients
 * that no helper here writes.
 */
const noodles = section(
  'noodles',
  'Noodles & rice|粉麵飯',
  [
    item(
      'beef-noodles',
      'Braised beef noodles|紅燒牛肉麵',
      68,
      picture('🍜'),
      tags('Signature'),
      modifiers('noodle-kind', 'in-the-bowl'),
      about('Shin braised for six hours, in a clear and deep broth.|牛腱慢燉六小時，湯清味濃。'),
      {
        nutrients: [
          { name: 'Energy', value: 640, unit: 'kcal' },
          { name: 'Protein', value: 38, unit: 'g' },
          { name: 'Fat', value: 19, unit: 'g' },
        ],
        allergy: ['Wheat', 'Egg', 'Soy'],
        segments: ['beef'],
      },
    ),
    item(
      'dan-dan',
      'Dan dan noodles|擔擔麵',
      56,
      picture('🍝'),
      tags('Spicy'),
      modifiers('heat'),
      about('Sesame, minced pork and Sichuan pepper.|麻醬、肉碎、花椒。'),
    ),
    item(
      'curry-rice',
      'Curry chicken rice|咖喱雞飯',
      62,
      picture('🍛'),
      about('Mild coconut curry with soft potatoes.|椰香咖喱，薯仔軟腍。'),
    ),
    item(
      'fish-pot',
      'Fish pot with pickled greens and glass noodles|酸菜魚粉絲煲',
      98,
      picture('🍲'),
      tags('Spicy', 'New'),
      about('Sour, hot and enough for two.|酸辣開胃，兩人份量。'),
    ),
    item(
      'fried-rice',
      'Mushroom fried rice|野菌炒飯',
      58,
      picture('🥘'),
      tags('Vegetarian'),
      about('Three kinds of mushroom, straight from the wok.|三款菇菌，鑊氣十足。'),
    ),
    item('rice', 'Steamed rice|白飯', 10, picture('🍚')),
  ],
  picture('🍜'),
);

/**
 * A section takes the same kind of trailing pieces as an item: here a picture and a text of its
 * own, after the list of dishes.
 */
const dumplings = section(
  'dumplings',
  'Dumplings|餃子點心',
  [
    item(
      'pork-dumplings',
      'Pork and chive dumplings|韭菜豬肉餃',
      42,
      picture('🥟'),
      tags('Signature'),
      modifiers('dips'),
      about('Six pieces, folded this morning.|每朝新鮮包製，六隻。'),
    ),
    item(
      'prawn-dumplings',
      'Prawn dumplings|鮮蝦餃',
      48,
      picture('🦐'),
      about('Whole prawns in a thin skin.|原隻鮮蝦，皮薄餡靚。'),
      { segments: ['seafood'] },
    ),
    item(
      'crab-dumplings',
      'Crab roe soup dumplings|蟹粉小籠包',
      78,
      picture('🦀'),
      about('While the season lasts.|時令限定。'),
    ),
    item(
      'rice-parcel',
      'Sticky rice parcel|珍珠雞',
      32,
      picture('🍙'),
      about('Chicken and sausage in a lotus leaf.|荷葉包雞肉臘腸。'),
    ),
    item('scallion-pancake', 'Scallion pancake|蔥油餅', 28, picture('🫓'), tags('Vegetarian')),
  ],
  picture('🥟'),
  about('Steamed to order: please allow ten minutes.|即叫即蒸，需時約十分鐘。'),
);

/**
 * The wings share the "heat" group with the dan dan noodles in another section, so a change to
 * that group reaches both dishes. A picture may be left out, as with the peanuts.
 */
const smallPlates = section(
  'small-plates',
  'Small plates|小食',
  [
    item(
      'cucumber',
      'Smashed cucumber|拍青瓜',
      28,
      picture('🥒'),
      tags('Vegetarian'),
      about('Garlic, black vinegar, sesame oil.|蒜蓉、黑醋、麻油。'),
    ),
    item('greens', 'Greens with garlic|蒜蓉時蔬', 36, picture('🥬'), tags('Vegetarian')),
    item('tea-egg', 'Tea egg|茶葉蛋', 8, picture('🥚')),
    item(
      'prawns',
      'Crispy prawns|脆炸蝦',
      58,
      picture('🍤'),
      tags('New'),
      about('With salt and pepper.|椒鹽香脆。'),
      { segments: ['seafood'] },
    ),
    item(
      'wings',
      'Chilli chicken wings|香辣雞翼',
      46,
      picture('🍗'),
      tags('Spicy'),
      modifiers('heat'),
    ),
    item('skewers', 'Fish ball skewers|咖喱魚蛋', 24, picture('🍢')),
    item('peanuts', 'Five-spice peanuts|五香花生', 18),
  ],
  picture('🥬'),
);

/**
 * Both sets use "set-drink", so a new drink or price there changes the two at once. The lunch
 * set's text leaves out the sweet because that group has a minimum of 0; the other three courses
 * need one pick each.
 */
const sets = section(
  'sets',
  'Sets|套餐',
  [
    item(
      'lunch-set',
      'Lunch set|午市套餐',
      88,
      picture('🍱'),
      tags('Signature'),
      courses('set-main', 'set-side', 'set-drink', 'set-sweet'),
      about('A main, a small plate and a drink.|主食、小食及飲品。'),
    ),
    item(
      'tea-time',
      'Tea time basket|下午茶點心籃',
      72,
      picture('🧺'),
      courses('basket', 'set-drink'),
      { setLayout: 'multi-steps' },
      about('Three bites and a tea, step by step.|三款點心配一杯茶。'),
    ),
  ],
  picture('🍱'),
);

/**
 * The cup and the pot of jasmine share the parent "jasmine", which is also the id of the cup. They
 * have no filter values, so their names have to tell them apart.
 */
const hotTea = section(
  'hot-tea',
  'Hot tea|熱茶',
  [
    item(
      'jasmine',
      'Jasmine tea, cup|茉莉花茶（杯）',
      22,
      picture('🍵'),
      variationOf('jasmine'),
      about('Scented five times with fresh blossoms.|鮮花五窨而成。'),
    ),
    item(
      'jasmine-pot',
      'Jasmine tea, pot|茉莉花茶（壺）',
      42,
      picture('🫖'),
      variationOf('jasmine'),
    ),
    item(
      'oolong',
      'Roasted oolong|炭焙烏龍',
      46,
      picture('🫖'),
      about('A pot, refilled as often as you like.|一壺，可無限添水。'),
    ),
    item('ginger-tea', 'Ginger and honey|薑蜜', 26, picture('🍯')),
    item('yuenyeung', 'Coffee with milk tea|鴛鴦', 26, picture('☕')),
  ],
  picture('🍵'),
);

/**
 * Two filters with two values each make four items, one for each pair: "iced" with "large" is
 * "pearl-iced-large" at 38. The plain "pearl" is the hot, regular one and lends its id as the
 * parent. A third size would need an item for hot and one for iced, an entry in filters2 and a
 * badge.
 */
const milkTea = section(
  'milk-tea',
  'Milk tea|奶茶',
  [
    item(
      'pearl',
      'Pearl milk tea|珍珠奶茶',
      30,
      picture('🧋'),
      tags('Signature'),
      variationOf('pearl', 'hot', 'regular'),
      about('Brown sugar pearls, cooked every hour.|黑糖珍珠，每小時新鮮煮製。'),
    ),
    item(
      'pearl-hot-large',
      'Pearl milk tea, hot, large|熱珍珠奶茶（大）',
      36,
      picture('🧋'),
      variationOf('pearl', 'hot', 'large'),
    ),
    item(
      'pearl-iced',
      'Pearl milk tea, iced|凍珍珠奶茶',
      32,
      picture('🧋'),
      variationOf('pearl', 'iced', 'regular'),
    ),
    item(
      'pearl-iced-large',
      'Pearl milk tea, iced, large|凍珍珠奶茶（大）',
      38,
      picture('🧋'),
      variationOf('pearl', 'iced', 'large'),
    ),
  ],
  picture('🧋'),
);
// Adds the two questions to the group of the section just built, in place, before teaHouseMenu
// takes it up below. The order of the pairs matters: filters answers the first value given to
// variationOf and filters2 the second, so swapping them would look for "hot" among the sizes.
Object.assign(milkTea.group, {
  ...bilingual('filter', 'Hot or iced?|熱飲還是凍飲？'),
  filters: ['hot', 'iced'],
  ...bilingual('filter2', 'Which size?|要哪個份量？'),
  filters2: ['regular', 'large'],
});

/**
 * The lemon tea shares "sweetness" with two drinks of the sets. Its maximum of 2 leaves room for
 * one option on sugar and the one on ice.
 */
const coldDrinks = section(
  'cold-drinks',
  'Cold drinks|凍飲',
  [
    item('lemon-tea', 'Iced lemon tea|凍檸茶', 24, picture('🍹'), modifiers('sweetness')),
    item('soy-milk', 'Fresh soy milk|鮮豆漿', 18, picture('🥛')),
    item('melon-juice', 'Watermelon juice|西瓜汁', 32, picture('🍉')),
    item('coconut', 'Young coconut|原個椰青', 38, picture('🥥')),
  ],
  picture('🍹'),
);

/**
 * The custard costs 32 here and 16 as "set-custard" in the lunch set. They are separate records,
 * so a new price or name has to be written in both places.
 */
const sweets = section(
  'sweets',
  'Sweets|甜品',
  [
    item(
      'custard',
      'Ginger milk custard|薑汁撞奶',
      32,
      picture('🍮'),
      about('Set at your table in three minutes.|即席撞製，三分鐘凝固。'),
    ),
    item('rice-balls', 'Sesame rice balls|芝麻湯圓', 30, picture('🍡'), tags('Vegetarian')),
    item('mango-ice', 'Mango shaved ice|芒果刨冰', 44, picture('🍧'), tags('New')),
    item('egg-tart', 'Egg tart|蛋撻', 12, picture('🥧')),
  ],
  picture('🍮'),
);

/**
 * Two entries depend on teaHouseMenu: "gift-box" is listed by id under memberExclusives, and the
 * tea's price3 goes with the price rule that gives Gold level 3. The tea is 88 in its plain price
 * and 68 in price3.
 */
const festival = section(
  'festival',
  'Moon festival|中秋限定',
  [
    item(
      'moon-cake',
      'Lava custard moon cake|流心奶黃月餅',
      48,
      picture('🥮'),
      about('Baked here, in small batches.|自家小批烘焙。'),
    ),
    item(
      'gift-box',
      'Members’ gift box|會員禮盒',
      268,
      picture('🎁'),
      about('Six moon cakes and a tin of oolong.|六件月餅配一罐烏龍茶。'),
    ),
    item('aged-tea', 'Aged pu-erh|陳年普洱', 88, picture('🫖'), {
      memberTier: ['Gold'],
      price3: 68,
    }),
  ],
  picture('🏮'),
);

/**
 * The part before the bar is both the tag and the English name: "Signature|招牌" gives the tag
 * "Signature". Rewording that half therefore means changing the tags on the dishes too.
 */
const tagBadge = (name: string, bgColor: string): Json => ({
  type: 'item',
  tag: name.split('|')[0],
  ...bilingual('name', name),
  bgColor,
});
/**
 * Here the tag is given apart from the name, since the filter values are lower case: "hot" is
 * shown as "Hot". The sequence starts again at 1 for each filter, so hot and iced are 1 and 2, and
 * so are regular and large.
 */
const filterBadge = (tag: string, name: string, emoji: string, sequence: number): Json => ({
  type: 'variation-filter',
  tag,
  ...bilingual('name', name),
  ...picture(emoji),
  sequence,
});

/**
 * Joins the sections, in the order of the list, with one flat list of modifier and course groups.
 * The two kinds of group share that list, so an id must not occur in both. A new section has to be
 * added here by hand, and a new tag or filter value needs its badge below.
 */
export const teaHouseMenu = menu(
  [noodles, dumplings, smallPlates, sets, hotTea, milkTea, coldDrinks, sweets, festival],
  [...modifierGroups, ...setGroups],
  {
    settings: { quickAlacarte: true, enableSearch: true, hideZeroItemPrice: true },
    badges: [
      tagBadge('Signature|招牌', '#7a4a12'),
      tagBadge('Spicy|辣', '#b3341b'),
      tagBadge('Vegetarian|素食', '#3f6b1d'),
      tagBadge('New|新品', '#1d6b52'),
      filterBadge('hot', 'Hot|熱', '☕', 1),
      filterBadge('iced', 'Iced|凍', '🧊', 2),
      filterBadge('regular', 'Regular|標準', '🥛', 1),
      filterBadge('large', 'Large|大', '🥤', 2),
    ],
    priceRules: [{ tier: 'Gold', level: 3 }],
    memberExclusives: { memberExclusivesForItem: ['gift-box'] },
  },
);
