/** Ads on the pages where a visit begins, and where they lead. */
import assert from 'node:assert/strict';
import type { Json } from '../../backend/records.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, followLink } from '../steps/menu.ts';
import { dialogButton, HOME, localUrl, pageButton } from '../steps/page.ts';
import { storeCards } from '../steps/stores.ts';

/**
 * The whole of it is compared with the page's address once the popup is closed, so the order of
 * the parameters counts too.
 */
const TABLE = '/home/store/6?mode=byod&spot=5&key=K9';
const COURT = '/home/court/3';

/** Banners that turn would keep the accessibility check waiting. */
const CALM = { reducedMotion: 'reduce' } as const;

/**
 * A locator is looked up anew at each use, so the same one serves across several visits.
 */
const popup = ({ page }: Visit) => page.locator('app-popup-page');

/** Runs in the page. */
const namesOf = (pictures: Element[]) => pictures.map((picture) => picture.getAttribute('alt'));

journey(
  'a store shows a popup ad once, a food court on every visit',
  async (visit) => {
    // These are the backend's own records, changed in place before the first page opens. A change
    // after that could come too late for the page.
    const ads = visit.backend.world.init.context['ads'] as Json[];
    const once = ads.find(({ trigger }) => (trigger as string[]).includes('home-popup'))!;
    // The same ad is expected at store 6 and at the food court, so no list of stores may tie it to
    // others.
    once['storeIds'] = [];
    // Beside it, one that always shows, or its absence would take a while to prove.
    ads.push({ ...once, id: 99, name: 'Always', frequency: 'always', priority: 0 });
    const always = ads.at(-1)!;
    // The copy shares its nested values with the first ad. Replacing `links` whole, instead of
    // changing it, leaves the first ad's links as they were.
    Object.assign(always, { promotionId: 0, links: { default: { url: '#ordering' } } });
    // `evaluateAll` does not wait: with no popup there, it gives an empty list. That is why the
    // names are read through `eventually`.
    const pictures = () => popup(visit).locator('.swiper-slide img').evaluateAll(namesOf);

    await visit.open(TABLE);
    await eventually(pictures, ['Folded by hand this morning', 'Always']);
    await assertAccessible(visit, 'app-modal-frame');
    await popup(visit).getByRole('button', { name: 'Close' }).click();
    await popup(visit).waitFor({ state: 'detached' });
    assert.equal(localUrl(visit), TABLE);

    // The second visit to the same table. The copy proves that the popup has come, and the exact
    // list that the first ad is no longer in it.
    await visit.open(TABLE);
    await eventually(pictures, ['Always']);
    await popup(visit).getByRole('button', { name: 'Always' }).click();
    // The stores open as a dialog over the table's page. Each dot stands for a slash, and with no
    // `$` at the end a query may follow.
    await eventually(() => localUrl(visit), /^.home.store.6\(modal:directory.brand.1\)/);
    // Two turns, because the first ad still has the frequency that kept it from the store's second
    // visit. At the court it has to come both times.
    for (let visits = 0; visits < 2; visits++) {
      await visit.open(COURT);
      await eventually(pictures, ['Folded by hand this morning', 'Always']);
    }
  },
  CALM,
);

journey(
  'a table’s page leads to what its popup, its dishes and its news are about',
  async (visit) => {
    const { page } = visit;
    const start = '/home/store/5?mode=byod&spot=12&key=K1';
    // The path is checked before the dialog, so a dish shown on the page left behind cannot pass
    // for the one in the menu. `first` is needed because a locator that matches several elements
    // refuses to wait.
    const dishOpens = async (dish: string) => {
      await eventually(() => address(visit).path, '/order/store/5/mode/byod');
      await page.getByRole('dialog').getByText(dish).first().waitFor();
    };
    await visit.open(start);
    await popup(visit).getByRole('button', { name: 'Folded by hand this morning' }).click();
    await dishOpens('Pork and chive dumplings');

    // The popup led away from this page, so the way through the news and the dishes begins with
    // opening it again.
    await visit.open(start);
    await pageButton(visit, 'Order now').waitFor();
    await page.locator('app-news-items').getByText('Lunch by the water').first().click();
    await page.locator('app-ad-detail-page').getByText('forty seats').waitFor();
    await dialogButton(visit, 'Back').click();
    await page.locator('app-featured-items').getByText('Smashed cucumber').click();
    await dishOpens('Smashed cucumber');
  },
  CALM,
);

journey('a dish from an ad waits for the store that the guest picks', async (visit) => {
  const { page } = visit;
  await visit.open('/app/news/brand/1');
  await pageButton(visit, 'A cool start to any bowl').click();
  await assertAccessible(visit, 'app-ad-detail-page');
  await dialogButton(visit, 'See it on the menu').click();
  await eventually(() => localUrl(visit), /\(modal:directory\/brand\/1\)/);
  // Without `exact`, any button whose name merely contains these words would match as well.
  await storeCards(visit)
    .getByRole('button', { name: 'Half Moon Star Street', exact: true })
    .click();
  await eventually(() => address(visit).path, '/order/store/5/mode/takeaway');
  // The dish was chosen before there was a store. Its dialog here shows that the choice outlived
  // the picking.
  await page.getByRole('dialog').getByText('Smashed cucumber').waitFor();
});

journey('an ad asks a member to complete the profile, and Back skips both', async (visit) => {
  const { page, backend } = visit;
  const ads = backend.world.init.context['ads'] as Json[];
  const news = ads.find(({ name }) => name === 'Lunch by the water')!;
  // Only this ad is changed, and before the page opens. Its button then bears the text given here
  // and leads to the invitation instead of a page.
  news['links'] = { app: { url: '#completeProfile', buttonText: 'Tell us more' } };
  await beSignedIn(
    visit,
    members.find(({ id }) => id === 142),
  );
  await visit.open(HOME);
  await page.locator('app-news-row').getByText('Lunch by the water').click();
  await dialogButton(visit, 'Tell us more').click();
  await dialogButton(visit, 'Complete my profile').waitFor();
  await assertAccessible(visit, 'app-modal-frame');
  await dialogButton(visit, 'Complete my profile').click();
  await page.locator('app-fill-profile-page').waitFor();
  // One step back from the form has to pass over both the invitation and the ad: the home's
  // address is bare again, and no dialog is left.
  await page.goBack();
  await eventually(() => localUrl(visit), HOME);
  await eventually(() => page.getByRole('dialog').count(), 0);
});

journey('a dialog whose input is gone closes itself', async (visit) => {
  await visit.open(HOME);
  await pageButton(visit, 'Menu').waitFor();
  // Each turn ends at the home's address, from which the next one starts. For `ad` the link is the
  // home with `(modal:directory/ad)?advertisement=true`, and both additions must be gone
  // afterwards.
  for (const dialog of ['ad', 'article', 'popup']) {
    await followLink(visit, `${HOME}(modal:directory/${dialog})?advertisement=true`);
    await eventually(() => localUrl(visit), HOME);
  }
});
