/*
 * Drives the dialogs in which a set is put together, both on one page and step by step, and checks
 * prices, focus and the resulting order lines. One menu serves all the journeys: the party set is
 * laid out on a single page, while the two baskets go through steps. openSets puts that menu up
 * with the settings a journey asks for, marks two dishes as sold out, and then opens the
 * playground. The journeys choose through small helpers and read the price from the main button
 * before they add.
 */
import assert from 'node:assert/strict';
import {
  about,
  group,
  item,
  menu,
  option,
  picture,
  section,
  store,
} from '../../backend/seeds/brand/writing.ts';
import type { Settings } from '../../src/app/core/context/settings.ts';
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
  setQuantity,
  tap,
} from '../steps/dialogs.ts';
import { focused } from '../steps/page.ts';

const LONG_NAME =
  'Slow-braised beef brisket with daikon, star anise and hand-pulled noodles|蘿蔔八角慢燉牛腩配手工拉麵';
/**
 * Shared by both baskets, so they differ in price and text but not in their course. The basket
 * itself is step 1, its cooking is step 2, and bites and drinks follow as steps 3 and 4.
 */
const inSteps = {
  setLayout: 'multi-steps',
  mgroupIds: ['steamer'],
  groupIds: ['bites', 'drinks', 'staple'],
};

// prettier-ignore
const setMenu = menu(
  [
    section('sets', 'Sets|套餐', [
      item('party', 'Party set|派對套餐', 88, picture('🍱'), about('A bowl, bites and a cake.|一碗麵、小食及蛋糕。'), { groupIds: ['bowls', 'plates', 'sweets'] }),
      item('basket', 'Small basket|小點心籃', 60, picture('🧺'), inSteps, { parentId: 'basket' }),
      item('big-basket', 'Big basket|大點心籃', 72, picture('🧺'), about('Enough for two.|夠二人分享。'), inSteps, { parentId: 'basket' }),
    ]),
  ],
  [
    group('bowls', 'Your bowl|麵飯', [item('beef', LONG_NAME, 0, { mgroupIds: ['steamer'] }), item('fish', 'Fish pot|酸菜魚鍋', 10), item('curry', 'Curry rice|咖喱飯', 0)]),
    group('plates', 'Small plates|小食', [item('egg', 'Tea egg|茶葉蛋', 0, { max: 2 }), item('prawns', 'Crispy prawns|脆炸蝦', 12)], { min: 0, max: 3, repeat: true, optional: true }),
    group('sweets', 'Something sweet|甜品', [item('cake', 'Cake|蛋糕', 20, { messageLimit: 1, messageMaxLength: 20 }), item('tart', 'Egg tart|蛋撻', 8)], { optional: true }),
    group('steamer', 'How to cook|煮法', [option('steamed', 'Steamed|蒸'), option('fried', 'Pan-fried|煎', 2)], { modifier: true }),
    group('bites', 'Two bites|任選兩款', [item('dumpling', 'Dumplings|餃子', 0, picture('🥟')), item('skewer', LONG_NAME, 4, picture('🍢')), item('parcel', 'Rice parcel|珍珠雞', 0, picture('🍙'))], { min: 2, max: 2, repeat: true }),
    group('drinks', 'Something to drink|飲品', [item('pearl', 'Pearl tea|珍珠奶茶', 8, picture('🧋'), { mgroupIds: ['sugar'] }), item('jasmine', 'Jasmine tea|茉莉花茶', 0, picture('🍵'))], { optional: true }),
    group('sugar', 'Sugar|甜度', [option('half', 'Half sugar|半糖'), option('full', 'Full sugar|全糖')], { modifier: true }),
    group('staple', 'Rice|飯', [item('rice', 'Steamed rice|白飯', 0)]),
  ],
  { settings: { autoPickup: true, hideZeroItemPrice: true } },
);

/**
 * Curry rice and the rice parcel are sold out from the start. Two bites can still be filled,
 * because dumplings and brisket remain and a choice may be repeated.
 */
async function openSets(visit: Visit, settings: Settings = {}) {
  const { world } = visit.backend;
  world.configure(settings);
  world.putStore(store(5, 'Tea house', setMenu));
  world.setStock(5, { curry: 0, parcel: 0 });
  await openPlayground(visit);
}

/**
 * A name given as a string matches any part of the label, so Slow-braised is enough to find the
 * long one.
 */
const choice = (visit: Visit, name: string) => dialog(visit).getByRole('checkbox', { name });

/** The main button ignores a press that follows another at once, so the screen settles first. */
async function goOnTo(visit: Visit, heading: RegExp) {
  // The heading of the next step is the proof of arrival; without waiting for it, later clicks
  // could still hit the step before.
  const reached = dialog(visit).getByRole('heading', { name: heading, level: 2 });
  await visit.settled();
  await mainButton(visit).press('Enter');
  await reached.waitFor();
}

/**
 * Chooses the dearer bowl and a cake with a message, and leaves the small plates out. The message
 * has to be confirmed, and its button must read Edit message, before the set is added.
 */
async function addPartySet(visit: Visit, message: string, quantity: number) {
  await tap(visit, 'Party set');
  await choice(visit, 'Fish pot').press('Space');
  await choice(visit, 'Cake').press('Space');
  await dialog(visit).getByLabel('line 1').fill(message);
  await button(visit, 'Confirm').press('Enter');
  await button(visit, 'Edit message').waitFor();
  await setQuantity(visit, quantity);
  await mainButton(visit).press('Enter');
  await dialogsAreClosed(visit);
}

journey('equal sets share a line, unless their messages differ', async (visit) => {
  // The price of one set: 88, plus 10 for the fish pot and 20 for the cake, makes 118.
  const line = (quantity: number, message: string) =>
    `${quantity} × Party set, Fish pot, Cake "${message}" at $ 118`;
  await openSets(visit, { groupCombo: true });
  await addPartySet(visit, 'Ann', 2);
  await addPartySet(visit, 'Ann', 1);
  // Two sets and one more with the same choices and the same message become one line of three. The
  // next one differs in its message alone and must get a line of its own.
  await orderHolds(visit, [line(3, 'Ann')]);
  await addPartySet(visit, 'x', 1);
  await orderHolds(visit, [line(3, 'Ann'), line(1, 'x')]);

  await editLine(visit);
  // The edit takes up the whole line of three: 3 × 118 = 354. Saving without a change must leave
  // both lines as they were.
  await mainButtonReads(visit, /Save changes\s+\$ 354/);
  await button(visit, 'Edit message').click();
  await eventually(() => dialog(visit).getByLabel('line 1').inputValue(), 'Ann');
  await inspect(visit, 'set-message');
  await button(visit, 'Back').click();
  await mainButton(visit).click();
  await dialogsAreClosed(visit);
  await orderHolds(visit, [line(3, 'Ann'), line(1, 'x')]);
});

journey('a choice of a set is not added without its required modifiers', async (visit) => {
  await openSets(visit);
  await tap(visit, 'Party set');
  const bowl = choice(visit, 'Slow-braised');
  await visit.settled();
  // Measured while nothing moves any more. Choosing the bowl makes the Options button appear, and
  // that must not shift the bowl from under the pointer.
  const place = await bowl.boundingBox();
  await bowl.click();
  await button(visit, /^Options/).waitFor();
  assert.deepEqual(await bowl.boundingBox(), place);
  await choice(visit, 'Egg tart').click();
  await inspect(visit, 'set-modifiers-missing');
  await mainButton(visit).click();
  // The bowl's cooking is still open, so the main button leads to the missing modifiers instead of
  // adding the set.
  await dialog(visit).locator('app-all-modifiers-dialog').waitFor();
  await visit.page.goBack();

  await button(visit, /^Options/).click();
  await dialog(visit).getByText('Pan-fried').click();
  await mainButton(visit).click();
  // The set at 88, pan-frying at 2 and the egg tart at 8 make 98; the beef bowl itself adds
  // nothing.
  await mainButtonReads(visit, /Add\s+\$ 98/);
  await visit.settled();
  await mainButton(visit).click();
  await dialogsAreClosed(visit);
  await eventually(
    () => visit.page.locator('main .line').innerText(),
    /Pan-fried, Egg tart at \$ 98/,
  );
});

atBothWidths(
  'a set on one page folds what is settled and leads to what is missing',
  async (visit) => {
    await openSets(visit, { singlePageComboCollapsible: true });
    await tap(visit, 'Party set');
    await inspect(visit, 'set-fresh');

    await choice(visit, 'Fish pot').press('Space');
    // One bowl settles this group, so it folds and hides its choices. The focus would be lost with
    // them and has to move to the group as a whole.
    await choice(visit, 'Fish pot').waitFor({ state: 'hidden' });
    await eventually(() => focused(visit).getAttribute('aria-label'), 'Your bowl');
    // The double click takes two eggs, the most allowed of this dish. They are free, so the price
    // does not move.
    await button(visit, /^Tea egg/).dblclick();
    await mainButton(visit).press('Enter');
    // The sweets may be declined but not passed over in silence. The first press leads to them as
    // step 3, and the set can be added once No, thanks is chosen.
    await eventually(() => focused(visit).innerText(), /Step 3\s+Something sweet/);
    await inspect(visit, 'set-incomplete');

    await dialog(visit).getByRole('radio', { name: 'No, thanks' }).press('Space');
    // 88 for the set and 10 for the fish pot.
    await mainButtonReads(visit, /Add\s+\$ 98/);
    await inspect(visit, 'set-complete');
    await mainButton(visit).press('Enter');
    await orderHolds(visit, ['1 × Party set, Fish pot, 2 Tea egg at $ 98']);
  },
);

atBothWidths('a set is put together step by step, and changed the same way', async (visit) => {
  // The exact match matters, since Steamed would otherwise find Steamed rice as well. Inside this
  // journey the name hides the imported builder of options.
  const option = (name: string) => dialog(visit).getByText(name, { exact: true }).click();
  await openSets(visit);
  await tap(visit, 'Small basket');
  await inspect(visit, 'steps-fresh');
  await button(visit, 'Big basket').press('Space');
  await inspect(visit, 'steps-variation');

  await goOnTo(visit, /Step 2 Big basket/);
  // The step cannot be left until a way of cooking is chosen.
  await eventually(() => mainButton(visit).isDisabled(), true);
  await option('Pan-fried');
  await inspect(visit, 'steps-modifiers');

  await goOnTo(visit, /Step 3 Two bites/);
  await eventually(() => focused(visit).getAttribute('aria-label'), 'Two bites');
  // The first press chooses one portion and the next adds a second, which together meet the
  // required two bites.
  await button(visit, /^Dumplings/).press('Enter');
  await button(visit, 'One more: Dumplings').press('Enter');
  await inspect(visit, 'steps-repeat');

  await goOnTo(visit, /Step 4 Something to drink/);
  await choice(visit, 'Pearl tea').press('Space');
  await option('Half sugar');
  await mainButton(visit).click();
  await button(visit, 'Special request').waitFor();
  // The big basket at 72, pan-frying at 2 and pearl tea at 8 make 82. The rice is the sole choice
  // of its group and gets into the order without a tap.
  await mainButtonReads(visit, /Add\s+\$ 82/);
  await inspect(visit, 'steps-complete');
  await mainButton(visit).press('Enter');
  await dialogsAreClosed(visit);
  await orderHolds(visit, [
    '1 × Big basket, Pan-fried, 2 Dumplings, Pearl tea, Half sugar, Steamed rice at $ 82',
  ]);

  // The first step's modifiers change last, and must leave those of the drink as they now are.
  await editLine(visit);
  // Walks through the steps with the earlier choices still in place, as no step on the way asks
  // for anything anew.
  await goOnTo(visit, /Step 2/);
  await goOnTo(visit, /Step 3/);
  await goOnTo(visit, /Step 4/);
  await button(visit, 'Special request').click();
  await option('Full sugar');
  await mainButton(visit).click();
  await button(visit, /^Step 2/).click();
  await option('Steamed');
  // Returns to the last step, from where the main button saves. Steaming is free, so the price
  // drops by 2 to 80, and the full sugar chosen before must have survived.
  await button(visit, /^Step 4/).click();
  await mainButton(visit).click();
  await orderHolds(visit, [
    '1 × Big basket, Steamed, 2 Dumplings, Pearl tea, Full sugar, Steamed rice at $ 80',
  ]);
});

atBothWidths(
  'sets read well in Chinese, with their steps as tiles',
  async (visit) => {
    await openSets(visit, { comboStepShowsGrid3: true });
    await tap(visit, '派對套餐');
    await choice(visit, '酸菜魚鍋').click();
    await inspect(visit, 'set-zh');
    // Leaves the party set unfinished, so that the basket is opened from a page without dialogs.
    await visit.page.keyboard.press('Escape');
    await dialogsAreClosed(visit);

    await tap(visit, '小點心籃');
    await button(visit, '小點心籃').click();
    await goOnTo(visit, /步驟 2/);
    await dialog(visit).getByText('蒸', { exact: true }).click();
    await goOnTo(visit, /步驟 3/);
    await button(visit, /^餃子/).click();
    await button(visit, /^蘿蔔/).click();
    // The small basket at 60 and the brisket at 4 make 64; steaming and the dumplings add nothing.
    await mainButtonReads(visit, /繼續\s+\$ 64/);
    await inspect(visit, 'steps-tiles-zh');
  },
  'zh',
);
