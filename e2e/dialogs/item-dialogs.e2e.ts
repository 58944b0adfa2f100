/*
 * Drives the dialogs for an item, the search and the suggestions from the playground page, and
 * checks what ends up in the order. A journey prepares the back end's world first and then opens
 * the playground, mostly through openTeaHouse. From there it taps an entry, works in the dialog,
 * and compares the order's lines once the dialogs are closed. Focus, live stock and the dialog's
 * answer are checked along the way.
 */
import assert from 'node:assert/strict';
import { item, menu, picture, section, store } from '../../backend/seeds/brand/writing.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import {
  button,
  dialog,
  dialogsAreClosed,
  mainButton,
  openPlayground,
  orderHolds,
  orderTotals,
  reads,
  setQuantity,
  tap,
} from '../steps/dialogs.ts';
import { focused, staysAway, textsOf } from '../steps/page.ts';

/** The seeded menu, on which every item opens its dialog and the stock is live. */
async function openTeaHouse(visit: Visit, query = ''): Promise<void> {
  // Store 5 has to be in the world already. The spread keeps its other settings and replaces two
  // of them before the page loads the menu.
  const { menu } = visit.backend.world.store(5)!;
  menu.settings = { ...menu.settings, quickAlacarte: false, inventory: 'firestore' };
  await openPlayground(visit, query);
}

journey('points are tested for the whole quantity before anything is added', async (visit) => {
  const { world } = visit.backend;
  // The mug costs no money and 40 points, so the whole test hangs on the points.
  const mug = item('mug', 'Mug', 0, { points: 40 }, picture('☕'));
  world.putStore(store(5, 'Shop', menu([section('gifts', 'Gifts', [mug], { type: 'points' })])));
  const member = world.signIn(world.members[1]);
  // The order's session gets the same member that was signed in, together with the membership,
  // before the page opens.
  Object.assign(world.orderSession, { member, membership: member.membership });
  await openPlayground(visit);

  await tap(visit, 'Mug');
  // Three mugs need 120 points, which the member must not have, and two need 80, which the member
  // must have. The refusal covers the whole quantity: no mug is added, not even those the points
  // would pay for.
  await setQuantity(visit, 3);
  await reads(visit, '.next', ['Add 120 points']);
  await mainButton(visit).click();
  await visit.page
    .locator('.snackbar')
    .getByText(/points/)
    .waitFor();
  await orderHolds(visit, []);

  await setQuantity(visit, 2);
  // The button lets no second tap through within a moment of the first.
  await visit.page.locator('.snackbar').waitFor({ state: 'detached' });
  await mainButton(visit).click();
  await dialogsAreClosed(visit);
  await orderHolds(visit, ['2 × Mug at $ 0']);
  await orderTotals(visit, 'Total $ 0, 80 points');
});

journey(
  'a dish shows its facts and its picture, and the keyboard finds its way back',
  async (visit) => {
    const { page } = visit;
    // Read afresh at each poll, since focus moves a moment after a dialog closes.
    const inFocus = () => focused(visit).innerText();
    await openTeaHouse(visit);
    await tap(visit, 'Braised beef noodles');
    await reads(visit, '.tag, .price', ['Signature', '$ 68']);
    await visit.screenshot('dish');
    await assertAccessible(visit);

    await button(visit, 'Enlarge the picture').click();
    await page.getByRole('img', { name: 'Braised beef noodles' }).waitFor();
    await visit.screenshot('dish-enlarged');
    // Escape may close the enlarged picture alone; the next step needs the dish's dialog still
    // open beneath it.
    await page.keyboard.press('Escape');
    await page.locator('.enlarge-image-modal').waitFor({ state: 'detached' });

    await button(visit, 'Nutrition and allergens').press('Enter');
    await reads(visit, 'dl > div', ['Energy 640kcal', 'Protein 38g', 'Fat 19g']);
    await button(visit, 'Allergens').press('Space');
    await reads(visit, 'li', ['Wheat', 'Egg', 'Soy']);
    await assertAccessible(visit);

    await button(visit, 'Back').press('Enter');
    // Going back must return the focus to the button that opened the facts, and closing the dialog
    // must return it to the dish on the page.
    await eventually(inFocus, /Nutrition and allergens$/);
    await page.keyboard.press('Escape');
    await dialogsAreClosed(visit);
    await eventually(inFocus, 'Braised beef noodles');
  },
  { viewport: DESKTOP },
);

journey(
  'a dialog that insists on a choice opens a way out when its item sells out',
  async (visit) => {
    await openTeaHouse(visit, 'mandatory=true');
    await tap(visit, 'Steamed rice');
    // Escape must have no effect here. Setting the quantity afterwards works only if the dialog is
    // still open.
    await visit.page.keyboard.press('Escape');
    await setQuantity(visit, 2);
    await staysAway(visit, button(visit, 'Close'));

    // The stock changes while the dialog stands open. With no rice left the choice cannot be made,
    // so a Close button has to appear, and leaving by it adds nothing.
    visit.backend.world.setStock(5, { rice: 0 });
    await button(visit, 'Close').click();
    await dialogsAreClosed(visit);
    await orderHolds(visit, []);
  },
);

journey('search finds dishes in either language, remembers keywords and adds', async (visit) => {
  const field = dialog(visit).getByRole('combobox');
  // One selector covers both outcomes, the count of dishes found and the heading of an empty
  // result.
  const finds = (text: string) => reads(visit, '[role=status] .count, .empty h3', [text]);
  await openTeaHouse(visit);
  await tap(visit, 'Search');
  await dialog(visit).locator('.chip').first().waitFor();
  // The field must have the focus without a click, because the typing that follows goes to
  // whatever element is focused.
  await field.and(focused(visit)).waitFor();

  await visit.page.keyboard.type('pizza');
  await finds('Nothing found for "pizza"');
  // The text may match in the middle of a name: rice b is found in Sesame rice balls.
  await field.fill('rice b');
  await eventually(() => textsOf(visit.page.getByRole('option')), /Sesame rice balls$/);
  await button(visit, 'Clear the search').click();
  await eventually(() => field.inputValue(), '');
  await field.fill('DUMPLINGS');
  await field.press('Enter');
  await finds('3 found - "DUMPLINGS"');
  await visit.screenshot('search');
  await assertAccessible(visit);

  // The page is in English, yet the Chinese name has to find Steamed rice.
  await field.fill('白飯');
  await dialog(visit).locator('app-item-card', { hasText: 'Steamed rice' }).click();
  await button(visit, /^Add \$/).click();
  await dialogsAreClosed(visit);
  await orderHolds(visit, ['1 × Steamed rice at $ 10']);

  await tap(visit, 'Search');
  // The keyword confirmed with Enter must be offered again when the search is reopened. Once all
  // are cleared, the suggestions' heading is the one that remains.
  await button(visit, /^DUMPLINGS$/).waitFor();
  await button(visit, 'Clear all').click();
  await reads(visit, 'h3', ['You might like']);
});

journey(
  'suggestions stay open while dishes are added, and answer only at checkout',
  async (visit) => {
    const answer = () => visit.page.locator('main output').innerText();
    await openTeaHouse(visit);
    await tap(visit, 'Suggestions');
    await dialog(visit).locator('app-item-card', { hasText: 'Steamed rice' }).click();
    await button(visit, /^Add \$/).click();
    // After the dish is added, the suggestions must be showing again, not the bare page.
    await dialog(visit).getByText('Goes well with it').waitFor();
    await orderHolds(visit, ['1 × Steamed rice at $ 10']);
    await visit.screenshot('suggestions');
    await assertAccessible(visit);

    await button(visit, 'Close').click();
    await dialogsAreClosed(visit);
    await tap(visit, 'Suggestions');
    // Read once, after the first dialog was left by Close: that way out must not have written an
    // answer. The main button then produces one, an empty object.
    assert.equal(await answer(), '');
    await mainButton(visit).click();
    await dialogsAreClosed(visit);
    await eventually(answer, '{}');
  },
);
