/** Rondivo's own pages for members: coupons and settings. */
import assert from 'node:assert/strict';
import { members } from '../../backend/seeds/members/members.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { tab } from '../steps/home.ts';
import { beSignedIn } from '../steps/member.ts';
import { dialogButton, localUrl, pageButton, textsOf, textsOfList } from '../steps/page.ts';

const RONDIVO = { programme: 'rondivo' };
const DAY = 24 * 60 * 60_000;

const section = ({ page }: Visit, name: string) =>
  page.locator('section').filter({ has: page.getByRole('heading', { name, exact: true }) });
const cardsIn = (visit: Visit, name: string) => textsOfList(section(visit, name).locator('h3'));

journey(
  'Rondivo lists coupons and rewards below one another, and filters them',
  async (visit) => {
    const { page, backend } = visit;
    const { world } = backend;
    const { init } = world.editions.find(({ id }) => id === 48)!;
    const settings = { showNotActiveRewards: true, lastestCouponOnTop: true };
    init.context['config'] = { data: { ...Object(init.context['config']).data, crm: settings } };
    const coupon = (id: number, name: string, more: object) => ({
      ...world.offers[0],
      id,
      used: false,
      reward: { ...world.offers[0].reward, name },
      ...more,
    });
    const now = world.now();
    world.offers.splice(
      0,
      Infinity,
      coupon(1, 'Used', { used: true, expire: now - DAY }),
      coupon(2, 'Ended', { expire: now - DAY }),
      coupon(3, 'Older', { start: now - 2 * DAY, expire: now + DAY }),
      coupon(4, 'Newer', { start: now - DAY, expire: undefined }),
    );
    await beSignedIn(visit, members[0], { points: 500, usablePoints: 200 });
    const end = backend.faults.fail('crm/offer.json', { status: 500 }, Infinity);
    await visit.open('/app/couponList/brand/48');
    await page.getByRole('alertdialog').getByRole('button').click();
    end();
    await pageButton(visit, 'Try again').click();

    const points = page.locator('app-coupon-points');
    await points.getByText('10 P = $ 1').waitFor();
    assert.match((await textsOf(points))[0], /200 points = \$ 20$/);
    await eventually(() => cardsIn(visit, 'Your coupons'), ['Newer', 'Older']);
    await eventually(() => cardsIn(visit, 'Used, expired'), ['Used', 'Ended']);
    const filters = page.getByRole('group', { name: 'Show' }).getByRole('button');
    await eventually(
      () => textsOf(filters),
      ['All', 'Your coupons 2', 'For your points 3', 'Used, expired 2'],
    );
    await assertAccessible(visit);

    await filters.getByText('Your coupons').click();
    await eventually(() => textsOfList(page.locator('app-offer-item h3')), ['Newer', 'Older']);

    // The guest pays with points, and finds the coupon in its section.
    await filters.getByText('All').click();
    const reward = section(visit, 'For your points').locator('app-offer-item:has(:enabled.quiet)');
    // Below the screen a card is not drawn, and has no inner text.
    const name = await reward.locator('h3').first().textContent();
    await reward.getByRole('button', { name: 'Redeem' }).first().click();
    await dialogButton(visit, 'Redeem').click();
    await eventually(() => cardsIn(visit, 'Your coupons'), [name!.trim(), 'Newer', 'Older']);
  },
  RONDIVO,
);

journey(
  'another region is another brand, with its own home and tabs, also at the next start',
  async (visit) => {
    const { page, backend } = visit;
    const region = page.getByLabel('Region');
    const home = '/app/home/brand/49';
    await beSignedIn(visit);
    await visit.open('/app/settings/brand/48');
    await pageButton(visit, 'Our story').waitFor();

    backend.faults.fail('asset/init.json', { status: 503 });
    await region.selectOption('Macau');
    await alertSays(visit, "We couldn't connect.");
    await eventually(() => region.inputValue(), 'HK');

    await region.selectOption('Macau');
    await eventually(() => localUrl(visit), home);
    const { params } = backend.requestsTo('asset/init.json').at(-1)!;
    assert.deepEqual([params['country'], params['brandId']], ['MO', '2']);
    await page.getByText('Good afternoon').waitFor();
    await tab(visit, 'Home').waitFor();
    await eventually(() => tab(visit, 'Queue').count(), 0);

    await visit.open('/');
    await eventually(() => localUrl(visit), home);
  },
  RONDIVO,
);

journey(
  'Rondivo’s settings lead to its texts and change the language at once',
  async (visit) => {
    const { page } = visit;
    await visit.open('/app/settings/brand/48');
    await pageButton(visit, 'Our story').waitFor();
    await assertAccessible(visit);
    await page.getByLabel('Language').selectOption('繁體中文');
    await pageButton(visit, '我們的故事').click();
    await page.getByText('朗迪沃於1998年開業').waitFor();
    assert.equal(localUrl(visit), '/app/settings/brand/48/info/article/about-us?back=true');
  },
  RONDIVO,
);
