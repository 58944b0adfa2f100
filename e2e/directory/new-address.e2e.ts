/*
 * These journeys add a delivery address in the ways a customer can: by position, by search, by
 * moving the map and by plain typing. Most start at the menu, go to the delivery tab, choose a
 * place, fill in the door and confirm. They then compare what the page shows with what the backend
 * stored or was asked, above all that one address is saved once. Faults, keys and answers of the
 * phone shell are set before the step that meets them, since a later setting would miss the
 * request.
 */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { installShell } from '../harness/shell.ts';
import { DESKTOP } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import {
  addressSearch,
  deliveryTab,
  fillDoor,
  findAddress,
  openDeliveryTab,
  part,
  savedAddresses,
} from '../steps/delivery.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, modeBar, openMenu } from '../steps/menu.ts';
import { pageButton, staysAway, takesPressesAgain } from '../steps/page.ts';

/**
 * Adds half the width to the left edge, so a box at 100 that is 40 wide gives 120. An element that
 * is not visible has no box and gives NaN.
 */
async function middleOf(part: Locator): Promise<number> {
  const box = await part.boundingBox();
  return box ? box.x + box.width / 2 : NaN;
}

const MOON_STREET = { latitude: 22.2765, longitude: 114.1675 };
/**
 * Spread into a journey's options, this gives the browser a position and the permission to read
 * it, so that no prompt stands in the way.
 */
const HERE = { geolocation: MOON_STREET, permissions: ['geolocation'] };

journey(
  'an address found by position is saved once, although the first try fails',
  async (visit) => {
    const { backend, page } = visit;
    // Takes the second member. The check for exactly one entry at the end relies on this member's
    // address book being empty at the start.
    const [, classic] = backend.world.members;
    await beSignedIn(visit, classic);
    await openMenu(visit);
    await openDeliveryTab(visit);
    await deliveryTab(visit).getByRole('button', { name: '使用我的位置' }).click();
    await page.getByRole('option', { name: /月街/ }).click();

    const next = deliveryTab(visit).getByRole('button', { name: '繼續' });
    await part(visit, '單位').fill('8B');
    // A floor that breaks the format shows a message and disables the button to continue.
    // Replacing it with 8 must lift both, or the press below could not go through.
    await part(visit, '樓層').fill('x');
    await page.getByText('格式不正確。').waitFor();
    await eventually(() => next.isDisabled(), true);
    await part(visit, '樓層').fill('8');
    await next.click();

    const confirmPage = page.locator('app-delivery-address-confirm-page');
    const pin = confirmPage.locator('app-map').getByRole('button', { name: /月街21號/ });
    // The first value is measured again until it agrees, as the map may still be moving; the
    // second is measured once. Rounding both to whole pixels keeps a fraction from deciding
    // whether the pin stands in the middle.
    await eventually(
      async () => Math.round(await middleOf(pin)),
      Math.round(await middleOf(confirmPage)),
    );
    await assertAccessible(visit);
    const confirm = confirmPage.getByRole('button', { name: '確認' });
    // The failure is set only now, so that it meets the save and its message reaches the alert.
    backend.faults.fail('store/address.json', { status: 500, message: 'Out of ink.' });
    await confirm.click();
    await page.getByRole('alertdialog').getByText('Out of ink.').waitFor();
    await page.getByRole('alertdialog').getByRole('button').click();
    // The edit button being enabled again shows that the page has finished with the failed save,
    // so the second press on the confirm button is not lost.
    await eventually(() => confirmPage.getByRole('button', { name: '修改' }).isEnabled(), true);
    await confirm.click();

    await eventually(() => address(visit).path, '/order/store/5/mode/delivery');
    const book = backend.world.addressBook(classic);
    assert.equal(book.length, 1);
    const saved = { ...MOON_STREET, unit: '8B', floor: '8' };
    // Laying the expected fields over the stored entry and comparing the result with that entry
    // checks just those four. A different latitude, longitude, unit or floor would break the
    // equality, while the other fields may hold what they like.
    assert.deepEqual({ ...book[0], ...saved }, book[0]);
  },
  { viewport: DESKTOP, language: 'zh', ...HERE },
);

journey('an address is pinned on the map, and saved once by a double tap', async (visit) => {
  const { backend, page } = visit;
  await beSignedIn(visit);
  await openMenu(visit, '/order/store/51/mode/takeaway?brandId=1');
  await openDeliveryTab(visit);
  await deliveryTab(visit).getByRole('button', { name: 'Add a new address' }).click();
  const pinned = page.getByRole('status').filter({ hasText: 'Pinned at' });
  // Permission and position are given only after the page is open, and before the press that asks
  // for them. The pin found this way is cleared again, so the search below starts without a place.
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 22.287, longitude: 114.161 });
  await pageButton(visit, 'Use my position').click();
  await eventually(() => pinned.innerText(), /7 Man Kwong Street/);
  await pageButton(visit, 'Clear').click();

  await addressSearch(visit).fill('Moon');
  await page.getByRole('option', { name: /Moon Street/ }).click();
  await eventually(() => addressSearch(visit).inputValue(), /Moon Street/);
  // A long address must be shown from its beginning, not scrolled to its end.
  assert.equal(await addressSearch(visit).evaluate((input) => input.scrollLeft), 0);
  await eventually(() => pinned.innerText(), /21 Moon Street/);

  // This button is there only while the map has been moved away from the pin. The first drag is
  // undone with it, and the second is accepted as the new spot; after either, the button has to be
  // gone.
  const restore = pageButton(visit, 'Put it back');
  await dragMap(40, 40);
  await restore.click();
  await restore.waitFor({ state: 'detached' });
  await dragMap(-60, -60);
  await pageButton(visit, 'Use this spot').click();
  await eventually(() => pinned.innerText(), /9 Star Street/);
  await eventually(() => restore.count(), 0);

  const confirm = pageButton(visit, 'Confirm');
  // Pressing with the door still empty brings up the messages for required fields, which the
  // accessibility check then covers as well.
  await confirm.click();
  await page.getByText('Required').first().waitFor();
  await assertAccessible(visit);
  await fillDoor(visit, '8B', '8');
  await page.getByRole('radio', { name: 'Work' }).click();
  // Two quick presses must lead to a single save, which the list of requests below proves.
  await confirm.dblclick();

  // The visit began at store 51, and the new address leads to store 5.
  await eventually(() => address(visit).path, '/order/store/5/mode/delivery');
  // Only POST requests count as saves; the same path may also be asked with other methods.
  // Comparing the whole list with one entry checks the number of saves and their content together:
  // the chosen label and the spot under the moved map, with coordinates sent as text.
  const saves = backend.requestsTo('store/address.json').filter(({ method }) => method === 'POST');
  assert.deepEqual(
    saves.map(({ params: { name, lat, lng } }) => [name, lat, lng]),
    [['work', '22.276', '114.168']],
  );
  await eventually(() => modeBar(visit).innerText(), /Work/);

  async function dragMap(x: number, y: number): Promise<void> {
    // The page can be used before its map has been drawn.
    await page.locator('app-map canvas').waitFor();
    // The box is measured on each call, so the drag starts from the middle of the map wherever the
    // page has put it. The assertion also rules out null for the lines that follow.
    const map = await page.locator('app-map').boundingBox();
    assert.ok(map);
    const [left, top] = [map.x + map.width / 2, map.y + map.height / 2];
    await page.mouse.move(left, top);
    await page.mouse.down();
    // Moving in four steps sends several mouse events between press and release, as a real drag
    // does, rather than one jump.
    await page.mouse.move(left + x, top + y, { steps: 4 });
    await page.mouse.up();
  }
});

journey(
  'a key that the map service refuses leaves the box to type in, and an older one finds places',
  async (visit) => {
    const { backend, page } = visit;
    const { context } = backend.world.init;
    Object.assign(context['form'] as object, { useGmapAddressAutofill: true });
    // The key goes into the backend's settings before the menu is opened, because the page takes
    // it up while loading. Calling this again therefore starts afresh with another key.
    const openWith = async (gmapKey: string) => {
      Object.assign(context, { gmapKey });
      await openMenu(visit);
      await openDeliveryTab(visit);
    };
    // The refusal is written to the console, so it is declared as expected before the page can log
    // it.
    visit.expectProblem(/may not use the former API/);
    await openWith('refused');
    // Listening starts before the text is typed and is awaited afterwards. Started later, it could
    // miss the message and wait in vain.
    const refusal = page.waitForEvent('console', (message) => /former API/.test(message.text()));
    await addressSearch(visit).fill('Moon Street');
    await refusal;
    // With the key refused, no suggestions may appear, and what was typed has to stay in the box.
    await staysAway(visit, page.getByRole('listbox'));
    assert.equal(await addressSearch(visit).inputValue(), 'Moon Street');

    await openWith('stand-in-older-project');
    await addressSearch(visit).fill('Moon Street');
    await page.getByRole('option', { name: /21 Moon Street/ }).click();
    await fillDoor(visit, '8B', '8');
    await deliveryTab(visit).getByRole('button', { name: 'Continue' }).click();
    await page.getByText(/21.*Moon Street.*Wan Chai/).waitFor();
  },
  { viewport: DESKTOP },
);

journey(
  'the phone app leads who has refused the position to the phone’s settings',
  async (visit) => {
    const shell = await installShell(visit);
    // The shell's answer is in place before the page opens, so the press on the position button
    // meets a refusal that was given earlier.
    shell.answer('geolocation.checkPermissions', { location: 'denied' });
    await beSignedIn(visit);
    await openMenu(visit, '/order/store/51/mode/takeaway?brandId=1');
    await openDeliveryTab(visit);
    await deliveryTab(visit).getByRole('button', { name: 'Add a new address' }).click();
    await pageButton(visit, 'Use my position').click();
    await alertSays(visit, /in your phone's settings/);
    // Beyond the message, the app must call the shell to open the settings, and do so once.
    await eventually(() => shell.callsOf('nativeSettings.openIOS').length, 1);
  },
);

journey('an address where nobody delivers is saved, and not chosen', async (visit) => {
  const { backend, page } = visit;
  await beSignedIn(visit);
  await openMenu(visit);
  await openDeliveryTab(visit);
  await deliveryTab(visit).getByRole('button', { name: 'Add a new address' }).click();
  await findAddress(visit, 'Tai O');
  await fillDoor(visit, '1', '2');
  await pageButton(visit, 'Continue').click();
  await pageButton(visit, 'Edit').click();
  // Going back to edit has to bring the entered values along. Waiting for the old floor also makes
  // sure the form is filled before 3 replaces 2, so that nothing overwrites the change.
  await eventually(() => part(visit, 'Floor').inputValue(), '2');
  await part(visit, 'Floor').fill('3');
  await takesPressesAgain(visit);
  await pageButton(visit, 'Continue').click();
  // The page to confirm must show the corrected floor, not the one first entered.
  await page.getByText('3/F').waitFor();
  await pageButton(visit, 'Confirm').click();

  const notice = page.getByRole('dialog', { name: /can't deliver there/ });
  await notice.getByText('Your address has been saved.').waitFor();
  await eventually(() => notice.getByRole('paragraph').count(), 3);
  await pageButton(visit, 'OK').click();
  // The book grows from two addresses to three even though no store delivers there. The new one
  // must not be marked as selected, and the backend has to hold the same number as the page.
  await eventually(async () => (await savedAddresses(visit)).length, 3);
  await staysAway(visit, deliveryTab(visit).getByText('Selected'));
  assert.equal(backend.world.addressBook(backend.world.members[0]).length, 3);
});
