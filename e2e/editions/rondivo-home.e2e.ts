/** The home page of Rondivo, which has more on it than the others. */
import assert from 'node:assert/strict';
import { members } from '../../backend/seeds/members/members.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, signIn } from '../steps/menu.ts';
import { dialogButton, localUrl, pageButton, staysAway, textsOf } from '../steps/page.ts';
import { storeCards } from '../steps/stores.ts';

const HOME = '/app/home/brand/48';
const RONDIVO = { programme: 'rondivo' };
const newcomer = members.find(({ id }) => id === 142);

const coupons = ({ page }: Visit) => page.locator('app-offers-for-you');

/** Before the first page opens: the guest has seen the introduction on an earlier day. */
const knowsTheApp = ({ page }: Visit) =>
  page.addInitScript(() => localStorage.setItem('onboarding', 'true'));

journey(
  'Rondivo invites a guest to join, and then shows the member’s own coupons',
  async (visit) => {
    const { page, backend } = visit;
    await knowsTheApp(visit);
    await visit.open(HOME);
    await page.getByRole('heading', { name: 'For you' }).waitFor();
    await assertAccessible(visit);
    await staysAway(visit, coupons(visit).getByRole('heading'));
    assert.equal(backend.requestsTo('crm/member.json').length, 0);

    await pageButton(visit, 'Join us, and start with a gift').click();
    await signIn(visit);
    await page.getByText('Good afternoon').waitFor();
    await coupons(visit).getByText('$ 20 off from $ 100').waitFor();
    await coupons(visit).getByRole('tab', { name: 'Delivery' }).click();
    await eventually(
      () => textsOf(coupons(visit).locator('h3')),
      ['$ 20 off from $ 100', '$ 15 off a delivery'],
    );
    await assertAccessible(visit);
    await coupons(visit).getByText('$ 15 off a delivery').click();
    await page.locator('app-reward-detail-page').waitFor();
    assert.deepEqual(address(visit), {
      path: '/app/rewards/brand/48/detail',
      query: { back: 'true' },
    });
  },
  RONDIVO,
);

journey(
  'Rondivo asks a new member for the profile, and then introduces the app',
  async (visit) => {
    const { page } = visit;
    await beSignedIn(visit, newcomer);
    await visit.open(HOME);
    await page.locator('app-membership-popup-page').waitFor();
    await dialogButton(visit, 'Not now').click();
    const introduction = page.locator('app-onboarding-page');
    await introduction.waitFor();
    assert.match(localUrl(visit), /\(modal:auth\/onboarding\/brand\/48\)/);
    await introduction.getByRole('button', { name: 'Close' }).click();
    await pageButton(visit, 'Complete your profile for a gift').click();
    await page.locator('app-membership-popup-page').waitFor();
  },
  RONDIVO,
);

journey(
  'Rondivo’s campaign opens outside, by a link for this member alone',
  async (visit) => {
    const { page, backend } = visit;
    const campaign = pageButton(visit, 'A surprise for members');
    const asked = () => backend.requestsTo('getCampaignToken').length;
    await knowsTheApp(visit);
    await page.addInitScript(() => {
      localStorage.setItem('CapacitorStorage.pre-order-context-key-48', '{"storeId":481}');
    });
    await visit.open(HOME);
    // It floats above the page, but not above what closes the banner of a saved order.
    const banner = page.locator('app-pre-order-banner');
    await banner.getByRole('heading').waitFor();
    await visit.settled();
    const { x, y, width, height } = (await banner.getByLabel('Close').boundingBox())!;
    await page.mouse.click(x + width / 2, y + height / 2);
    await banner.getByRole('heading').waitFor({ state: 'detached' });

    await campaign.click();
    await signIn(visit);

    const question = page.getByRole('alertdialog');
    await campaign.click();
    await question.getByRole('button', { name: 'Cancel' }).click();
    await question.waitFor({ state: 'detached' });
    assert.equal(asked(), 0);

    await campaign.click();
    const opened = page.waitForEvent('popup');
    await question.getByRole('button', { name: 'Show me' }).click();
    assert.match((await opened).url(), /\/files\/campaign\.html\?token=campaign-101$/);
    assert.equal(asked(), 1);

    await visit.open('/app/member-qr/brand/48');
    const badge = page.locator('app-member-qr-code-display .card > img');
    // The picture that stands in for a missing logo is another brand's.
    assert.doesNotMatch((await badge.getAttribute('src')) ?? '', /rdvohk-logo-rvq/);
  },
  RONDIVO,
);

journey(
  'a dish that Rondivo recommends waits for the store that the guest picks',
  async (visit) => {
    const { page } = visit;
    await knowsTheApp(visit);
    await visit.open(HOME);
    await pageButton(visit, 'Pizza Margherita').click();
    await eventually(() => address(visit).path, '/app/directory/brand/48');
    await storeCards(visit).getByRole('button', { name: 'Rondivo', exact: true }).click();
    await eventually(() => address(visit).path, /^\/order\/store\/481\/mode\//);
    await page.getByRole('dialog').getByText('Pizza Margherita').waitFor();
  },
  RONDIVO,
);
