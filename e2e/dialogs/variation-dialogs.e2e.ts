/*
 * Checks how a guest gets from one dish to the variation wanted: through questions, through a
 * list, or through tags inside a set. Items with the same parentId are variations of one dish, and
 * their filters name the badges that answer a group's questions. A group with questions shows
 * them, as the coffees do, while the cakes have none and appear as a list. The journeys share one
 * cafe, which openCafe puts into the world with two variations sold out before the page opens.
 */
import {
  about,
  bilingual,
  group,
  item,
  menu,
  picture,
  section,
  store,
} from '../../backend/seeds/brand/writing.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  atBothWidths,
  button,
  dialog,
  inspect,
  mainButton,
  openPlayground,
  orderHolds,
  reads,
  tap,
} from '../steps/dialogs.ts';

/**
 * The filters must use the tags listed in HEAT and SIZE, one for each question the group asks.
 * With none, as for the cakes, the items are tied together by their parent alone.
 */
const kind = (parentId: string, ...filters: string[]) => ({ parentId, filters });
/**
 * The tag serves as the id as well, so tags must be unique. Without an emoji the spread adds
 * nothing, and the badge has no picture.
 */
const badge = (tag: string, name: string, emoji?: string) => ({
  id: tag,
  tag,
  type: 'variation-filter',
  ...bilingual('name', name),
  ...(emoji && picture(emoji)),
});
/**
 * The first question uses the plain keys and the second those ending in 2, so both can lie on one
 * group without overwriting each other.
 */
const HEAT = { filters: ['hot', 'iced'], ...bilingual('filter', 'Hot or iced?|熱飲還是凍飲？') };
const SIZE = { filters2: ['small', 'large'], ...bilingual('filter2', 'Which size?|甚麼大小？') };

// prettier-ignore
const coffees = section('coffee', 'Coffee|咖啡', [
  item('latte', 'Latte|鮮奶咖啡', 20, picture('☕'), kind('latte', 'hot', 'small')),
  item('iced-small', 'Iced latte|凍鮮奶咖啡', 22, picture('🧋'), kind('latte', 'iced', 'small')),
  item('hot-large', 'Large latte|大杯鮮奶咖啡', 25, picture('☕'), kind('latte', 'hot', 'large')),
  item('iced-large', 'Large iced latte|大杯凍鮮奶咖啡', 27, picture('🧋'), kind('latte', 'iced', 'large')),
]);
// Lays both questions onto the group that section made, before the menu takes it in. The drinks
// get HEAT as an argument instead and ask one question.
Object.assign(coffees.group, HEAT, SIZE);

// prettier-ignore
const cafeMenu = menu(
  [
    coffees,
    section('food', 'Food|食物', [
      item('slice', 'Slice of cake|蛋糕一件', 28, picture('🍰'), kind('slice')),
      item('half', 'Half a strawberry cream cake with vanilla sponge and white chocolate|半個士多啤梨忌廉蛋糕', 120, about('Enough for four.|夠四人分享。'), kind('slice')),
      item('whole', 'Whole cake|原個蛋糕', 220, picture('🎂'), kind('slice')),
      item('brunch', 'Brunch|早午餐', 80, picture('🥞'), { setLayout: 'multi-steps', groupIds: ['drinks'] }),
    ]),
  ],
  [
    group('drinks', 'Your drink|飲品', [
      item('tea', 'Milk tea|奶茶', 0, picture('🍵'), kind('tea', 'hot')),
      item('iced-tea', 'Iced milk tea|凍奶茶', 3, picture('🧋'), kind('tea', 'iced')),
      item('juice', 'Lemonade|檸檬水', 5, picture('🍋')),
    ], HEAT),
  ],
  { badges: [badge('hot', 'Hot|熱', '🔥'), badge('iced', 'Iced|凍', '🧊'), badge('small', 'Small|細'), badge('large', 'Large|大')] },
);

/**
 * Large iced latte and Whole cake are sold out, one for the questions and one for the list.
 */
async function openCafe(visit: Visit) {
  visit.backend.world.putStore(store(5, 'Cafe', cafeMenu));
  visit.backend.world.setStock(5, { 'iced-large': 0, whole: 0 });
  await openPlayground(visit);
}

/**
 * A plain string matches part of the name, so "Small" finds the radio whether it reads $ 20 or $
 * 22.
 */
const tag = (visit: Visit, name: string) => dialog(visit).getByRole('radio', { name });

// Hot is selected at the start but the size is open, so the main button waits. Each size shows the
// price of the variation it would lead to: 20 and 25 when hot, 22 and 27 when iced.
atBothWidths(
  'two questions lead to a variation, and none to one that is sold out',
  async (visit) => {
    await openCafe(visit);
    await tap(visit, 'Latte');
    await reads(visit, '[role=radio]', ['Hot', 'Iced', 'Small $ 20', 'Large $ 25']);
    await reads(visit, '[aria-checked=true]', ['Hot']);
    await eventually(() => mainButton(visit).isDisabled(), true);
    await inspect(visit, 'questions-fresh');

    await tag(visit, 'Iced').press('Space');
    await reads(visit, '[role=radio]', ['Hot', 'Iced', 'Small $ 22', 'Large $ 27']);
    await tag(visit, 'Large').press('Space');
    // Iced and large name an item with no stock. It is still shown, marked as sold out, but the
    // main button stays disabled.
    await reads(visit, 'app-picture-row.off', ['Large iced latte Iced Large SOLD OUT $ 27']);
    await eventually(() => mainButton(visit).isDisabled(), true);
    await inspect(visit, 'questions-sold-out');

    await tag(visit, 'Small').press('Space');
    await inspect(visit, 'questions-complete');
    // Answering the questions only settles which item it is; a separate Add puts it into the
    // order.
    await mainButton(visit).press('Enter');
    await button(visit, /^Add/).press('Enter');
    await orderHolds(visit, ['1 × Iced latte at $ 22']);
  },
);

// The cakes have no questions and open as a list, where the sold-out one stays visible. The
// drink's tags show what each adds to the set, so Brunch with iced tea comes to 80 + 3 = 83.
journey('a variation is chosen from a list, and the drink of a set by its tag', async (visit) => {
  await openCafe(visit);
  await tap(visit, 'Slice of cake');
  await button(visit, /^Whole cake.*Sold out/i).waitFor();
  await inspect(visit, 'variations');
  await button(visit, /^Slice of cake/).press('Enter');
  await button(visit, /^Add/).press('Enter');
  await orderHolds(visit, ['1 × Slice of cake at $ 28']);

  await tap(visit, 'Brunch');
  await mainButton(visit).press('Enter');
  await button(visit, /^Milk tea/).press('Enter');
  await reads(visit, '.tags [role=radio]', ['Hot +$ 0', 'Iced +$ 3']);
  await inspect(visit, 'flavour-tags');
  await tag(visit, 'Iced').press('Space');
  // After the choice the focus must rest on something that holds the question, so a keyboard user
  // keeps the place.
  await eventually(() => visit.page.locator(':focus').innerText(), /Hot or iced/);
  await inspect(visit, 'flavour-chosen');
  await mainButton(visit).press('Enter');
  await orderHolds(visit, ['1 × Slice of cake at $ 28', '1 × Brunch, Iced milk tea at $ 83']);
});

journey(
  'questions and tags are asked in Chinese',
  async (visit) => {
    await openCafe(visit);
    await tap(visit, '鮮奶咖啡');
    // The large hot latte is in stock, so this choice completes both questions, and their headings
    // must both still be there, in order.
    await tag(visit, '大').click();
    await reads(visit, 'section h2', ['熱飲還是凍飲？', '甚麼大小？']);
    await inspect(visit, 'questions-zh');
  },
  { language: 'zh' },
);
