/** The inbox: which messages are new, and what they say. */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { localUrl, pageButton } from '../steps/page.ts';

const INBOX = '/crm/brand/1/inbox';

/**
 * Matches on part of the row's text, so a title is enough even if the row says more.
 */
const row = ({ page }: Visit, title: string) => page.locator('.list-row', { hasText: title });
/**
 * Counts the requests for the list so far, so that a journey can tell whether a step asked for it
 * again.
 */
const lists = ({ backend }: Visit) => backend.requestsTo('crm/message.json').length;

journey(
  'a phone opens a message as a page, and remembers that it was read',
  async (visit) => {
    const { page } = visit;
    await visit.open(INBOX);
    const tea = row(visit, 'A milk tea for you');
    // Both conditions must hold for the same element: the row itself carries the mark of a new
    // message.
    await tea.and(page.locator('.unseen')).waitFor();
    await assertAccessible(visit, 'app-inbox-page');
    assert.equal(lists(visit), 1);

    await tea.click();
    await eventually(() => localUrl(visit), `${INBOX}/notice/5?back=true`);
    await page.getByRole('link', { name: 'See the tea list' }).waitFor();
    // Notice 5 is kept as '5.notice'. The stored text is compared whole, so a further entry would
    // fail.
    assert.equal(await page.evaluate(() => localStorage.getItem('message.1')), '{"5.notice":true}');
    // Opening a new message asks for the list a second time.
    await eventually(() => lists(visit), 2);
    await assertAccessible(visit, 'app-inbox-page');

    await page.goBack();
    await tea.and(page.locator(':not(.unseen)')).waitFor();
    // Taken after the row has lost its mark. Opening a message that was already read must leave
    // this count unchanged.
    const before = lists(visit);
    await tea.click();
    await page.getByRole('link', { name: 'See the tea list' }).waitFor();
    assert.equal(lists(visit), before);
  },
  { viewport: { width: 400, height: 844 } },
);

journey('a visit that begins at the app’s inbox gets its messages', async (visit) => {
  await visit.open('/app/inbox/brand/1');
  await row(visit, 'A milk tea for you').waitFor();
});

journey('a visit that begins at a message reads it', async (visit) => {
  // The address leads straight to the message, so it has to load without a press in the list.
  await visit.open('/app/inbox/brand/1/notice/5');
  await visit.page.getByRole('link', { name: 'See the tea list' }).waitFor();
});

journey('a message about an order leads to the orders', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  // Set before the inbox opens, so that its first request for the list fails and 'Try again' has
  // something to mend.
  backend.faults.fail('crm/message.json', { status: 500, message: 'The postman is late.' });
  await visit.open(INBOX);
  await alertSays(visit, 'The postman is late.');
  await pageButton(visit, 'Try again').click();
  await row(visit, 'News about your order').click();
  await page.getByText('Show your number at the counter.').waitFor();
  await pageButton(visit, 'See my orders').click();
  // Only the start of the address is fixed, so a query may follow.
  await eventually(() => localUrl(visit), /^\/app\/reorder\/brand\/1/);
});

journey(
  'a wide screen shows the message that was chosen last, whichever answer comes first',
  async (visit) => {
    const { page, backend } = visit;
    await beSignedIn(visit);
    await visit.open(INBOX);
    // Held before the click, so that the answer for the first message cannot arrive early.
    const release = backend.faults.hold('crm/notice/5.json');
    await row(visit, 'A milk tea for you').click();
    // The second row is pressed only once this request has reached the backend. Otherwise the two
    // might not overlap, and the journey would prove nothing.
    await eventually(() => backend.requestsTo('crm/notice/5.json').length, 1);
    await row(visit, 'New: our fish pot').click();
    await eventually(() => backend.requestsTo('crm/notice/60.json').length, 1);
    const pane = page.locator('article');
    await pane.getByText('It simmers for forty minutes').waitFor();
    // The older answer comes in now, after the newer message is on show. Once the page has
    // settled, the pane must still hold the fish pot's text.
    release();
    await visit.settled();
    await pane.getByText('It simmers for forty minutes').waitFor();
    await assertAccessible(visit, 'app-inbox-page');
  },
  { viewport: DESKTOP },
);
