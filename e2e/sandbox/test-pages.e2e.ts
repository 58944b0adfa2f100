/*
 * Walks through the test area in one visit by following links from the home page, then opens some
 * of it as a signed-in guest in production. The first journey compares each page with a text from
 * the table of addresses. The second fills a cart, opens links that try to change the session or
 * the order, and checks that member, cart and requests are untouched.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { cartShows, followLink, openMenu, tapItem } from '../steps/menu.ts';
import { HOME, localUrl, pageButton } from '../steps/page.ts';

/** What each page shows, by its address. The dialogs' pages have a journey of their own. */
const PAGES = {
  '/test/module/store/500': 'This is a module test page to demo seamless page transition.',
  '/test/adhoc/store/500': 'History length:',
  '/test/abtest/store/500': 'EXP VAR:',
  '/test/access/store/500': 'THESE CASES SHOULD PASS',
  '/test/embed/store/500': 'SWITCH',
  '/test/layout': 'layout=nav',
  '/test/blank': 'widget',
  '/test/setting/store/500': 'Get Menu',
  '/test/font/store/500': 'CUSTOM FONT DEMO',
  '/test/theme/store/500': '--BUTTON--',
  '/test/tokens/store/500': 'tokens-page works!',
  '/test/deeplink/store/500': 'Pending Actions:',
  '/test/image': 'Image DEMO',
  '/test/adhoc2/store/500/test': 'History length:',
  '/test/swiper': 'SWIPER DEMO',
  '/test/pwa/brand/500': 'ADD HOME PAGE',
  '/test/context/store/500': 'CONEXT TEST',
  '/test/kiosk/store/500': 'Kiosk Test Page',
  '/test/miniapp/store/500': 'MINIAPP Integration Test Page3',
  '/test/fingerprint/store/500': 'Device UUID(',
  '/test/animation-tabbar/store/500': 'animation-tabbar-test-page works!',
  '/app/test/app/store/500': 'Native Platform: web',
};

journey('every page of the test area opens, and the phone’s shell answers', async (visit) => {
  await visit.open(HOME);
  for (const [address, text] of Object.entries(PAGES)) {
    await followLink(visit, address);
    // The text may occur more than once or in a hidden place, so the first visible match decides.
    await visit.page.getByText(text).filter({ visible: true }).first().waitFor();
  }
  // The page opened last is still showing and has the Echo button, so its entry has to stay at the
  // end of the table.
  await pageButton(visit, 'Echo').click();
  await visit.page.getByText('Response: {"HELLO":"WORLD","value":"HELLOWORLD"}').waitFor();
});

journey('in production a link into the test area does a guest no harm', async (visit) => {
  // Set before the app loads, so that the whole visit runs as in production.
  visit.backend.world.init.profile['production'] = true;
  await beSignedIn(visit);
  await openMenu(visit);
  await tapItem(visit, 'Steamed rice', 2);
  await cartShows(visit, 2, '$ 20');

  for (const address of [
    '/test/deeplink/store/500?sid=EVIL&addItemId=500-ITEM1',
    '/app/test/miniapp/store/500',
    '/test/dialogs?brandId=1',
  ]) {
    await visit.open(address);
    await eventually(() => localUrl(visit), HOME);
  }
  // The kiosk page opens even in production, so it is checked for its effects and not for a way
  // back home.
  await visit.open('/test/kiosk/store/500');
  await visit.page.getByText('Kiosk Test Page').waitFor();
  await visit.settled();
  assert.equal(await memberOfDevice(visit), 101);
  // Store 500 belongs to the test pages. No request of the visit may name it as a whole word, so
  // nothing was loaded or ordered there.
  assert.deepEqual(
    visit.backend.requests.map(({ url }) => url).filter((url) => /\b500\b/.test(url)),
    [],
  );
  await openMenu(visit);
  await cartShows(visit, 2, '$ 20');
});
