/** What changes a member's record shows wherever the member goes next. */
import { STRIPE_CARD } from '../../backend/payments/gateways/cards.ts';
import type { Account } from '../../backend/ledger.ts';
import { eventually, journey } from '../harness/journey.ts';
import { placeOrder } from '../steps/checkout.ts';
import { WALLET } from '../steps/ewallet.ts';
import { beSignedIn } from '../steps/member.ts';
import { followLink } from '../steps/menu.ts';
import { bannerSays } from '../steps/orders.ts';
import { pageButton, textsOf } from '../steps/page.ts';
import { cartBecomesOrder, checkOutFeast } from '../steps/payment.ts';

journey('points and stamps follow an order, its end, and the till of a store', async (visit) => {
  const { page, backend } = visit;
  const { world } = backend;
  // Writes to the ledger directly, as a till would, without telling the open page. The sign picks
  // the type: 20 is booked as "earn", -100 as "rollback".
  const book = (account: Account, change: number) =>
    world.ledger.book({ memberId: 101, account, change, type: change > 0 ? 'earn' : 'rollback' });
  const stampsAre = async (text: string) => {
    // Lets running requests finish and then goes to the stamps anew, so the count comes from a
    // visit made after the change.
    await visit.settled();
    await followLink(visit, '/app/stamps/brand/1');
    await page.locator('app-stamp-card').first().getByText(text).waitFor();
  };
  await beSignedIn(visit);
  await checkOutFeast(visit, [{ id: 4, ...STRIPE_CARD }]);
  await placeOrder(visit);
  const id = await cartBecomesOrder(visit);
  await stampsAre('4 stamps');

  await page.goBack();
  await bannerSays(visit, 'Payment received');
  // The bookings come before the order moves. When the page learns of the cancelled order, the new
  // balance is already there to be loaded: 4 - 1 = 3 stamps.
  book('points', -100);
  book('stamps', -1);
  world.moveOrder(world.knownOrder(id), 'cancelled');
  await bannerSays(visit, 'Order cancelled');
  await stampsAre('3 stamps');

  await visit.settled();
  // No order changes this time, so nothing on the page announces the points. They have to show
  // simply because the member goes to another page.
  book('points', 20);
  await followLink(visit, '/app/sharePoint/brand/1');
  await eventually(() => textsOf(page.locator('app-gift-choice .big-figure')), ['1300']);

  await followLink(visit, `${WALLET}/details`);
  const money = page.locator('app-ewallet-detail-page .big-figure');
  await eventually(() => textsOf(money), ['$ 260']);
  await visit.settled();
  // Booked while the details are open and after their requests have ended. The page gets from 260
  // to 210 through the press on "Refresh".
  book('wallet', -50);
  await pageButton(visit, 'Refresh').click();
  await eventually(() => textsOf(money), ['$ 210']);
});
