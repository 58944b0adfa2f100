/*
 * Drives the dialogs in which a guest picks what a benefit unlocks: whole categories, single
 * items, or sets, for one voucher or several. Each journey first calls openWith, which puts a tea
 * house with the given benefits into the backend's world and opens the playground, and then works
 * through the dialog, mostly by keyboard. Choices gather inside the dialog: where orderHolds looks
 * midway the order is still empty, and it fills once the main button confirms.
 */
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
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  atBothWidths,
  button,
  dialog,
  dialogsAreClosed,
  inspect,
  mainButton,
  openPlayground,
  orderHolds,
  tap,
} from '../steps/dialogs.ts';

// prettier-ignore
const treats = [
  section('cakes', 'Cakes|蛋糕', [
    item('tart', 'Egg tart|蛋撻', 8, picture('🥧'), about('Warm from the oven.|新鮮出爐。'), { tags: ['Popular'] }),
    item('slice', 'Strawberry cream cake with vanilla sponge and white chocolate|士多啤梨忌廉蛋糕', 0, picture('🍰')),
    item('moon', 'Moon cake|月餅', 12, picture('🥮')),
  ], picture('🍰'), { type: 'unlock', unlockBenefitMin: 1 }),
  section('teas', 'Teas|茶', [
    item('jasmine', 'Jasmine tea|茉莉花茶', 0, picture('🍵')),
    item('tea-set', 'Tea for two|二人茶', 40, picture('🫖'), { setLayout: 'multi-steps', groupIds: ['bites'] }),
  ], picture('🍵'), { type: 'unlock' }),
];

// prettier-ignore
const mains = section('mains', 'Mains|主食', [
  item('dumplings', 'Dumplings|餃子', 18, picture('🥟'), about('Six pieces.|六隻。')),
  item('noodles', 'Noodles|麵', 30, picture('🍜'), { mgroupIds: ['spice'] }),
  item('lunch', 'Lunch', 50, { groupIds: ['bites'], parentId: 'lunch' }),
  item('big-lunch', 'Big lunch', 60, { groupIds: ['bites'], parentId: 'lunch' }),
  item('supper', 'Supper', 45, { groupIds: ['bites'], setLayout: 'multi-steps' }),
]);
/**
 * Fiery costs 2 more, so a change of spice shows in the total: noodles at 30 become 32.
 */
const spice = group('spice', 'Spice', [option('mild', 'Mild'), option('fiery', 'Fiery', 2)], {
  modifier: true,
});

/**
 * Both bites cost 0, so a set keeps its own price whichever is chosen, and a total that moves
 * means a set was added or dropped.
 */
const bites = group('bites', 'A bite', [item('bun', 'Bun', 0), item('roll', 'Roll', 0)]);

/**
 * Wraps each benefit in a discount of its own, so two benefits make two vouchers, 501 and 502, and
 * not one voucher with two benefits. The store and its stock must be in place before the
 * playground opens.
 */
async function openWith(visit: Visit, benefits: object[]) {
  const { world } = visit.backend;
  const more = {
    settings: { inventory: 'live' },
    unlocks: treats.map(({ category }) => category),
    discounts: benefits.map((benefit, index) => ({ id: 501 + index, benefits: [benefit] })),
    badges: [{ id: 1, tag: 'Popular', name: 'Popular', bgColor: '#17743f' }],
  };
  // The treats hand over their item groups here and their categories through unlocks, but they are
  // not among the menu's sections, which hold the mains alone.
  const groups = [spice, bites, ...treats.map(({ group }) => group)];
  world.putStore(store(5, 'Tea house', menu([mains], groups, more)));
  // Moon cake is sold out from the start, which the sold-out journey at the end relies on.
  world.setStock(5, { moon: 0 });
  await openPlayground(visit);
}

/** Escape asks before it closes the dialog. */
async function asksBeforeItCloses(visit: Visit) {
  // Filtering by the text tells this question from other alert dialogs.
  const question = visit.page.getByRole('alertdialog').filter({ hasText: 'without taking' });
  await visit.settled();
  await visit.page.keyboard.press('Escape');
  await question.getByRole('button', { name: 'Cancel' }).click();
  await question.waitFor({ state: 'detached' });
  // The dialog is still open after Cancel, and its main button is disabled. This helper therefore
  // fits only a moment when the choice is not yet complete.
  await eventually(() => mainButton(visit).isDisabled(), true);
}

/**
 * Lets the page settle before pressing, because the same main button serves one step after another
 * and an early press could land on the step before.
 */
async function goOn(visit: Visit) {
  await visit.settled();
  await mainButton(visit).press('Enter');
}

/**
 * Space toggles a checkbox. Choosing the other bite later replaces the first one, as the orders at
 * the end of the set journeys show.
 */
const choose = (visit: Visit, name: string) =>
  dialog(visit).getByRole('checkbox', { name }).press('Space');

// The maximum of 2 counts within a category, not over all of them: two tarts fill Cakes, and a
// jasmine tea from Teas still goes into the same order, three units in all.
atBothWidths('unlocked categories are picked from within their bounds', async (visit) => {
  await openWith(visit, [{ type: 'unlock', code: 'all', max: 2 }]);
  await tap(visit, 'Unlocked categories');
  await asksBeforeItCloses(visit);
  await inspect(visit, 'unlock-fresh');

  // Enter on the card opens the tart, One more raises it to two, and Add takes both at once, which
  // reaches the maximum.
  await button(visit, /^Egg tart/).press('Enter');
  await button(visit, 'One more Egg tart').press('Enter');
  await button(visit, /^Add/).press('Enter');
  await button(visit, 'One less: Egg tart').waitFor();
  await inspect(visit, 'unlock-complete');
  // A third tart goes beyond the maximum and is answered with a message that names the limit.
  await button(visit, /^Egg tart/).press('Enter');
  await visit.page.locator('.snackbar').getByText('up to 2').waitFor();

  // The arrow key moves on to the Teas tab, and Enter then acts on whatever has the focus, so no
  // other element may be focused between the two presses.
  await dialog(visit).getByRole('tab', { name: 'Cakes' }).press('ArrowRight');
  await visit.page.keyboard.press('Enter');
  await button(visit, /^Jasmine tea/).press('Enter');
  await button(visit, /^Add/).press('Enter');
  await button(visit, 'One less: Jasmine tea').press('Enter');
  // The button went with the last unit, and left the focus to the card.
  await visit.page.keyboard.press('Enter');
  await button(visit, /^Add/).press('Enter');
  await button(visit, 'One less: Jasmine tea').waitFor();
  // Everything chosen so far lives in the dialog alone.
  await orderHolds(visit, []);
  await mainButton(visit).press('Enter');
  await dialogsAreClosed(visit);
  await orderHolds(visit, ['2 × Egg tart at $ 8', '1 × Jasmine tea at $ 0']);
});

// Two benefits unlock one dish each, and a single confirmation puts both into the order. The total
// follows the choice: 18 + 30 = 48 with mild noodles, then 18 + 32 = 50 once they are fiery.
atBothWidths('unlocked items are completed, changed and confirmed together', async (visit) => {
  const confirmReads = (text: RegExp) => eventually(() => mainButton(visit).innerText(), text);
  // Picks a spice and confirms it with the main button of the dialog on top. The exact match keeps
  // longer texts that contain the name out.
  const season = async (name: string) => {
    await dialog(visit).getByText(name, { exact: true }).click();
    await mainButton(visit).click();
  };
  await openWith(
    visit,
    ['dumplings', 'noodles'].map((code) => ({ type: 'unlockItem', code })),
  );
  await tap(visit, 'Unlocked items');
  await button(visit, /^Dumplings.*\$ 18 x 1/).waitFor();
  await asksBeforeItCloses(visit);
  await inspect(visit, 'unlock-items-fresh');

  await button(visit, /^Noodles/).press('Enter');
  await button(visit, /^Add/).press('Enter');
  await season('Mild');
  await visit.settled();
  await button(visit, /^Add/).press('Enter');
  await confirmReads(/Confirm\s+\$ 48/);

  // Opening the noodles again changes the line already chosen. A second portion would have raised
  // the total by 32, not by 2.
  await button(visit, /^Noodles/).press('Enter');
  await season('Fiery');
  await button(visit, /^Dumplings/).waitFor();
  await confirmReads(/Confirm\s+\$ 50/);
  await inspect(visit, 'unlock-items-complete');
  await orderHolds(visit, []);
  await mainButton(visit).press('Enter');
  await dialogsAreClosed(visit);
  await orderHolds(visit, ['1 × Dumplings at $ 18', '1 × Noodles, Fiery at $ 32']);
});

// Lunch and Big lunch share the parent "lunch", so the benefit for that code lets the guest take
// either. The supper has a multi-step layout and needs one more press of the main button than the
// lunch does.
journey('unlocked sets are put together and changed above the list', async (visit) => {
  // Reads the total from the list's own button, because a set's dialog may lie above the list with
  // a main button of its own.
  const listReads = (total: RegExp) =>
    eventually(() => dialog(visit).locator('app-unlock-item-dialog .next').innerText(), total);
  await openWith(
    visit,
    ['lunch', 'supper'].map((code) => ({ type: 'unlockItem', code })),
  );
  await tap(visit, 'Unlocked items');
  await button(visit, /^Lunch/).press('Enter');
  await button(visit, /^Big lunch/).press('Enter');
  await choose(visit, 'Bun');
  // Within the set there is no Close button, and the quantity cannot go above one.
  await eventually(() => button(visit, 'Close').count(), 0);
  await eventually(() => button(visit, /^One more/).isDisabled(), true);
  await goOn(visit);
  await listReads(/\$ 60/);

  // The first round adds the supper, 60 + 45 = 105. The second edits it, and the total must stay
  // at 105; a supper added twice would make 150.
  for (const bite of ['Bun', 'Roll']) {
    await button(visit, /^Supper/).press('Enter');
    await goOn(visit);
    await choose(visit, bite);
    await goOn(visit);
    await listReads(/\$ 105/);
  }
  // The row still opens under Lunch, and Big lunch stays selected from before, so only the bite
  // has to be changed.
  await button(visit, /^Lunch/).press('Enter');
  await choose(visit, 'Roll');
  await goOn(visit);
  await listReads(/\$ 105/);
  await orderHolds(visit, []);
  await goOn(visit);
  await dialogsAreClosed(visit);
  await orderHolds(visit, ['1 × Big lunch, Roll at $ 60', '1 × Supper, Roll at $ 45']);
});

// With one benefit for one item there is nothing to list: the tap leads straight into the supper's
// steps, and finishing them closes everything and fills the order.
journey('a single unlocked set needs no list', async (visit) => {
  await openWith(visit, [{ type: 'unlockItem', code: 'supper' }]);
  await tap(visit, 'Unlocked items');
  await goOn(visit);
  await choose(visit, 'Bun');
  await goOn(visit);
  await dialogsAreClosed(visit);
  await orderHolds(visit, ['1 × Supper, Bun at $ 45']);
});

// The benefits are given as teas, then cakes, and the dialog walks through them in that order.
// Going back to a voucher must replace its choice, so the order ends with one Tea for two, with
// Roll and without Bun.
journey('each voucher keeps its own choice, which is edited in place', async (visit) => {
  // Puts the tea set together from card to last step and waits until its One less button shows
  // that the voucher has taken it. It works for a first choice and for a later change.
  const teaWith = async (bite: string) => {
    await button(visit, /^Tea for two/).press('Enter');
    await goOn(visit);
    await choose(visit, bite);
    await goOn(visit);
    await button(visit, 'One less: Tea for two').waitFor();
  };
  await openWith(
    visit,
    ['teas', 'cakes'].map((code) => ({ type: 'unlock', code })),
  );
  await tap(visit, 'Item vouchers');
  await teaWith('Bun');
  await goOn(visit);
  await button(visit, /^Egg tart/).press('Enter');
  await button(visit, /^Add/).press('Enter');
  await button(visit, 'One less: Egg tart').waitFor();

  await dialog(visit).getByRole('tab', { name: 'Teas' }).press('Enter');
  await teaWith('Roll');
  // The first press leads from Teas on to Cakes, whose tart is still chosen; the second confirms
  // both vouchers.
  await goOn(visit);
  await goOn(visit);
  await orderHolds(visit, ['1 × Egg tart at $ 8', '1 × Tea for two, Roll at $ 40']);
});

// The stock changes while the dialog is open. Tart and slice drop to 0, and Moon cake was there
// already, so no cake is left to choose and the guest needs a way out.
journey(
  'a guest may leave when the last cakes sell out meanwhile',
  async (visit) => {
    await openWith(visit, [{ type: 'unlock', code: 'cakes' }]);
    await tap(visit, 'Unlocked categories');
    // The dialog must have settled with cakes on offer, or the journey would test one that was
    // sold out from the start.
    await visit.settled();
    visit.backend.world.setStock(5, { tart: 0, slice: 0 });
    await button(visit, '關閉').waitFor();
    await inspect(visit, 'unlock-sold-out-zh');
    // Escape asks its question here too, and this time the answer is yes.
    await visit.page.keyboard.press('Escape');
    await visit.page.getByRole('alertdialog').getByRole('button', { name: '確定' }).click();
    await dialogsAreClosed(visit);
  },
  { language: 'zh' },
);
