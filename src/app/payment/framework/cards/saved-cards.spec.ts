/*
 * Checks the saved cards through a whole checkout, and at the end the card list rendered alone.
 * The tests answer requests by hand with flush, so they decide which answer comes late, fails or
 * stays open. requestsTo hands over a request once, which is why an empty result means that
 * nothing new was sent.
 */
import { openCheckout } from '@test/records/card-payment';
import { MEI } from '@test/records/member';
import { render } from '@test/render';
import { Data } from '../../../model/data';
import { CardToken } from '../../../model/member/card-token';
import { CardsTokenComponent } from './cards-token.component';

const VISA = { id: 1, gateway: 'stripe', last4: '4418', expireMonth: '08', expireYear: '29' };
/**
 * Has no expireYear, so its row shows the number without an expiry.
 */
const MASTER = { id: 2, gateway: 'stripe', last4: '7302', expireMonth: '11' };
const ELSEWHERE = { id: 3, gateway: 'xendit', last4: '0000' };

async function openWithCards() {
  const checkout = openCheckout();
  await checkout.signIn(MEI);
  const view = checkout.chooseCard();
  // The card of another gateway comes first: if the filter ran after the choice, 0000 would be
  // chosen.
  checkout.requestsTo('pay/token')[0].flush({ data: [ELSEWHERE, VISA, MASTER] });
  /** Taps the first card's cross, and answers the question. */
  const remove = (answer: 'confirm' | 'cancel' = 'confirm') => {
    // Forgets earlier questions: if the tap asks none, lastCall is empty and nothing gets
    // confirmed.
    checkout.alert.mockClear();
    view.all('[action]')[0].click();
    checkout.alert.mock.lastCall?.[2]?.(answer);
    return checkout.requestsTo('pay/token/');
  };
  return { ...checkout, ...view, remove, chosen: () => view.texts('[aria-checked=true] b') };
}

it('lists the cards of its gateway, and lets the member choose one or a new one', async () => {
  const { texts, tap, chosen, payment } = await openWithCards();
  expect(texts('[role=radio] :is(b, small)')).toEqual(['**** 4418', 'Expires 08/29', '**** 7302']);
  expect([chosen(), payment.isValid()]).toEqual([['**** 4418'], true]);
  tap('Use a new card');
  expect([chosen(), payment.isValid(), payment.isShowSavedCardCheckbox()]).toEqual([
    [],
    false,
    true,
  ]);
  tap('7302');
  expect([chosen(), payment.isValid()]).toEqual([['**** 7302'], true]);
});

it('moves on to the next card after a removal, and cannot pay once the last has gone', async () => {
  const { remove, chosen, payment } = await openWithCards();
  expect(remove('cancel')).toEqual([]);
  // A failure keeps the card and its choice, and it ends the removal, so the next tap may ask
  // again.
  remove()[0].flush(null, { status: 500, statusText: 'Down' });
  expect(chosen()).toEqual(['**** 4418']);

  const [removal] = remove();
  // The first removal is still open, so this tap asks no question and sends nothing.
  expect(remove()).toEqual([]);
  expect(`${removal.request.method} ${removal.request.url}`).toMatch(/^DELETE .*token\/1\.json$/);
  removal.flush({});
  expect(chosen()).toEqual(['**** 7302']);
  remove()[0].flush({});
  expect([payment.newCardOrSavedCard, payment.isValid()]).toEqual(['new', false]);
});

it('drops the late cards of the member before', async () => {
  const checkout = openCheckout();
  await checkout.signIn(MEI);
  const { payment } = checkout.chooseCard();
  await checkout.signIn({ id: 102, guest: false, sessionId: 'SAM' });
  // Both lists are still open. Mei's is answered last and must not replace MASTER, the card of the
  // member who is there now.
  const [forMei, forSam] = checkout.requestsTo('pay/token');
  forSam.flush({ data: [MASTER] });
  forMei.flush({ data: [VISA] });
  expect(payment).toMatchObject({ cardsToken: [MASTER], newCardOrSavedCard: MASTER });
});

it('keeps the typed card chosen when the guest signs in', async () => {
  const checkout = openCheckout();
  const { payment } = checkout.chooseCard();
  await checkout.signIn(MEI);
  checkout.requestsTo('pay/token')[0].flush({ data: [VISA] });
  expect(payment).toMatchObject({
    cardsToken: [VISA],
    newCardOrSavedCard: 'new',
    isSavedCard: false,
  });
});

it("in the aggregator's look, undoes a choice on a second tap and removes by value", () => {
  const { alert, requestsTo } = openCheckout({ context: { store: { id: 5, country: 'PH' } } });
  const cardsTokens = Data.toDataArray(CardToken, [{ ...VISA, value: 'a/b' }, MASTER]);
  const inputs = { cardsTokens, result: cardsTokens[0], isBizforest: true, paymentId: 9 };
  const { all, tap, texts } = render(CardsTokenComponent, inputs);
  expect(texts('[aria-checked=true] b')).toEqual(['**** **** **** 4418']);
  tap('4418');
  expect(texts('[aria-checked=true] b')).toEqual(['Use another card']);

  // MASTER has no value to be addressed by, so its cross asks nothing and one question remains.
  for (const cross of all('[action]')) cross.click();
  expect(alert).toHaveBeenCalledOnce();
  alert.mock.lastCall?.[2]?.('confirm');
  // The slash in a/b is encoded as %2F to stay within one path segment, while the id 1 moves to
  // tokenId.
  expect(requestsTo('pay/token/')[0].request.urlWithParams).toContain(
    'token/a%2Fb.json?paymentId=9&tokenId=1&groupId=1&brandId=1',
  );
});
