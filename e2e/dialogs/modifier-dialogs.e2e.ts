/*
 * Drives the dialogs in which a burger gets its sauces and toppings, and checks labels, prices,
 * focus and the resulting order. A journey describes its modifier groups, and serveBurger turns
 * them into a store before the page opens. The way then leads from the item's dialog into its
 * modifiers and back, and the main button's label tells how far it has come and what it will cost.
 * The tour at the end repeats the same choices in three dialogs, in English and in Chinese.
 */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import type { Group } from '../../backend/records.ts';
import {
  group,
  item,
  menu,
  option,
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
  dialogsAreClosed,
  editLine,
  inspect,
  mainButton,
  mainButtonReads,
  openPlayground,
  orderHolds,
  orderTotals,
  setQuantity,
  tap,
} from '../steps/dialogs.ts';
import { cartShows, openMenu, tile } from '../steps/menu.ts';
import { focused, pressByKeyboard, textsOf } from '../steps/page.ts';

/**
 * With a minimum of 0 these groups may be left untouched, so a dish can be added without opening
 * them.
 */
const UP_TO_FIVE = { modifier: true, min: 0, max: 5 };

/**
 * Exactly one sauce has to be chosen. Ketchup is free and truffle adds 5. Names hold the English
 * and the Chinese text, parted by a bar.
 */
const sauce = () =>
  group(
    'sauce',
    'Sauce|醬汁',
    [option('ketchup', 'Ketchup|茄汁'), option('truffle', 'Truffle|黑松露', 5)],
    { modifier: true, min: 1, max: 1 },
  );
/**
 * One slice belongs to the burger and three are the limit. The price applies beyond the first:
 * three slices cost 2 × 4 = 8 more.
 */
const cheese = () => option('cheese', 'Cheese|芝士', 4, { baseQty: 1, max: 3 });
/**
 * The two options name each other as absentId, which is what lets a single row switch between
 * them.
 */
const pickles = () => [
  option('pickles', 'Pickles|酸瓜', 2, { baseQty: 1, max: 3, absentId: 'no-pickles' }),
  option('no-pickles', 'No pickles|走酸瓜', 0, { absentId: 'pickles' }),
];

/** A store that sells one burger, with these modifier groups. */
function serveBurger({ backend }: Visit, price: number, groups: Group[]): void {
  // The burger refers to its groups by id while the menu holds the groups themselves, so both must
  // come from the same list.
  const mgroupIds = groups.map(({ id }) => id);
  const burger = item(
    'burger',
    'Burger|漢堡',
    price,
    { mgroupIds, modifiable: true },
    picture('🍔'),
  );
  backend.world.putStore(
    store(5, 'Diner', menu([section('mains', 'Mains|主菜', [burger])], groups)),
  );
}

/** The words of a part of the screen, without its icons and what only screen readers get. */
const wordsOf = (part: Locator) => async () =>
  (await textsOf(part.locator('.words, .quantity b'))).join(' ');

/**
 * The result is a live locator, looked up again at each use. Clicking it directly works where the
 * burger has a single option row; the long page uses it for counting instead.
 */
async function customiseBurger(visit: Visit): Promise<Locator> {
  await tap(visit, 'Burger');
  await button(visit, 'Make it yours').click();
  return dialog(visit).locator('.option');
}

journey('a required sauce is asked for and charged, by keyboard alone', async (visit) => {
  const { page } = visit;
  serveBurger(visit, 50, [sauce()]);
  await openPlayground(visit);

  await pressByKeyboard(visit, page.getByRole('button', { name: 'Burger' }));
  await pressByKeyboard(visit, button(visit, 'One more'));
  // This press must lead into the modifiers instead of adding the burger, because no sauce has
  // been chosen yet.
  await pressByKeyboard(visit, mainButton(visit));
  await mainButtonReads(visit, 'Next');
  await orderHolds(visit, []);

  await pressByKeyboard(visit, mainButton(visit));
  // A press with the sauce still missing moves the focus into the first section. The s flag lets
  // the pattern run across line breaks.
  await eventually(() => page.locator('#section-0 :focus').textContent(), /Burger.*Sauce/s);
  await inspect(visit, 'modifiers-incomplete');

  await pressByKeyboard(visit, dialog(visit).getByRole('checkbox', { name: 'Truffle +$ 5' }));
  await mainButtonReads(visit, 'Confirm');
  await inspect(visit, 'modifiers-complete');
  await pressByKeyboard(visit, mainButton(visit));
  // Two burgers with truffle: 2 × (50 + 5) = 110.
  await mainButtonReads(visit, 'Add $ 110');

  await pressByKeyboard(visit, mainButton(visit));
  await dialogsAreClosed(visit);
  await orderHolds(visit, ['2 × Burger, Truffle at $ 55']);
});

journey('only the cheese beyond the regular slice is charged', async (visit) => {
  serveBurger(visit, 30, [group('extras', 'Extras', [cheese()], UP_TO_FIVE)]);
  await openPlayground(visit);
  const row = await customiseBurger(visit);
  await eventually(wordsOf(row), 'Cheese Regular');

  // From the regular slice, the first tap makes two slices and the second makes three. The third
  // tap meets the limit, so the label has to stay as it was.
  for (const expected of ['Cheese +$ 4 x1', 'Cheese +$ 8 x2', 'Cheese +$ 8 x2']) {
    await row.click();
    await eventually(wordsOf(row), expected);
  }
  await mainButton(visit).click();
  await setQuantity(visit, 2);
  // The two extra slices count for each burger: 2 × (30 + 8) = 76.
  await mainButtonReads(visit, 'Add $ 76');
  await mainButton(visit).click();
  await orderHolds(visit, ['2 × Burger, 3 Cheese at $ 38']);
});

journey('one row stands for pickles and for none', async (visit) => {
  serveBurger(visit, 30, [group('extras', 'Extras', pickles(), UP_TO_FIVE)]);
  await openPlayground(visit);
  const row = await customiseBurger(visit);
  await eventually(wordsOf(row), 'Pickles Regular');

  // The double click takes the count from one to three, of which two are charged at 2 each.
  await button(visit, 'One more: Pickles').click({ clickCount: 2 });
  await eventually(wordsOf(row), 'Pickles +$ 4 x2');
  // Three taps go from three down to zero, and at zero the row turns into the other option of the
  // pair. The focus has to stay with that row, although the button just pressed no longer applies.
  for (let taps = 0; taps < 3; taps++) await button(visit, 'One less: Pickles').click();
  await eventually(wordsOf(row), 'No pickles');
  await eventually(() => focused(visit).innerText(), 'No pickles');

  // A tap on the row itself brings back the regular portion at no charge.
  await row.click();
  await eventually(wordsOf(row), 'Pickles Regular');
});

journey('editing a line of three changes one of them', async (visit) => {
  serveBurger(visit, 30, [group('extras', 'Extras', [option('bacon', 'Bacon', 6)], UP_TO_FIVE)]);
  await openPlayground(visit);
  await tap(visit, 'Burger');
  await setQuantity(visit, 3);
  await mainButton(visit).click();
  await dialogsAreClosed(visit);

  // The edit must split the line instead of changing all three burgers. Two stay at 30 and one
  // becomes 36, so the total is 2 × 30 + 36 = 96.
  await editLine(visit);
  await dialog(visit).getByRole('checkbox', { name: 'Bacon' }).click();
  await mainButton(visit).click();
  await dialogsAreClosed(visit);
  await orderHolds(visit, ['2 × Burger at $ 30', '1 × Burger, Bacon at $ 36']);
  await orderTotals(visit, 'Total $ 96, 0 points');
});

journey('editing a gift leaves its modifiers open, and nothing beneath them', async (visit) => {
  const card = item('card', 'Gift card', 100, { custom: { isEgiftFlow: true } });
  visit.backend.world.putStore(store(5, 'Shop', menu([section('gifts', 'Gifts', [card])])));
  await openPlayground(visit);
  // Taken before any dialog opens. Both ways out of the edit must end at this very address, with
  // no dialog left in it.
  const page = visit.page.url();
  await tap(visit, 'Gift card');
  await mainButton(visit).click();
  await dialogsAreClosed(visit);

  for (const wayOut of ['Confirm', 'Close']) {
    await editLine(visit);
    // Lets the opening of the edit finish, so that the way out is tried on the dialog that stays.
    await visit.settled();
    await button(visit, wayOut).click();
    await dialogsAreClosed(visit);
    await orderHolds(visit, ['1 × Gift card at $ 100']);
    assert.equal(visit.page.url(), page);
  }
});

atBothWidths(
  'from the menu, a dish is made to taste in the currency of its brand',
  async (visit) => {
    // The sign belongs to the brand's context and has to be set before the menu opens. It must
    // then show in the option, the main button and the cart.
    visit.backend.world.init.context['currencySign'] = 'RM';
    serveBurger(visit, 50, [sauce()]);
    await openMenu(visit);
    await pressByKeyboard(visit, tile(visit, 'Burger').getByRole('button', { name: 'Add Burger' }));
    await pressByKeyboard(visit, button(visit, 'One more'));
    await pressByKeyboard(visit, button(visit, 'One less'));
    await visit.settled();
    // The quantity went from one to two and back. The button that was pressed last must still hold
    // the focus when the quantity is down to one again.
    await eventually(() => focused(visit).getAttribute('aria-label'), 'One less Burger');

    await pressByKeyboard(visit, button(visit, 'Make it yours'));
    await pressByKeyboard(visit, dialog(visit).getByRole('checkbox', { name: 'Truffle +RM 5' }));
    await pressByKeyboard(visit, mainButton(visit));
    await mainButtonReads(visit, 'Add RM 55');
    await inspect(visit, 'dish-from-menu');
    await pressByKeyboard(visit, mainButton(visit));
    await dialogsAreClosed(visit);
    await cartShows(visit, 1, 'RM 55');
    // After the dialogs close, the focus has to be back inside the burger's tile.
    await eventually(() => tile(visit, 'Burger').locator(':focus').count(), 1);
  },
);

journey('a long page is drawn whole, and leads to the missing group at its end', async (visit) => {
  const ten = (id: number) =>
    Array.from({ length: 10 }, (_, n) => option(`${id}-${n}`, `No. ${n}`));
  // Seven groups may stay empty and the last, added below, may not. Eight groups of ten make the
  // 80 rows, and the last group is section 7 because sections count from 0.
  const optional = [1, 2, 3, 4, 5, 6, 7].map((id) => group(`g${id}`, 'More', ten(id), UP_TO_FIVE));
  serveBurger(visit, 30, [...optional, group('last', 'Last', ten(8), { modifier: true })]);
  await openPlayground(visit);
  const rows = await customiseBurger(visit);
  await eventually(() => rows.count(), 80);

  await mainButton(visit).click();
  // Distance from the top of the viewport. It is polled until it falls below 200, since scrolling
  // to the section takes time.
  const top = async (selector: string) => (await dialog(visit).locator(selector).boundingBox())!.y;
  await eventually(async () => (await top('#section-7')) < 200, true);
});

/** Makes the same choices in each of the three dialogs. */
async function tourOfStates(visit: Visit, language: string): Promise<void> {
  // Very long names in both languages put the wrapping of rows and chips to the test.
  const long = 'Slow-roasted heirloom tomatoes with basil, aged balsamic vinegar and sea salt';
  const toppings = [
    cheese(),
    ...pickles(),
    option('tomato', `${long}|慢烤傳家寶番茄配羅勒、陳年黑醋及海鹽，另加特級初榨橄欖油`, 12),
    option('egg', 'Fried egg|煎蛋', 6),
  ];
  const name = 'Toppings from our own garden and dairy|自家農場配料';
  serveBurger(visit, 50, [sauce(), group('toppings', name, toppings, UP_TO_FIVE)]);
  // The egg is sold out, which gives the one disabled choice that is counted below.
  visit.backend.world.setStock(5, { egg: 0 });
  await openPlayground(visit);

  // Positions count from 0 across both groups, with the pickles taking one place: 1 is truffle, 2
  // is cheese and 4 is the tomatoes.
  const choices = dialog(visit).locator('.choice');
  async function chooseAndLeave(kind: string): Promise<void> {
    // From the bottom, because the sauces may fold.
    for (const position of [4, 2, 1]) await choices.nth(position).click();
    await eventually(() => dialog(visit).locator('.selected, .chip.on').count(), 3);
    await eventually(() => dialog(visit).locator('.choice[aria-disabled] .state').count(), 1);
    await inspect(visit, `modifiers-${kind}-${language}`);
    await visit.page.keyboard.press('Escape');
    // The next dialog shows the same choices, so the old ones must be gone or the following clicks
    // could land on them.
    await choices.first().waitFor({ state: 'detached' });
  }

  await tap(visit, 'Item modifiers');
  await chooseAndLeave('item');
  await tap(visit, 'Segment modifiers');
  await chooseAndLeave('segment');
  await tap(visit, language === 'zh' ? '漢堡' : 'Burger');
  // The sauce is still missing, so the main button opens the modifiers here.
  await mainButton(visit).click();
  await chooseAndLeave('all');
}

// The language goes into the journey's name, the names of the screenshots and the setting of the
// visit, which keeps the two runs apart.
for (const language of ['en', 'zh']) {
  const tour = (visit: Visit) => tourOfStates(visit, language);
  atBothWidths(`rows and chips show every state in ${language}`, tour, language);
}
