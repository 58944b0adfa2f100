/** A member buys the next card of the programme. */
import assert from 'node:assert/strict';
import { members } from '../../backend/seeds/members/members.ts';
import { eventually, journey } from '../harness/journey.ts';
import { CARDS } from '../payment/providers/card-leaks.ts';
import { alertSays, haveSavedCart, overlay, savedCart, TWO_CURRIES } from '../steps/checkout.ts';
import { payInDropIn } from '../steps/cards.ts';
import { beSignedIn } from '../steps/member.ts';
import { orderCard } from '../steps/orders.ts';
import { pageButton } from '../steps/page.ts';
import { atProvider, orderStatuses } from '../steps/payment.ts';

const ORDER = 'menu/order.json';
const DROP_IN = { gateway: 'adyen', method: 'adyen' };

journey('a card is paid once, and the cart is not touched', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit, members[1]);
  // The cart of dishes exists before the card is bought. Its saved form is read below and compared
  // again after the payment.
  await haveSavedCart(visit, TWO_CURRIES);
  await visit.open('/app/membership/brand/1/purchase');
  await pageButton(visit, 'Buy').click();
  const cart = await savedCart(visit);
  const buy = pageButton(visit, 'Buy ($300)');
  await buy.waitFor();
  // The overlay covers the page while it is busy, and the presses that follow need it gone.
  await overlay(visit).waitFor({ state: 'detached' });

  // The order is refused with the backend's own message, which the guest has to see word for word.
  // The member stays at the tier Classic.
  backend.faults.fail(ORDER, { status: 402, message: 'This wallet is empty.' });
  await buy.click();
  await alertSays(visit, 'This wallet is empty.');
  assert.equal(backend.world.members[1].membership?.['tier'], 'Classic');

  const release = backend.faults.hold(ORDER);
  // Both presses come before the overlay does.
  await buy.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  // Two in all: the refused order and the one that is held. The double press may add only one,
  // which is counted again after the payment.
  await eventually(() => backend.requestsTo(ORDER).length, 2);
  release();
  await atProvider(visit, 'Pay', '$ 300');
  await orderCard(visit).waitFor();
  assert.deepEqual(orderStatuses(visit), ['paid']);
  assert.equal(backend.requestsTo(ORDER).length, 2);
  assert.equal(await savedCart(visit), cart);

  await visit.open('/app/membership/brand/1');
  // The name may stand in the page more than once, also in hidden places, so only visible ones
  // count.
  await page.getByText('Gold Card').filter({ visible: true }).first().waitFor();
});

journey(
  'a lost answer is no failure, and the next try is the same order; a drop-in pays it',
  async (visit) => {
    const { page, backend } = visit;
    // The second payment method is added before the page opens, to be there as "Card and more"
    // when the provider's page has been cancelled.
    (backend.world.init.context['payments'] as object[]).push({ id: 9, ...DROP_IN });
    await beSignedIn(visit, members[1]);
    await visit.open('/app/membership/brand/1/purchase/checkout/2');
    const buy = pageButton(visit, 'Buy ($300)');
    await buy.waitFor();
    await overlay(visit).waitFor({ state: 'detached' });
    // The answer is lost on its way, so the guest can't know whether the order was taken. The
    // alert therefore asks them to check, and doesn't say that it failed.
    backend.faults.spoil(ORDER, { status: 504 });
    await buy.click();
    await alertSays(visit, 'We could not confirm this. Please check before you try again.');
    await buy.click();
    await atProvider(visit, 'Cancel', '$ 300');
    // The way back from the provider starts the application anew.
    await page.getByText('The payment was cancelled.').waitFor();
    await alertSays(visit, 'The payment was cancelled.');
    // The first press and the one after the lost answer have to send the same uuid, by which the
    // backend can tell a repeated order from a second one.
    const ids = backend.requestsTo(ORDER).map(({ body }) => JSON.parse(body).uuid);
    assert.equal(new Set(ids).size, 1);

    await page.getByRole('radio', { name: 'Card and more' }).click();
    await overlay(visit).waitFor({ state: 'detached' });
    await buy.click();
    await payInDropIn(visit, 'Card', CARDS.good);
    await orderCard(visit).waitFor();
  },
);
