/*
 * Times two long lists of a member's account, points and wallet, each in a browser of its own. The
 * records are booked before the page is opened; then five openings hold the answer back, start
 * both measurements and release it. Both lists go through the same steps and differ only in their
 * entry in LISTS.
 */
import { teaHouseMenu } from '../../backend/seeds/dishes/dishes.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { beSignedIn } from '../../e2e/steps/member.ts';
import { median, printFigure } from '../figures.ts';
import { longestTaskUntil } from './long-tasks.ts';
import { onSlowPhone, timeFromAnswer } from './slow-phone.ts';

const RECORDS = 1000;
const OPENINGS = 5;

/** What each page lists, and what it shows while it waits for that. */
const LISTS = [
  {
    name: 'Transactions',
    account: 'points',
    address: '/app/membership/brand/1/transaction-history',
    waiting: 'app-activity-list .bar',
    row: 'app-activity-row',
  },
  {
    name: 'E-wallet',
    account: 'wallet',
    address: '/crm/brand/1/ewallet/details',
    waiting: 'app-ewallet-detail-page .balance-card',
    row: 'app-ewallet-activity-row',
  },
] as const;

for (const { name, account, address, waiting, row } of LISTS) {
  console.log(`${name}: ${RECORDS} records, processor slowed 4 times`);
  await onSlowPhone(teaHouseMenu, async (visit) => {
    const { backend, page } = visit;
    const [{ id: memberId }] = members;
    // All records share one moment, a minute before the backend's clock, so none lies in the
    // future.
    const time = backend.world.now() - 60_000;
    for (let record = 0; record < RECORDS; record++) {
      backend.world.ledger.book({ memberId, time, account, change: 10, type: 'order' });
    }
    await beSignedIn(visit);

    const firstRows: number[] = [];
    const longestTasks: number[] = [];
    for (let opening = 0; opening < OPENINGS; opening++) {
      const release = backend.faults.hold('activity.json');
      await visit.open(address);
      // Several placeholders may match, and a locator that waits accepts just one.
      await page.locator(waiting).first().waitFor();
      await visit.settled();
      // This settles when 1,000 rows are in the document at once; a list that drew just a part of
      // them would keep it waiting.
      const longest = page.evaluate(longestTaskUntil, [row, RECORDS] as const);
      const rows = timeFromAnswer(visit, 'activity.json', row);
      release();
      firstRows.push(await rows);
      longestTasks.push(await longest);
    }
    printFigure('from the answer to the first rows', median(firstRows), 'target 300');
    printFigure('longest task until all rows are there', median(longestTasks), 'target 100');
  });
}
