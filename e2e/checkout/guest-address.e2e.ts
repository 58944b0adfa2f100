/** A guest has said where to deliver, and then becomes a member, who has a book of their own. */
import assert from 'node:assert/strict';
import type { Json } from '../../backend/records.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  alertSays,
  goToCheckout,
  haveSavedCart,
  openCheckout,
  orderPageOpens,
  placeOrder,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { chooseAddress } from '../steps/delivery.ts';
import { followLink, openMenu, signIn } from '../steps/menu.ts';
import { localUrl, pageButton } from '../steps/page.ts';

const TO_MOON_STREET = '/order/store/5/mode/delivery?brandId=1&addressId=1';

/**
 * Gives the second of the seeded members unless another is named. The entries are the backend's
 * own, so a change to them counts for the pages opened later.
 */
const book = ({ backend }: Visit, who = members[1]) => backend.world.addressBook(who);

/**
 * Reads the address from the stored order instead of the page, by the number with which the order
 * page opened.
 */
async function deliveredTo(visit: Visit): Promise<Json | undefined> {
  const id = await orderPageOpens(visit);
  return visit.backend.world.orders.get(id)?.['address'] as Json | undefined;
}

journey('an address goes along to a new member’s book, and the order goes there', async (visit) => {
  await haveSavedCart(visit, TWO_CURRIES, TO_MOON_STREET);
  await openMenu(visit, TO_MOON_STREET);
  // Puts the sign-in into Angular's `modal` outlet, in front of the query, so that the menu and
  // its `addressId` stay in the link.
  await followLink(visit, localUrl(visit).replace('?', '(modal:auth/login/brand/1)?'));
  await signIn(visit, 102);
  // After a reload the order can draw only on what has been saved.
  await visit.page.reload();
  await goToCheckout(visit);
  await placeOrder(visit);
  const address = await deliveredTo(visit);
  assert.deepEqual([address, address?.['unit']], [book(visit)[0], '8B']);
});

journey(
  'who signs in at the checkout is asked for an address that was not saved',
  async (visit) => {
    const [gold] = members;
    // Moves the member's own numbers away from the guest's address 1, so that Home becomes 11.
    // With equal numbers the last check could not tell the two apart.
    for (const address of book(visit, gold)) address.id += 10;
    await openCheckout(visit, TWO_CURRIES, TO_MOON_STREET);
    visit.backend.faults.fail('store/address.json', { status: 500, message: 'Out of ink.' });
    await pageButton(visit, 'Sign in to collect points').click();
    await signIn(visit);
    await alertSays(visit, 'Please choose it again');
    await chooseAddress(visit, 'Home');
    await goToCheckout(visit);
    await placeOrder(visit);
    const address = await deliveredTo(visit);
    assert.equal(address?.['id'], 11);
  },
);
