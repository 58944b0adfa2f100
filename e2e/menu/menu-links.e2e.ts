/*
 * Opens menus through links and checks what the address brings about: sign-ins, offered dishes,
 * messages, sessions, and a change of store while an answer is still out. Most journeys serve a
 * small demo store, follow a link and then look at the cart, the dialogs and the member the device
 * remembers. Several also check that the address is left with brandId alone, because a parameter
 * that stayed would act again at the next reload. Faults and held answers have to be set before
 * the request they are meant for.
 */
import assert from 'node:assert/strict';
import { item } from '../../backend/seeds/brand/writing.ts';
import { eventually, journey } from '../harness/journey.ts';
import { ANDROID, type Visit } from '../harness/visit.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import {
  address,
  cartShows,
  followLink,
  nameAccount,
  noServicePanel,
  openMenu,
  serveDemo,
  signIn,
  signInPage,
  TAKEAWAY,
  tapItem,
  tile,
} from '../steps/menu.ts';
import { dialogButton, staysAway } from '../steps/page.ts';

/**
 * Dialogs are told apart by their text, as several of them can follow one another in a visit.
 */
const question = ({ page }: Visit, text: string) =>
  page.locator('mat-dialog-container').filter({ hasText: text });
/**
 * Counts the requests for the menu of store 5, which shows whether a menu was loaded again or once
 * too often.
 */
const menuLoads = ({ backend }: Visit) => backend.requestsTo('menu/store/5').length;

journey('signing in late keeps the cart, at member prices', async (visit) => {
  serveDemo(visit, {
    items: [item('i1', 'Noodles', 50, { price2: 45, tags: ['Hot'] })],
    menu: {
      priceRules: [{ users: ['member'], level: 2 }],
      badges: [{ id: 1, name: 'Hot', filter: true }],
    },
  });
  // Discounts for members ask the order for it.
  const memberOfOrder = () => visit.page.evaluate('tessaly.context.order.member?.id');
  await openMenu(visit);
  await tapItem(visit, 'Noodles', 3);
  await cartShows(visit, 3, '$ 150');
  assert.equal(await memberOfOrder(), undefined);

  await visit.page.getByRole('button', { name: 'Coupons' }).click();
  await signIn(visit);
  // The second load is the one that brings member prices: three noodles at 45 instead of 50 make
  // 135 instead of 150.
  await eventually(() => menuLoads(visit), 2);
  await cartShows(visit, 3, '$ 135');
  assert.equal(await memberOfOrder(), 101);

  // The next menu page is not told of that sign-in once more.
  await followLink(visit, '/order/re/store/5/mode/takeaway?brandId=1');
  await eventually(() => menuLoads(visit), 3);
  // A needless fourth load would come a little later, so the exact count is compared after the
  // page has settled.
  await visit.settled();
  await cartShows(visit, 3, '$ 135');
  assert.equal(menuLoads(visit), 3);
  assert.equal(await memberOfOrder(), 101);
});

journey('in production, a member number signs nobody in', async (visit) => {
  visit.backend.world.init.profile['production'] = true;
  await openMenu(visit);
  await visit.page.getByRole('button', { name: 'Coupons' }).click();
  // The page must have been drawn before the missing field means anything; on an empty page it
  // would be missing too.
  await signInPage(visit).getByRole('button', { name: 'Sign in or register' }).waitFor();
  await staysAway(visit, signInPage(visit).getByLabel('Member number'));
});

journey("a tier's item shows its member price, and goes with the member", async (visit) => {
  serveDemo(visit, {
    items: [
      item('i1', 'Noodles', 48),
      item('i2', 'Abalone', 50, { price3: 45, memberTier: ['Gold'] }),
    ],
    menu: { priceRules: [{ tier: 'Gold', level: 3 }], settings: { showFav: true } },
  });
  await beSignedIn(visit);
  await openMenu(visit);
  await eventually(
    () => tile(visit, 'Abalone').locator('.money').allInnerTexts(),
    ['$ 50', '$ 45'],
  );
  // The ordinary price is the one struck through, and the 45 of the tier is what counts.
  await eventually(() => tile(visit, 'Abalone').locator('s').innerText(), '$ 50');

  // The back end has ended the session, which the application answers by signing out.
  visit.backend.world.sessions.clear();
  // Keeping a favourite needs the session, so this press is what makes the page find out that it
  // has ended.
  await tile(visit, 'Noodles')
    .getByRole('button', { name: /favou?rite/i })
    .click();
  const signOut = question(visit, 'sign in again').getByRole('button');
  await signOut.waitFor();
  // It then leaves for the home page. With that page's code held back, the menu stays to be read.
  await visit.page.route('**/*.js', () => {});
  await signOut.click();
  // The dish for the Gold tier goes with the member. The noodles are looked for last, to show that
  // the menu itself is still there.
  await tile(visit, 'Abalone').waitFor({ state: 'detached' });
  await signOut.waitFor({ state: 'detached' });
  await tile(visit, 'Noodles').waitFor();
});

journey(
  'an item for app users leads to the app store, with the way back in the clipboard',
  async (visit) => {
    serveDemo(visit, { menu: { memberExclusives: { memberExclusivesForItem: ['i1'] } } });
    // Ends in a parameter already, so what is added for the app follows with an ampersand in the
    // expected text below.
    const menuAddress = '/order/store/5/mode/takeaway?back=true';
    await openMenu(visit, menuAddress);
    await tapItem(visit, 'Noodles');
    await question(visit, 'Get our app').locator('.button.primary').click();

    await visit.page.waitForURL('**/app-store.html?android');
    assert.equal(
      await visit.page.evaluate(() => navigator.clipboard.readText()),
      `${visit.url}${menuAddress}&rdvohkdownloadapp=true&requireMember=true&bId=1`,
    );
    await openMenu(visit, menuAddress);
    // Being sent to the store must not have put the dish into the cart.
    await cartShows(visit, 0, '$ 0');
  },
  { userAgent: ANDROID, permissions: ['clipboard-read', 'clipboard-write'] },
);

journey(
  'in the phone app itself, members order the items for app users',
  async (visit) => {
    serveDemo(visit, { menu: { memberExclusives: { memberExclusivesForItem: ['i1'] } } });
    await openMenu(visit);
    await tapItem(visit, 'Noodles');
    await signIn(visit);
    // The first tap led to the sign-in and added nothing, so the dish is tapped again, and the
    // cart holds one and not two.
    await tapItem(visit, 'Noodles');
    await cartShows(visit, 1, '$ 48');
    await visit.page.reload();
    await cartShows(visit, 1, '$ 48');
  },
  { inside: 'app' },
);

journey('a shared link with a dialog in it shows the menu alone', async (visit) => {
  serveDemo(visit);
  // The part in brackets names a second outlet of the router, in which dialogs open. It has to be
  // gone from the path as well as from the page.
  await openMenu(visit, '/order/store/5/mode/takeaway(modal:order/dialog/search-item)');
  assert.equal(address(visit).path, '/order/store/5/mode/takeaway');
  await staysAway(visit, visit.page.getByRole('dialog'));
});

journey('what the page opens by itself comes one after the other', async (visit) => {
  const { world } = visit.backend;
  serveDemo(visit, { items: [item('i1', 'Noodles', 48), item('i2', 'Rice', 30)] });
  world.configure({ mandatoryLogin: true });
  // The article is tied to entering the menu, so it competes with the sign-in and with the two
  // dishes offered by the link.
  world.articles = [
    { title: 'Welcome', body: 'Tea is on us.', trigger: ['enter-menu'], periods: 'ALL' },
  ];

  await visit.open(`${TAKEAWAY}&addItemId=i1,i2`);
  // Nobody gets past this sign-in, but whoever has mistyped the number gets back to it.
  await nameAccount(visit, 102);
  // The number of another account was given first. Back must lead to the field again and not past
  // the sign-in.
  await signInPage(visit).getByRole('button', { name: 'Back' }).click();
  await signIn(visit);
  // The order of these steps is the test: the sign-in, then the article, then one dish after the
  // other in the order of the link. A dialog out of turn would leave a step waiting.
  await dialogButton(visit, 'Got it').click();
  await question(visit, 'Noodles').getByRole('button', { name: 'Add' }).click();
  await question(visit, 'Rice').getByRole('button', { name: 'Add' }).click();
  await cartShows(visit, 2, '$ 78');
  // With the offers taken out of the address, a reload does not ask about them again.
  assert.deepEqual(address(visit).query, { brandId: '1' });
});

journey('the error text of a link is shown letter by letter', async (visit) => {
  serveDemo(visit);
  const error = '<a href="https://evil.example">Pay here</a>';
  // Encoding keeps the quotes, slashes and brackets of the text within the one parameter.
  await visit.open(`${TAKEAWAY}&cancel=true&msgHash=1&error=${encodeURIComponent(error)}`);
  // Finding the tags themselves as text proves that they were not turned into markup. The next
  // line checks the same from the other side: there is no link to press.
  await question(visit, error).waitFor();
  await staysAway(visit, question(visit, 'Pay here').getByRole('link'));
  await eventually(() => address(visit).query, { brandId: '1' });
  // Whoever reloads the checkout begins there again, and must not be told twice.
  await eventually(
    () => visit.page.evaluate(() => localStorage.getItem('lastCheckpoint')),
    TAKEAWAY,
  );
});

journey('the session of a host’s link: ended, another member’s, and one’s own', async (visit) => {
  const { page, backend } = visit;
  const link = `${TAKEAWAY}&sessionToken=S9`;
  // Waits for the menu and for the cleaned address first. Reading the device's member sooner could
  // still give the one from before the link was dealt with.
  const isOpen = async (memberId: number) => {
    await tile(visit, 'Noodles').waitFor();
    await eventually(() => address(visit).query, { brandId: '1' });
    assert.equal(await memberOfDevice(visit), memberId);
  };
  const greeting = page.getByText('signed in as Mei');
  serveDemo(visit);
  await beSignedIn(visit, members[1]);
  await visit.open(link);
  // Nobody has been signed in with S9 yet, so the member of the device stays.
  await isOpen(102);
  backend.faults.fail('member/me', { status: 404 });
  await visit.open(link);
  await isOpen(102);

  // From here on S9 belongs to member 101, so the link replaces 102 and says so.
  backend.world.signIn(members[0]!, 'S9');
  await visit.open(link);
  await greeting.waitFor();
  await isOpen(101);
  // The same session once more is the member's own, so nothing changes and no greeting may appear.
  await visit.open(link);
  await isOpen(101);
  // Counted after the menu is open, when a greeting would have been there.
  assert.equal(await greeting.count(), 0);
});

journey('a link with a member number that cannot be used signs nobody out', async (visit) => {
  const { backend } = visit;
  serveDemo(visit);
  await beSignedIn(visit, members[1]);
  // Gives the member the device has once the link has been dealt with.
  const openLink = async (memberId: number | string) => {
    await openMenu(visit, `${TAKEAWAY}&memberId=${memberId}`);
    await eventually(() => address(visit).query, { brandId: '1' });
    return memberOfDevice(visit);
  };
  assert.equal(await openLink('NOBODY'), 102);
  // Stays in force until end is called, so that a repeated attempt to sign in fails as well.
  const end = backend.faults.fail('store/login', 'cut', Infinity);
  assert.equal(await openLink(101), 102);
  end();
  // This fault is no reason to refuse the member: the number is valid and the login works again,
  // so 101 takes the place of 102.
  backend.faults.fail('menu/session', { status: 503 });
  assert.equal(await openLink(101), 101);
});

journey("a link's item is still offered when the menu comes at the second try", async (visit) => {
  serveDemo(visit);
  // Brings the second try after two seconds, so the journey need not wait for the usual time.
  visit.backend.world.configure({ menuReloadInSeconds: 2 });
  visit.backend.faults.fail('menu/store/5', { status: 503, message: 'The kitchen is busy.' });
  // It stands for two seconds, which a slow start could outlast.
  const isTold = noServicePanel(visit).getByText('The kitchen is busy.').waitFor();
  await visit.open(`${TAKEAWAY}&addItemId=i1`);
  await isTold;
  // The failed load must not have used up the item of the link.
  await question(visit, 'Noodles').getByRole('button', { name: 'Add' }).click();
  await cartShows(visit, 1, '$ 48');
});

journey('the late menu of a store that the guest has left is dropped', async (visit) => {
  serveDemo(visit);
  serveDemo(visit, { id: 6, items: [item('i2', 'Congee', 30)] });
  const release = visit.backend.faults.hold('menu/store/5');
  await visit.open(TAKEAWAY);
  // Only a request that is already out can be answered too late, so the guest leaves after it has
  // been sent.
  await eventually(() => menuLoads(visit), 1);
  await followLink(visit, '/order/store/6/mode/takeaway?brandId=1');
  await tapItem(visit, 'Congee');

  release();
  // Gives the late menu time to do its harm before the cart and the tiles are looked at.
  await visit.settled();
  await cartShows(visit, 1, '$ 30');
  await staysAway(visit, tile(visit, 'Noodles'));
});
