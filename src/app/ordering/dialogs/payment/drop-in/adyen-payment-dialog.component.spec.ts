/*
 * Runs the dialog against a simulated backend, starting from a card page whose button has been
 * pressed. `open` passes the dialog the input that the page gave to its navigation, and
 * `sendDetails` goes further, through a posted but unpaid order to an approved action. The tests
 * then follow the stages of a payment: mounting and submission, a failed set-up, a script that
 * stays away, and the answers to an action's details. Faults must be set before the dialog is
 * drawn, since it sends its requests at once.
 */
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { openCardPage } from '@test/pages/card-page';
import { render } from '@test/render';
import type { Faults } from '../../../../../../backend/faults';
import { AdyenService } from '../../../../payment';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { DELAYS } from '../../../../util/delays';
import { AdyenPaymentDialogComponent } from './adyen-payment-dialog.component';

const DETAILS = 'details.json';

/** The guest has pressed the page's button, and the dialog has opened. */
async function open(spoil?: (faults: Faults) => unknown, changes: object = {}) {
  const page = openCardPage();
  spoil?.(page.backend.faults);
  const routing = TestBed.inject(RoutingService);
  await page.chooseMethod('adyen/adyen', changes);
  const posted = page.press();
  // The modal navigation does not draw the dialog here, so its input is taken from the recorded
  // call and served again as the profile that the dialog reads.
  const [, input] = vi.mocked(routing.navigateModal).mock.lastCall ?? [];
  vi.spyOn(routing, 'getAuxProfile').mockReturnValue({ input: { ...input } });
  const dialog = render(AdyenPaymentDialogComponent);
  return {
    ...page,
    posted,
    dialog,
    canClose: () => !!dialog.all('app-sub-bar button').length,
    isClosed: () => !!vi.mocked(routing.navigateCloseModal).mock.calls.length,
    // The drop-in draws its fieldsets itself, some time after the component has mounted it, hence
    // the long limit.
    mounted: () => vi.waitUntil(() => dialog.all('fieldset').length, 10_000),
  };
}

/** The order is posted, and the guest has approved the issuer's question. */
async function sendDetails(spoil: (faults: Faults) => unknown) {
  const page = await open(spoil);
  await page.mounted();
  const payInfo = { payments: { action: { type: 'threeDS2' } } };
  await page.comesBackUnpaid({ verifyUrl: `/api/v1/pay/${DETAILS}?chargeId=ch1` }, { payInfo });
  // While the action is open the dialog cannot be closed, and the cart is kept because nothing is
  // paid yet.
  expect([page.canClose(), page.cart()]).toEqual([false, ['1 noodles']]);
  document.querySelector<HTMLElement>('dialog button')?.click();
  return page;
}

it('mounts one drop-in, which is ready again when its order is not posted', async () => {
  const { mounted, dialog, posted, backend, isOverlayOn } = await open();
  await mounted();
  // A second signal must neither fetch the configuration again nor mount another drop-in; `more`
  // holds the requests after the first and has to be empty.
  TestBed.inject(AdyenService).setStartInitAdyenForm(true);
  await settle();
  const [setUp, ...more] = backend.requestsTo('pay/config.json');
  expect([setUp.params['storeId'], JSON.parse(setUp.body).orders, more]).toMatchObject([
    '5',
    [{ storeId: 5 }],
    [],
  ]);
  expect([dialog.texts('summary'), isOverlayOn()]).toEqual([['Card', 'GrabPay'], false]);

  // The second form belongs to GrabPay, the second of the methods listed above.
  dialog.all<HTMLFormElement>('form')[1].requestSubmit();
  expect(posted).toMatchObject([
    { charge: { adyenPayload: { paymentMethod: { type: 'grabpay_SG' } } } },
  ]);
  // One fieldset is disabled while the order is being posted, and the failure callback has to
  // enable it again.
  expect(dialog.all('fieldset:disabled')).toHaveLength(1);
  posted[0].failCallback?.();
  expect(dialog.all('fieldset:disabled')).toHaveLength(0);
});

it('closes, and says why, when the set-up fails', async () => {
  const page = await open((faults) => faults.fail('pay/config.json', { status: 500 }));
  await vi.waitFor(() => expect(page.alerts()).toEqual(['500: Something went wrong.']));
  expect([page.isClosed(), page.isOverlayOn()]).toEqual([true, false]);
});

// Both rows must end at the time limit: one millisecond earlier the dialog is still open, and at
// the limit it closes, lifts the overlay and says why, without an order having been posted.
it.each([
  ['that does not come', 'adyen.js', {}],
  ['whose version has other names', 'nothing', { version: '6.1.0' }],
])('does not wait for ever for a script %s', async (_, silent, changes) => {
  vi.useFakeTimers();
  const page = await open((faults) => faults.fail(silent, 'silence', Infinity), changes);
  await vi.advanceTimersByTimeAsync(DELAYS.dropInScript - 1);
  expect(page.isClosed()).toBe(false);
  await vi.advanceTimersByTimeAsync(1);
  expect([page.isClosed(), page.isOverlayOn(), page.posted]).toEqual([true, false, []]);
  expect(page.alerts()).toEqual([expect.stringContaining('could not be loaded')]);
});

describe('the details of an action', () => {
  // With no order in the answer, the page is that of order 7, which was posted before, and the
  // cart is emptied.
  it("lead to the posted order's page when their answer is empty", async () => {
    const page = await sendDetails((faults) => faults.answer(DETAILS, { data: [] }));
    await vi.waitFor(() => expect(page.address()).toBe('/order/store/5/order/7'));
    expect(page.backend.requestsTo(DETAILS)[0].params['shouldRedirect']).toBe('false');
    expect(page.cart()).toEqual([]);
  });

  it('can be answered with a further action', async () => {
    // The answer names its action under `paymentsDetails`, where the component looks, whereas the
    // first action came under `payments`. The payment is still open, so the address and the cart
    // stay as they were.
    const payInfo = { paymentsDetails: { action: { type: 'threeDS2' } } };
    const page = await sendDetails((faults) => faults.answer(DETAILS, { data: [{ payInfo }] }));
    await vi.waitFor(() => expect(document.querySelectorAll('dialog')).toHaveLength(1));
    expect([page.address(), page.cart()]).toEqual(['/', ['1 noodles']]);
  });

  it.each([
    [undefined, false],
    ['javascript:alert(1)', false],
    ['https://bank.test/', true],
  ])('are refused with the address %s, which is opened: %s', async (url, opens) => {
    const assign = vi.fn();
    // The stub is a copy of the current address with a recording `assign`, so a redirect is noted
    // and not carried out.
    vi.stubGlobal('location', Object.assign(new URL(location.href), { assign }));
    const page = await sendDetails((faults) =>
      faults.fail(DETAILS, { status: 406, message: 'No.', url }),
    );
    // A redirect shows no alert and leaves the dialog locked. Otherwise the message appears and
    // the dialog can be closed. The cart survives in both cases.
    await vi.waitFor(() =>
      expect([assign.mock.calls, page.alerts(), page.canClose(), page.cart()]).toEqual(
        opens ? [[[url]], [], false, ['1 noodles']] : [[], [': No.'], true, ['1 noodles']],
      ),
    );
  });
});
