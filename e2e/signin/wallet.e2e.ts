/** In a wallet's mini program, the visit begins with the wallet's member. */
import assert from 'node:assert/strict';
import { item } from '../../backend/seeds/brand/writing.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { IN_MINI_PROGRAM, installMiniProgram } from '../harness/containers.ts';
import { eventually, journey } from '../harness/journey.ts';
import { openCheckout, orderPageOpens, postedRecords, pressPayButton } from '../steps/checkout.ts';
import { dialogsAreClosed, mainButton } from '../steps/dialogs.ts';
import { memberOfDevice } from '../steps/member.ts';
import {
  cartShows,
  modeBar,
  openMenu,
  serveDemo,
  signInPage,
  TAKEAWAY,
  tapItem,
} from '../steps/menu.ts';
import { dialogButton, HOME } from '../steps/page.ts';

const DELIVERY = '/order/store/5/mode/delivery?brandId=1';
const LOCKED_TABLE = '/order/store/70/mode/byod?spot=12&key=K1&catMode=false';

journey(
  'the container’s member is taken over, and leaves neither cart nor address to the wallet’s next user',
  async (visit) => {
    const { backend } = visit;
    await installMiniProgram(visit, 'alipay-hk');
    backend.world.walletUser = { phone: '55120102', member: backend.world.signIn(members[0]!) };
    await openMenu(visit, `${DELIVERY}&addressId=1`);
    await eventually(() => memberOfDevice(visit), 101);
    assert.deepEqual(backend.requestsTo('aplogin'), []);
    await eventually(() => modeBar(visit).innerText(), /Home/);
    await tapItem(visit, 'Steamed rice');
    await cartShows(visit, 1, '$ 10');
    await visit.settled();

    // On the home page nothing of the order has been read yet.
    backend.world.walletUser = { phone: '55120102', member: backend.world.signIn(members[1]!) };
    await visit.open(HOME);
    await eventually(() => memberOfDevice(visit), 102);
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
    serveDemo(visit, {
      items: [item('i1', 'Noodles', 50, { price2: 45 })],
      menu: {
        priceRules: [{ users: ['member'], level: 2 }],
        settings: { quickAlacarte: false },
      },
    });
    await installMiniProgram(visit, 'alipay-hk');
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
    const answered = page.waitForResponse(/aplogin/);
    answer();
    await answered;
    await visit.settled();
    await mainButton(visit).click();
    await cartShows(visit, 2, '$ 90');
    assert.equal(await memberOfDevice(visit), 102);
    const { appId, brandId, container } = backend.requestsTo('aplogin')[0]!.params;
    assert.deepEqual([appId, brandId, container], ['2021', '1', 'alipay-hk']);

    await page.reload();
    await eventually(() => backend.requestsTo('aplogin').length, 2);
    await visit.settled();
    await cartShows(visit, 2, '$ 90');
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
    backend.world.walletUser = { phone: '5', member: { ...members[0], sessionId: 'ended' } };
    await openCheckout(visit, undefined, LOCKED_TABLE);
    await eventually(() => backend.requestsTo('aplogin').length, 1);
    await pressPayButton(visit);
    await page.locator('app-passcode-dialog input').fill('1234');
    await dialogButton(visit, 'Confirm').click();
    await orderPageOpens(visit);
    assert.equal(postedRecords(visit).length, 1);
    assert.notEqual(await memberOfDevice(visit), 101);
  },
  IN_MINI_PROGRAM,
);

journey(
  'a link to a member page leads to sign-in, also where the brand names no home page',
  async (visit) => {
    visit.backend.world.configure({ nav: {} });
    await visit.open('/crm/brand/1/ewallet/top-up');
    await signInPage(visit).waitFor();
  },
  { inside: 'wallet' },
);
