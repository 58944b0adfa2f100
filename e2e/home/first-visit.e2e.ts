/** The brand's home, as somebody sees it who comes for the first time. */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { drawer, openSideMenu, tabBar } from '../steps/home.ts';
import { signIn } from '../steps/menu.ts';
import { dialogButton, HOME, localUrl, pageButton } from '../steps/page.ts';

journey('the first visit: home, a news item, the side menu, and signing in', async (visit) => {
  const { page, backend } = visit;
  await visit.open('/');
  await page.getByRole('heading', { name: 'Earn free dishes' }).waitFor();
  assert.equal(localUrl(visit), HOME);
  await eventually(() => tabBar(visit).getByRole('button').count(), 5);
  // The number is checked again at the very end, where it must still be 1.
  await eventually(() => backend.requestsTo('devicelogin').length, 1);
  await assertAccessible(visit);

  await page.getByRole('button', { name: 'Lunch by the water' }).click();
  const news = page.locator('app-ad-detail-page');
  await news.getByRole('heading', { name: 'Lunch by the water' }).waitFor();
  await news.getByText('Half Moon Harbour is open').waitFor();
  await dialogButton(visit, 'Back').click();
  await news.waitFor({ state: 'detached' });

  // A mark that only the very same page still bears after the way back.
  await page.locator('app-home-page').evaluate((home) => (home.id = 'first'));
  // Scrolls the page away from its top. At 0, a lost position could not be told from one that was
  // kept, which is why `before > 0` is asserted below.
  await page.locator('app-news-row').last().scrollIntoViewIfNeeded();
  // The part scrolls inside the page, so the window's own position would say nothing.
  const scrolled = () => page.locator('app-home-page .center').evaluate((part) => part.scrollTop);
  const before = await scrolled();
  const menu = await openSideMenu(visit);
  await menu.getByRole('button', { name: 'News' }).click();
  await page.getByRole('heading', { name: 'Offers' }).waitFor();
  assert.equal(localUrl(visit), '/app/news/brand/1');
  await eventually(() => tabBar(visit).count(), 0);

  await pageButton(visit, 'Back').click();
  // The mark sits on the element, not in its template: a home built anew would lack it, and this
  // would wait in vain.
  await page.locator('app-home-page#first').waitFor();
  await tabBar(visit).waitFor();
  await eventually(() => drawer(visit).count(), 0);
  assert.equal(localUrl(visit), HOME);
  assert.ok(before > 0);
  // The position may be restored a little after the page is back, so it is polled.
  await eventually(scrolled, before);

  await pageButton(visit, 'Sign in').click();
  await signIn(visit);
  await page.getByRole('heading', { name: 'Hello, Mei' }).waitFor();
  await page.locator('app-home-page#first').waitFor();
  // Neither the way back nor signing in has registered the device a second time.
  assert.equal(backend.requestsTo('devicelogin').length, 1);
});
