/** A member whose session has ended, and who has a new one before he closes the message about it. */
import assert from 'node:assert/strict';
import { members } from '../../backend/seeds/members/members.ts';
import { IN_MINI_PROGRAM, installMiniProgram } from '../harness/containers.ts';
import { eventually, journey } from '../harness/journey.ts';
import { installShell } from '../harness/shell.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { leaveOutPopups } from '../steps/home.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { followLink, openMenu, signIn, TAKEAWAY, tile } from '../steps/menu.ts';
import { pageButton } from '../steps/page.ts';

/**
 * Both addresses already carry a query, so the first journeys can append "&alipayAppId=2021" to
 * any of the three places.
 */
const TABLE = '/home/store/6?mode=byod&spot=5&key=K9';
const MEMBERSHIP = '/app/membership/brand/1?back=true';

/**
 * The two refusals differ in their messages as well as their statuses, so a wait for one dialog is
 * not met by the other.
 */
const expired = { status: 406, message: 'Your session has expired.' };
const ended = { status: 401, message: 'Your session has ended.' };

/**
 * Waits for the message and presses nothing, so the dialog stays open while the journey lets the
 * new sign-in through behind it.
 */
const tells = ({ page }: Visit, { message }: typeof expired) =>
  page.getByRole('alertdialog').filter({ hasText: message }).waitFor();

/** Where the back end refuses what, and what the member gets there all the same. */
const PLACES: [
  page: string,
  address: string,
  request: string,
  refusal: typeof expired,
  served: (visit: Visit) => Promise<void>,
][] = [
  ['the menu', TAKEAWAY, 'menu/store', expired, (visit) => tile(visit, 'Steamed rice').waitFor()],
  ['a table', TABLE, 'menu/store', expired, (visit) => pageButton(visit, 'Order now').waitFor()],
  ['the account', MEMBERSHIP, 'crm/member.json', ended, (visit) => visit.settled()],
];

// Registers one journey for each row of the table.
for (const [page, address, request, refusal, served] of PLACES) {
  journey(
    `the wallet signs its member in anew, and OK at ${page} leaves him signed in`,
    async (visit) => {
      const { backend } = visit;
      await installMiniProgram(visit, 'alipay-hk');
      backend.world.walletUser = { phone: '55120102' };
      await openMenu(visit, `${TAKEAWAY}&alipayAppId=2021`);
      await eventually(() => memberOfDevice(visit), 102);

      // The back end forgets the session after the device has been seen with member 102, so the
      // next visit starts from a session that was good a moment ago.
      backend.world.sessions.clear();
      // Both faults must stand before the address is opened. The refusal lasts until accept() is
      // called, and the answer to the new sign-in waits for answer(), so the message is certain to
      // come first.
      const accept = backend.faults.fail(request, refusal, Infinity);
      const answer = backend.faults.hold('aplogin');
      await visit.open(`${address}&alipayAppId=2021`);
      await tells(visit, refusal);
      // The refusal is lifted before the sign-in is answered, so whatever the page asks for with
      // the new session is served.
      accept();
      answer();
      await eventually(() => memberOfDevice(visit), 102);
      await alertSays(visit, refusal.message);
      await served(visit);
      // The wait above ended as soon as 102 was there. This second look comes after the message
      // has been dealt with, and catches a sign-out that followed it.
      assert.equal(await memberOfDevice(visit), 102);
    },
    IN_MINI_PROGRAM,
  );
}

journey('a member who has signed in anew in another tab is here as well', async (visit) => {
  const { page, backend, url } = visit;
  leaveOutPopups(visit);
  await beSignedIn(visit);
  await openMenu(visit);

  backend.world.sessions.clear();
  // A second page of the same browser context shares its storage with the first. The object holds
  // nothing but that page, so it can be given to steps that need only the page, and not to one
  // that reads the back end.
  const other = { page: await page.context().newPage() } as Visit;
  backend.faults.fail('crm/member.json', expired);
  await other.page.goto(`${url}/crm/brand/1/home`);
  await alertSays(other, expired.message);
  await signIn(other);
  // The sign-in took place in the other tab, but it is the first one that is asked here.
  await eventually(() => memberOfDevice(visit), 101);

  // The first tab is now refused although its member has a new session already. Closing the
  // message must keep 101 and let the menu load.
  const accept = backend.faults.fail('menu/store/6', expired, Infinity);
  await followLink(visit, '/order/store/6/mode/takeaway?brandId=1');
  await tells(visit, expired);
  accept();
  await alertSays(visit, expired.message);
  await page.locator('app-item-card').first().waitFor();
  assert.equal(await memberOfDevice(visit), 101);
});

journey('the host app hears that the session of its member has ended', async (visit) => {
  const { backend } = visit;
  // The session is made at the back end and reaches the application through the host's answer to
  // core.getMember, with no sign-in on the page.
  const { sessionId } = backend.world.signIn(members[0]!);
  const shell = (await installShell(visit, { container: true }))
    .answer('core.getMember', { member: { sessionId, isGuest: false } })
    .answer('core.getDeeplink', {});
  backend.faults.fail('menu/store', expired, Infinity);
  // The shell keeps its calls from one address to the next. The first address has index 0 and
  // expects one call in all, the second has index 1 and expects two, and the same index picks the
  // call that belongs to the address.
  for (const [times, address] of [TAKEAWAY, TABLE].entries()) {
    await visit.open(address);
    await alertSays(visit, expired.message);
    await eventually(() => shell.callsOf('core.finish').length, times + 1);
    assert.partialDeepStrictEqual(shell.callsOf('core.finish')[times], {
      closedData: { logout: true },
    });
  }
});
