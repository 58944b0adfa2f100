/** Who leaves the phone app's page, for a provider or by a table's code, comes to where that leads. */
import { eventually, journey } from '../harness/journey.ts';
import { shellOf } from '../harness/shell.ts';
import type { Visit } from '../harness/visit.ts';
import {
  alertSays,
  chooseMethod,
  goToCheckout,
  orderPageOpens,
  overlay,
  placeOrder,
} from '../steps/checkout.ts';
import { balance, chooseAmount, topUp, WALLET } from '../steps/ewallet.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, cartShows, modeBar, openMenu, serveDemo } from '../steps/menu.ts';
import { bannerSays, openDemoBill } from '../steps/orders.ts';
import { pageButton, staysAway } from '../steps/page.ts';
import { atProvider, cartBecomesOrder, checkOutFeast } from '../steps/payment.ts';
import { endPostHold, watchPostHold } from '../steps/post-hold.ts';
import { openDirectory, showToCamera } from '../steps/stores.ts';

/**
 * From the button on the provider's page to the last part of the path that a press posts to.
 */
const OUTCOMES = { Pay: 'paid', Decline: 'declined', Cancel: 'cancelled' };

/** The provider's page that the phone's browser shows. */
let outside: string | undefined;

/** The web view hands the provider's page to the phone's browser, and keeps its own. */
async function openProviderOutside({ page, backend }: Visit): Promise<void> {
  const { context } = backend.world.init;
  Object.assign(context, { domain: { iosScheme: 'halfmoon://app' } });
  backend.world.configure({ app: { enabledUniversalLinkFeature: true } });
  await page.route('**/stand-ins/pay/*', (route) => {
    // The path alone is kept, as answerOutside puts the visit's own address before it.
    outside = new URL(route.request().url()).pathname;
    // A navigation answered with 204 leaves the present document where it is, so the app's page
    // lives on while the provider's page is open elsewhere.
    return route.fulfill({ status: 204 });
  });
}

/** Waits for the next of them, and answers its path. */
async function providerOpens(): Promise<string | undefined> {
  await eventually(() => !!outside, true);
  // Taken and cleared in one go: a second payment would otherwise get the path of the first and
  // answer a page that is already done with.
  const path = outside;
  outside = undefined;
  return path;
}

/** The guest presses that button there. The provider leads back by the app's own scheme. */
async function answerOutside(visit: Visit, button: keyof typeof OUTCOMES): Promise<void> {
  const pressed = `${visit.url}${await providerOpens()}/${OUTCOMES[button]}`;
  // The redirect leads to the app's own scheme, which fetch can't follow, so its target is read
  // from the header and handed to the shell as an opened link.
  const answer = await fetch(pressed, { method: 'POST', redirect: 'manual' });
  const shell = shellOf(visit);
  shell?.emit('appStateChange', { isActive: true });
  shell?.emit('appUrlOpen', { url: answer.headers.get('location') });
}

/**
 * Both ways take the same calls, so the journeys below don't need to know which one they run. The
 * amount that the top-up passes goes unused by answerOutside, which takes two arguments.
 */
const WAYS = [
  { where: "on the provider's page", prepare: async () => undefined, answer: atProvider },
  { where: "in the phone's own browser", prepare: openProviderOutside, answer: answerOutside },
];

for (const { where, prepare, answer } of WAYS) {
  journey(
    `in the phone app, an order is cancelled ${where}, and then paid`,
    async (visit) => {
      await prepare(visit);
      await checkOutFeast(visit);
      await chooseMethod(visit, 'GCash');
      await placeOrder(visit);
      await answer(visit, 'Cancel');
      await alertSays(visit, 'The payment was cancelled.');
      // Cancelling must leave the cart whole, or there would be nothing to pay for at the second
      // try.
      await cartShows(visit, 1, '$ 100');

      await goToCheckout(visit);
      await chooseMethod(visit, 'GCash');
      await placeOrder(visit);
      await answer(visit, 'Pay');
      await cartBecomesOrder(visit);
      await staysAway(visit, visit.page.getByRole('dialog'));
      // Never to the provider's page, where the payment is over.
      shellOf(visit)?.emit('backButton');
      // More than one page is a fair place to land; what counts is that it belongs to the app.
      await eventually(
        () => address(visit).path,
        /^\/(app\/home|order\/store\/5\/(mode|checkout|cart))/,
      );
    },
    { inside: 'app' },
  );

  journey(
    `in the phone app, a top-up is declined ${where}, and then paid`,
    async (visit) => {
      const { page } = visit;
      await watchPostHold(visit);
      await prepare(visit);
      await beSignedIn(visit);
      await visit.open(`${WALLET}/details`);
      await pageButton(visit, 'Top up').click();
      // The declined top-up leaves 260 as it was, the paid one makes it 260 + 300 = 560.
      for (const [button, newBalance] of [
        ['Decline', 260],
        ['Pay', 560],
      ] as const) {
        await chooseAmount(visit, '$ 300');
        await page.getByRole('radio', { name: 'GCash' }).click();
        await endPostHold(visit);
        await topUp(visit).click();
        await answer(visit, button, '$ 300');
        if (button === 'Decline') await alertSays(visit, 'Your payment was declined.');
        await eventually(() => balance(visit), newBalance);
      }
      await page.locator('app-ewallet-top-up-status-page').getByText('HKD $ 560').waitFor();
    },
    { inside: 'app' },
  );
}

journey(
  "in the phone app, a table's code leads to its menu, and its bill is paid at the second try",
  async (visit) => {
    const { page } = visit;
    await watchPostHold(visit);
    await openProviderOutside(visit);
    serveDemo(visit, { store: { modes: ['takeaway', 'byod', 'checkout'] } });
    await page.route('https://order.tessaly.example/**', (route) => {
      // The app's page has another origin than this address, and without this header the browser
      // would keep the answer from it.
      const headers = { 'Access-Control-Allow-Origin': '*' };
      return route.fulfill({ headers, json: { params: { store: 5, spot: 'A1', key: 'K1' } } });
    });
    await showToCamera(visit, 'https://order.tessaly.example/scan?c=1');
    await openMenu(visit);
    await openDirectory(visit);
    await page.getByRole('tab', { name: 'At the table' }).click();
    await pageButton(visit, 'Scan the code on the table').click();
    await eventually(() => address(visit).path, '/order/store/5/mode/byod');
    await eventually(() => modeBar(visit).innerText(), /A1/);

    await openDemoBill(visit);
    await chooseMethod(visit, 'GCash');
    await placeOrder(visit);
    // Taking the path here uses up the first try. Otherwise answerOutside would find it still
    // there and press Pay on the abandoned page.
    await providerOpens();
    // The guest gives up there, and changes back by hand.
    shellOf(visit)?.emit('appStateChange', { isActive: true });
    // No link was opened, so the return to the foreground alone has to take the waiting overlay
    // away.
    await overlay(visit).waitFor({ state: 'detached' });
    await endPostHold(visit);
    await placeOrder(visit);
    await answerOutside(visit, 'Pay');
    await orderPageOpens(visit);
    await bannerSays(visit, 'Order confirmed');
  },
  { inside: 'app' },
);
