/** A guest has said where to deliver, and then becomes a member, who has a book of their own. */
import assert from 'node:assert/strict';
import type { Json } from '../../backend/records.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  amountIs,
  openCheckout,
  orderPageOpens,
  placeOrder,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { signIn } from '../steps/menu.ts';
import { pageButton } from '../steps/page.ts';

const TO_MOON_STREET = '/order/store/5/mode/delivery?brandId=1&addressId=1';

const book = ({ backend }: Visit, who = members[1]) => backend.world.addressBook(who);

async function deliveredTo(visit: Visit): Promise<Json | undefined> {
  const id = await orderPageOpens(visit);
  return visit.backend.world.orders.get(id)?.['address'] as Json | undefined;
}

journey('an address goes along to a new member’s book, and the order goes there', async (visit) => {
  await openCheckout(visit, TWO_CURRIES, TO_MOON_STREET);
  await amountIs(visit, '$ 144');
  await pageButton(visit, 'Sign in to collect points').click();
  await signIn(visit, 102);
  await placeOrder(visit);
  const address = await deliveredTo(visit);
  assert.deepEqual([address, address?.['unit']], [book(visit)[0], '8B']);
});
