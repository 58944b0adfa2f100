/*
 * Links a partner's card at the checkout, by typing its number or by signing in with the partner,
 * and follows it into prices, the member's record and the order. The helpers open the form, link a
 * card or sign in through a popup, and `cardShows` closes most of these steps by waiting for both
 * the card and its price. Prices are counted from the start of a journey, so a later linking must
 * say how many there have been.
 */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  alertSays,
  openCheckout,
  orderPageOpens,
  overlay,
  placeOrder,
  postedRecords,
} from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { dialogButton, pageButton } from '../steps/page.ts';

const CARD = '912340000012345';
const OTHER_CARD = '955550000067890';

const panel = ({ page }: Visit) => page.locator('app-checkout-partner-panel');
const numberField = (visit: Visit) => panel(visit).getByLabel('Card number');

async function openLinkForm(visit: Visit): Promise<void> {
  await visit.page.getByRole('tab', { name: 'Kavrilo points' }).click();
  await pageButton(visit, 'Link your card').click();
}

/** Waits until the card shows, and the price that follows its linking, the first unless said, has come. */
async function cardShows(
  visit: Visit,
  cardNo: string,
  status: string,
  linkings = 1,
): Promise<void> {
  await panel(visit).getByText(cardNo).waitFor();
  await panel(visit).getByText(status, { exact: true }).waitFor();
  // Picks the price requests that carry this flag as the text `false`, since parameters are
  // compared as strings.
  const prices = () =>
    visit.backend
      .requestsTo('calculate.json')
      .filter(({ params }) => params['includeKavriloVoucher'] === 'false');
  // The count keeps growing, so the second linking waits for 2 and the third for 3. With a lower
  // number, a price from before would end the wait too soon.
  await eventually(() => prices().length >= linkings, true);
  await overlay(visit).waitFor({ state: 'detached' });
}

async function linkCard(visit: Visit): Promise<void> {
  await openLinkForm(visit);
  await numberField(visit).fill(CARD);
  await pageButton(visit, 'Link card').click();
  await cardShows(visit, CARD, 'Linked');
}

async function signInAtPartner(visit: Visit, cardNo: string): Promise<void> {
  // The wait for the popup starts before the click, as the event could otherwise pass unheard. The
  // wait for its closing is set up before the sign-in for the same reason.
  const opening = visit.page.waitForEvent('popup');
  await pageButton(visit, 'Use Kavrilo rewards').click();
  const partner = await opening;
  const closing = partner.waitForEvent('close');
  await partner.getByLabel('Card number').fill(cardNo);
  await partner.getByRole('button', { name: 'Sign in' }).click();
  await closing;
}

journey("a guest's card is checked, and travels with the order", async (visit) => {
  const { backend } = visit;
  const link = pageButton(visit, 'Link card');
  await openCheckout(visit);
  await openLinkForm(visit);

  // Space and hyphen are dropped, which leaves 14 digits, one too few for the button. The two
  // digits typed next would make 16, but the field stops at 15 and loses the final 6.
  await numberField(visit).pressSequentially('9123 4000-0012 34');
  await eventually(() => link.isDisabled(), true);
  await numberField(visit).pressSequentially('56');
  await eventually(() => numberField(visit).inputValue(), CARD);
  await assertAccessible(visit);

  backend.faults.fail('verify/code.json', { status: 422, message: 'This card has expired.' });
  await link.click();
  await alertSays(visit, 'This card has expired.');

  await pageButton(visit, 'Link your card').click();
  // The number is still in the form after the refusal, so Enter alone sends it again.
  await numberField(visit).press('Enter');
  await cardShows(visit, CARD, 'Linked');
  await placeOrder(visit);
  await orderPageOpens(visit);
  assert.equal(postedRecords(visit)[0]['kavriloId'], CARD);
  // A guest has no member record, so the card must travel with the order and nowhere else.
  assert.equal(backend.requestsTo('crm/member.json').length, 0);
});

journey('a member links a card, replaces it by signing in, and unlinks it', async (visit) => {
  // Lists each saved card with whether a token came along, which tells a signed-in card from a
  // typed one.
  const savedCards = () =>
    visit.backend
      .requestsTo('crm/member.json')
      .filter(({ params }) => params['checkKavrilo'])
      .map(({ params }) => [params['kavriloCardNo'], !!params['kavriloToken']]);
  await beSignedIn(visit);
  await openCheckout(visit);
  await linkCard(visit);
  await signInAtPartner(visit, OTHER_CARD);
  await dialogButton(visit, 'OK').click();
  await cardShows(visit, OTHER_CARD, 'Verified', 2);

  await panel(visit).getByText(OTHER_CARD).click();
  await pageButton(visit, 'Unlink').click();

  // The number that the sign-in has named does not outrank one that is typed later.
  await pageButton(visit, 'Link your card').click();
  await numberField(visit).fill(CARD);
  await pageButton(visit, 'Link card').click();
  await cardShows(visit, CARD, 'Linked', 3);
  // In order: typed, signed in, unlinked, typed again. The last entry has no token, so nothing of
  // the earlier sign-in is sent with the new number.
  assert.deepEqual(savedCards(), [
    [CARD, false],
    [OTHER_CARD, true],
    ['', false],
    [CARD, false],
  ]);
});

journey(
  'in the phone app, who signs in with the partner is back at the checkout with the card',
  async (visit) => {
    const { page } = visit;
    await beSignedIn(visit);
    await openCheckout(visit);
    await linkCard(visit);
    // Inside the app the partner opens in the same page, so there is no popup to wait for. The
    // card is the same as before, and its status is what changes, from Linked to Verified.
    await pageButton(visit, 'Use Kavrilo rewards').click();
    await page.getByRole('heading', { name: 'Partner programme' }).waitFor();
    await page.getByLabel('Card number').fill(CARD);
    await pageButton(visit, 'Sign in').click();
    await cardShows(visit, CARD, 'Verified', 2);
  },
  { inside: 'app' },
);
