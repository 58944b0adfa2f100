/*
 * Browser journeys about when an order can be placed: before opening, after the cut-off or after
 * closing, and at a time the guest picks. The store's hours and the simulated clock are set first,
 * since together they decide whether the menu, a panel with the reason or the time selection
 * appears. Later journeys move the clock, change the store, or hold back and fail the answers with
 * the time slots, to see that the page recovers and keeps what the guest was doing.
 */
import assert from 'node:assert/strict';
import { daily, item } from '../../backend/seeds/brand/writing.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { alertSays } from '../steps/checkout.ts';
import {
  cartShows,
  chooseTime,
  followLink,
  modeBar,
  noServicePanel,
  openMenu,
  serveDemo,
  TAKEAWAY,
  tapItem,
  tile,
  timeSelection,
} from '../steps/menu.ts';
import { dialogButton, staysAway } from '../steps/page.ts';

const ORDERS_AHEAD = { features: ['takeaway-advance-order'] };
/**
 * Builds the option that sets a journey's clock, with the offset written out so that the zone of
 * the machine plays no part.
 */
const at = (time: string) => ({ time: `2026-01-05T${time}+08:00` });

journey(
  'before opening, the guest is asked for a time once, and then sees the menu',
  async (visit) => {
    serveDemo(visit, { store: { ...daily('11:00', '22:00'), ...ORDERS_AHEAD } });
    // The link names a dish to add, although at 09:00 a store that opens at 11:00 cannot take it
    // yet.
    await visit.open(`${TAKEAWAY}&addItemId=i1`);
    await timeSelection(visit).getByRole('combobox', { name: 'Time' }).waitFor();
    await eventually(() => noServicePanel(visit).innerText(), /11:00/);
    // Neither a button to close the selection nor one for ordering soon may be offered, as the
    // store is not open yet.
    await eventually(
      () =>
        timeSelection(visit)
          .getByRole('button', { name: /close|soon/i })
          .count(),
      0,
    );
    await assertAccessible(visit);

    await chooseTime(visit, '12:00');
    // The link's item has waited for the store to take orders.
    await visit.page.getByRole('dialog').getByRole('button', { name: 'Add' }).click();
    await cartShows(visit, 1, '$ 48');
    // The date stands day first, so 05/01/26 is 5 January.
    await eventually(() => modeBar(visit).innerText(), /05\/01\/26\s+12:00/);
    // A single request for the days shows that the guest was asked once, and that adding the
    // linked dish did not start the time selection again.
    assert.equal(
      visit.backend.requestsTo('slots.json').filter(({ params }) => params['type'] === 'date')
        .length,
      1,
    );
  },
  at('09:00'),
);

journey(
  "after the cut-off the store is closed, but takes tomorrow's order",
  async (visit) => {
    // The cut-off counts minutes before closing: 22:00 less 30 is 21:30. The journey starts at
    // 21:20, when orders are still taken, and moves to 21:31, one minute too late.
    serveDemo(visit, { store: { ...daily('10:00', '22:00'), orderCutoffTime: 30 } });
    await openMenu(visit);

    await visit.setClock(at('21:31').time);
    // The reload makes the page judge the store anew by the moved clock.
    await visit.page.reload();
    await eventually(() => noServicePanel(visit).innerText(), /not taking orders/);
    await alertSays(visit, /any more orders for this day/);
    // The last argument is the day of the month, so this picks 6 January.
    await chooseTime(visit, '13:00', 6);
    await tile(visit, 'Noodles').waitFor();

    // Opening the menu afresh must keep the chosen day and time instead of asking again.
    await openMenu(visit);
    await eventually(() => modeBar(visit).innerText(), /06\/01\/26\s+13:00/);
  },
  at('21:20'),
);

// Leaves the selection in three ways, by the browser's back, its own Back button and Escape, and
// opens it again after the first two. Each wait for it to go matters, as the next tap is meant for
// the mode bar beneath.
journey(
  "the time selection opens again after the browser's back, and has a way back of its own",
  async (visit) => {
    serveDemo(visit, { store: ORDERS_AHEAD });
    await openMenu(visit);
    const time = modeBar(visit).locator('.time').getByRole('button');
    await time.click();
    await timeSelection(visit).waitFor();
    await visit.page.goBack();
    await timeSelection(visit).waitFor({ state: 'detached' });
    await time.click();
    await timeSelection(visit).getByRole('button', { name: 'Back' }).click();
    await timeSelection(visit).waitFor({ state: 'detached' });
    await time.click();
    await timeSelection(visit).getByRole('combobox', { name: 'Time' }).press('Escape');
    await timeSelection(visit).waitFor({ state: 'detached' });
    // After the third way out the menu has to be usable, with no leftover layer over the dishes.
    await tapItem(visit, 'Noodles');
    await cartShows(visit, 1, '$ 48');
  },
);

journey(
  'a guest who steps back from the time selection of a shut store can come back to it',
  async (visit) => {
    serveDemo(visit, { store: { ...daily('11:00', '22:00'), ...ORDERS_AHEAD } });
    // Without a cut-off the store is outside its hours, not closed.
    visit.backend.world.configure({ timeCutoffMode: [] });
    await visit.open(TAKEAWAY);
    await alertSays(visit, /any more orders for this day/);
    await timeSelection(visit).getByRole('button', { name: 'Back' }).click();
    // The panel offers a button of its own to the time selection, so stepping back is no dead end
    // even though no menu is shown.
    await noServicePanel(visit).getByRole('button', { name: /time/ }).click();
    await alertSays(visit, /any more orders for this day/);
    await chooseTime(visit, '12:00', 6);
    await tile(visit, 'Noodles').waitFor();
  },
  at('23:00'),
);

// In January London is eight hours behind +08:00, so noon at that offset reads 04:00 on the phone,
// well outside 11:00 to 22:00. The order goes through only if the phone's zone is ignored.
journey(
  "a store is open by its own clock, not by the phone's",
  async (visit) => {
    serveDemo(visit, { store: daily('11:00', '22:00') });
    await openMenu(visit);
    await tapItem(visit, 'Noodles');
    await cartShows(visit, 1, '$ 48');
  },
  { timezoneId: 'Europe/London' },
);

journey(
  'a shut store keeps its reason through a sign-in, and does not shut the next store',
  async (visit) => {
    serveDemo(visit, { store: daily('11:00', '22:00') });
    // The second store is given no hours and has a dish of its own, so finding Congee proves that
    // the page has really changed stores.
    serveDemo(visit, { id: 6, items: [item('i2', 'Congee', 30)] });
    await visit.open('/order/store/5/mode/dinein');
    await eventually(() => noServicePanel(visit).innerText(), /11:00/);
    // Kept word for word, after the wait for 11:00 has made sure that the text is complete enough
    // to compare.
    const reason = await noServicePanel(visit).innerText();

    // Each session's answer announces its member, after which the categories are worked out anew.
    await visit.open('/order/store/5/mode/dinein?memberId=101');
    await noServicePanel(visit).waitFor();
    // Lets the answers come in before comparing, so that a reason replaced by a late one would be
    // noticed.
    await visit.settled();
    await eventually(() => noServicePanel(visit).innerText(), reason);

    await followLink(visit, '/order/store/6/mode/dinein');
    await tapItem(visit, 'Congee');
    await cartShows(visit, 1, '$ 30');

    // Nor does the open store lend its mode bar to the shut one.
    await followLink(visit, '/order/store/5/mode/dinein');
    await noServicePanel(visit).waitFor();
    await eventually(() => modeBar(visit).innerText(), '');
  },
  at('09:00'),
);

journey(
  'days that come late leave an open dish alone, and days or times that fail are asked for again',
  async (visit) => {
    const { page, backend } = visit;
    // With quick adding off, a tap on a dish opens its dialog, which this journey needs as the
    // thing not to be disturbed.
    const menu = { settings: { quickAlacarte: false } };
    const store = serveDemo(visit, { store: ORDERS_AHEAD, menu });
    const openTimes = () => modeBar(visit).locator('.time').getByRole('button').click();
    const dish = page.getByRole('dialog').getByRole('heading', { name: 'Noodles' });
    await openMenu(visit);
    // Changes the record the backend serves after the menu has loaded, so the page can learn of it
    // only from a later answer.
    store['closed'] = true;
    // Holds the answer back until release is called, which leaves time to abandon the selection
    // and open a dish first.
    const release = backend.faults.hold('slots.json');
    await openTimes();
    await timeSelection(visit).waitFor();
    await page.goBack();
    await timeSelection(visit).waitFor({ state: 'detached' });
    await tapItem(visit, 'Noodles');
    await dish.waitFor();
    release();
    // The late answer must neither raise an alert nor close the dish, so both are checked.
    await staysAway(visit, page.getByRole('alertdialog'));
    assert.equal(await dish.count(), 1);

    await page.goBack();
    // The store has to be open again, or the failures below would mix with its being closed.
    store['closed'] = false;
    backend.faults.fail('slots.json', { status: 503 });
    await openTimes();
    // Next the days come, and the times of the first one do not.
    backend.faults.delay('slots.json', 0);
    backend.faults.fail('slots.json', { status: 503 });
    // Two retries are needed: the first follows the failed days, the second the failed times.
    // After that the selection must work as usual.
    await dialogButton(visit, 'Try again').click();
    await alertSays(visit, 'Something went wrong');
    await dialogButton(visit, 'Try again').click();
    await chooseTime(visit, '14:00');
    await eventually(() => modeBar(visit).innerText(), /14:00/);
  },
);
