/*
 * Measures how soon the first card shows once the list of 50 open orders has arrived. One
 * signed-in visit opens the page five times, and the first opening counts like the others.
 */
import { takeaway } from '../../backend/ordering/sample-orders.ts';
import { teaHouseMenu } from '../../backend/seeds/dishes/dishes.ts';
import { beSignedIn } from '../../e2e/steps/member.ts';
import { placedEarlier } from '../../e2e/steps/orders.ts';
import { median, printFigure } from '../figures.ts';
import { onSlowPhone, timeFromAnswer } from './slow-phone.ts';

const ORDERS = 50;
const OPENINGS = 5;

console.log(`History: ${ORDERS} open orders, processor slowed 4 times`);
await onSlowPhone(teaHouseMenu, async (visit) => {
  for (let orders = 0; orders < ORDERS; orders++) {
    placedEarlier(visit, { record: takeaway(), statuses: ['paid', 'scheduled'] });
  }
  await beSignedIn(visit);

  const times: number[] = [];
  for (let opening = 0; opening < OPENINGS; opening++) {
    const release = visit.backend.faults.hold('history.json', Infinity);
    await visit.open('/order/brand/1/order-history?mode=takeaway');
    await visit.page.locator('app-order-history-page .spinner').waitFor();
    // Watching starts while the answer is still held, and is awaited only after `release`, since
    // no card can show before.
    const time = timeFromAnswer(visit, 'history.json', 'app-order-card');
    release();
    times.push(await time);
  }
  printFigure('from the answer to the first card', median(times), 'target 500');
});
