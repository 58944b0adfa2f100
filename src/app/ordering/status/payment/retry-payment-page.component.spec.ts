/*
 * Drives the retry page and its guard against a simulated back end. The tests of the page share
 * one helper, which keeps a failed order at the back end, gives a copy to the order manager and
 * renders the page. They then look at the posted requests, the route, the alerts or the loaded
 * payment component. The guard's test does without the helper, since it needs a state with no
 * placed order.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ANY_ROUTE } from '@test/fakes/browser-history';
import { overStandIn } from '@test/over-stand-in';
import { settle } from '@test/pages/app';
import { type BistroOptions, openBistro } from '@test/records/bistro';
import { signInMei } from '@test/records/member';
import { makeOrder } from '@test/records/order';
import { render } from '@test/render';
import { of } from 'rxjs';
import { takeaway } from '../../../../../backend/ordering/sample-orders';
import { keepOrder } from '../../../../../backend/seeds/orders/orders';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { RetryPaymentPageComponent } from './retry-payment-page.component';
import { UnpaidOrderGuard } from './unpaid-order.guard';

/**
 * Both entries have the method cash and differ in gateway, so the gateway in the request tells
 * which one was used. The label of the first lists two names, of which the first, Counter, is
 * expected as `subpay`.
 */
const PAYMENTS = [
  { id: 1, gateway: 'pos', method: 'cash', label: 'Counter, Kiosk' },
  { id: 2, gateway: 'cash', method: 'cash' },
];

/**
 * The payments and the order must be in place before the page is rendered, because the page reads
 * the order in its field initialisers and the payments in `ngOnInit`. The clone keeps the page's
 * order apart from the back end's record.
 */
async function openWithFailedOrder(options: BistroOptions = {}, asMember = true) {
  const { backend, provider } = overStandIn();
  const bistro = openBistro({ ...options, routes: ANY_ROUTE, providers: [provider] });
  const { world } = backend;
  const failed = keepOrder(world, '', { record: takeaway(), statuses: ['paying', 'failed'] });
  if (asMember) signInMei(world.signIn(world.members[0]));
  bistro.context.payments = PAYMENTS;
  bistro.orders.holdPlacedOrder(makeOrder(structuredClone(failed)), bistro.store);
  await settle();

  const page = render(RetryPaymentPageComponent);
  await vi.waitFor(() => expect(page.all('app-payment-selector')).toHaveLength(1));
  await settle();
  // A function and not a list, so that a test counts the requests at the moment it asks.
  const posts = () => backend.requestsTo('reprocesspayment.json');
  return { ...bistro, backend, page, posts, id: failed.id };
}

it('pays the order once more with the first method, and puts its page in the place of this one', async () => {
  const { page, posts, context, orders, id } = await openWithFailedOrder();
  expect(page.texts('.next')).toEqual([expect.stringMatching(/Pay\s*\$ 124/)]);
  page.tap('$ 124');

  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/order/store/5/order/${id}`));
  // Comparing the whole list also proves that one tap sends one request.
  expect(posts().map(({ body }) => JSON.parse(body))).toEqual([
    {
      charge: expect.objectContaining({ gateway: 'pos', subpay: 'Counter' }),
      deviceId: expect.any(String),
    },
  ]);
  // The order has moved: the context holds it as completed, and the order manager no longer does.
  expect(context.completedOrder?.id).toBe(id);
  expect(orders.order?.id).not.toBe(id);
});

it('tells the guest when the payment is refused', async () => {
  const { page, backend, alert } = await openWithFailedOrder();
  backend.faults.fail('reprocesspayment', { status: 400, message: 'Too late' });
  page.tap('$ 124');
  await vi.waitFor(() =>
    expect(alert.mock.lastCall?.slice(0, 2)).toEqual(['Payment failed', 'Too late']),
  );
});

it.each([
  ['confirm', 0],
  ['cancel', 1],
] as const)(
  'asks a guest for the password of the account: "%s" pays %i times',
  async (answer, times) => {
    // With nobody signed in, and `isRegistered` set without a password, the page has a reason to
    // ask.
    const settings = { openQuickRegFeature: true };
    const { page, posts } = await openWithFailedOrder({ settings }, false);
    page.component.paymentInstance!.guestInputForm.patchValue({ isRegistered: true });
    const question = vi
      .spyOn(TestBed.inject(DialogService), 'showConfirm')
      .mockReturnValue(of(answer));
    page.tap('$ 124');
    await vi.waitFor(() => expect(question).toHaveBeenCalledOnce());
    // The question alone proves nothing about the case of 0 payments; settling gives an unwanted
    // request time to show up.
    await settle();
    expect(posts()).toHaveLength(times);
  },
);

it('chooses no method where the brand leaves that to the guest', async () => {
  // With this setting no entry is chosen at the start, so no payment component is loaded.
  const { page } = await openWithFailedOrder({ settings: { disabledefaultpayment: true } });
  expect(page.component.paymentInstance).toBeUndefined();
});

it('leads to the menu when there is only a cart', async () => {
  // The empty `children` make the route valid without a component, as the guard is expected to
  // redirect before anything is shown.
  const retry = { path: 'retry', canActivate: [UnpaidOrderGuard], children: [] };
  openBistro({ routes: [retry, ...ANY_ROUTE] });
  await TestBed.inject(Router).navigateByUrl('/retry');
  expect(TestBed.inject(Router).url).toBe('/order/store/5/mode/takeaway');
});
