/*
 * Breaks the connection in chosen places and checks that the guest keeps table, cart and typed
 * text, and finds a way on. The built scripts are read once, so that a journey can pick the one to
 * withhold by what it contains. A typical journey fills the cart, begins a fault on the backend,
 * taps, checks what the guest is told, ends the fault and taps again. Two tables, TROUBLES and
 * REASONS, run the same steps against several causes.
 */
import assert from 'node:assert/strict';
import { globSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import type { Locator } from 'playwright-core';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import { CARDS } from '../payment/providers/card-leaks.ts';
import { CONFIGS } from '../payment/providers/provider-row.ts';
import { atIssuer, typeCard } from '../steps/cards.ts';
import {
  checkout,
  checkoutIsReady,
  openCheckout,
  orderPageOpens,
  payButton,
  placeOrder,
  postedRecords,
  pressPayButton,
} from '../steps/checkout.ts';
import { beSignedIn, haveWallet } from '../steps/member.ts';
import {
  address,
  cartButton,
  cartShows,
  chooseFromOverview,
  noServicePanel,
  openMenu,
  serveDemo,
  TABLE,
  TAKEAWAY,
  tapItem,
} from '../steps/menu.ts';
import { dialogButton, GALLERY, HOME, pageButton, staysAway } from '../steps/page.ts';
import { checkOutFeast } from '../steps/payment.ts';

type EndFault = () => void;

/**
 * One cause to run the reload journey with. The fault begins after the cart is stored and before
 * the reload, and is ended only where wayOn gives a button to tap afterwards.
 */
interface Trouble {
  name: string;
  begin(visit: Visit): EndFault | Promise<EndFault>;
  /** The one tap that brings the menu. Without it, the menu works all along. */
  wayOn?(visit: Visit): Locator;
}

/**
 * Read from the build when the file is loaded, so the site must be built before. The scripts are
 * found by their text, not by their file names.
 */
const scripts = globSync(`${process.env['SITE'] ?? 'dist'}/*.js`).map((file) => ({
  name: basename(file),
  text: readFileSync(file, 'utf8'),
}));

/**
 * The lookups may find nothing, and failing here keeps a journey from passing with no fault in
 * place. The fault is set without a limit, so that it outlasts reloads and repeated requests.
 */
function failScript({ backend }: Visit, name?: string): EndFault {
  assert.ok(name, 'The build has no such script.');
  return backend.faults.fail(name, 'cut', Infinity);
}

/**
 * Takes the first script with the text anywhere in it, even within a longer word; scriptOf is
 * stricter.
 */
const scriptWith = (text: string) => scripts.find((script) => script.text.includes(text))?.name;

/** The script of the component with that tag. */
function scriptOf(tag: string): string {
  // The tag must stand alone between quotes. A template that merely uses the element has a bracket
  // before the name and doesn't match.
  const definition = new RegExp(`["'\`]${tag}["'\`]`);
  const script = scripts.find(({ text }) => definition.test(text));
  assert.ok(script, `No script has ${tag}.`);
  return script.name;
}

/** The script that the storage plugin would fetch for a browser. */
const storageScript = () =>
  scripts
    .map(({ text }) => /Preferences.,\s*\{\s*web:.*?import\(.\.\/([\w.-]+)/.exec(text)?.[1])
    .find(Boolean);

const reload = (visit: Visit) => pageButton(visit, 'Reload');
const retry = (visit: Visit) => noServicePanel(visit).getByRole('button');

/**
 * Gives an empty string while no such key exists, so callers can poll it with a pattern.
 */
const storedCart = ({ page }: Visit) =>
  page.evaluate(() =>
    Object.entries(localStorage)
      .filter(([key]) => key.includes('type=order'))
      .join(),
  );

/**
 * Returns once two portions, 96 together, are in the browser's storage. A cart that was only on
 * the page would be lost at a reload.
 */
async function fillCart(visit: Visit): Promise<void> {
  serveDemo(visit);
  // The menu page tries three times by itself before it offers its button.
  visit.backend.world.configure({ menuReloadInSeconds: 1 });
  await openMenu(visit, TABLE);
  await chooseFromOverview(visit, 'Mains');
  await tapItem(visit, 'Noodles', 2);
  await eventually(() => storedCart(visit), /"total":96/);
}

async function dismissNetworkError({ page }: Visit): Promise<void> {
  const alert = page.getByRole('alertdialog').filter({ hasText: /connection/i });
  await alert.getByRole('button').click();
  await alert.waitFor({ state: 'detached' });
}

const TROUBLES: Trouble[] = [
  {
    name: 'the script of the menu does not arrive',
    begin: (visit) => failScript(visit, scriptWith('app-byod-host')),
    wayOn: reload,
  },
  {
    name: 'the texts do not arrive',
    begin: ({ backend }) => backend.faults.fail('/assets/i18n/', 'cut', Infinity),
    wayOn: reload,
  },
  ...[null, {}, { name: 'Demo' }].map((data) => ({
    name: `the menu's answer holds ${JSON.stringify(data)}`,
    // Set without a limit, so the menu page's own repeated tries get the same useless answer and
    // its button does appear.
    begin: ({ backend }: Visit) => backend.faults.answer('/menu/store/', { data }, Infinity),
    wayOn: retry,
  })),
  {
    name: 'the stored choice of store and time is no record',
    async begin({ page }) {
      // An init script runs before the page's own, here at the reload to come. The value 42 is
      // valid JSON and yet no object; the key is expected to be there from the visit in fillCart.
      await page.addInitScript(() => {
        const key = Object.keys(localStorage).find((name) => name.includes('type=directory'));
        localStorage.setItem(key!, '42');
      });
      return () => undefined;
    },
  },
  {
    name: 'the script of the storage plugin does not arrive',
    begin: (visit) => failScript(visit, storageScript()),
  },
];

for (const { name, begin, wayOn } of TROUBLES) {
  journey(`table and cart are still there when ${name}`, async (visit) => {
    await fillCart(visit);
    // The browser would serve what it has kept of the first visit.
    await visit.page.route('**/*.{js,json}', (route) => route.continue());
    const end = await begin(visit);
    await visit.page.reload();
    if (wayOn) {
      await wayOn(visit).waitFor();
      assert.equal(await visit.page.getByText('Hong Kong').count(), 0, 'No region is asked for.');
      end();
      await wayOn(visit).click();
    }
    await cartShows(visit, 2, '$ 96');
    assert.partialDeepStrictEqual(address(visit).query, { spot: '12', key: 'K1' });
  });
}

journey('a later page that does not arrive says so, and opens at the next tap', async (visit) => {
  await fillCart(visit);
  const end = failScript(visit, scriptWith('app-checkout-page'));
  await cartButton(visit).click();
  await dismissNetworkError(visit);
  assert.equal(address(visit).path, '/order/store/5/mode/byod');

  end();
  await cartButton(visit).click();
  await eventually(() => address(visit).path, '/order/store/5/checkout');
});

async function afterReload({ page }: Visit, press: () => Promise<void>): Promise<void> {
  // Listening starts before the press, or a quick load would go by unheard.
  const loaded = page.waitForEvent('load');
  await press();
  await loaded;
}

/**
 * The journeys below never call the returned end, so the app has to get on without help from the
 * test.
 */
const REASONS: { name: string; withhold(visit: Visit, script: string): EndFault }[] = [
  {
    name: 'the browser remembers that its script did not arrive',
    withhold: ({ backend }, script) => backend.faults.refuseScript(script),
  },
  {
    name: 'a release has taken its script away',
    withhold(visit, script) {
      // The browser logs this when a module's address answers with something that is no script, so
      // the message is announced before the fault begins.
      visit.expectProblem(/Expected a JavaScript-or-Wasm module script/);
      return visit.backend.faults.takeAway(script);
    },
  },
];

for (const { name, withhold } of REASONS) {
  journey(`one tap leads on to a page when ${name}`, async (visit) => {
    await fillCart(visit);
    withhold(visit, scriptOf('app-checkout-page'));
    await cartButton(visit).click();
    await checkout(visit).getByText('Noodles').waitFor();
    assert.partialDeepStrictEqual(address(visit).query, { spot: '12', key: 'K1' });
    await visit.page.goBack();
    await cartShows(visit, 2, '$ 96');
  });

  journey(`a dialog opens on the page that was loaded anew when ${name}`, async (visit) => {
    serveDemo(visit, { menu: { settings: { quickAlacarte: false } } });
    await openMenu(visit);
    withhold(visit, scriptOf('app-alacarte-dialog'));
    // The first tap ends in a reload and not in the dialog, so the guest has to tap again. Without
    // waiting for the load, the second tap could hit the old page.
    await afterReload(visit, () => tapItem(visit, 'Noodles'));
    await tapItem(visit, 'Noodles');
    await visit.page.locator('app-alacarte-dialog').waitFor();
  });
}

journey('a script that comes and can’t be run leads in no circle', async (visit) => {
  await fillCart(visit);
  // Unlike in the journeys above, loading anew can't help here: the app has to stop, tell the
  // guest and stay on the menu instead of reloading without end.
  const end = visit.backend.faults.refuseScript(scriptOf('app-checkout-page'), true);
  await cartButton(visit).click();
  await dismissNetworkError(visit);
  await cartShows(visit, 2, '$ 96');
  assert.equal(address(visit).path, '/order/store/5/mode/byod');

  end();
  await cartButton(visit).click();
  await checkout(visit).waitFor();
});

journey('before what he has typed is lost, the guest is asked', async (visit) => {
  await openCheckout(visit);
  const name = checkout(visit).getByLabel('Name');
  await name.fill('Ann');
  // A reload would empty the form, so the app asks first. Cancel keeps the name, and Reload is the
  // guest's own choice.
  visit.backend.faults.refuseScript(scriptOf('app-agreement-detail-page'));
  await payButton(visit).click();
  await dialogButton(visit, 'Cancel').click();
  assert.equal(await name.inputValue(), 'Ann');

  await pressPayButton(visit);
  await afterReload(visit, () => dialogButton(visit, 'Reload').click());
  await checkoutIsReady(visit);
  await placeOrder(visit);
  await orderPageOpens(visit);
  // Two presses came to nothing before the third went through, and the backend must still have a
  // single order.
  assert.equal(postedRecords(visit).length, 1);
});

journey('an order whose page is missing opens unasked, and is placed once', async (visit) => {
  await openCheckout(visit);
  await checkout(visit).getByLabel('Name').fill('Ann');
  // The order is already posted when this page is needed, so the way to it must not place the
  // order again.
  visit.backend.faults.refuseScript(scriptOf('app-order-detail-page'));
  await placeOrder(visit);
  await orderPageOpens(visit);
  await visit.page.locator('app-order-detail-page').waitFor();
  assert.equal(postedRecords(visit).length, 1);
});

journey(
  'a card issuer’s page is asked for again, as it needs what was just posted',
  async (visit) => {
    await checkOutFeast(visit, [CONFIGS.get('mpgs/creditcard') ?? {}]);
    await typeCard(visit, CARDS.secure);
    visit.backend.faults.fail(scriptOf('app-secure-verify-page'), { status: 503 });
    await placeOrder(visit);
    await atIssuer(visit, 'Approve');
    await orderPageOpens(visit);
    assert.equal(postedRecords(visit).length, 1);
  },
);

journey('whoever waits for the code of the next page sees it', async (visit) => {
  const { page, backend } = visit;
  const sign = page.locator('app-page-wait [role=status]');
  await fillCart(visit);
  const script = scriptWith('app-checkout-page');
  assert.ok(script);
  // Held, not failed: a sign of waiting has to show after the tap and go once the page is there.
  const release = backend.faults.hold(script);
  await cartButton(visit).click();
  await sign.waitFor();
  release();
  await eventually(() => address(visit).path, '/order/store/5/checkout');
  await sign.waitFor({ state: 'detached' });
});

journey(
  'a list that does not arrive is not called empty, and comes at the next tap',
  async (visit) => {
    const { page, backend } = visit;
    await beSignedIn(visit);
    for (const [list, request, content] of [
      ['/app/inbox/brand/1', 'crm/message.json', 'app-message-title'],
      ['/app/rewards/brand/1', 'crm/offer.json', 'app-offer-item'],
      ['/app/estamps/brand/1', 'estamp.json', '.campaign'],
    ]) {
      const end = backend.faults.fail(request, { status: 500 }, Infinity);
      await visit.open(list);
      await page.getByRole('alertdialog').getByRole('button').click();
      await page.getByText('This page could not be loaded.').waitFor();
      end();
      await pageButton(visit, 'Try again').click();
      await page.locator(content).first().waitFor();
    }
  },
);

journey('who leaves a page that still loads is not told of a lost connection', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  const release = backend.faults.hold('crm/message.json');
  await visit.open('/app/inbox/brand/1');
  // The request must be under way before the guest leaves, or there would be nothing to break off.
  await eventually(() => backend.requestsTo('crm/message.json').length, 1);

  // The slow answer keeps the old page alive for about a second, in which a wrong alert could
  // show.
  backend.faults.delay('/app/news', 1_000);
  await page.evaluate(() => {
    // Variables of the page die with it, while sessionStorage outlives the change of page in the
    // same tab.
    const note = () =>
      document.querySelector('[role=alertdialog]') && sessionStorage.setItem('alert', 'shown');
    new MutationObserver(note).observe(document.body, { childList: true, subtree: true });
    location.assign('/app/news/brand/1');
  });
  await page.getByRole('heading', { name: 'News' }).first().waitFor();
  assert.equal(await page.evaluate(() => sessionStorage.getItem('alert')), null);
  release();
});

journey('a browser that loads no pictures tells of a lost connection, too', async (visit) => {
  await visit.page.addInitScript(() => {
    // A picture given its address through this property doesn't start to load, so it fires neither
    // load nor error. Code that waited for one of these would never speak up.
    Object.defineProperty(HTMLImageElement.prototype, 'src', { set() {} });
  });
  visit.backend.faults.fail('/i18n/zh.json', 'cut', Infinity);
  await visit.open(GALLERY);
  await pageButton(visit, 'Language 中文').click();
  await dismissNetworkError(visit);
});

journey('a language whose texts do not arrive leaves the former one in use', async (visit) => {
  const end = visit.backend.faults.fail('/i18n/zh.json', 'cut', Infinity);
  await visit.open(GALLERY);
  await pageButton(visit, 'Language 中文').click();
  await dismissNetworkError(visit);
  await eventually(() => visit.page.locator('html').getAttribute('lang'), 'en');

  end();
  await pageButton(visit, 'Language 中文').click();
  await pageButton(visit, '語言 EN').waitFor();
});

journey(
  'a menu whose other texts do not arrive works without a word, until a page needs them',
  async (visit) => {
    const { page, backend } = visit;
    // Its entry is named by a text of the member area.
    haveWallet(visit, 100);
    await beSignedIn(visit);
    const end = backend.faults.fail('/i18n/en.json', 'cut', Infinity);
    // Listening starts before the page opens, as the request may fail while it loads.
    const failed = page.waitForEvent('requestfailed', (request) =>
      request.url().includes('/i18n/en.json'),
    );
    await visit.open(TAKEAWAY);
    const entries = page.locator('app-nav-entries');
    await failed;
    // Checked after the failure, since the absence of an alert means nothing before it.
    await staysAway(visit, page.getByRole('alertdialog'));
    // While its text is missing, the entry must not stand there under a bare key.
    assert.doesNotMatch(await entries.innerText(), /ewallet/);
    await entries.getByText('My orders').click();
    await dismissNetworkError(visit);
    assert.equal(address(visit).path, '/order/store/5/mode/takeaway');

    end();
    await entries.getByText('My orders').click();
    await eventually(() => address(visit).path, '/order/brand/1/order-history');
    await page.goBack();
    await entries.getByText('E-wallet').waitFor();
  },
  { viewport: DESKTOP },
);

journey('the bare address of the ordering pages leads home', async (visit) => {
  await visit.open('/order');
  await eventually(() => address(visit).path, HOME);
});
