/** What a member does with coupons and points. */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, followLink, openMenu, signIn, signInPage } from '../steps/menu.ts';
import {
  dialogButton,
  HOME,
  localUrl,
  pageButton,
  staysAway,
  textsOf,
  textsOfList,
} from '../steps/page.ts';
import { scanned } from '../steps/qr-code.ts';

const REWARDS = '/app/rewards/brand/1';

const cards = ({ page }: Visit) => page.locator('app-offer-item');
/**
 * Matches the whole heading, so a card that merely mentions the name in its text is left out.
 */
const card = (visit: Visit, name: string) =>
  cards(visit).filter({ has: visit.page.getByRole('heading', { name, exact: true }) });
const names = (visit: Visit) => textsOfList(cards(visit).getByRole('heading'));
const tab = ({ page }: Visit, name: string) => page.getByRole('tab', { name });
const points = ({ page }: Visit) => page.locator('app-points-box .big-figure');
/**
 * The path only has to occur within the request's path, so a short piece such as crm/offer is
 * enough. The count covers the whole visit, including failed requests.
 */
const requestsTo = ({ backend }: Visit, path: string) =>
  backend.requests.filter((request) => request.path.includes(path)).length;
/**
 * Only visible entries count, so a hidden copy of the strip cannot pass for the coupon.
 */
const strip = ({ page }: Visit) => page.locator('app-selected-coupon li:visible');

const confirm = ({ page }: Visit) =>
  page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();

/**
 * Expects the rewards page to be open. The button that opens the detail bears exactly the reward's
 * name, which tells it from the card's other buttons, and the wait for the heading there keeps the
 * next step from clicking on the list.
 */
async function openDetail(visit: Visit, tabName: string, name: string): Promise<void> {
  await tab(visit, tabName).click();
  await card(visit, name).getByRole('button', { name, exact: true }).click();
  await visit.page.locator('app-reward-detail-page').getByRole('heading', { name }).waitFor();
}

journey('a visit may begin at the rewards before the device has signed in', async (visit) => {
  const { page, backend } = visit;
  // With no limit to its number, the failure meets every attempt of the device to sign in until
  // recover is called.
  const recover = backend.faults.fail('devicelogin', { status: 503 }, Infinity);
  await visit.open(REWARDS);
  await page.getByText("We couldn't connect").waitFor();
  await pageButton(visit, 'OK').click();
  recover();
  // Set after the failure is lifted and before the next try, so that the sign-in stays under way
  // long enough for the loading sign to be seen.
  const answer = backend.faults.hold('devicelogin', Infinity);
  await pageButton(visit, 'Try again').click();
  await page.getByRole('status', { name: 'Loading' }).waitFor();
  answer();
  await eventually(() => names(visit), ['Dim sum for two', '$ 20 off', 'Egg tart']);
});

journey('a reward is bought once, however often one taps', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  await visit.open(REWARDS);
  await eventually(() => names(visit), ['Dim sum for two', '$ 20 off', 'Egg tart']);
  await assertAccessible(visit, 'app-reward-page');
  await openDetail(visit, 'Redeem', '$ 20 off');

  visit.expectProblem(/406/);
  const message = 'This reward has just run out.';
  backend.faults.fail('redeempoints', { status: 406, message });
  await pageButton(visit, 'Redeem').click();
  await dialogButton(visit, 'Redeem').click();
  await alertSays(visit, message);
  // A refused purchase costs nothing.
  assert.equal(backend.world.ledger.balance(101, 'points'), 1280);

  const answer = backend.faults.hold('redeempoints');
  await pageButton(visit, 'Redeem').click();
  await page.getByText('Redeem this reward for 200 points?').waitFor();
  await assertAccessible(visit, 'app-redeem-tips');
  await dialogButton(visit, 'Redeem').dblclick();
  // One request is the refused purchase and the other is this one. The second tap of the double
  // click adds none.
  await eventually(() => requestsTo(visit, 'redeempoints'), 2);
  answer();

  await eventually(() => points(visit).innerText(), '1080');
  // Counted again after the answer, in case the second tap was only waiting for it. The price of
  // 200 has been paid once: 1280 - 200 = 1080.
  assert.equal(requestsTo(visit, 'redeempoints'), 2);
  await openDetail(visit, 'My coupons', '$ 20 off');
  // The part that shows the code is a script fetched only on demand. Blocking it imitates a lost
  // connection at that moment, and a second tap has to fetch it again once the block is gone.
  await page.route('**/show-reward-code*.js', (route) => route.abort());
  await pageButton(visit, 'Show code').click();
  await alertSays(visit, "We couldn't connect.");
  await page.unroute('**/show-reward-code*.js');
  await pageButton(visit, 'Show code').click();
  const sheet = page.locator('app-reward-qr-code-display-bottom-sheet');
  // Reads the content of the drawn QR code, so a code that is visible but wrong would not do.
  await eventually(() => scanned(sheet), 'coupon-78');
  await assertAccessible(visit, 'app-reward-qr-code-display-bottom-sheet');
  await dialogButton(visit, 'Close').click();
  await sheet.waitFor({ state: 'detached' });
});

journey(
  'a reward that is bought shows as bought, even when the new points do not come',
  async (visit) => {
    const { backend } = visit;
    await beSignedIn(visit);
    await visit.open(REWARDS);
    const redeem = card(visit, 'Egg tart').getByRole('button', { name: 'Redeem' });
    await redeem.waitFor();
    // The page asks for the coupons twice by itself. The fault has to wait for both requests and
    // for the page to settle, or it would be spent on them and not on the refresh after the
    // purchase.
    await eventually(() => requestsTo(visit, 'crm/offer'), 2);
    await visit.settled();
    visit.expectProblem(/500/);
    backend.faults.fail('crm/offer', { status: 500 });
    await redeem.click();
    await dialogButton(visit, 'Redeem').click();
    await alertSays(visit, 'The reward is yours. You’ll find it with your coupons.');
    // The egg tart was paid for, 1280 - 80 = 1200, although the refresh failed.
    assert.equal(backend.world.ledger.balance(101, 'points'), 1200);
  },
);

journey('a step back during a redemption leads to the new points and coupon', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  await visit.open(REWARDS);
  await openDetail(visit, 'Redeem', '$ 20 off');
  const answer = backend.faults.hold('redeempoints');
  await pageButton(visit, 'Redeem').click();
  await dialogButton(visit, 'Redeem').click();
  // Makes sure that the purchase is under way before the step back. Its answer arrives only once
  // the list is showing again, and still has to bring the message, the new points and the coupon.
  await eventually(() => requestsTo(visit, 'redeempoints'), 1);
  await page.goBack();
  await points(visit).waitFor();
  answer();
  await alertSays(visit, 'The reward is yours. You’ll find it with your coupons.');
  await eventually(() => points(visit).innerText(), '1080');
  await tab(visit, 'My coupons').click();
  await card(visit, '$ 20 off').waitFor();
});

journey(
  'a coupon goes from its card into an order',
  async (visit) => {
    // Set before the visit opens, because the app reads the brand's settings when it loads.
    visit.backend.world.init.context.brand['orderModeSelection'] = 'onItemClick';
    await beSignedIn(visit);
    await visit.open(REWARDS);
    await tab(visit, 'My coupons').click();
    const useCoupon = (name: string) =>
      card(visit, name).getByRole('button', { name: 'Use coupon' });
    await useCoupon('A tea on us').click();
    await eventually(() => address(visit).path, '/order/store/5/mode/takeaway');
    const { confirmedMode, confirmedStore, back } = address(visit).query;
    // Neither the mode nor the store counts as confirmed, since the guest has chosen neither. The
    // values of a query are text, hence 'false' in quotes.
    assert.deepEqual([confirmedMode, confirmedStore, back], ['false', 'false', 'true']);
    await eventually(() => textsOf(strip(visit)), ['A tea on us']);
  },
  { viewport: DESKTOP },
);

journey('a coupon goes from its page to the store that was chosen', async (visit) => {
  const { page, backend } = visit;
  // This coupon has no discount that an order could take. Using it ends in an alert, and the guest
  // stays on the coupon's page.
  backend.world.offers.find(({ id }) => id === 73)!.reward['discountId'] = undefined;
  await beSignedIn(visit);
  // Opening a menu first settles on a store, which is the one that the usable coupon has to lead
  // to later.
  await openMenu(visit);
  await followLink(visit, REWARDS);
  await openDetail(visit, 'My coupons', '$ 15 off a delivery');
  await pageButton(visit, 'Use coupon').click();
  await confirm(visit);
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });
  assert.equal(address(visit).path, `${REWARDS}/detail`);
  await pageButton(visit, 'Back').click();

  await openDetail(visit, 'My coupons', 'A tea on us');
  await pageButton(visit, 'Use coupon').click();
  // The same OK leads onward this time: the order opens at the chosen store with the coupon in its
  // strip.
  await confirm(visit);
  await eventually(() => localUrl(visit), /\/order\/store\/5\/mode\/takeaway\?.*back=true/);
  await eventually(() => textsOf(strip(visit)), ['A tea on us']);
});

journey('a guest sees what points can buy, if need be at the second try', async (visit) => {
  const { page, backend } = visit;
  visit.expectProblem(/500/);
  // Fails once, so the button that tries again finds a working backend.
  backend.faults.fail('reward/reward', { status: 500 });
  await visit.open(REWARDS);
  await page.getByRole('alertdialog').getByRole('button').click();
  await pageButton(visit, 'Try again').click();
  await eventually(() => names(visit), ['Dim sum for two', '$ 20 off', 'Egg tart']);
});

journey('a guest signs in for the rewards of the member area, and gets to them', async (visit) => {
  await visit.open(HOME);
  await visit.settled();
  await followLink(visit, `${HOME}(modal:crm/brand/1/reward)`);
  // The link asks for the rewards, but a guest meets the sign-in first. The rewards have to follow
  // by themselves afterwards, without the link being used again.
  await signInPage(visit).waitFor();
  await signIn(visit, 101);
  await visit.page.locator('app-reward-page').waitFor();
  await eventually(() => names(visit), ['Dim sum for two', '$ 20 off', 'Egg tart']);
});

/**
 * Changes the backend's configuration in place, so it has to run before the visit opens. Store 30
 * is the one whose menu supplies the goods and where their orders begin.
 */
function openShop({ backend }: Visit): void {
  const { data } = backend.world.init.context.config as { data: object };
  Object.assign(data, { enableDititalFeature: true, digitalStoreId: 30 });
}

journey('the e-shop sells among the rewards, which do not depend on it', async (visit) => {
  const { page, backend } = visit;
  openShop(visit);
  await beSignedIn(visit);
  visit.expectProblem(/500/);
  // Only the first request for the shop's menu fails. The rewards still have to appear, and
  // without any alert, as the shop is an extra.
  backend.faults.fail('menu/store/30', { status: 500 });
  await visit.open(REWARDS);
  await eventually(() => names(visit), ['Dim sum for two', '$ 20 off', 'Egg tart']);
  await staysAway(visit, page.getByRole('alertdialog'));

  // The fault is used up, so the second opening shows the shop's goods as well, ahead of the
  // rewards.
  await visit.open(REWARDS);
  const shop = ['Jasmine tea in a tin', 'Dried noodles for four'];
  await eventually(() => names(visit), [...shop, 'Dim sum for two', '$ 20 off', 'Egg tart']);
  await card(visit, shop[0]).getByRole('button', { name: 'Buy now' }).click();
  await eventually(() => address(visit).path, '/order/store/30/mode/takeaway');
  // The shop opens with the chosen item already in a dialog, so the guest need not look for it.
  await page.getByRole('dialog').getByText(shop[0]).first().waitFor();
});
