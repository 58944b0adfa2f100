/** The page on which the member area opens. */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import type { Json } from '../../backend/records.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { openSideMenu } from '../steps/home.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { address, chooseTime, followLink, modeBar, signIn, signInPage } from '../steps/menu.ts';
import { dialogButton, localUrl, pageButton, staysAway } from '../steps/page.ts';
import { storeCards } from '../steps/stores.ts';

const MEMBER_HOME = '/crm/brand/1/home';
/**
 * Options for the browser's context. The permission has to come with the position, or the page
 * would be refused it.
 */
const AT_THE_PIER = {
  geolocation: { latitude: 22.287, longitude: 114.161 },
  permissions: ['geolocation'],
};

/**
 * Tabs and panel are looked for inside the picker, so that others on the page cannot be mistaken
 * for them.
 */
const picker = ({ page }: Visit) => page.locator('app-home-mode-picker');
const modeTab = (visit: Visit, name: string) => picker(visit).getByRole('tab', { name });
/**
 * A search by role passes over hidden elements, so this is the panel on show, whichever tab it
 * belongs to.
 */
const choice = (visit: Visit) => picker(visit).getByRole('tabpanel');

/** Before the first page opens. */
function showNoPopup({ backend }: Visit): void {
  const { context } = backend.world.init;
  // Puts a new list in place of the old one. An ad with several triggers goes as soon as one of
  // them is this popup, while one with only `home-popup` stays.
  context['ads'] = (context['ads'] as Json[]).filter(
    ({ trigger }) => !(trigger as string[]).includes('crm-home-popup'),
  );
}

/**
 * Counts in the backend, not on the page, and anew at each call. The first member is the one whom
 * `beSignedIn` signs in when no other is named.
 */
const savedAddresses = ({ backend }: Visit) => backend.world.addressBook(members[0]).length;

journey(
  'the nearest store and the guest’s own address are found without asking',
  async (visit) => {
    const { page } = visit;
    showNoPopup(visit);
    await beSignedIn(visit);
    // The book may hold addresses from the start, so what is checked below is the difference.
    const before = savedAddresses(visit);
    await visit.open('/order/store/6/mode/takeaway?brandId=1');
    await modeBar(visit).locator('.time').getByRole('button').click();
    // Books noon on the 6th. This is the time that must survive a look at the delivery, and must
    // be lost by an order for one.
    await chooseTime(visit, '12:00', 6);
    await visit.open(MEMBER_HOME);
    await choice(visit).getByText('Half Moon Harbour').waitFor();
    await assertAccessible(visit);

    // The first turn finds the address and saves it. The second must find it saved: with 2
    // addresses before, the book holds 3 after either turn, not 4.
    for (let visits = 0; visits < 2; visits++) {
      await modeTab(visit, 'Delivery').click();
      await choice(visit).getByText('7 Man Kwong Street').waitFor();
      assert.equal(savedAddresses(visit), before + 1);
      await page.reload();
    }
    // Back from the stores without a choice, the address is still there.
    await modeTab(visit, 'Delivery').click();
    await choice(visit).getByRole('button', { name: 'Change' }).click();
    await eventually(() => address(visit).path, '/app/directory/brand/1');
    // The stores are a page of their own here, not a dialog, so Back has to build the picker up
    // again with the address in it.
    await page.goBack();
    await choice(visit).getByText('7 Man Kwong Street').waitFor();

    await modeTab(visit, 'Takeaway').click();
    await choice(visit).getByRole('button', { name: 'Order' }).click();
    await eventually(() => address(visit).path, '/order/store/6/mode/takeaway');
    const { brandId, back } = address(visit).query;
    assert.deepEqual([brandId, back], ['1', 'true']);
    // A look at the delivery has not taken the booked time away. An order for delivery does.
    await eventually(() => modeBar(visit).innerText(), /06\/01\/26\s+12:00/);
    await page.goBack();
    await modeTab(visit, 'Delivery').click();
    await choice(visit).getByRole('button', { name: 'Order' }).click();
    await eventually(() => address(visit).path, /mode\/delivery$/);
    // The 5th, no longer the booked 6th. `[^]*` also reaches across line breaks, which a dot would
    // not.
    await eventually(() => modeBar(visit).innerText(), /Man Kwong Street[^]*05\/01\/2026/);
  },
  AT_THE_PIER,
);

journey(
  'an address that is found too late decides nothing',
  async (visit) => {
    const { page, backend } = visit;
    showNoPopup(visit);
    await beSignedIn(visit);
    const before = savedAddresses(visit);
    await visit.open(MEMBER_HOME);
    await choice(visit).getByText('Half Moon Harbour').waitFor();
    // Set once the page has settled and before the tab is tapped, so that it is the search for the
    // address that waits.
    const release = backend.faults.hold('address/autofill');
    await modeTab(visit, 'Delivery').click();
    // The search must be under way before the guest turns away from it. Otherwise nothing would
    // come too late.
    await choice(visit).getByRole('status').waitFor();
    await modeTab(visit, 'Takeaway').click();
    release();
    await choice(visit).getByRole('button', { name: 'Order' }).click();
    // The menu's first dish gives the late answer time to do harm. Only then do the path and the
    // unchanged number of addresses mean anything.
    await page.locator('app-item-card').first().waitFor();
    assert.equal(address(visit).path, '/order/store/6/mode/takeaway');
    assert.equal(savedAddresses(visit), before);
  },
  AT_THE_PIER,
);

journey(
  'where nobody delivers, the guest is led to the stores, but not out of a dialog',
  async (visit) => {
    const { page, backend } = visit;
    showNoPopup(visit);
    await beSignedIn(visit);
    await visit.open(MEMBER_HOME);
    // The first time saves the address.
    await modeTab(visit, 'Delivery').click();
    await choice(visit).getByText('7 Man Kwong Street').waitFor();

    // No store delivers, and `Infinity` keeps it so for each request to come, where a fault
    // otherwise is soon used up.
    backend.faults.answer('shipping/availability', { data: [] }, Infinity);
    await page.reload();
    // Holds the address back until the side menu is open, so that the answer finds the guest in a
    // dialog.
    const release = backend.faults.hold('address/autofill');
    await modeTab(visit, 'Delivery').click();
    const menu = await openSideMenu(visit);
    await menu.getByRole('button', { name: 'More' }).waitFor();
    release();
    // The address shows behind the menu, which proves that the answer has arrived. From here on,
    // being led away would be a mistake.
    await choice(visit).getByText('7 Man Kwong Street').waitFor();
    await menu.getByRole('button', { name: 'More' }).click();
    // A trial makes sure that the button could be clicked, and does not click it. So the menu is
    // still open and usable, and the chat stays shut.
    await menu.getByRole('button', { name: 'Chat with us' }).click({ trial: true });
    assert.match(localUrl(visit), /\(modal:side\/menu\)/);

    // Closes the side menu. The guest was not led away then, so it is the tap on "Order" that
    // tells of the trouble and leads to the stores.
    await page.goBack();
    await choice(visit).getByRole('button', { name: 'Order' }).click();
    await alertSays(visit, 'None of our stores delivers to this address.');
    await eventually(() => address(visit).path, '/app/directory/brand/1');

    // The same once more with no dialog in the way: now the tab alone is enough to lead to the
    // stores.
    await visit.open(MEMBER_HOME);
    await modeTab(visit, 'Delivery').click();
    await eventually(() => address(visit).path, '/app/directory/brand/1');
  },
  AT_THE_PIER,
);

journey('a recommended dish waits for the store that the guest picks', async (visit) => {
  const { page } = visit;
  showNoPopup(visit);
  await visit.open(MEMBER_HOME);
  await page.locator('app-home-recommendation').getByText('Smashed cucumber').click();
  await eventually(() => address(visit).path, '/app/directory/brand/1');
  await storeCards(visit)
    .getByRole('button', { name: 'Half Moon Star Street', exact: true })
    .click();
  // The end is left open, since the way of ordering does not matter here.
  await eventually(() => address(visit).path, /^\/order\/store\/5\/mode\//);
  await page.getByRole('dialog').getByText('Smashed cucumber').waitFor();
  await page.keyboard.press('Escape');
  await eventually(() => page.getByRole('dialog').count(), 0);
  // Offered once, it does not come back.
  await page.reload();
  // The menu has to be there before the dialog's absence can count.
  await page.locator('app-item-card').first().waitFor();
  await staysAway(visit, page.getByRole('dialog'));
});

journey('the offers lead on to all of them, and to the rewards', async (visit) => {
  const { page } = visit;
  const offers = page.locator('app-special-offer');
  showNoPopup(visit);
  await beSignedIn(visit);
  await visit.open(MEMBER_HOME);
  // Opens an offer and closes it again, in whichever list it is given. It waits until the offer
  // has left the page, as the next tap is meant for what lies beneath.
  const readOffer = async (list: Locator) => {
    await list.getByText('A cool start to any bowl').click();
    await page.locator('app-ad-detail-page').waitFor();
    await dialogButton(visit, 'Back').click();
    await page.locator('app-ad-detail-page').waitFor({ state: 'detached' });
  };
  await readOffer(offers);
  await offers.getByRole('button', { name: 'See all offers' }).click();
  await eventually(() => address(visit).path, '/crm/brand/1/promotions');
  await readOffer(page.locator('app-promo-page'));
  // Leads from the page of all offers back to the member's home, where `offers` is found anew.
  await page.goBack();
  await offers.getByRole('button', { name: 'Rewards' }).click();
  await eventually(() => address(visit).path, '/app/rewards/brand/1');

  // `%23` is the encoded `#`. Written plainly it would begin the fragment, and the query would
  // hold an empty `topage`.
  await visit.open(`${MEMBER_HOME}?topage=%23rewards`);
  await eventually(() => address(visit).path, '/crm/brand/1/reward');
});

journey('an ad pops up once, and then the invitation to complete the profile', async (visit) => {
  const { page } = visit;
  // This member is named because the invitation needs a profile that is not complete.
  await beSignedIn(
    visit,
    members.find(({ id }) => id === 142),
  );
  await visit.open(MEMBER_HOME);
  const ad = page.locator('app-popup-page');
  const invitation = page.locator('app-membership-popup-page');
  await ad.getByRole('img', { name: 'A pot of tea on the house' }).waitFor();
  await ad.getByRole('button', { name: 'Close' }).click();
  // The invitation waits its turn: it is expected only after the ad has been closed.
  await invitation.waitFor();
  await dialogButton(visit, 'Not now').click();
  await invitation.waitFor({ state: 'detached' });
  // Whatever follows the question mark is cut off, so only the path has to be the same.
  assert.equal(localUrl(visit).split('?')[0], MEMBER_HOME);

  await page.reload();
  // "Not now" holds only until the page is loaded again. The invitation's return also shows that
  // the popups have had their turn, so the missing ad is truly left out.
  await invitation.waitFor();
  await staysAway(visit, ad);
});

journey('a link’s token signs its member in, whoever was here before', async (visit) => {
  const { page } = visit;
  showNoPopup(visit);
  // Somebody else is signed in first, so that the link has a member to replace.
  await beSignedIn(visit, members[1]);
  await visit.open(`${MEMBER_HOME}?token=MTAx`);
  await eventually(() => memberOfDevice(visit), 101);
  await page.locator('app-home-recommendation').waitFor();
  const stored = await page.evaluate(() => [
    localStorage.getItem('lastCheckpoint'),
    localStorage.getItem('lastHome'),
  ]);
  // Both places remember the bare address. The token has not been stored with it.
  assert.deepEqual(stored, [MEMBER_HOME, MEMBER_HOME]);

  // A link that signs nobody in ends with its tab, and leaves nobody signed in.
  const opening = page.waitForEvent('popup');
  // The page has to open the tab itself, as a script may close only a window that a script has
  // opened. `void` keeps the new window from being handed back as the result.
  await page.evaluate((url) => void window.open(url), `${MEMBER_HOME}?token=OTk5`);
  const tab = await opening;
  const refusal = tab.getByRole('alertdialog', { name: 'This link does not sign you in' });
  // Listens before the click, or the tab could close unheard.
  const closing = tab.waitForEvent('close');
  await refusal.getByRole('button').click();
  await closing;
  assert.notEqual(await memberOfDevice(visit), 101);
});

journey('who signs in by hand is not replaced by the late answer to a link', async (visit) => {
  const { backend } = visit;
  showNoPopup(visit);
  const release = backend.faults.hold('store/login');
  await visit.open(`${MEMBER_HOME}?token=MTAx`);
  // The link's request must have been sent before the guest signs in, or its answer would not be
  // the late one.
  await eventually(() => backend.requestsTo('store/login').length, 1);
  await followLink(visit, `${MEMBER_HOME}(modal:auth/login/group/1)`);
  await signIn(visit, 102);
  // Only now does the link's answer arrive, with member 102 already signed in. Once all has
  // settled, 102 must still be there.
  release();
  await visit.settled();
  assert.equal(await memberOfDevice(visit), 102);
});

journey('the bare address of the member area leads on; Back shows its welcome', async (visit) => {
  const { page } = visit;
  showNoPopup(visit);
  await visit.open('/crm/brand/1');
  await eventually(() => address(visit).path, MEMBER_HOME);
  await page.locator('app-home-recommendation').waitFor();
  // Back must reach the welcome and stay there. If the address led on a second time, the guest
  // could never get past it.
  await page.goBack();
  await page.locator('app-welcome-page').getByText('made when you order').waitFor();
  await pageButton(visit, 'Sign in').click();
  // The closing bracket is left out, since more may follow the group's number.
  await eventually(() => localUrl(visit), /\(modal:auth\/login\/group\/1/);

  // The same `topage` as for the rewards, but this one opens the sign-in page.
  await visit.open(`${MEMBER_HOME}?topage=%23login`);
  await signInPage(visit).waitFor();
});
