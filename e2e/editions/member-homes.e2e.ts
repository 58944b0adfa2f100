/** The member homes that two brands have of their own. */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { leaveOutPopups } from '../steps/home.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { address, signIn } from '../steps/menu.ts';
import { dialogButton, localUrl, pageButton, staysAway } from '../steps/page.ts';

journey(
  'Lunmere shows a member card and code, and leads from the news to the page of all news',
  async (visit) => {
    const { page, backend } = visit;
    const { context } = backend.world.editions.find(({ host }) => host === 'lunmere')!.init;
    context['ads'] = (context['ads'] as { trigger: string[] }[]).filter(
      ({ trigger }) => trigger[0] !== 'crm-home-popup',
    );
    await beSignedIn(visit);
    await visit.open('/');
    await page.getByRole('heading', { name: 'Mei Chan' }).waitFor();
    assert.match(localUrl(visit), /^\/crm\/brand\/50\/home/);
    await pageButton(visit, 'My code').click();
    await page.locator('mat-bottom-sheet-container').getByText('8801 4101').first().waitFor();
    await page.keyboard.press('Escape');

    await page.locator('app-ad-carousel button').first().click();
    await page.locator('app-news-content').waitFor();
    await page.keyboard.press('Escape');
    await page.locator('app-news-content').waitFor({ state: 'detached' });
    await page.locator('.tiles').getByRole('button', { name: 'Inbox' }).click();
    await dialogButton(visit, 'Back').click();
    await page.locator('.tiles').getByRole('button', { name: 'News' }).click();
    await eventually(() => localUrl(visit), /modal:crm\/brand\/50\/news/);
  },
  { programme: 'lunmere' },
);

journey(
  'Lunmere’s home starts an order at the table whose code was scanned, and elsewhere at any store',
  async (visit) => {
    const { page } = visit;
    leaveOutPopups(visit);
    await visit.open('/crm/brand/50/home?onpremise=true&storeId=501&mode=dinein&spot=5&key=K9');
    await page.getByText('Table : 5').waitFor();
    await staysAway(visit, pageButton(visit, 'Change store'));
    await pageButton(visit, 'Order at the table').click();
    await eventually(() => address(visit).path, '/order/store/501/mode/dinein');
    const { spot, key, back } = address(visit).query;
    assert.deepEqual([spot, key, back], ['5', 'K9', 'true']);

    await visit.open('/crm/brand/50/home?storeId=501');
    await pageButton(visit, 'Change store').click();
    await eventually(() => localUrl(visit), /\(modal:directory\/brand\/50\)/);
    await page.goBack();
    await pageButton(visit, 'Sign in').click();
    await signIn(visit);
    await pageButton(visit, 'Membership').click();
    await eventually(() => address(visit).path, /membership/);
  },
  { programme: 'lunmere' },
);

journey(
  'Olvane’s home signs its member in and out',
  async (visit) => {
    const { page } = visit;
    await visit.open('/crm/brand/51/home');
    await pageButton(visit, 'Sign in with your member ID').click();
    await page.getByLabel('Member ID').fill('A100');
    await dialogButton(visit, 'Sign in').click();
    await eventually(() => memberOfDevice(visit), 101);
    // Signing in leads straight to the order, at a store yet to be chosen.
    await page.getByRole('dialog').locator('app-store-results').waitFor();
    await page.goBack();
    await pageButton(visit, 'Sign out').click();
    await dialogButton(visit, 'OK').click();
    await pageButton(visit, 'Sign in with your member ID').waitFor();
    assert.notEqual(await memberOfDevice(visit), 101);
  },
  { programme: 'olvane' },
);

journey(
  'Olvane takes an order at the store of the table, whichever store is the usual one',
  async (visit) => {
    const { page, backend } = visit;
    const { init } = backend.world.editions.find(({ host }) => host === 'olvane')!;
    init.context['defaultStoreId'] = 5;
    await visit.open('/crm/brand/51/home?storeId=511&mode=byod&spot=5&key=K9');
    const place = page.locator('app-splash .place');
    await place.getByText('1 Queen’s Road, Central').waitFor();
    await place.locator('.table').getByText('5').waitFor();
    await pageButton(visit, 'Order now').click();
    await page.locator('app-menu-page, app-order-page').first().waitFor();
    const { pathname, searchParams } = new URL(page.url());
    assert.equal(pathname, '/order/store/511/mode/byod');
    const query = ['spot', 'key', 'back'].map((name) => searchParams.get(name));
    assert.deepEqual(query, ['5', 'K9', 'true']);
  },
  { programme: 'olvane' },
);
