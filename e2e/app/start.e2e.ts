/*
 * Covers how the application starts: for the first time, from what it has stored, without a back
 * end, with late data, and from addresses that have no page. Faults and scripts are set up before
 * the load they are meant for, since a start can't be influenced afterwards. Local storage links
 * one start to the next, so the steps within a journey build on each other. The home heading or a
 * tab's label is the sign that a start has succeeded.
 */
import assert from 'node:assert/strict';
import { BUILD_SETTINGS } from '../../src/app/util/build-settings.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { IN_MINI_PROGRAM } from '../harness/containers.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { tab } from '../steps/home.ts';
import { TAKEAWAY, tile } from '../steps/menu.ts';
import { HOME, localUrl, staysAway } from '../steps/page.ts';

/**
 * Also used to check that the message is absent, so it has to follow the page's wording; otherwise
 * that check would find nothing whatever happened.
 */
const NETWORK_ERROR = 'Network Error! Please check you internet connection.';

const homePage = ({ page }: Visit) => page.getByRole('heading', { name: /Half Moon|半月/ });
/**
 * Gives the raw text, so a value stored as JSON keeps its quotes: "HK" has them and the home
 * address has none. The key is passed as an argument because the function runs in the page and
 * can't see the test's variables.
 */
const stored = ({ page }: Visit, key: string) =>
  page.evaluate((name) => localStorage.getItem(name), key);

journey(
  'the first start loads the brand and speaks Chinese; later ones keep the chosen language',
  async (visit) => {
    const { page } = visit;
    await visit.open(HOME);
    await tab(visit, '點餐').waitFor();
    await page.locator('app-progress-dialog').waitFor({ state: 'detached' });

    const requests = visit.backend.requestsTo('init.json');
    assert.equal(requests.length, 1);
    // Fixes the order of the outer parameters and leaves those between country and brandId open.
    // The digits at the end differ from one request to the next.
    assert.match(requests[0].url, /\?locale=multi&v=4&channel=app&country=HK&.*&brandId=1&t=\d+$/);
    await eventually(() => page.locator('app-context-splash-page').innerText(), '');
    assert.equal(await stored(visit, 'lastHome'), HOME);
    assert.equal(await stored(visit, 'tessaly_1_country'), '"HK"');
    await eventually(() => page.locator('html').getAttribute('lang'), 'zh-Hant');
    await assertAccessible(visit);

    await visit.open(`${HOME}?locale=en`);
    await tab(visit, 'Order').waitFor();
    // Without a locale in the address, English has to come from what the visit before has stored.
    await visit.open(HOME);
    await tab(visit, 'Order').waitFor();
    // A link may name a language that has no texts.
    await visit.open(`${HOME}?locale=fr`);
    await tab(visit, 'Order').waitFor();
    // Nor need the brand list it.
    await visit.open(`${HOME}?locale=zh-HK`);
    await tab(visit, '點餐').waitFor();
    await page.reload();
    await tab(visit, '點餐').waitFor();
    // Every plain object inherits a member of this name, so a careless lookup would take it for a
    // language. It has to count as unknown and give English, although the page spoke Chinese just
    // before.
    await visit.open(`${HOME}?locale=constructor`);
    await tab(visit, 'Order').waitFor();
  },
  { firstStart: true },
);

journey('the next start needs no back end', async (visit) => {
  await visit.open(HOME);
  await homePage(visit).waitFor();
  // The copy has to be stored before the connection is cut, or the next start would have nothing
  // to live on.
  await eventually(() => visit.page.evaluate(() => Object.keys(localStorage)), /type=cache/);

  visit.backend.faults.fail('/api/', 'cut', Infinity);
  await visit.page.reload();
  await homePage(visit).waitFor();
  // One request belongs to the first start. A second one shows that the application did try the
  // back end, so the silence checked below is not for want of trying.
  await eventually(() => visit.backend.requestsTo('init.json').length > 1, true);
  await visit.settled();

  await staysAway(visit, visit.page.getByText(NETWORK_ERROR));
  await staysAway(visit, visit.page.getByRole('alertdialog'));
});

journey(
  'a first start without a back end says so, and one tap tries again',
  async (visit) => {
    // The call returns the function that ends the fault, used below to bring the back end back.
    const reconnect = visit.backend.faults.fail('/api/', 'cut', Infinity);
    await visit.open(HOME);
    await visit.page.getByText(NETWORK_ERROR).waitFor();
    await staysAway(visit, homePage(visit));
    await assertAccessible(visit);

    reconnect();
    await visit.page.getByRole('button', { name: 'Reload' }).click();
    await homePage(visit).waitFor();
    await eventually(() => visit.page.getByText(NETWORK_ERROR).count(), 0);
  },
  { firstStart: true },
);

journey('a late init document still decides the edition', async (visit) => {
  visit.backend.world.init.app['module'] = 'ph';
  // The three seconds give the application ample time to decide too early, before the document is
  // there.
  visit.backend.faults.delay('init.json', 3000);
  // Notes the edition when the brand router reads it from the loaded document.
  await visit.page.addInitScript(() => {
    let app: object | undefined;
    // Catches the moment the document is assigned to app. The setter takes module out and puts a
    // getter in its place, which passes the value on and notes it in session storage. If nobody
    // read it, there would be no note and the check below would fail.
    const tessaly = Object.defineProperty({}, 'app', {
      get: () => app,
      set: ({ module, ...rest }: { module: string }) => {
        app = Object.defineProperty(rest, 'module', {
          get: () => (sessionStorage['edition'] = module),
        });
      },
    });
    Object.assign(globalThis, { tessaly });
  });

  await visit.open(HOME);
  await homePage(visit).waitFor();

  assert.equal(await visit.page.evaluate(() => sessionStorage['edition']), 'ph');
});

journey(
  'a wallet that never sends the script of its bridge does not hold up the start',
  async (visit) => {
    // A handler that neither answers nor aborts leaves the request hanging, which is harsher than
    // an error.
    await visit.page.route(BUILD_SETTINGS.walletBridgeScript, () => undefined);
    // The load event could wait for the hanging script, so the journey goes on as soon as the
    // page's response has arrived.
    await visit.page.goto(visit.url + TAKEAWAY, { waitUntil: 'commit' });
    await tile(visit, 'Braised beef noodles').waitFor();
  },
  IN_MINI_PROGRAM,
);

journey('an opened address without a page leads home', async (visit) => {
  for (const unserved of ['/no/such/page', '/app', '/test']) {
    await visit.open(unserved);
    await homePage(visit).waitFor();
    assert.equal(localUrl(visit), HOME);
  }
});
