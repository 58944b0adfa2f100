/*
 * Takes a pre-order from the checkout to a table: the guest types the table's code, the
 * application loads anew in table mode, the party is counted, and the order is sent with the
 * table's name and head count. Wrong answers are tried before right ones in both dialogs, and the
 * backend's list of requests shows that they never got there. The cart has to survive the change
 * of mode.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  goToCheckout,
  haveSavedCart,
  payButton,
  postedRecords,
  pressPayButton,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { dialog, dialogsAreClosed } from '../steps/dialogs.ts';
import { cartShows, followLink } from '../steps/menu.ts';
import { localUrl, pageButton } from '../steps/page.ts';

const PRE_ORDER = '/order/store/7/mode/preorder';

async function answer(visit: Visit, text: string): Promise<void> {
  const field = dialog(visit).locator('input');
  await field.fill(text);
  await field.press('Enter');
}

async function isRefused(visit: Visit, text: string): Promise<void> {
  await answer(visit, text);
  await dialog(visit).getByRole('alert').waitFor();
}

journey(
  "a guest with a pre-order types the table's code, counts the party and orders",
  async (visit) => {
    const { page, backend } = visit;
    // Only the requests that set the head count; the same address also answers the question about
    // the table's code.
    const headCounts = () =>
      backend.requestsTo('spot.json').filter(({ method }) => method === 'PUT');
    backend.world.knownStore(7)['modes'] = ['preorder', 'byod'];
    await haveSavedCart(visit, TWO_CURRIES, PRE_ORDER);
    await visit.open(PRE_ORDER);
    await cartShows(visit, 2, '$ 124');
    await followLink(visit, '/order/store/7/checkout?back=true');
    await eventually(() => payButton(visit).innerText(), 'Save order');
    await pressPayButton(visit);

    await pageButton(visit, 'Enter table code').click();
    // Blanks count as no code and are refused without a request.
    await isRefused(visit, '  ');
    assert.deepEqual(backend.requestsTo('spot.json'), []);
    // The wait is set up before the answer is sent. A load that came in between would otherwise be
    // missed.
    const loaded = page.waitForEvent('load');
    await answer(visit, 'AB12');
    await loaded;
    assert.match(
      localUrl(visit),
      /^\/order\/store\/7\/mode\/byod(\(.*\))?\?spot=12A&key=k9&back=true/,
    );

    // The whole application starts anew.
    await page.locator('app-order-page').waitFor({ state: 'attached' });
    await dialog(visit).getByText('How many are you?').waitFor();
    // 21 is too many and 2.5 no whole number. Neither is sent, which is why a single head count of
    // 4 is found below.
    await isRefused(visit, '21');
    await isRefused(visit, '2.5');
    await answer(visit, '4');
    await dialogsAreClosed(visit);
    assert.deepEqual(
      headCounts().map(({ params }) => [params['name'], params['seats']]),
      [['12A', '4']],
    );

    await cartShows(visit, 2, '$ 124');
    await goToCheckout(visit);
    await pressPayButton(visit);
    // The head count went out as the text "4" before, while the order holds it as a number.
    await eventually(
      () =>
        postedRecords(visit)
          .map(({ spot, seats }) => [spot, seats])
          .at(-1),
      ['12A', 4],
    );
  },
  { time: '2026-01-05T19:00+08:00' },
);
