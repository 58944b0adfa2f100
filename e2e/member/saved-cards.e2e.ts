/** The cards that a member has saved while paying. */
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { savedCards } from '../steps/cards.ts';
import { alertSays, chooseMethod, openCheckout } from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { pageButton, staysAway } from '../steps/page.ts';

const cards = ({ page }: Visit) => page.locator('app-payment-methods').getByRole('listitem');

journey('a card that is removed is gone from the checkout', async (visit) => {
  const { backend } = visit;
  const { payments } = backend.world;
  // Leaves the two cards that the journey counts on, the ones ending in 4242 and 4444.
  payments.cards = payments.cards.filter(({ gateway }) => gateway === 'stripeV2');
  await beSignedIn(visit);
  await visit.open('/app/membership/brand/1/membershiphub');
  // Set when the hub is already open, so that the failure meets the list of cards.
  backend.faults.fail('pay/token', { status: 503 });
  await pageButton(visit, 'Payment methods').click();
  await alertSays(visit, 'Something went wrong.');
  await pageButton(visit, 'Try again').click();
  await eventually(() => cards(visit).count(), 2);
  await assertAccessible(visit, 'app-payment-methods');

  const remove = async () => {
    await pageButton(visit, 'Remove card 4242').click();
    // No button of the question is pressed here, so alertSays has to answer it as well as read it.
    await alertSays(visit, 'Remove this card?');
  };
  // Meant for the removal, not for the list. The refusal leaves both cards in place, and the next
  // try removes one.
  backend.faults.fail('pay/token/', { status: 500, message: 'The vault is closed.' });
  await remove();
  await alertSays(visit, 'The vault is closed.');
  await eventually(() => cards(visit).count(), 2);
  await remove();
  await eventually(() => cards(visit).count(), 1);

  await openCheckout(visit);
  await chooseMethod(visit, /card/i);
  // The other card is awaited first. Without it, a list that has not loaded yet would also lack
  // the removed card.
  await savedCards(visit).filter({ hasText: '4444' }).waitFor();
  await staysAway(visit, savedCards(visit).filter({ hasText: '4242' }));
});
