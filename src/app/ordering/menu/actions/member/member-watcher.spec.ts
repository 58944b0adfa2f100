/*
 * Signs a member out in the middle of a takeaway order and checks that the new prices leave both
 * cart lines in place while the points in use fall to zero.
 */
import { TestBed } from '@angular/core/testing';
import { openMenuPage } from '@test/pages/menu-page';
import { signInMei } from '@test/records/member';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';

it('keeps what was ordered for points when a sign-out changes the prices', async () => {
  const { page, cart } = await openMenuPage('takeaway', {
    menu: { priceRules: [{ users: ['member'], level: 2 }] },
    before: () => signInMei({ membership: { usablePoints: 30 } }),
  });
  const { orderManager: orders } = page;
  // At 20 points the rice is within the member's 30.
  orders.reverseLookupItem('rice')!.i.points = 20;
  ['noodles', 'rice'].forEach((id) => orders.addSingleItemById(id));
  await TestBed.inject(MemberContextManager).signOut();
  expect([cart(), orders.order!.usablePoints]).toEqual([['1 noodles', '1 rice'], 0]);
});
