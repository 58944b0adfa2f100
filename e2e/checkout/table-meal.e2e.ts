/*
 * Follows meals eaten on the premises, where ordering and paying can be separate steps. Settings,
 * wallet and saved cart are prepared first, then the page is led from the cart through its dialogs
 * to the order or the bill. The journeys check which questions are asked and when, and that
 * nothing is posted or paid before its turn.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP } from '../harness/visit.ts';
import {
  amountIs,
  checkoutIsReady,
  goToCheckout,
  haveSavedCart,
  openCheckout,
  openTableBill,
  orderPageOpens,
  placeOrder,
  postedRecords,
  pressPayButton,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { beSignedIn, haveWallet } from '../steps/member.ts';
import { cartButton, cartShows, followLink, signIn, signInPage } from '../steps/menu.ts';
import { dialogButton, pageButton, staysAway, textsOf } from '../steps/page.ts';

const TABLE = '/order/store/70/mode/byod?spot=12&key=K1&catMode=false';
const DINE_IN = '/order/store/7/mode/dinein?brandId=1';

journey(
  "a member's meal at a table is paid once: with the bill, from the e-wallet",
  async (visit) => {
    const { page, backend } = visit;
    const { ledger } = backend.world;
    const news = page.getByRole('switch', { name: /news/i });
    const balance = () => ledger.balance(101, 'wallet');
    const { menu } = backend.world.knownStore(70);
    // A charge of 25 percent on dishes worth 124 is 31, which gives the total of 155. It counts
    // only for dishes marked as chargeable, so each is marked too.
    menu['serviceCharge'] = 25;
    for (const dish of menu.groups.flatMap(({ items }) => items)) dish['serviceChargeable'] = true;
    haveWallet(visit, 500);
    await beSignedIn(visit);
    await openCheckout(visit, undefined, TABLE);
    await eventually(
      async () => (await textsOf(page.locator('app-order-price-details dl > div'))).slice(1),
      ['Service charge $ 31', 'Total $ 155'],
    );
    await visit.settled();
    // The order is paid with the bill, so neither a way to pay nor the guest's details are asked
    // for now. The page has to settle first, or their absence would prove nothing.
    await staysAway(visit, page.locator('app-payment-selector, app-payment-area, app-guest-info'));
    await staysAway(visit, news);
    await pressPayButton(visit);
    await page.locator('app-passcode-dialog input').fill('1234');
    await dialogButton(visit, 'Confirm').click();
    await orderPageOpens(visit);
    // Placing the order must not touch the wallet. Only the bill takes 155 from it, which leaves
    // 345.
    assert.equal(balance(), 500);

    await openTableBill(visit);
    await amountIs(visit, '$ 155');
    await pageButton(visit, 'Back').waitFor();
    await news.check();
    await placeOrder(visit);
    await dialogButton(visit, 'Pay').click();
    await orderPageOpens(visit);
    assert.equal(balance(), 345);
    // The order offers no credit, and the bill offers the full 500 and uses 155. The switch for
    // news, turned on only at the bill, shows in the second record alone.
    assert.deepEqual(
      postedRecords(visit).map((r) => [r['canUseEcredit'], r['usedEcredit'], r['marketing']]),
      [
        [0, undefined, undefined],
        [500, 155, true],
      ],
    );
  },
  { viewport: DESKTOP },
);

journey(
  'a guest who names the table only at the checkout is asked how many they are',
  async (visit) => {
    const { page } = visit;
    const answer = async (value: string) => {
      await page.getByRole('dialog').locator('input').fill(value);
      await dialogButton(visit, 'Confirm').click();
    };
    await haveSavedCart(visit, TWO_CURRIES, DINE_IN);
    await visit.open(DINE_IN);
    // Puts off the question for the table that opens with the menu, so that it is still unanswered
    // at the checkout.
    await dialogButton(visit, 'Cancel').click();
    await goToCheckout(visit);
    await pageButton(visit, 'Table: Enter your table').click();
    await answer('5');
    // Both questions are answered through the same locators. Without this wait the 3 could be
    // typed into the dialog for the table, which may still be open.
    await page.getByRole('heading', { name: 'How many are you?' }).waitFor();
    await answer('3');
    await placeOrder(visit);
    await orderPageOpens(visit);
    const { spot, seats } = postedRecords(visit)[0];
    // The table stays a text, as it need not be a number, while the guests are posted as a number.
    assert.deepEqual([spot, seats], ['5', 3]);
  },
  { time: '2026-01-05T19:00+08:00' },
);

journey('where members alone are served, Back leads around no sign-in', async (visit) => {
  const { page, backend } = visit;
  backend.world.configure({ mandatoryLogin: true });
  // Waiting for the page to be gone, and not just stepping back, shows that it does not open again
  // by itself.
  const leaveSignIn = async () => {
    await signInPage(visit).waitFor();
    await page.goBack();
    await signInPage(visit).waitFor({ state: 'detached' });
  };
  await haveSavedCart(visit, TWO_CURRIES, TABLE);
  await visit.open(TABLE);
  await leaveSignIn();
  await cartShows(visit, 2, '$ 124');
  await cartButton(visit).click();
  await leaveSignIn();
  // The checkout can be reached by its address without signing in. It is the press to pay that
  // asks for it.
  await followLink(visit, '/order/store/70/checkout?spot=12&key=K1');
  await checkoutIsReady(visit);
  await pressPayButton(visit);
  await signIn(visit);
  // Signing in does not carry the earlier press on: the guest presses again, and then meets the
  // passcode. Nothing is posted until that is given.
  await pressPayButton(visit);
  await page.locator('app-passcode-dialog input').waitFor();
  assert.deepEqual(postedRecords(visit), []);
});
