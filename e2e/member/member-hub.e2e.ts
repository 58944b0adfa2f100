/** The member hub: what it shows of a member, and where it leads. */
import assert from 'node:assert/strict';
import { members } from '../../backend/seeds/members/members.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import { tab } from '../steps/home.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { signIn, signInPage } from '../steps/menu.ts';
import { dialogButton, HOME, leadsTo, localUrl, pageButton } from '../steps/page.ts';
import { scanned } from '../steps/qr-code.ts';

const HUB = '/app/membership/brand/1/membershiphub';
/**
 * The hour decides the greeting, and noon already counts as afternoon. The offset ties it to one
 * moment, whatever the zone of the machine.
 */
const NOON = { time: '2026-01-05T12:00+08:00' };
const [, sam] = members;

const hub = ({ page }: Visit) => page.locator('app-membership-hub');

/**
 * Guests have ids from 9000 on, and members such as 101 lie below. A device that has nobody yet
 * counts as 0, so it is not taken for a guest.
 */
const isGuest = async (visit: Visit) => ((await memberOfDevice(visit)) ?? 0) >= 9000;

journey('only a member gets to the membership, and signs in on the way', async (visit) => {
  const { page } = visit;
  await visit.open(HOME);
  await tab(visit, 'Membership').click();
  await signInPage(visit).waitFor();
  // The part in brackets is a second outlet of the router: the sign-in lies over the home page,
  // which keeps its own address.
  assert.equal(localUrl(visit), '/app/home/brand/1(modal:auth/login/brand/1)');

  await signIn(visit, 101);
  // The sign-in goes on to the page that the tab had asked for. The end of the pattern shuts out
  // pages below it, such as the hub.
  await eventually(() => localUrl(visit), /^\/app\/membership\/brand\/1(\?|$)/);
  const card = page.locator('app-membership-page');
  await card.getByText('Mei Chan').waitFor();
  await card.getByText('1280').waitFor();

  // The wait has to begin before the press, or the new window could open unnoticed. The promise is
  // awaited afterwards.
  const opened = page.waitForEvent('popup');
  await card.getByRole('button', { name: 'Privileges' }).click();
  assert.match((await opened).url(), /privileges\.html$/);
});

journey(
  'the hub greets its member, shows the code for the counter, and leads to the account',
  async (visit) => {
    const { page } = visit;
    await beSignedIn(visit, sam);
    await visit.open(HUB);
    // The texts are compared as a whole, so 100 is not found within a longer number. The 1360 is
    // what is missing to the next level: 2000 - 640, the figures that the desktop shows.
    for (const text of ['Good afternoon', 'Sam Lee', '100', '$ 1360 more to Gold']) {
      await hub(visit).getByText(text, { exact: true }).waitFor();
    }
    await assertAccessible(visit, 'app-membership-hub');

    await pageButton(visit, 'My code').click();
    const sheet = page.getByRole('dialog', { name: /Show this code/ });
    await sheet.getByText('88014102').waitFor();
    // The picture is really decoded. It holds another text than the number that is written on the
    // sheet.
    await eventually(() => scanned(sheet), 'member-102');
    await dialogButton(visit, 'Close').click();
    // The sheet has to be gone before the buttons of the hub are tried.
    await sheet.waitFor({ state: 'detached' });

    // Each pair is the name of a button and the address it leads to, with the hub as the place to
    // start from.
    await leadsTo(hub(visit), HUB, [
      ['History', '/app/membership/brand/1/transaction-history'],
      ['Rewards', '/app/rewards/brand/1'],
      ['E-stamps', '/app/estamps/brand/1'],
      ['Privileges', `${HUB}(modal:auth/privilege/brand/1)`],
      ['Invite', '/app/membership/brand/1/referral'],
      ['Give points', '/app/membership/brand/1/share-points'],
      ['My orders', '/app/reorder/brand/1'],
      ['Personal details', '/app/membership/brand/1/profile'],
      ['Addresses', '/app/membership/brand/1/address'],
      ['Payment methods', '/app/membership/brand/1/paymentMethods'],
      ['Settings', '/app/settings/brand/1'],
      ['Help', '/app/membership/brand/1/help'],
    ]);
  },
  NOON,
);

journey(
  'on a desktop, the hub is a band whose tabs lead from page to page',
  async (visit) => {
    const { page } = visit;
    await beSignedIn(visit, sam);
    await visit.open(HUB);
    for (const text of ['Good afternoon', 'Sam Lee', '100', '640 / 2000']) {
      await hub(visit).getByText(text, { exact: true }).waitFor();
    }
    await assertAccessible(visit, 'app-membership-hub');

    // E-stamps comes a second time to show that the tab still works after the privileges have been
    // open over the hub.
    await leadsTo(hub(visit), HUB, [
      ['E-stamps', '/app/estamps/brand/1'],
      ['Privileges', `${HUB}(modal:crm/brand/1/membership/privilege)`],
      ['E-stamps', '/app/estamps/brand/1'],
    ]);

    // Each page has the band again.
    await pageButton(visit, 'History').click();
    await page.locator('app-transaction-history').waitFor();
    await pageButton(visit, 'More').click();
    await page.getByRole('menuitem', { name: 'Personal details' }).click();
    // On a desktop some names lead to other addresses than on a phone: this one, and 'My orders'
    // below.
    await eventually(() => localUrl(visit), '/crm/brand/1/membership/profile?back=true');
    await page.locator('app-preview-profile-page').waitFor();
    await pageButton(visit, 'More').click();
    await page.getByRole('menuitem', { name: 'Inbox' }).click();
    await eventually(() => localUrl(visit), '/app/inbox/brand/1');
    await page.getByText('Choose a message to read it').waitFor();
    await pageButton(visit, 'More').click();
    await page.getByRole('menuitem', { name: 'My orders' }).click();
    await eventually(() => localUrl(visit), '/app/ordering/brand/1');
  },
  { ...NOON, viewport: DESKTOP },
);

journey('whose session has ended signs in again, and reads on', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  await visit.open(HUB);
  await pageButton(visit, 'History').waitFor();
  // Requests that are still under way would meet the ended session too early. Once all is quiet,
  // it is the press on 'History' that finds out.
  await visit.settled();
  // The sessions end at the backend alone. The page still takes the member for signed in until an
  // answer tells it otherwise.
  backend.world.sessions.clear();
  await pageButton(visit, 'History').click();
  await page.getByText('Your session has ended').waitFor();
  await pageButton(visit, 'OK').click();
  await signIn(visit, 101);
  const history = page.locator('app-transaction-history');
  await history.locator('app-activity-history').waitFor();
  // After the new sign-in the member is where the press was meant to lead, with the history
  // loaded.
  assert.equal(localUrl(visit), '/app/membership/brand/1/transaction-history');
});

journey('an answer about a member who has signed out brings nobody back', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit, sam);
  // Held before the hub opens, so the question about Sam is still unanswered while Sam signs out.
  // The answer is let go once the sign-out is done.
  const release = backend.faults.hold('crm/member.json');
  await visit.open(HUB);
  await pageButton(visit, 'Sign out').click();
  await dialogButton(visit, 'OK').click();
  await page.getByText('You have signed out').waitFor();
  release();

  await eventually(() => isGuest(visit), true);
  await page.reload();
  await tab(visit, 'Membership').waitFor();
  // Asked again after a reload, because the late answer could also have left Sam in what the
  // device keeps.
  await eventually(() => isGuest(visit), true);
});

journey(
  'after a sign-out, Back and a reload do not use the link of who has left',
  async (visit) => {
    const { page, backend } = visit;
    // The token in the address signs in member 101 without any form, so each return to this
    // address could do it again.
    const link = '/crm/brand/1/home?token=MTAx';
    backend.world.init.context['ads'] = [];
    await visit.open(link);
    await eventually(() => memberOfDevice(visit), 101);
    await tab(visit, 'Membership').click();
    await pageButton(visit, 'Sign out').click();
    await dialogButton(visit, 'OK').click();
    await eventually(() => isGuest(visit), true);

    await page.getByText('You have signed out').waitFor();
    for (let steps = 0; steps < 2; steps++) {
      // Each page may finish before the next step back, so that a page that navigates while it
      // loads does not upset the count of two steps.
      await visit.settled();
      await page.goBack();
    }
    await eventually(() => localUrl(visit), link);
    // Waits until all is quiet and then looks once. With eventually, the check could pass before a
    // late sign-in by the token had come.
    const asGuest = async () => {
      await pageButton(visit, 'Join').waitFor();
      await visit.settled();
      assert.equal(await isGuest(visit), true);
    };
    await asGuest();
    await page.reload();
    await asGuest();

    // Opened anew it counts, also for who reloads before the answer has come.
    const isAsked = page.waitForRequest(/store.login\.json/);
    // The sign-in gets no answer at all. A link must not count as used just because it was sent:
    // after the reload it has to sign in 101.
    backend.faults.fail('/login.json', 'silence');
    await visit.open(link);
    await isAsked;
    await page.reload();
    await eventually(() => memberOfDevice(visit), 101);
  },
);
