/*
 * Drives a whole checkout page with faked answers and checks how prices, promo codes, coupons,
 * ways to pay and the press of the pay button act on each other. A test opens the page, answers
 * the pending requests and dialogs step by step, and then looks at what the guest is told, what is
 * chosen and which requests follow. The tests count on open to hand out a request once, so a bare
 * call of it clears away what was asked before the step under test.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { FakePhone } from '@test/fakes/fake-phone';
import { bodyOf, openCheckoutPage, pass } from '@test/pages/checkout-page';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { OrderContext } from '../../../core/context/order/order-context';
import { CartService } from '../../../engine/cart/cart.service';
import { UnlockItemHandlerService } from '../../../engine/selection/unlock/unlock-item-handler.service';
import { Data } from '../../../model/data';
import { Offer } from '../../../model/order/offer';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { StandInOrderService } from '../../status/paying/stand-in-order.service';
import { CheckoutState } from '../page/checkout-state';
import { PayGate } from '../placing/pay-gate';
import { PlaceOrder } from '../placing/place-order';
import { CheckoutBenefits } from './checkout-benefits';
import { CheckoutPayments } from './checkout-payments';
import { CheckoutPricing } from './checkout-pricing';
import { OfferedPayments } from './payments/offered-payments';
import { PayButton } from './payments/pay-button';
import { SavedCardRemoval } from './payments/saved-card-removal';
import { PricingAlerts } from './pricing-alerts';

/**
 * The helpers of one opened page, so that the steps further down can stand in a table and receive
 * them.
 */
type Page = Awaited<ReturnType<typeof openCheckoutPage>>;

const CODES = { settings: { menu: { discountInput: true } } };
/**
 * HttpClient turns a status outside the 2xx range into an error, so flushing with this runs the
 * failure path of the caller.
 */
const refusal = (status: number) => ({ status, statusText: 'Refused' });

describe('Pricing at the checkout', () => {
  it('lets the newer of two prices stand, and offers the unlocks that the older would have', async () => {
    const { get, open, price, orders, isBusy } = await openCheckoutPage();
    const unlocking = vi.spyOn(TestBed.inject(UnlockItemHandlerService), 'processUnlockItem');
    const { uuid } = orders.order!;
    const [older] = open('calculate.json');
    get(CheckoutPricing).caculateOrder({ skipUnlock: true });
    await pass();
    // The older request is given up, yet the page stays busy, because the newer one is still
    // pending.
    expect([older.cancelled, isBusy()]).toEqual([true, true]);

    await price({ chargeAmount: 90 });
    // The figures come from the answer, while the order keeps the uuid it had before.
    expect(orders.order).toMatchObject({ chargeAmount: 90, uuid });
    // The request that survives was made with skipUnlock. The one call shows that the wish of the
    // cancelled request carries over to it.
    expect([isBusy(), unlocking.mock.calls.length]).toEqual([false, 1]);
  });

  it('shows the figures of a failed price, and only one alert for failures in a row', async () => {
    const { get, price, said, answer } = await openCheckoutPage();
    // The 150 in extras is the amount that the alert names.
    const exception = { code: 492, extras: { minDeliveryTotal: 150 } };
    const failed = { status: 'failed', exception, chargeAmount: 120 };
    await price(failed);
    get(CheckoutPricing).caculateOrder();
    await price(failed);
    expect(said()).toEqual(['We deliver orders of $ 150 or more.']);
    expect(get(CheckoutState).displayOrder?.chargeAmount).toBe(120);
    // The figures are shown, but a failed price must not be payable.
    expect(get(PayButton).checkPayButtonDisable()).toBe(true);

    await answer('confirm');
    // A price that succeeds clears the error and enables the button again.
    await price();
    expect([get(PricingAlerts).errorMsg, get(PayButton).checkPayButtonDisable()]).toEqual([
      null,
      false,
    ]);
  });

  it.each([
    [400, 'INVALID_PICKUPTIME', 'choose another'],
    [490, 'Not for this basket', 'Not for this basket'],
    [0, '', 'connect'],
  ])('%i with "%s" instead of ways to pay is told as "%s"', async (status, error, told) => {
    const { get, open, price, said } = await openCheckoutPage();
    await price();
    // With this entry the load has to ask pay/config, which is the request that fails here.
    TestBed.inject(OrderContext).payments = [{ id: 4, gateway: 'bizforest', method: 'bizforest' }];
    void get(CheckoutPayments).initPayments();
    await pass();
    const [request] = open('pay/config');
    // Status 0 is what HttpClient reports when no response came, so that row raises a network
    // error instead of flushing an answer.
    if (status) request.flush(error, refusal(status));
    else request.error(new ProgressEvent('error'));
    await pass();
    expect(said()).toEqual([expect.stringContaining(told)]);
  });

  it('drops an unknown code with a toast, and no alert', async () => {
    const { get, open, price, said, toasts, orders } = await openCheckoutPage(CODES);
    await price();
    get(CheckoutBenefits).applyPromoCodeDiscount('NOPE');
    open('calculate.json')[0].flush({ message: 'Unknown', errorCode: 464 }, refusal(464));
    await pass();
    // No code was there before, so formerPromoCode is null and the order falls back to that. The
    // toast of promoCodeInvalidHandle takes the place of the alert.
    expect([orders.promoCode, toasts.length, said()]).toEqual([null, 1, []]);
  });

  // Two ways to ask for a price and four ways in which it can turn out, paired in the table below.
  const askAgain = ({ get }: Page) => get(CheckoutPricing).caculateOrder();
  const tryAnother = ({ get }: Page) => get(CheckoutBenefits).applyPromoCodeDiscount('OTHER');
  const refuse = async ({ open }: Page) =>
    open('calculate.json')[0].flush({ message: 'Unknown', errorCode: 464 }, refusal(464));
  // The price succeeds but does not carry the code, so settlePromoCode treats it as failed.
  const leaveOut = ({ price }: Page) => price();
  const cancel = async ({ price, answer }: Page) => {
    // A discount of 500 is above the total, which makes discountsHandle ask whether to go on.
    await price({ promoCode: 'OTHER', fullDiscount: 500 });
    await answer('cancel');
  };
  const tapBeside = async ({ price }: Page) => {
    await price({ promoCode: 'OTHER', fullDiscount: 500 });
    // Closes the question without an answer. Only "confirm" counts as a yes, so this has to end
    // like a cancel.
    TestBed.inject(MatDialog).closeAll();
    await pass();
  };

  // The last two columns are the code in the next price request and the number of toasts. A code
  // that fails is told of once; a guest who declines knows already, so there is no toast.
  it.each([
    ['without a code that has run out', askAgain, refuse, null, 1],
    ['with the former code when the new one is unknown', tryAnother, refuse, 'TEN', 1],
    ['with the former code when the new one does not count', tryAnother, leaveOut, 'TEN', 1],
    ['with the former code when the guest thinks better of it', tryAnother, cancel, 'TEN', 0],
    ['with the former code when the guest does not say', tryAnother, tapBeside, 'TEN', 0],
  ])('prices the order anew %s', async (_, ask, answer, promoCode, toasts) => {
    const page = await openCheckoutPage(CODES);
    // TEN is applied first, which makes it the code whose place OTHER takes.
    await page.price({ promoCode: 'TEN', chargeAmount: 90 });
    ask(page);
    await answer(page);
    // Exactly one request may be pending here: the one that the page has made by itself after the
    // code was dropped.
    const codes = page.open('calculate.json').map((request) => bodyOf(request).promoCode);
    expect([codes, page.toasts.length]).toEqual([[promoCode], toasts]);
  });

  it('asks once about lost coupons, after the question about the code', async () => {
    const offers = [{ id: 1 }, { id: 2 }];
    const { get, price, said, answer, orders } = await openCheckoutPage(CODES);
    await price({ offers });
    orders.selectedOffers = Data.toDataArray(Offer, offers);
    get(CheckoutBenefits).applyPromoCodeDiscount('BIG');
    // One price raises both questions: the code exceeds the total, and both selected offers have
    // become unavailable.
    await price({ promoCode: 'BIG', fullDiscount: 500, unavailableOffers: offers });
    // The code comes first because a no there drops it and ends the review of this price.
    expect(said()).toEqual([expect.stringContaining('worth more')]);
    await answer('confirm');
    expect(said()).toEqual([expect.stringContaining('coupon')]);
    await answer('cancel');
    // Two offers were lost but one question was asked, since hasLostCoupon is a single flag. The
    // offers are gone whatever the guest answers, as the price lists none.
    expect([said(), orders.selectedOffers]).toEqual([[], []]);
  });

  // On the phone one step back ends on the cart, so backToOrder takes a second one to the menu. On
  // the tablet the first step already reaches the menu, and a second would end on /home.
  it.each([
    ['a phone', ['/menu', '/order/store/5/cart']],
    ['a tablet', ['/home', '/menu']],
  ])(
    'leads from %s in the app to the menu, to change an order without its coupon',
    async (_, pages) => {
      const history = () => TestBed.inject(Location);
      const offers = [{ id: 1 }];
      const { get, price, answer, orders } = await openCheckoutPage({
        providers: [new FakePhone().provider],
        // The history has to exist before the checkout opens on top of it, and the router has to
        // listen for steps back in order to follow them.
        before: () => {
          TestBed.inject(Router).setUpLocationChangeListener();
          for (const page of pages) history().go(page);
        },
      });
      await price({ offers });
      orders.selectedOffers = Data.toDataArray(Offer, offers);
      get(CheckoutPricing).caculateOrder();
      await price({ unavailableOffers: offers });
      await answer('confirm');
      await pass(100);
      expect(history().path()).toBe('/menu');
    },
  );

  it('keeps the free entry through a new list, and gives the first method back', async () => {
    const { get, price } = await openCheckoutPage();
    const payments = get(CheckoutPayments);
    const chosen = () => payments.paymentInstance?.constructor.name;
    // Nothing is due and the promotion allows a total of zero, so switchFreePayment puts the free
    // entry in.
    await price({ chargeAmount: 0, promotions: [{ id: 1, allowZeroTotal: true }] });
    // Loads a new list while the free entry is chosen; chooseFromNewList must leave that entry
    // alone.
    get(CheckoutPricing).caculateOrder({ refreshPayments: true });
    await pass(400);
    expect(chosen()).toMatch(/Free/);
    // An amount is due again, so the choice goes to the usual entry of the list, which is cash.
    await price();
    expect(chosen()).toMatch(/Cash/);
  });

  it('keeps the chosen sub-payment through a new list', async () => {
    const { get } = await openCheckoutPage({
      // Gives the entry two sub-payments, of which the first is chosen until the guest picks
      // another.
      before: () => (TestBed.inject(OrderContext).payments[0].label = 'Counter, Kiosk'),
    });
    const payments = get(CheckoutPayments);
    await pass(400);
    const first = payments.selectedSubPayment;
    payments.subPaymentMethodSelected('Kiosk');
    // chooseFromList hands the chosen name to select, so Kiosk must not fall back to Counter.
    void payments.initPayments();
    await pass(400);
    expect([first, payments.selectedSubPayment]).toEqual(['Counter', 'Kiosk']);
  });

  it('leaves nothing to pay with when the method has gone and the guest must choose', async () => {
    const { get, price } = await openCheckoutPage({ settings: { disabledefaultpayment: true } });
    const payments = get(CheckoutPayments);
    await price();
    expect(get(PayButton).checkPayButtonDisable()).toBe(false);
    // Neither entry is the one chosen so far, and with disabledefaultpayment none steps in for it.
    // Two ways to pay are listed, yet the button has to stay disabled until the guest taps one.
    TestBed.inject(OrderContext).payments = [
      { gateway: 'gcash', method: 'gcash', name: 'GCash' },
      { gateway: 'dbsmax', method: 'paynow', name: 'PayNow' },
    ];
    void payments.initPayments();
    await pass(400);
    expect([get(OfferedPayments).supportedConfigs.length, payments.selectedConfig]).toEqual([
      2,
      null,
    ]);
    expect(get(PayButton).checkPayButtonDisable()).toBe(true);
  });

  it('offers what pays the order as it stands, also when an older answer comes last', async () => {
    const { get, open, price } = await openCheckoutPage();
    const payments = get(CheckoutPayments);
    await price();
    TestBed.inject(OrderContext).payments = [{ id: 4, gateway: 'bizforest', method: 'bizforest' }];
    // Both loads are under way at once, and the second makes the first outdated.
    const offered = [payments.initPayments(), payments.initPayments()];
    await pass();
    const [older, newer] = open('pay/config');
    newer.flush({ data: { paymentMethods: [{ paymentChannel: 'GCash' }] } });
    await pass(400);
    // The late answer of the first load must not replace the list, which stays at gcash.
    older.flush({ data: { paymentMethods: [{ paymentChannel: 'PayNow' }] } });
    await pass(400);
    expect(get(OfferedPayments).supportedConfigs.map(({ sub }) => sub)).toEqual(['gcash']);
    // The outdated call resolves with the result of the newer one, so it is true as well.
    expect(await Promise.all(offered)).toEqual([true, true]);
  });

  it('says so when a saved card could not be deleted, and lists the entries anew', async () => {
    const { get, open, price, answer, said } = await openCheckoutPage();
    await price();
    // The slash in the token shows whether it is encoded.
    const cardTokenConfig = { ...get(OfferedPayments).supportedConfigs[0], token: 'a/b' };
    get(SavedCardRemoval).deleteBizforestSavedCards({ cardTokenConfig });
    await answer('confirm');
    // The list is empty while the deletion is pending, so no entry can be tapped meanwhile.
    expect(get(OfferedPayments).supportedConfigs).toEqual([]);

    const [request] = open('token.json');
    // The parameter holds a value that is already encoded before HttpClient builds the address.
    expect(request.request.params.get('tokenId')).toBe('a%2Fb');
    request.flush({ message: 'Card in use' }, refusal(406));
    // The refusal brings its message to the guest, and the list is loaded again although nothing
    // was deleted.
    await pass(400);
    expect([said(), get(OfferedPayments).supportedConfigs.length]).toEqual([['Card in use'], 1]);
  });

  // The press counts for the amount on display, 100. A new price that repeats it posts the order,
  // while 80 posts nothing and frees the page again.
  it.each([
    [100, 1],
    [80, 0],
  ])('prices what is due at a press; at %i, posts %i times', async (chargeAmount, posts) => {
    const { get, open, price, isBusy } = await openCheckoutPage();
    await price();
    // Leaves a price due that has not been requested yet, so the press has to wait for it.
    TestBed.inject(CartService).runCalculateOrderCheckoutCallback();
    get(PayGate).press();
    await pass(10);
    expect(open('order.json')).toEqual([]);

    await price({ chargeAmount });
    expect([open('order.json').length, isBusy()]).toEqual([posts, posts > 0]);
    // Time enough for the due price to show up as a second request; the press has already taken
    // care of it.
    await pass(1_000);
    expect(open('calculate.json')).toEqual([]);
  });

  it('asks for the price once more at a press when the last one never came', async () => {
    const { get, open, price, answer } = await openCheckoutPage();
    const press = async () => {
      get(PayGate).press();
      await pass(10);
    };
    await price();
    get(CheckoutPricing).caculateOrder();
    // The last price is lost, so the amount on display is no longer certain.
    open('calculate.json')[0].error(new ProgressEvent('error'));
    await pass();
    await answer('cancel');
    // This press only asks for a price; the order waits for its answer.
    await press();
    expect(open('order.json')).toEqual([]);
    // The press was for another amount.
    await price({ chargeAmount: 186 });
    expect(open('order.json')).toEqual([]);
    // The guest has now seen 186, so a second press posts without another price.
    await press();
    expect(open('order.json').length).toBe(1);
  });

  it("leaves the e-wallet to a guest's tap, and the chosen method to who signs in", async () => {
    const { get, open, price } = await openCheckoutPage({
      context: { crm: { features: ['ecredit'] } },
      member: { id: 3, guest: true },
    });
    const names = () => get(OfferedPayments).supportedConfigs.map(({ name }) => name);
    const chosen = () => get(CheckoutPayments).selectedConfig?.name;
    const session = TestBed.inject(MemberContextManager);
    await price({ chargeAmount: 0, usedPointsAmt: 100 });
    get(CheckoutPricing).caculateOrder({ refreshPayments: true });
    await price();
    // The e-wallet is listed first, but for a guest who has not signed in cash is the choice.
    expect([names(), chosen()]).toEqual([['ewallet', 'cash'], 'cash']);

    const form = get(CheckoutPayments).paymentInstance;
    session.setMemberData({ id: 7, guest: false, sessionId: 'S7', ecredit: { balance: 500 } });
    await pass(400);
    // toBe compares the instance: a form built anew for the same entry would fail here.
    expect(get(CheckoutPayments).paymentInstance).toBe(form);

    get(CheckoutPayments).paymentMethodSelected(get(OfferedPayments).supportedConfigs[0]);
    // Takes out the price that the tap has asked for, so that the last check sees only the one
    // after the sign-out.
    open('calculate.json');
    void session.signOut();
    await pass(400);
    expect([names(), chosen()]).toEqual([['cash'], 'cash']);
    // One price follows the sign-out, and it no longer names the member.
    expect(open('calculate.json').map((request) => bodyOf(request).memberId)).toEqual([undefined]);
  });

  it('does not offer the e-wallet to pay again', async () => {
    const { get } = await openCheckoutPage({
      context: { crm: { features: ['ecredit'] } },
      member: { id: 7, guest: false, sessionId: 'S7', ecredit: { balance: 500 } },
      query: 'repayment=9',
      // The order to be paid again has to be set before the page opens and lists its entries. The
      // member has a balance of 500, so it is not for lack of money that the e-wallet is left out.
      before: ({ store }) =>
        TestBed.inject(StandInOrderService).repay({ id: 9 } as PlacedOrder, store!, 'takeaway'),
    });
    await pass(400);
    expect(get(OfferedPayments).supportedConfigs.map(({ name }) => name)).toEqual(['cash']);
  });

  it('prices a bill for whom the e-wallet that they have tapped brings to sign in', async () => {
    const { get, open } = await openCheckoutPage({
      context: { crm: { features: ['ecredit'] } },
      mode: 'byod',
      store: { brand: { payments: [{ id: 1, gateway: 'cash', method: 'cash' }] } },
      member: { id: 3, guest: true },
      query: 'overrideMode=true',
      before: ({ store, order }) => {
        const bill = { ...order, id: 0 } as PlacedOrder;
        TestBed.inject(StandInOrderService).payBill(bill, store!, 'byod');
      },
    });
    await pass(400);
    get(CheckoutPayments).paymentMethodSelected(get(OfferedPayments).supportedConfigs[0]);
    // Clears what was asked before the sign-in, when no balance was known.
    open('calculate.json');
    const member = { id: 7, guest: false, sessionId: 'S7', ecredit: { balance: 500 } };
    TestBed.inject(MemberContextManager).setMemberData(member);
    await pass(400);
    // The balance of the member who has just signed in goes into the one new request.
    expect(open('calculate.json').map((request) => bodyOf(request).canUseEcredit)).toEqual([500]);
  });

  it("prices a member's e-wallet once it is the chosen entry, and pays from it", async () => {
    const { get, open, price } = await openCheckoutPage({
      context: { crm: { features: ['ecredit'] } },
      member: { id: 7, guest: false, sessionId: 'S7', marketing: true, ecredit: { balance: 500 } },
    });
    // The e-wallet is chosen only once the list has loaded, and the first price waits for that
    // because it has to state the balance.
    expect(open('calculate.json')).toEqual([]);
    await pass(400);
    const [request] = open('calculate.json');
    expect(bodyOf(request)).toMatchObject({ canUseEcredit: 500, brandId: 1, memberId: 7 });

    // Points pay for all of it, and are then taken back.
    await price({ chargeAmount: 0, usedPoints: 1000 }, request);
    get(CheckoutBenefits).redeemPointConfirmed(0);
    // An amount is due again, so switchFreePayment returns to the e-wallet. That is a switch to
    // it, and select therefore asks for a further price, which the next line answers.
    await price();
    await price({ eqvEcreditAmt: 12.5 });
    get(PlaceOrder).placeOrder({ async: false, charge: null });
    await pass(10);
    const record = bodyOf(open('order.json')[0]);
    // The 12.5 of the last price is sent as usedEcredit, and eqvEcreditAmt itself stays out of the
    // record.
    expect(record).toMatchObject({ usedEcredit: 12.5, charge: { paymentChannel: 'Nopaymentreq' } });
    expect(record).not.toHaveProperty('eqvEcreditAmt');
  });

  it('prices nothing once the page has gone', async () => {
    const { fixture, get, open, isBusy } = await openCheckoutPage();
    const pricing = get(CheckoutPricing);
    // One price is left due here and another is asked for after the destruction. Neither may lead
    // to a request or leave the page busy.
    TestBed.inject(CartService).runCalculateOrderCheckoutCallback();
    fixture.destroy();
    pricing.caculateOrder();
    await pass(1_000);
    expect([open('calculate.json'), isBusy()]).toEqual([[], false]);
  });
});
