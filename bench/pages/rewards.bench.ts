/*
 * Times the lists of rewards and coupons for a signed-in member. Five openings share one visit; in
 * each, the answers are held until both measurements have been started, and the medians are
 * printed. The coupons are measured once, at the end, by tapping their tab on the page that the
 * last opening left.
 */
import { teaHouseMenu } from '../../backend/seeds/dishes/dishes.ts';
import { catalogue } from '../../backend/seeds/members/rewards.ts';
import { beSignedIn } from '../../e2e/steps/member.ts';
import { median, printFigure } from '../figures.ts';
import { longestTaskUntil } from './long-tasks.ts';
import { onSlowPhone, timeFromAnswer } from './slow-phone.ts';

const COUPONS = 200;
const REWARDS = 100;
const OPENINGS = 5;
const LISTS = 'crm/offer.json';
const CARDS = 'app-offer-item';

console.log(`Rewards: ${COUPONS} coupons, ${REWARDS} rewards, processor slowed 4 times`);
await onSlowPhone(teaHouseMenu, async (visit) => {
  const { backend, page } = visit;
  const { offers } = backend.world;
  const [first] = offers;
  // The copies differ from the first offer in nothing but their id: starting from 3 offers, ids
  // 1001 to 1197 would be added.
  for (let id = 1001; offers.length < COUPONS; id++) offers.push({ ...first, id });
  const rewards = Array.from({ length: REWARDS }, (_, id) => ({ ...catalogue[id % 3], id }));
  backend.faults.answer('reward/reward.json', { data: rewards }, Infinity);
  await beSignedIn(visit);

  const firstCards: number[] = [];
  const longestTasks: number[] = [];
  for (let opening = 0; opening < OPENINGS; opening++) {
    const release = backend.faults.hold(LISTS, Infinity);
    await visit.open('/app/rewards/brand/1');
    await page.locator('app-reward-list-view .waiting-blocks').waitFor();
    await visit.settled();
    // Not awaited yet: both measurements need the cards, which come after the release, so waiting
    // here would hang.
    const longest = page.evaluate(longestTaskUntil, [CARDS, REWARDS] as const);
    const cards = timeFromAnswer(visit, LISTS, CARDS);
    release();
    firstCards.push(await cards);
    longestTasks.push(await longest);
  }
  printFigure('from the answers to the first cards', median(firstCards), 'target 400');
  printFigure('longest task until all rewards are there', median(longestTasks), 'target 100');

  // The count has to be exact, since waiting for more cards than the tab can show would never end.
  const active = offers.filter(({ memberId, used, expire = Infinity }) => {
    return memberId === 101 && !used && expire > backend.world.now();
  }).length;
  const longest = page.evaluate(longestTaskUntil, [CARDS, active] as const);
  await page.getByRole('tab', { name: 'My coupons' }).click();
  printFigure('longest task until all coupons are there', await longest, 'target 100');
});
