/** What a member has earned and redeemed. */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { openCalendar, pageButton, textsOfList } from '../steps/page.ts';

const MEMBERSHIP = '/app/membership/brand/1';
/**
 * Noon on 1 March at +08:00 is 23:00 on 28 February in New York, so a journey with that time zone
 * has device and store on different days, and even in different months.
 */
const SPRING = { time: '2025-03-01T12:00+08:00' };

/**
 * One line per history request, in the order in which they were sent. Comparing the whole list
 * therefore also shows a request too many.
 */
const ranges = ({ backend }: Visit) =>
  backend
    .requestsTo('crm/activity.json')
    .map(({ params }) => [params['type'], params['from'], params['to']].join(' '));

const rows = ({ page }: Visit) => textsOfList(page.locator('app-activity-row'));

async function pickInFebruary(visit: Visit, first: number, last: number): Promise<void> {
  await pageButton(visit, 'Dates').click();
  const calendar = await openCalendar(visit);
  // The exact match matters: without it, a search for 1 would also find 10 to 19, 21 and 31.
  const day = (number: number) =>
    calendar.locator('.mat-calendar-body-cell').getByText(String(number), { exact: true });
  // It opens at the month in which the present range starts.
  const month = calendar.locator('.mat-calendar-period-button');
  // Covers the neighbours of February, one step away. If the calendar is at FEB already, there is
  // no entry and nothing is pressed.
  const steps: Record<string, string> = { MAR: 'Previous month', JAN: 'Next month' };
  const step = steps[(await month.innerText()).slice(0, 3)];
  if (step) await calendar.getByLabel(step).click();
  // Days 10 and 20 exist in the neighbouring months as well, so the clicks wait until the heading
  // says February.
  await month.getByText('FEB 2025').waitFor();
  await day(first).click();
  await day(last).click();
  await calendar.waitFor({ state: 'detached' });
}

journey(
  'the list of transactions follows the days that the member picks',
  async (visit) => {
    await beSignedIn(visit);
    await visit.open(`${MEMBERSHIP}/transaction`);
    await visit.page.getByText('Nothing in these days').waitFor();
    // The range at the start is the store's 1 March, from midnight at +08:00 to the last
    // millisecond of that day, although the device still has 28 February.
    assert.deepEqual(ranges(visit), ['earn 1740758400000 1740844799999']);

    await pickInFebruary(visit, 10, 20);
    // The second line runs from 10 February 00:00 to 20 February 23:59:59.999 at +08:00. Midnights
    // of New York would lie 13 hours later.
    const picked = ['earn 1740758400000 1740844799999', 'earn 1739116800000 1740067199999'];
    await eventually(() => ranges(visit), picked);
    await eventually(async () => (await rows(visit))[0], /^19 Feb .* 2:24 PM/);
    await assertAccessible(visit, 'app-transaction-page');

    // Choosing the same days again must not ask the back end again. Only once the page has settled
    // does an unchanged list prove that.
    await pickInFebruary(visit, 10, 20);
    await visit.settled();
    assert.deepEqual(ranges(visit), picked);
  },
  { ...SPRING, timezoneId: 'America/New_York' },
);

journey(
  'an answer that comes late does not replace the list of newer days',
  async (visit) => {
    const { page, backend } = visit;
    await beSignedIn(visit);
    const release = backend.faults.hold('crm/activity.json');
    await visit.open(`${MEMBERSHIP}/transaction-history`);
    // The first request has to be on its way before other days are chosen, or there would be no
    // late answer to test.
    await eventually(() => ranges(visit).length, 1);
    await pickInFebruary(visit, 10, 20);
    // The answer to the first request is still held back, so these rows belong to the days just
    // picked.
    await page.locator('app-activity-row').first().waitFor();
    const shown = await rows(visit);
    release();
    await visit.settled();
    assert.deepEqual(await rows(visit), shown);

    await page.getByRole('tab', { name: 'Redeemed' }).click();
    await page.getByText('-800 points').waitFor();
    await assertAccessible(visit, 'app-transaction-history');
  },
  SPRING,
);

journey(
  'the first of the chosen days counts from its morning on',
  async (visit) => {
    await beSignedIn(visit);
    await visit.open(`${MEMBERSHIP}/transaction-history`);
    await eventually(() => ranges(visit).length, 1);
    await pageButton(visit, 'Dates').click();
    const days = (await openCalendar(visit)).locator('.mat-calendar-body-cell');
    await days.getByText('1', { exact: true }).click();
    await days.getByText('30', { exact: true }).click();
    // The last day is today, where it is noon, yet the range runs to the end of that day. The
    // first begins at midnight and not at the present hour.
    const [from, to] = ['2025-03-01T00:00+08:00', '2025-03-30T23:59:59.999+08:00'].map(Date.parse);
    await eventually(() => ranges(visit).at(-1), `all ${from} ${to}`);
  },
  { time: '2025-03-30T12:00+08:00' },
);

journey('a history that cannot be had says so, and the list stays', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  await visit.open(MEMBERSHIP);
  await page.getByText('+56 points').waitFor();
  await assertAccessible(visit, 'app-membership-page');
  // Set after the first list has come, so the failure meets the request for the newly chosen days.
  backend.faults.fail('crm/activity.json', { status: 500, message: 'The history is resting.' });
  await pageButton(visit, 'Dates').click();
  const days = (await openCalendar(visit)).locator('.mat-calendar-body-cell');
  await days.getByText('2', { exact: true }).click();
  await days.getByText('4', { exact: true }).click();
  await alertSays(visit, 'The history is resting.');
  // The row from before the failure must still be there: the error is told without emptying the
  // list.
  await page.getByText('+56 points').waitFor();
});
