/** In a wallet's mini program, the visit begins with the wallet's member. */
import assert from 'node:assert/strict';
import { item } from '../../backend/seeds/brand/writing.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { IN_MINI_PROGRAM, installMiniProgram } from '../harness/containers.ts';
import { eventually, journey } from '../harness/journey.ts';
import {
  alertSays,
  goToCheckout,
  openCheckout,
  orderPageOpens,
  placeOrder,
  postedRecords,
  pressPayButton,
} from '../steps/checkout.ts';
import { dialogsAreClosed, mainButton } from '../steps/dialogs.ts';
import { memberOfDevice } from '../steps/member.ts';
import {
  address,
  cartShows,
  modeBar,
  openMenu,
  serveDemo,
  signInPage,
  TAKEAWAY,
  tapItem,
} from '../steps/menu.ts';
import { dialogButton, HOME, takesPressesAgain } from '../steps/page.ts';

const DELIVERY = '/order/store/5/mode/delivery?brandId=1';
const LOCKED_TABLE = '/order/store/70/mode/byod?spot=12&key=K1&catMode=false';

journey(
  'the container’s member is taken over, and leaves neither cart nor address to the wallet’s next user',
  async (visit) => {
    const { backend } = visit;
    await installMiniProgram(visit, 'alipay-hk');
    // Phone and member disagree on purpose: the phone belongs to 102, the member is 101. Ending up
    // with 101 shows that the container's member was used, and the empty list of aplogin requests
    // shows that the phone was not needed.
    backend.world.walletUser = { phone: '55120102', member: backend.world.signIn(members[0]!) };
    await openMenu(visit, DELIVERY);
    await eventually(() => memberOfDevice(visit), 101);
    assert.deepEqual(backend.requestsTo('aplogin'), []);
    // Only now: the menu looks for it in the book of whoever is there, and does not wait for the wallet.
    await openMenu(visit, `${DELIVERY}&addressId=1`);
    await eventually(() => modeBar(visit).innerText(), /Home/);
    await tapItem(visit, 'Steamed rice');
    await cartShows(visit, 1, '$ 10');
    await visit.settled();

    // On the home page nothing of the order has been read yet.
    backend.world.walletUser = { phone: '55120102', member: backend.world.signIn(members[1]!) };
    await visit.open(HOME);
    await eventually(() => memberOfDevice(visit), 102);
    // This address has no addressId, so a label other than "Choose an address" would come from
    // what the former member left behind. The empty cart is checked for the same reason.
    await openMenu(visit, DELIVERY);
    await eventually(() => modeBar(visit).innerText(), /Choose an address/);
    await cartShows(visit, 0, '$ 0');
  },
  IN_MINI_PROGRAM,
);

journey(
  'the wallet’s code signs in a guest who has begun to order, and the cart stays',
  async (visit) => {
    const { page, backend } = visit;
    // Noodles cost a guest $ 50 and a member $ 45, because the rule gives members price level 2.
    // The cart's total therefore tells whose prices apply.
    serveDemo(visit, {
      items: [item('i1', 'Noodles', 50, { price2: 45 })],
      menu: {
        priceRules: [{ users: ['member'], level: 2 }],
        settings: { quickAlacarte: false },
      },
    });
    await installMiniProgram(visit, 'alipay-hk');
    // With a phone and no member, the wallet has to be asked through aplogin. Holding that answer
    // leaves the visitor a guest until answer() is called.
    backend.world.walletUser = { phone: '55120102' };
    const answer = backend.faults.hold('aplogin');
    await openMenu(visit, `${TAKEAWAY}&alipayAppId=2021`);
    await tapItem(visit, 'Noodles');
    await mainButton(visit).click();
    await cartShows(visit, 1, '$ 50');
    await dialogsAreClosed(visit);

    // The next dish is still in its dialog, at the guest's price.
    await tapItem(visit, 'Noodles');
    await mainButton(visit).waitFor();
    // Listening starts before the answer is released, or the response could pass unnoticed.
    // Settling then lets the sign-in take effect while the dish's dialog is still open.
    const answered = page.waitForResponse(/aplogin/);
    answer();
    await answered;
    await visit.settled();
    await mainButton(visit).click();
    // Two portions at $ 45 make $ 90. Had the open dialog kept the guest's price, the total would
    // be $ 95; had neither portion been repriced, $ 100.
    await cartShows(visit, 2, '$ 90');
    assert.equal(await memberOfDevice(visit), 102);
    const { appId, brandId, container } = backend.requestsTo('aplogin')[0]!.params;
    assert.deepEqual([appId, brandId, container], ['2021', '1', 'alipay-hk']);

    await page.reload();
    // After a reload the wallet is asked a second time. It names the same member, so the cart must
    // stay.
    await eventually(() => backend.requestsTo('aplogin').length, 2);
    await visit.settled();
    await cartShows(visit, 2, '$ 90');
  },
  IN_MINI_PROGRAM,
);

journey(
  'the wallet’s next user who is at the checkout already comes back to the menu, unless he has ordered',
  async (visit) => {
    const { page, backend } = visit;
    await installMiniProgram(visit, 'alipay-hk');
    const menu = `${TAKEAWAY}&alipayAppId=2021`;
    // Brings the next user as far as the checkout while the device still has the former member.
    // The wallet's answer is held before the menu opens, and the returned function releases it, so
    // that the caller chooses the moment.
    const orderAgain = async (phone: string) => {
      backend.world.walletUser = { phone };
      const answer = backend.faults.hold('aplogin');
      await openMenu(visit, menu);
      await tapItem(visit, 'Steamed rice', 3);
      await goToCheckout(visit);
      return answer;
    };
    backend.world.walletUser = { phone: '55120101' };
    await openMenu(visit, menu);
    await eventually(() => memberOfDevice(visit), 101);

    // Here the answer arrives before anything is ordered: the member changes from 101 to 102, the
    // cart is emptied, and the checkout gives way to the menu.
    const answer = await orderAgain('55120102');
    answer();
    await alertSays(visit, "The cart was another member's");
    await eventually(() => memberOfDevice(visit), 102);
    assert.equal(address(visit).path, '/order/store/5/mode/takeaway');
    await cartShows(visit, 0, '$ 0');

    const lateAnswer = await orderAgain('55120101');
    // Holding the order's answer too puts the wallet's answer in the middle of ordering. Waiting
    // for one posted record makes sure that the order has reached the backend before lateAnswer()
    // is called.
    const taken = backend.faults.hold('order.json');
    await placeOrder(visit);
    await eventually(() => postedRecords(visit).length, 1);
    const answered = page.waitForResponse(/aplogin/);
    lateAnswer();
    await answered;
    // As long as a button would, nobody acts on the answer.
    await takesPressesAgain(visit);
    // The order is still under way, so the device has to stay with 102. The change to 101 may
    // follow once the order's page is open.
    assert.equal(await memberOfDevice(visit), 102);
    taken();
    await orderPageOpens(visit);
    await eventually(() => memberOfDevice(visit), 101);
  },
  IN_MINI_PROGRAM,
);

journey(
  'an order of which only the answer was lost is found before the wallet’s next user is here',
  async (visit) => {
    const { page, backend } = visit;
    await installMiniProgram(visit, 'alipay-hk');
    backend.world.walletUser = { phone: '55120101' };
    await openMenu(visit, `${TAKEAWAY}&alipayAppId=2021`);
    await eventually(() => memberOfDevice(visit), 101);

    backend.world.walletUser = { phone: '55120102' };
    const answer = backend.faults.hold('aplogin');
    await openMenu(visit, `${TAKEAWAY}&alipayAppId=2021`);
    await tapItem(visit, 'Steamed rice', 3);
    await goToCheckout(visit);
    // The order arrives, but its answer cannot be read. The failing history closes the other way
    // to learn of it, so the checkout has to say that it could not confirm the order.
    backend.faults.spoil('menu/order.json', 'malformed');
    backend.faults.fail('menu/history.json', { status: 500 });
    await placeOrder(visit);
    await alertSays(visit, 'We could not confirm this.');
    const answered = page.waitForResponse(/aplogin/);
    answer();
    await answered;
    await takesPressesAgain(visit);
    // As long as the order's fate is open, the wallet's answer must not replace 101.
    assert.equal(await memberOfDevice(visit), 101);
    // Going back ends on the page of the order, not on the menu: the history request can succeed
    // now, as its one failure is used up. The next member takes over after that.
    await page.goBack();
    await orderPageOpens(visit);
    await eventually(() => memberOfDevice(visit), 102);
  },
  IN_MINI_PROGRAM,
);

journey(
  'a member of the wallet whose session has ended orders in a new one',
  async (visit) => {
    const { page, backend } = visit;
    await installMiniProgram(visit, 'alipay-hk');
    backend.world.walletUser = { phone: '55120102' };
    const menu = `${TAKEAWAY}&alipayAppId=2021`;
    await openMenu(visit, menu);
    await eventually(() => memberOfDevice(visit), 102);

    // The backend forgets its sessions while the device still remembers member 102. Holding
    // session.json then makes the wallet's answer arrive before the session's, the harder order of
    // the two.
    backend.world.sessions.clear();
    const session = backend.faults.hold('session.json');
    const answered = page.waitForResponse(/aplogin/);
    await visit.open(menu);
    await answered;
    await visit.settled();
    session();
    await tapItem(visit, 'Steamed rice');
    await visit.settled();
    assert.equal(await memberOfDevice(visit), 102);

    // The cart is still his, also if it is the next user for whom the wallet answers.
    backend.world.sessions.clear();
    backend.world.walletUser = { phone: '55120101' };
    await openMenu(visit, menu);
    await eventually(() => memberOfDevice(visit), 101);
    // The dish was put in the cart by 102, so 101 must not find it.
    await cartShows(visit, 0, '$ 0');
  },
  IN_MINI_PROGRAM,
);

journey(
  'a brand that serves members only need not ask whom the wallet signs in',
  async (visit) => {
    const { backend } = visit;
    serveDemo(visit);
    backend.world.configure({ mandatoryLogin: true });
    await installMiniProgram(visit, 'alipay-hk');
    backend.world.walletUser = { phone: '55120102' };
    // While the wallet's answer is held, the sign-in page shows, as nobody may order unnamed here.
    // On release it has to go by itself: no field is filled and no button pressed.
    const answer = backend.faults.hold('aplogin');
    await visit.open(`${TAKEAWAY}&alipayAppId=2021`);
    await signInPage(visit).waitFor();
    answer();
    await signInPage(visit).waitFor({ state: 'detached' });
    await tapItem(visit, 'Noodles');
    await cartShows(visit, 1, '$ 48');
  },
  IN_MINI_PROGRAM,
);

journey(
  'a guest for whom neither speaks orders at the table all the same',
  async (visit) => {
    const { page, backend } = visit;
    await installMiniProgram(visit, 'alipay-hk');
    // Neither source is of use: the phone belongs to no account and the member's session is
    // unknown to the backend.
    backend.world.walletUser = { phone: '5', member: { ...members[0], sessionId: 'ended' } };
    await openCheckout(visit, undefined, LOCKED_TABLE);
    // Paying waits until the wallet has been asked, so that the attempt is part of what the order
    // has to survive.
    await eventually(() => backend.requestsTo('aplogin').length, 1);
    await pressPayButton(visit);
    // This table's checkout asks for a passcode before it lets the order go.
    await page.locator('app-passcode-dialog input').fill('1234');
    await dialogButton(visit, 'Confirm').click();
    await orderPageOpens(visit);
    assert.equal(postedRecords(visit).length, 1);
    // A session that has ended must not make the guest appear as its member.
    assert.notEqual(await memberOfDevice(visit), 101);
  },
  IN_MINI_PROGRAM,
);

journey(
  'a link to a member page leads to sign-in, also where the brand names no home page',
  async (visit) => {
    // An empty navigation leaves no home page to fall back on beneath the sign-in page.
    visit.backend.world.configure({ nav: {} });
    await visit.open('/crm/brand/1/ewallet/top-up');
    await signInPage(visit).waitFor();
  },
  { inside: 'wallet' },
);
