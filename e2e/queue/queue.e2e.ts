/** Queueing for a table: taking a ticket, and waiting with it. */
import assert from 'node:assert/strict';
import { takeTicket } from '../../backend/queueing/line.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { openSideMenu } from '../steps/home.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, followLink, signIn } from '../steps/menu.ts';
import { dialogButton, HOME, localUrl, pageButton } from '../steps/page.ts';

const STORE = '/queue/store/5?brandId=1';
/**
 * Each journey that compares with this address takes a single ticket and expects the id 301 for
 * it.
 */
const TICKET = '/queue/store/5/ticket/301';

const partySize = ({ page }: Visit) => page.getByLabel('Party size');
const ownNumber = ({ page }: Visit) => page.locator('.own-number');

/**
 * Only requests that take a ticket count here. Requests to the same path by another method would
 * spoil the comparison that expects exactly one.
 */
const posts = ({ backend }: Visit) =>
  backend.requestsTo('queue/ticket.json').filter(({ method }) => method === 'POST');

/**
 * The ticket page shows this reminder again each time it is reached, so the call belongs after
 * taking a ticket and after every return to it. Waiting for the dialog to be gone keeps it from
 * catching the next click.
 */
async function closeReminder(visit: Visit): Promise<void> {
  await dialogButton(visit, 'Got it').click();
  await visit.page.getByRole('dialog').waitFor({ state: 'detached' });
}

journey('a party takes one ticket, and finds it again', async (visit) => {
  const { page, url } = visit;
  await visit.open(STORE);
  await partySize(visit).selectOption('6');
  await assertAccessible(visit, 'app-store-queue-page');
  // The second click of the pair must not take a second ticket. The list of POST requests below
  // proves it, because it has to hold exactly one entry.
  await pageButton(visit, 'Take a ticket').dblclick();

  await eventually(() => localUrl(visit), TICKET);
  await closeReminder(visit);
  await eventually(() => ownNumber(visit).innerText(), 'C1');
  await eventually(() => page.locator('.big-figure').innerText(), '-');
  assert.deepEqual(
    posts(visit).map(({ params }) => [params['seats'], params['trackerUrl']]),
    [['6', `${url}/queue/ticket/@ticketId`]],
  );
  await assertAccessible(visit, 'app-ticket-detail-page');

  // With a ticket in hand, the store's page offers the way to it. The same ticket opens, this time
  // with back=true in its address.
  await page.goBack();
  await pageButton(visit, 'View my ticket').click();
  await eventually(() => localUrl(visit), `${TICKET}?back=true`);
  await closeReminder(visit);

  await pageButton(visit, 'Order while you wait').click();
  await page.locator('app-item-card').first().waitFor();
  await page.goBack();
  await closeReminder(visit);

  await pageButton(visit, 'Cancel the ticket').click();
  await dialogButton(visit, 'OK').click();
  // The form for a new ticket returns once the ticket is cancelled. Waiting for it first makes the
  // direct look at the backend's record reliable.
  await partySize(visit).waitFor();
  assert.equal(visit.backend.world.tickets[0].status, 'cancelled');
});

journey('the side menu leads to the stores with a queue, and then to the ticket', async (visit) => {
  const { page } = visit;
  // Each call starts at the home page, so it works from the ticket page as well. The result is
  // limited to the queue page inside the dialog, which keeps buttons elsewhere from matching.
  const openQueues = async () => {
    await visit.open(HOME);
    await (await openSideMenu(visit)).getByRole('button', { name: 'Join the queue' }).click();
    return page.getByRole('dialog').locator('app-queue-page');
  };
  const stores = await openQueues();
  await stores.getByRole('button', { name: 'Half Moon Star Street', exact: true }).click();
  await partySize(visit).selectOption('6');
  await pageButton(visit, 'Take a ticket').click();
  await closeReminder(visit);

  // The same list of stores now carries the number of the ticket. Only the path is compared
  // afterwards, so a query in the address does not matter.
  await (await openQueues()).getByRole('button', { name: /C1/ }).click();
  await eventually(() => address(visit).path, TICKET);
  await eventually(() => ownNumber(visit).innerText(), 'C1');
});

journey(
  'the link of the text message leads to the ticket, which counts down',
  async (visit) => {
    const { page, backend } = visit;
    // The ticket is made directly in the backend under another session, so this device has not
    // taken it and knows it only through the link.
    takeTicket(backend.world, { storeId: '5', seats: '2', session: 'of another device' });
    await visit.open('/queue/ticket/301');
    await eventually(() => address(visit).path, TICKET);
    // The texts of this journey are Chinese, so closeReminder, which looks for an English button,
    // cannot be used.
    await dialogButton(visit, '知道了').click();
    await eventually(() => ownNumber(visit).innerText(), 'A12');
    const ahead = page.locator('.ahead');
    await eventually(() => ahead.innerText(), '前面還有 3 枱');
    backend.world.callNext(51);
    await eventually(() => ahead.innerText(), '前面還有 2 枱');
    // Two calls follow each other without a wait, so the page may never show a count of 1. The
    // count runs from 3 to 2 after the first call, and after all three the text says that it is
    // the party's turn.
    backend.world.callNext(51);
    backend.world.callNext(51);
    await eventually(() => ahead.innerText(), '到您了');

    // The visit began at the link, so no earlier page of the app lies behind this one. The button
    // has to lead to the store's queue all the same.
    await pageButton(visit, '返回').click();
    await eventually(() => address(visit).path, '/queue/store/5');

    await visit.open('/queue/ticket/999');
    await page.getByText('找不到此號碼。').waitFor();
    await page.getByRole('heading', { name: '分店取號' }).waitFor();
  },
  { firstStart: true },
);

journey('the next user of a phone finds nothing of the last one’s ticket', async (visit) => {
  const { page } = visit;
  await beSignedIn(visit);
  await visit.open(STORE);
  await eventually(() => page.getByLabel('Name').inputValue(), 'Mei Chan');
  await partySize(visit).selectOption('2');
  await pageButton(visit, 'Take a ticket').click();
  await closeReminder(visit);
  await followLink(visit, '/app/membership/brand/1/membershiphub');
  await pageButton(visit, 'Sign out').click();
  await dialogButton(visit, 'OK').click();
  await alertSays(visit, 'You have signed out');

  await followLink(visit, `${HOME}(modal:auth/login/brand/1)`);
  await signIn(visit, 102);
  await followLink(visit, STORE);
  // The second member gets an empty form with their own name and number, neither the first
  // member's entries nor the ticket that was taken before signing out.
  await eventually(() => page.getByLabel('Name').inputValue(), 'Sam Lee');
  await eventually(() => page.getByLabel('Phone number').inputValue(), '55120102');
});

journey('a refused party reads why, and tries again with the same words', async (visit) => {
  const { page, backend } = visit;
  await visit.open(STORE);
  await partySize(visit).selectOption('6');
  await page.getByLabel('Name').fill('Mei');
  const message = 'The kitchen closes in ten minutes.';
  // The fault hits one request only, which is why the second try succeeds without anything being
  // reset.
  backend.faults.fail('queue/ticket.json', { status: 406, message });
  await pageButton(visit, 'Take a ticket').click();

  const alert = page.getByRole('alertdialog', { name: message });
  await alert.waitFor();
  // A click in the corner of the window, beside the alert, closes it without any of its buttons.
  await page.mouse.click(5, 5);
  await alert.waitFor({ state: 'detached' });
  await eventually(() => page.getByLabel('Name').inputValue(), 'Mei');
  // The party size is not chosen again, so this click works only if the form has kept it. The
  // refused request has used up no ticket id either: the ticket is still 301.
  await pageButton(visit, 'Take a ticket').click();
  await eventually(() => localUrl(visit), TICKET);
});
