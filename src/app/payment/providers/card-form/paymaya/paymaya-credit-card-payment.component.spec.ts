/*
 * Checks two things on the card page with PayMaya: when the terms for saving a card are shown, and
 * where the card and the guest are sent.
 */
import { FakePhone } from '@test/fakes/fake-phone';
import { openCardPage } from '@test/pages/card-page';
import type { Agreement } from '../../../../model/member/agreement';

it('names the terms for saving a card only beside the box that saves one', async () => {
  const terms = { enabled: true, passive: true, trigger: ['tokenize-card'] };
  const agreements = ['A', 'B', 'C'].map((title) => ({ ...terms, id: title, title }) as Agreement);
  const page = openCardPage({ context: { agreements } });
  await page.signIn();
  await page.chooseMethod('paymaya/creditcard');
  await vi.waitUntil(() => page.all('.new-card').length);
  // A member first sees the choice of cards, without the terms. They come with the form for a new
  // card.
  expect(page.texts('.terms')).toEqual([]);
  page.tap('Use a new card');
  expect(page.texts('.terms')).toEqual(['By saving it you agree to the A , B & C']);
});

it('sends the card to the token address alone, and leads back into the phone app', async () => {
  const domain = { iosScheme: 'moon://app' };
  const page = openCardPage({ context: { domain }, providers: [new FakePhone().provider] });
  await page.chooseMethod('paymaya/creditcard');
  await page.typeCard();
  expect(await page.pay()).toMatchObject({
    returnUrl: 'moon://app/order/store/5/order/@orderId?clearOrder=true',
    cancelUrl: 'moon://app/?cancel=true',
  });
  // Nothing is left waiting at our own back end after the card was sent.
  expect(page.backend.requests).toEqual([]);
});
