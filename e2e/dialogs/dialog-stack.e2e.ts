/*
 * Drives stacked dialogs on the gallery page and the terms dialog at checkout, and checks that
 * what is open agrees with the browser's history. The gallery journeys start in openGallery, which
 * puts the home page beneath the gallery in the history. After a step, expectDialog compares the
 * dialog's input, depth and id, and expectNoDialog makes sure that the gallery itself is still
 * there. The checkout journey moves back and forward through the history instead, and watches when
 * the terms appear.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  checkout,
  checkoutIsReady,
  openCheckout,
  orderPageOpens,
  placeOrder,
  pressPayButton,
} from '../steps/checkout.ts';
import { followLink } from '../steps/menu.ts';
import { dialogButton, GALLERY, HOME, localUrl, staysAway } from '../steps/page.ts';

const dialog = ({ page }: Visit) => page.getByRole('dialog');

/** Waits for a dialog, and checks its input and its place in the history. */
async function expectDialog(
  visit: Visit,
  name: string,
  input: object,
  place: [depth: number, id: number],
) {
  await dialog(visit)
    .getByRole('heading', { name: `Dialog ${name}` })
    .waitFor();
  await dialog(visit)
    .getByText(`Input: ${JSON.stringify(input)}`)
    .waitFor();
  // Depth is the place in the stack, while the id goes on counting openings. A is [1, 1] and B on
  // top of it [2, 2]; when C takes B's place, it is [2, 3].
  const state = () => visit.page.evaluate(() => [history.state.auxDepth, history.state.auxId]);
  await eventually(state, place);
}

async function expectNoDialog(visit: Visit) {
  await dialog(visit).waitFor({ state: 'detached' });
  // The address is read once, so navigation has to come to rest first. A step too many would show
  // the home page's address instead of the gallery's.
  await visit.settled();
  assert.equal(localUrl(visit), GALLERY);
}

/** Comes from another page, so that a step too far back would show. */
async function openGallery(visit: Visit, button: string) {
  await visit.open(HOME);
  await visit.settled();
  await visit.open(GALLERY);
  await visit.page.getByRole('button', { name: button }).click();
}

journey('dialogs stack: back closes the top one, close all of them', async (visit) => {
  await openGallery(visit, 'Open dialog A');
  await expectDialog(visit, 'A', { x: 1 }, [1, 1]);
  await dialogButton(visit, 'Open B').click();
  await expectDialog(visit, 'B', { openedBy: 'A' }, [2, 2]);

  await dialogButton(visit, 'Back').click();
  await expectDialog(visit, 'A', { x: 1 }, [1, 1]);
  await dialogButton(visit, 'Open C').click();
  await expectDialog(visit, 'C', { openedBy: 'A' }, [2, 3]);

  // Closing from the second layer has to take A away as well, not just C.
  await dialogButton(visit, 'Close').click();
  await expectNoDialog(visit);

  await visit.page.goForward();
  // Going forward brings A back at its old place, but with an empty input instead of { x: 1 }.
  await expectDialog(visit, 'A', {}, [1, 1]);
});

journey('a double tap on back closes the dialog and leaves the page standing', async (visit) => {
  await openGallery(visit, 'Open dialog A');
  // Both clicks run in one call inside the page, with no wait between them. Two separate clicks
  // from the test could find the button gone by the second.
  await dialogButton(visit, 'Back').evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await expectNoDialog(visit);
});

journey('a dialog opened with the answer of another is the first of a new stack', async (visit) => {
  await openGallery(visit, 'A, then B');
  await dialogButton(visit, 'Answer').click();
  // B is the second dialog opened, hence id 2, but A has closed with its answer, hence depth 1.
  await expectDialog(visit, 'B', { answeredBy: 'A' }, [1, 2]);
  await dialogButton(visit, 'Close').click();
  await expectNoDialog(visit);
});

journey('terms are asked for again where the history leads to a new checkout', async (visit) => {
  const { page } = visit;
  const terms = dialogButton(visit, 'Accept');
  await openCheckout(visit);
  await pressPayButton(visit);
  await terms.waitFor();
  await page.goBack();
  await terms.waitFor({ state: 'detached' });
  await page.goBack();
  await checkout(visit).waitFor({ state: 'detached' });
  await page.goForward();
  await checkoutIsReady(visit);
  // This second step forward reaches the entry that the terms had left in the history; they must
  // not open from it.
  await page.goForward();
  await staysAway(visit, terms);

  await pressPayButton(visit);
  await terms.waitFor();
  // Leaves the checkout while the terms are still open, so that the way back leads past their
  // entry.
  await followLink(visit, '/order/brand/1/order-history');
  await checkout(visit).waitFor({ state: 'detached' });
  await page.goBack();
  await checkoutIsReady(visit);
  await staysAway(visit, terms);
  // The checkout reached through the history must still be able to place an order.
  await placeOrder(visit);
  await orderPageOpens(visit);
});
