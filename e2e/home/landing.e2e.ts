/** The pages that a table's code, a store's link and a food court's link lead to. */
import assert from 'node:assert/strict';
import { bindTable } from '../../backend/ordering/bound-table.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { leaveOutPopups } from '../steps/home.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { address, followLink, goOnAsGuest, signIn, signInPage } from '../steps/menu.ts';
import { dialogButton, localUrl, pageButton, staysAway } from '../steps/page.ts';

const TABLE = '/home/store/6?mode=byod&spot=5&key=K9';
const COURT = '/home/court/3';

/** Banners that turn would keep the accessibility check waiting. */
const CALM = { reducedMotion: 'reduce' } as const;

/**
 * Counts the requests that ask to bind the table, whatever came of them. Other requests to the
 * same address, without `isBindSpot`, are left out.
 */
const bindings = ({ backend }: Visit) =>
  backend.requestsTo('menu/session').filter(({ params }) => params['isBindSpot']).length;

/**
 * The spot and the key have to arrive in the menu just as the table's code gave them:
 * `spot=5&key=K9` becomes '5' and 'K9', as texts. `back` is added on the way.
 */
async function tableMenuOpens(visit: Visit): Promise<void> {
  await eventually(() => address(visit).path, '/order/store/6/mode/byod');
  const { spot, key, back } = address(visit).query;
  assert.deepEqual([spot, key, back], ['5', 'K9', 'true']);
}

journey(
  'from a table’s code to its menu, as a guest',
  async (visit) => {
    const { page, backend } = visit;
    // Holds the menu's answer back before the page asks for it. Otherwise the button that says it
    // is getting the menu could be gone before anybody looks.
    const release = backend.faults.hold('menu/store/6');
    await visit.open(TABLE);
    await page.getByRole('heading', { name: 'Half Moon Harbour' }).waitFor();
    await eventually(() => pageButton(visit, 'Getting the menu').isDisabled(), true);
    release();
    await pageButton(visit, 'Order now').waitFor();
    // Checked only now, when the menu has come and the page has its final button.
    await assertAccessible(visit);

    await pageButton(visit, 'Order now').click();
    await goOnAsGuest(visit);
    await tableMenuOpens(visit);
    await page.locator('app-item-card').first().waitFor();
    await eventually(() => page.getByRole('dialog').count(), 0);

    // The next round asks nothing.
    await page.goBack();
    // This time there is no `goOnAsGuest` in between: the tap must lead straight to the menu.
    await pageButton(visit, 'Order now').click();
    await tableMenuOpens(visit);
  },
  CALM,
);

journey('a closed table says so, and offers no way to order', async (visit) => {
  // Set before the page opens, so that it meets a closed table from the start.
  visit.backend.world.table('5')['status'] = 'closed';
  await visit.open(TABLE);
  await visit.page.getByText('Thank you for dining at Half Moon.').waitFor();
  // The farewell is awaited first. On a page still empty, the missing button would prove nothing.
  await staysAway(visit, pageButton(visit, 'Order now'));
});

journey('a member takes a free table', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  await visit.open(TABLE);
  await pageButton(visit, 'Order now').click();
  // Set after the page has opened, so that it strikes the request that the answer to the question
  // sends. It strikes once: the same taps succeed below without its being lifted.
  backend.faults.fail('menu/session', { status: 500, message: 'The table is being laid.' });
  await pageButton(visit, 'Yes, please').click();
  await alertSays(visit, 'The table is being laid.');

  // The second attempt. Each "Yes, please" sends one request to bind, and the refused one counts
  // as well, which makes the 2 expected below.
  await pageButton(visit, 'Order now').click();
  await pageButton(visit, 'Yes, please').click();
  // The first tap only settles whose table it is.
  await eventually(() => bindings(visit), 2);
  await eventually(() => page.getByRole('dialog').count(), 0);
  // Taking the table does not open the menu yet. It takes one more tap, which asks nothing.
  assert.equal(localUrl(visit), TABLE);
  await pageButton(visit, 'Order now').click();
  await tableMenuOpens(visit);
});

journey('at another member’s table, a member hears whose points it collects', async (visit) => {
  const { page, backend } = visit;
  // The table belongs to the second member before the page opens, while `beSignedIn` without a
  // member signs in a different one.
  bindTable(backend.world.table('5'), members[1]);
  await beSignedIn(visit);
  await visit.open(TABLE);
  await page.getByText('Points go to the member with the number xxxx0102.').waitFor();
  await pageButton(visit, 'Order now').click();
  // A table already taken is not asked for: after this notice the menu opens at once.
  await pageButton(visit, 'Got it').click();
  await tableMenuOpens(visit);
});

journey('a food court’s page leads to its stalls, or says that it is closed', async (visit) => {
  const { page, backend } = visit;
  const court = backend.world.knownCourt(3)!;
  // Replaces the whole list, so `login` is the only feature that the court has here.
  Object.assign(court, { features: ['login'] });
  await visit.open(COURT);
  await page.getByRole('heading', { name: 'Pier Food Hall' }).first().waitFor();
  await pageButton(visit, 'Join').click();
  await signInPage(visit).waitFor();
  await page.goBack();
  // Back has closed the sign-in page alone. The court's own page is still there, and the next tap
  // relies on it.
  await signInPage(visit).waitFor({ state: 'detached' });
  await pageButton(visit, 'Order now').click();
  await eventually(() => localUrl(visit), /^\/home\/court\/3\(modal:directory\/court\/3\)/);
  await dialogButton(visit, 'Back').click();
  await eventually(() => localUrl(visit), COURT);

  Object.assign(court, { closed: true });
  // The page already open has read the court as it was, so it is opened again after the change.
  await visit.open(COURT);
  await pageButton(visit, 'Order now').click();
  await eventually(() => address(visit).path, '/order/court/3/no-service');
  // The page without service learns the reason from the query.
  assert.equal(address(visit).query['code'], 'courtClosed');
});

journey('an address of no store or food court offers to try again', async (visit) => {
  // Both addresses are well formed. Only the number 999 belongs to nothing that the backend knows.
  for (const unknown of ['/home/store/999?mode=byod&spot=5&key=K9', '/home/court/999']) {
    await visit.open(unknown);
    await pageButton(visit, 'Try again').waitFor();
  }
  // It may have been the line.
  visit.backend.faults.fail('asset/context', { status: 503 });
  await visit.open(TABLE);
  // The failure is used up by the first attempt, so the same button now leads to the table.
  await pageButton(visit, 'Try again').click();
  await pageButton(visit, 'Order now').waitFor();
});

journey('the page of the chat opens it', async (visit) => {
  const { page } = visit;
  // The language comes from the address, so the texts and the buttons below are Chinese.
  await visit.open('/home/brand/1/chatbot?default_lang=zh_HK');
  await page.getByText('您好！有甚麼可以幫到您？').waitFor();
  await pageButton(visit, '關閉對話').click();
  // The chat is open on arrival. It has to be closed first, so that opening it by hand can be
  // seen.
  await pageButton(visit, '開啟對話').click();
  await page.getByText('您好！有甚麼可以幫到您？').waitFor();
});

journey('a brand can have its chat wait on every page', async (visit) => {
  // The brand's configuration is changed before the page opens.
  const { data } = visit.backend.world.init.context.config;
  data['enabledChatbotInApp'] = true;
  // A popup would lie over the button of the chat.
  leaveOutPopups(visit);
  await visit.open('/crm/brand/1/home');
  await pageButton(visit, 'Open the chat').waitFor();
  await followLink(visit, '/home/brand/1/chatbot');
  await visit.page.getByText('How can we help you?').waitFor();
});

journey('the brand’s public address, and a broken one of a store, lead home', async (visit) => {
  // A store's address without a spot and a key. It is refused with a word, whereas the brand's
  // bare address below leads home silently.
  await visit.open('/home/store/6?mode=takeaway');
  await alertSays(visit, 'This address leads nowhere');
  await eventually(() => address(visit).path, '/crm/brand/1/home');
  await visit.open('/home/brand/1');
  await eventually(() => address(visit).path, '/crm/brand/1/home');
});

journey('a sign-in that has expired ends, and the guest may sign in anew', async (visit) => {
  const { backend } = visit;
  // Status 406 is what the pages take for an expired sign-in, whether the member's data or a menu
  // is asked for.
  const expired = { status: 406, message: '' };
  leaveOutPopups(visit);
  await beSignedIn(visit);
  backend.faults.fail('crm/member.json', expired);
  await visit.open('/crm/brand/1/home');
  await alertSays(visit, 'Your sign-in has expired.');
  await signIn(visit);
  await eventually(() => memberOfDevice(visit), 101);

  backend.faults.fail('menu/store/6', expired);
  await visit.open(TABLE);
  await alertSays(visit, 'Your sign-in has expired.');
  // Asks only that the member is gone, not who or what the device belongs to now. It is polled,
  // since the alert may come before the sign-in has ended.
  await eventually(async () => (await memberOfDevice(visit)) === 101, false);
  await pageButton(visit, 'Try again').click();
  await pageButton(visit, 'Order now').waitFor();
});

journey('a table with an open order can pay it', async (visit) => {
  const { backend } = visit;
  // Replaces the store's features before its page opens, leaving `checkout` alone.
  backend.world.knownStore(6)['features'] = ['checkout'];
  // The answer already carries an order, and so the table's page offers to pay instead of to
  // order.
  backend.faults.answer('menu/session', { data: { order: { id: 1 }, spot: {} } });
  await visit.open(TABLE);
  await pageButton(visit, 'Pay now').click();
  await eventually(() => address(visit).path, '/order/brand/1/order-history');
  // The path names only the brand, so the store has moved into the query: `/home/store/6` becomes
  // `storeId=6`.
  const { spot, key, storeId } = address(visit).query;
  assert.deepEqual([spot, key, storeId], ['5', 'K9', '6']);
});
