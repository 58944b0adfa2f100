/*
 * Covers what the store in Manila adds to the checkout: discounts for holders of senior citizen
 * cards, a green programme tied to the cutlery box, and a partner's member code. The journeys
 * share one start, a saved cart of two curries for $ 124, and pass through a choice of payment
 * before the checkout opens. What is entered in dialogs is then checked in the last priced record
 * or in the posted order, so each journey ends at what the backend receives.
 */
import assert from 'node:assert/strict';
import type { Json } from '../../backend/records.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { lastPriced, MANILA } from '../steps/benefits.ts';
import { openCart } from '../steps/cart.ts';
import {
  amountIs,
  checkoutIsReady,
  haveSavedCart,
  orderPageOpens,
  placeOrder,
  postedRecords,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { button, dialog, mainButton } from '../steps/dialogs.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, cartButton, cartShows, openMenu } from '../steps/menu.ts';
import { pageButton, textsOf } from '../steps/page.ts';

/**
 * Fifteen digits, the full length that the card asks for. The journey below cuts off the first to
 * get one that is too short.
 */
const MEMBER_CODE = '912340000012345';

/**
 * The cart is saved before the menu opens, and its total is awaited before the cart is opened, so
 * that later steps do not act on an empty one.
 */
async function openManilaCart(visit: Visit): Promise<void> {
  await haveSavedCart(visit, TWO_CURRIES, MANILA);
  await openMenu(visit, MANILA);
  await cartShows(visit, 2, '$ 124');
  await openCart(visit);
}

/** This store asks for the way to pay before its checkout opens. */
async function checkOutWith(visit: Visit, method: RegExp = /^Cash/): Promise<void> {
  // The cart button does not lead straight on: it opens a list of methods, and the choice there
  // leads to the checkout. Cash is the default because it needs no provider's page.
  await cartButton(visit).click();
  await button(visit, method).click();
  await checkoutIsReady(visit);
}

/**
 * Cards are told apart by their two-digit position, as in "Card 01". The list of options lies over
 * the form, so it must be gone before the fields are filled.
 */
async function enterCard(visit: Visit, position: string, holder: string, number: string) {
  const card = dialog(visit).getByRole('group', { name: `Card ${position}` });
  await card.getByRole('combobox').click();
  await visit.page.getByRole('option', { name: 'Senior citizen' }).click();
  await visit.page.getByRole('listbox').waitFor({ state: 'detached' });
  await card.getByLabel('name on the card').fill(holder);
  await card.getByLabel('Card number').fill(number);
}

journey('two senior citizens get their discount on their share of the order', async (visit) => {
  const { page } = visit;
  await openManilaCart(visit);
  await checkOutWith(visit);
  await pageButton(visit, 'Add card').click();
  await dialog(visit).getByText('Please show the cards').waitFor();
  await enterCard(visit, '01', 'Lola Reyes', '555');
  await button(visit, 'Add another card').click();
  await enterCard(visit, '02', 'Lolo Reyes', '555');
  // Two equal numbers block the dialog: the main button is disabled, and no third card can be
  // added.
  await dialog(visit).getByText('Two cards have the same number').waitFor();
  await eventually(() => mainButton(visit).isDisabled(), true);
  await eventually(() => button(visit, 'Add another card').count(), 0);
  await assertAccessible(visit, 'app-modal-frame');

  // The last button belongs to card 02, so Lola's card with 555 stays. A new card then takes the
  // free position 02.
  await button(visit, 'Remove this card').last().click();
  await button(visit, 'Add another card').click();
  await enterCard(visit, '02', 'Lolo Reyes', '556');
  await mainButton(visit).click();
  // Without a group size, the two card holders share the whole order: 20% of $ 124 is $ 24.8,
  // which leaves $ 99.2.
  await amountIs(visit, '$ 99.2');
  assert.deepEqual(lastPriced(visit)['identifications'], [
    { role: 'elder', name: 'Lola Reyes', number: '555' },
    { role: 'elder', name: 'Lolo Reyes', number: '556' },
  ]);

  await page.getByRole('combobox', { name: 'Group size' }).click();
  // The choice begins at 2, as many people as there are cards, and ends at 30.
  await eventually(async () => (await textsOf(page.locator('mat-option'))).join(), /^2,3,4,.*,30$/);
  await page.getByRole('option', { name: '4', exact: true }).click();
  // Two holders in a party of four have half of the order, $ 62. The 20% on that are $ 12.4, and
  // 124 - 12.4 = 111.6.
  await amountIs(visit, '$ 111.6');
  assert.equal(lastPriced(visit)['groupSize'], 4);
});

// Both cases start with the box ticked. Leaving it sends no cutlery together with the programme,
// and unticking it sends cutlery and no programme at all.
for (const { does, unticks, posts } of [
  { does: 'orders without cutlery', unticks: false, posts: [false, ['ecolune']] },
  { does: 'may ask for cutlery', unticks: true, posts: [true, undefined] },
]) {
  journey(`a member of the green programme ${does}`, async (visit) => {
    const box = visit.page.getByRole('checkbox', { name: 'No cutlery' });
    await beSignedIn(visit, members[1]);
    await openManilaCart(visit);
    await checkOutWith(visit);
    // The box ticks itself for a member of the programme. Waiting for that keeps the uncheck from
    // coming too early and being overruled.
    await eventually(() => box.isChecked(), true);
    if (unticks) await box.uncheck();
    await visit.page.getByText('Ecolune member').waitFor();
    await assertAccessible(visit, 'app-ecolune-member');

    await placeOrder(visit);
    await orderPageOpens(visit);
    const [{ cutlery, programs }] = postedRecords(visit);
    assert.deepEqual([cutlery, programs], posts);
  });
}

journey(
  'a guest joins the green programme with the order, having read its terms',
  async (visit) => {
    const { page, backend } = visit;
    // The terms are added before the page loads, and their trigger ties them to joining the
    // programme.
    (backend.world.init.context['agreements'] as Json[]).push({
      id: 77,
      title: 'Green terms',
      enabled: true,
      passive: true,
      trigger: ['join-ecolune'],
      mime: 'text/html',
      body: '<p>We plant a tree.</p>',
    });
    await openManilaCart(visit);
    await checkOutWith(visit);
    // For a guest, ticking the box opens the dialog about the programme.
    await page.getByRole('checkbox', { name: 'No cutlery' }).check();

    const joins = dialog(visit).getByRole('checkbox', { name: 'Join Ecolune' });
    await joins.waitFor();
    await assertAccessible(visit, 'app-ecolune-details-page');
    // Unticked on purpose before the terms are opened, so that the way back shows whether the
    // choice was kept.
    await joins.uncheck();
    await button(visit, 'Green terms').click();
    await dialog(visit).getByText('We plant a tree.').waitFor();
    await button(visit, 'Back').click();
    // The page is as it was.
    await eventually(() => joins.isChecked(), false);
    await joins.check();
    await button(visit, 'Confirm').click();
    await page.getByText('You are about to join Ecolune').waitFor();

    await placeOrder(visit);
    await orderPageOpens(visit);
    const [{ cutlery, programs }] = postedRecords(visit);
    assert.deepEqual([cutlery, programs], [false, ['ecolune']]);
  },
);

journey("a partner's member code goes with the order until it is unlinked", async (visit) => {
  const card = visit.page.locator('app-kavrilo-membership-link-card');
  const link = async (code: string) => {
    await card.getByRole('textbox').fill(code);
    await card.getByRole('textbox').press('Enter');
  };
  await openManilaCart(visit);
  await pageButton(visit, 'Link your Kavrilo ID').click();
  // Fourteen digits are refused on the page itself, and the empty list of requests proves that the
  // backend was not asked.
  await link(MEMBER_CODE.slice(1));
  await card.getByText('Enter all 15 digits').waitFor();
  assert.deepEqual(visit.backend.requestsTo('login/check.json'), []);
  // This one has the right length but belongs to nobody, so the refusal now comes from the
  // backend's answer.
  await link('9'.repeat(15));
  await card.getByText('No member has this ID').waitFor();
  await link(MEMBER_CODE);
  await card.getByText(`ID: ${MEMBER_CODE}`).waitFor();

  await checkOutWith(visit, /GCash/);
  assert.equal(address(visit).query['back'], 'true');
  await visit.page.locator('app-payment-selector .head').getByText('GCash').waitFor();
  // The code goes along with the price already, not just with the finished order.
  assert.equal(lastPriced(visit)['memberCode'], MEMBER_CODE);

  await visit.page.goBack();
  const unlink = (place: string) => card.locator(place).getByRole('button', { name: 'Unlink' });
  for (const place of ['.head', '.head', '.panel']) await unlink(place).click();
  // The checkout is opened anew after the unlinking, so that a fresh price is asked for. Its
  // record must no longer have the field.
  await checkOutWith(visit);
  await eventually(() => lastPriced(visit)['memberCode'], undefined);
});
