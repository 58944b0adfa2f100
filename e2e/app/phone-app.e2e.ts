import assert from 'node:assert/strict';
import { item } from '../../backend/seeds/brand/writing.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { installShell } from '../harness/shell.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays, chooseMethod, goToCheckout, placeOrder } from '../steps/checkout.ts';
import { showMenuFirst, startOrder, tab } from '../steps/home.ts';
import { beSignedIn } from '../steps/member.ts';
import {
  address,
  cartShows,
  modeBar,
  openMenu,
  serveDemo,
  signIn,
  TAKEAWAY,
  tapItem,
  tile,
} from '../steps/menu.ts';
import { openDemoBill } from '../steps/orders.ts';
import { HOME, pageButton, staysAway } from '../steps/page.ts';
import { atProvider } from '../steps/payment.ts';

/**
 * The session is kept as JSON, so it is parsed; a missing entry becomes null instead of an error.
 */
const session = ({ page }: Visit) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('session') ?? 'null'));

journey(
  'the phone app asks for the region on its first start only, and leads home',
  async (visit) => {
    const { page, backend } = visit;
    // With a home address of its own, the brand would send the bare one on.
    backend.world.init.context['domain'] = {};
    const shell = await installShell(visit, { platform: 'android' });
    await visit.open('/');
    await pageButton(visit, '澳門').waitFor();
    await assertAccessible(visit);
    assert.equal(address(visit).path, '/');
    assert.notEqual(shell.callsOf('splashScreen.hide').length, 0);

    // Choosing a region must replace the entry in the history. If the count grew, the phone's back
    // button would lead from home to the question again.
    const entries = await page.evaluate(() => history.length);
    await pageButton(visit, '澳門').click();
    await tab(visit, '點餐').waitFor();
    assert.equal(address(visit).path, HOME);
    assert.equal(await page.evaluate(() => history.length), entries);
    // The latest request counts, since an earlier one may have gone out before the region was
    // known.
    assert.match(backend.requestsTo('init.json').at(-1)?.url ?? '', /country=MO/);

    // The same bare address now leads straight home, because the region has been remembered.
    await visit.open('/');
    await tab(visit, '點餐').waitFor();
    assert.equal(address(visit).path, HOME);

    // Home is the first page of the app, so the phone's back button offers to leave.
    shell.emit('backButton');
    await page.locator('app-alert-dialog .button.primary').click();
    await eventually(() => shell.callsOf('app.exitApp').length, 1);
  },
  { firstStart: true },
);

journey('the host app orders in the container, and takes who signed in there', async (visit) => {
  const { world } = visit.backend;
  Object.assign(world.init.context, { domain: { name: 'order.example' } });
  world.configure({ app: { useSdkForOrderingInApp: true } });
  showMenuFirst(visit);
  // Stands for the time the container is open. It stays pending until the journey resolves it, so
  // the host's own page can be looked at in between.
  const finished = Promise.withResolvers();
  const shell = (await installShell(visit)).answer('core.getFinishData', () => finished.promise);
  await visit.open('/');
  await pageButton(visit, 'Hong Kong').click();
  await startOrder(visit);
  await eventually(() => shell.callsOf('core.openBrowser').length, 1);
  assert.partialDeepStrictEqual(shell.callsOf('core.openBrowser')[0], {
    url: 'https://order.example/order/store/5/mode/takeaway?brandId=1&mode=takeaway&locale=en',
    member: { deviceId: 'phone-1', language: 'en', isGuest: true },
  });
  assert.equal(address(visit).path, '/app/ordering/brand/1');

  // The member travels as JSON text inside the closing data. The name MEI is the session that the
  // host has to hold afterwards.
  const byodMemberStr = JSON.stringify(world.signIn(members[0], 'MEI'));
  finished.resolve({ closedData: { byodMemberStr } });
  await eventually(() => session(visit), 'MEI');
});

journey('who signs in inside the container outlasts a payment page', async (visit) => {
  const { page, backend } = visit;
  // Level 2 is for members, so the same dish costs a guest 50 and a member 45. The amount in the
  // cart thus tells whose session the menu is using.
  serveDemo(visit, {
    items: [item('i1', 'Noodles', 50, { price2: 45, tags: ['Hot'] })],
    menu: {
      priceRules: [{ users: ['member'], level: 2 }],
      badges: [{ id: 1, name: 'Hot', filter: true }],
    },
  });
  // On a tab's own page the bar offers the way out of the container.
  const tabbar = [{ route: '#ordering', sdkMatch: '/order/store' }];
  backend.world.configure({ nav: { tabbar } });
  const { sessionId } = backend.world.signInGuest('host-phone');
  // These answers are text in the form {key=value}, not JSON, while the next journey answers with
  // objects. The application has to read both.
  const shell = (await installShell(visit, { container: true }))
    .answer('core.getMember', {
      member: `{sessionId=${sessionId}, deviceId=host-phone, isGuest=true, language=en}`,
    })
    .answer('core.getDeeplink', { deeplink: '{addItemId=i1}' });
  // The deep link names the dish i1, which brings up this dialog without a tap.
  const offer = page.locator('mat-dialog-container').filter({ hasText: 'Noodles' });

  await visit.open(TAKEAWAY);
  await offer.getByRole('button', { name: 'Add' }).click();
  await cartShows(visit, 1, '$ 50');
  assert.equal(await session(visit), sessionId);
  await pageButton(visit, 'Got it').click();
  await pageButton(visit, 'Coupons').click();
  await signIn(visit);
  await cartShows(visit, 1, '$ 45');
  // Remembered to tell the member's session from the guest's, which the host keeps offering after
  // the next page load.
  const ownSession = await session(visit);

  // The way back from a payment page is a new page load.
  await openMenu(visit);
  await visit.settled();
  assert.equal(address(visit).path, '/order/store/5/mode/takeaway');
  // The host still answers with its guest, yet the session of the one who signed in here has to
  // win.
  assert.equal(await session(visit), ownSession);
  await eventually(() => tile(visit, 'Noodles').locator('.money').last().innerText(), '$ 45');
  // The deep link has done its work on the first load; a second offer would put the dish into the
  // cart twice.
  await staysAway(visit, offer);

  // Gives one truth value for each closing of the container: whether it carried the member's
  // session. The first closing has to, the second must not, hence [true, false].
  const handedBack = () =>
    shell.callsOf('core.finish').map((record) => JSON.stringify(record).includes(ownSession));
  await pageButton(visit, 'Back to the app').click();
  await eventually(handedBack, [true]);
  await pageButton(visit, 'Back to the app').click();
  await eventually(handedBack, [true, false]);
});

journey('a new container waits for a slow host app, whoever signed in last time', async (visit) => {
  const { page, backend } = visit;
  serveDemo(visit);
  const { sessionId } = backend.world.signInGuest('host-phone');
  // One promise answers both questions, so the page learns neither the guest nor the dish until
  // the host is ready.
  const hostAnswers = Promise.withResolvers();
  const shell = (await installShell(visit, { container: true }))
    .answer('core.getMember', () => hostAnswers.promise)
    .answer('core.getDeeplink', () => hostAnswers.promise);
  // Leaves a member from last time in the phone's storage, whom the page could wrongly take up
  // while the host is silent.
  const lastTime = backend.world.signIn(members[0]);
  const record = { member: lastTime, session: lastTime['sessionId'] };
  shell.stored.set('type=member&crm=tessaly', JSON.stringify(record));

  await visit.open(TAKEAWAY);
  await page.locator('app-order-toolbar').waitFor();
  await visit.settled();
  // The toolbar is already there, but no session may be asked of the back end before the host has
  // said who is ordering.
  assert.deepEqual(backend.requestsTo('menu/session.json'), []);

  hostAnswers.resolve({ member: { sessionId, isGuest: true }, deeplink: { addItemId: 'i1' } });
  await page.locator('mat-dialog-container').getByRole('button', { name: 'Add' }).click();
  await cartShows(visit, 1, '$ 48');
  assert.equal(await session(visit), sessionId);
});

journey(
  'a host app that shows orders itself gets a paid bill, and the cart waits',
  async (visit) => {
    const { backend } = visit;
    serveDemo(visit, { store: { modes: ['takeaway', 'byod', 'checkout'] } });
    const { sessionId } = backend.world.signInGuest('host-phone');
    // Text again, though inside an object. What the host sent in here comes back in the closing
    // data, joined by the order and its store.
    const closedData = JSON.stringify({ toAppDetailPage: true });
    const shell = (await installShell(visit, { container: true })).answer('core.getMember', {
      member: { sessionId, isGuest: true, closedData },
    });
    // Counts the stored carts that hold the noodles. The entries are read from the shell's
    // storage, not from the page's.
    const savedCarts = () =>
      [...shell.stored].filter(
        ([key, cart]) => key.startsWith('type=order') && cart.includes('Noodles'),
      ).length;
    await openMenu(visit);
    await tapItem(visit, 'Noodles');
    await eventually(savedCarts, 1);

    await openDemoBill(visit);
    await chooseMethod(visit, 'GCash');
    await placeOrder(visit);
    await atProvider(visit, 'Pay', '$ 48');
    await eventually(() => shell.callsOf('core.finish').length, 1);
    // The keys come in the order in which they were added, so the last one is the newest order.
    const [orderId] = [...backend.world.orders.keys()].slice(-1);
    assert.partialDeepStrictEqual(shell.callsOf('core.finish'), [
      { closedData: { toAppDetailPage: true, orderId, storeId: '5' } },
    ]);
    // The bill was a different order from the cart, so paying it must leave the noodles where they
    // were.
    assert.equal(savedCarts(), 1);
  },
);

journey(
  'the delivery address that was chosen in the host app outlasts a cancelled payment',
  async (visit) => {
    await beSignedIn(visit);
    await openMenu(visit, '/order/store/5/mode/delivery?brandId=1&addressId=1');
    await eventually(() => modeBar(visit).innerText(), /Home/);
    await tapItem(visit, 'Steamed rice', 8);
    await goToCheckout(visit);
    await chooseMethod(visit, 'GCash');
    await placeOrder(visit);
    await atProvider(visit, 'Cancel');
    await alertSays(visit, 'The payment was cancelled.');
    // Eight portions at 10 each make 80, so the cart has come back whole from the payment page
    // along with its address.
    await cartShows(visit, 8, '$ 80');
    await eventually(() => modeBar(visit).innerText(), /Home/);
  },
  { inside: 'container' },
);
