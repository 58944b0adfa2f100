/** What the home pages of the editions do. */
import assert from 'node:assert/strict';
import { members } from '../../backend/seeds/members/members.ts';
import { eventually, journey } from '../harness/journey.ts';
import { tabBar } from '../steps/home.ts';
import { beSignedIn } from '../steps/member.ts';
import { signIn } from '../steps/menu.ts';
import { localUrl, pageButton, staysAway } from '../steps/page.ts';

const TIERS = ['A', 'B', 'C'].map((tier) => ({ tier, name: `Card ${tier}` }));

journey(
  'Quorel tells how far the next tier is, and shows the orders below its home',
  async (visit) => {
    const { page, backend } = visit;
    // Changes the settings of this edition in the backend before the page is opened, so the home
    // page knows the names of the tiers.
    const { context } = backend.world.editions.find(({ host }) => host === 'quorel')!.init;
    Object.assign(context.crm, { memberTierPolicies: TIERS });
    // Tier A ends at 500 points and the member has 300, which leaves the 200 to Card B that the
    // page must show.
    const membership = {
      usablePoints: 120,
      tierPoints: 300,
      memberTierPolicy: { tier: 'A', name: 'Card A', pointsToNextTier: 500 },
    };
    // The sign-in says 20 points and the answer about the member says 120. Finding 120P therefore
    // proves that the page uses the fresh answer.
    await beSignedIn(visit, members[0], { usablePoints: 20 });
    backend.faults.answer('crm/member.json', { data: { ...members[0], membership } });
    await visit.open('/app/home/brand/42');
    await page.getByText('120P').waitFor();
    await page.getByText('200P more to Card B').waitFor();

    // Marks the living element with an id. Finding the same id after Back shows that the home page
    // was kept underneath; one built anew would not have it.
    await page.locator('app-home-page').evaluate((home) => (home.id = 'first'));
    await page.locator('.tiles').getByRole('button', { name: 'My orders' }).click();
    await page.locator('app-reorder-page').waitFor();
    assert.equal(localUrl(visit), '/app/reorder/brand/42?back=true');
    // The tab bar gives way while the orders are open, and has to return with the home page.
    await eventually(() => tabBar(visit).count(), 0);
    await pageButton(visit, 'Back').click();
    await page.locator('app-home-page#first').waitFor();
    await tabBar(visit).waitFor();
  },
  { programme: 'quorel' },
);

journey(
  'Quilo’s directory is for members; its popup shows once',
  async (visit) => {
    const { page } = visit;
    const popup = page.locator('app-popup-page');
    await visit.open('/app/home/brand/43');
    await popup.waitFor();
    await popup.getByRole('button', { name: 'Close' }).click();
    await popup.waitFor({ state: 'detached' });
    // Opening the same address again loads the page anew, so the popup staying away means that the
    // first showing was remembered.
    await visit.open('/app/home/brand/43');
    await staysAway(visit, popup);

    // As the first address of a visit, it asks over the home page.
    await visit.open('/app/directory/brand/43');
    await signIn(visit);
    await page.locator('app-store-list-page').waitFor();
    // Signing in must lead on to the directory that was asked for, not leave the guest on the home
    // page.
    assert.equal(localUrl(visit), '/app/directory/brand/43');
  },
  { programme: 'quilo-sg' },
);

journey(
  'A session that has ended makes way for Quilo’s invitation',
  async (visit) => {
    const { page, backend } = visit;
    await beSignedIn(visit);
    // The member is signed in, but the backend answers 401 when asked about them. The page has to
    // fall back to what a guest sees instead of showing an error.
    backend.faults.fail('crm/member.json', { status: 401 });
    await visit.open('/app/home/brand/43');
    await page.getByRole('heading', { name: 'Eat well, collect points' }).waitFor();
  },
  { programme: 'quilo-sg' },
);

journey(
  'The plain home lays the directory over itself',
  async (visit) => {
    await visit.open('/app/home/brand/45');
    await pageButton(visit, 'Pop bottom bar').click();
    await visit.page.getByRole('heading', { name: 'How would you like it?' }).waitFor();
    // The directory opens in an outlet of its own, named in brackets after the address of the home
    // page.
    assert.match(localUrl(visit), /\(bottom:directory\/brand\/45\)/);
  },
  { programme: 'corvesh' },
);
