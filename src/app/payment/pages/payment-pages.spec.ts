/*
 * Drives the payment pages through the real router and module, with HTTP, the providers' scripts
 * and the host app replaced by fakes. `open` sets up the context and goes to a page, `pay` presses
 * its button, and `answer` replies to the post and returns the body it held. `scriptArrives`
 * stands between `open` and `pay` where a provider's script must load first. Each step ends in
 * `draw`, so that the expectations read a settled page.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { API, settle, setUpApp } from '@test/pages/app';
import { alertText } from '@test/pages/root';
import { words } from '@test/render';
import type { HostApp } from '../../core/context/init/host-app';
import type { PaymentConfig } from '../../core/context/init/init-document';
import { MemberContext } from '../../core/context/member/member-context';
import { CrmDialogService } from '../../shared/member/dialogs/crm-dialog.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { OrderService } from './order.service';
import { PaymentModule } from './payment.module';

/**
 * Copied by `open` for each test, as a page writes its charge into the order.
 */
const FEE = { brandId: 1, type: 'membership', total: 80, grandTotal: 80 };
const STRIPE = { id: 1, gateway: 'stripe', method: 'creditcard', key: 'pk_a' };
const MPGS = { gateway: 'mpgs', sub: 'session', merchantId: 'M1', APIHost: 'https://cards.test' };
/**
 * Shares its gateway with two other entries, so a page must look at more than `gateway` to find
 * its own.
 */
const APPLE = { gateway: 'mpgs', method: 'apple', sub: 'direct', merchantIdentifier: 'moon' };
const GOOGLE = { gateway: 'mpgs', method: 'google', merchantId: 'M1', allowedCardNetworks: [] };
const EFT = { gateway: 'eft', method: 'alipay' };
/**
 * Matrix parameters carry the wallet's choice within the path, apart from the query with
 * `successUrl`.
 */
const EFT_PAGE = 'eft-alipay;payment=alipay;gateway=eft;wallet=HK';

interface Setting {
  payments?: PaymentConfig[];
  app?: HostApp;
  hasOrder?: boolean;
}

async function open(page: string, { payments, app, hasOrder = true }: Setting = {}) {
  // The wildcard gives '/done' and the membership addresses somewhere to land without drawing
  // anything.
  const routes = [
    { path: 'payment', loadChildren: () => PaymentModule },
    { path: '**', children: [] },
  ];
  // One instance under both names, so that spying on `DialogService` also hears calls made through
  // `CrmDialogService`.
  setUpApp({ routes, providers: [{ provide: DialogService, useExisting: CrmDialogService }] });
  const member = { name: 'Mei Chan', countryCode: '+852', phone: '55120101', email: 'mei@moon' };
  const context = Object.assign(TestBed.inject(MemberContext), { app, member, country: 'HK' });
  // A pending membership turns the pages' title into 'Activate membership'.
  context.membership = { status: 'pending' };
  context.payments = payments ?? [STRIPE, MPGS, APPLE, GOOGLE, EFT];
  // Set before the navigation, because a page reads the order as it is created.
  TestBed.inject(OrderService).order = hasOrder ? { ...FEE } : undefined;
  await RouterTestingHarness.create(`/payment/${page}?successUrl=/done`);
  await draw();
  return { context };
}

async function draw(): Promise<void> {
  // Waits for pending work first and draws afterwards; the other way round the page would show the
  // state before it.
  await settle();
  TestBed.tick();
}

const texts = (selector: string) => [...document.querySelectorAll(selector)].map(words);
const address = () => TestBed.inject(Router).url;
/**
 * `match` also takes the requests it finds out of the open ones, so a post is seen by one call and
 * not by the next.
 */
const posts = () =>
  TestBed.inject(HttpTestingController).match(`${API}/api/v1/menu/order.json?locale=en`);

async function pay(): Promise<void> {
  // The first selector is the pages' own button, the second the one that Google's client makes. A
  // missing or disabled button simply does nothing, which the tests of pages that cannot pay rely
  // on.
  document.querySelector<HTMLElement>('.next, #pay-button button')?.click();
  await draw();
}

/** Answers the one posted order, or refuses it with a status, and gives what it held. */
async function answer(outcome: object | number): Promise<{ charge: object }> {
  // More than one post would mean a double charge, so the helper itself refuses it.
  const [post, ...others] = posts();
  expect(others).toEqual([]);
  if (typeof outcome === 'number') post.flush('Declined', { status: outcome, statusText: 'No' });
  else post.flush({ data: outcome });
  await draw();
  // The body was sent as a JSON string.
  return JSON.parse(post.request.body);
}

/** Lets the provider's script arrive and define its global. */
async function scriptArrives(source: string, name: string, value: object): Promise<void> {
  // The global must exist before the load event, since the page may use it as soon as it hears of
  // the load.
  vi.stubGlobal(name, value);
  document.querySelector(`script[src*="${source}"]`)?.dispatchEvent(new Event('load'));
  await draw();
}

// Three ways of being unable to pay: no fitting configuration, no order, and a wallet without the
// host app.
it.each<[string, Setting]>([
  ['stripe-creditcard', { payments: [MPGS] }],
  [EFT_PAGE, { hasOrder: false }],
  ['mpgs-apple', {}],
  ['mpgs-google', {}],
])('%s says so and posts nothing when it cannot pay (%j)', async (page, setting) => {
  await open(page, setting);
  // Pressed in spite of the alert, to show that no post gets through.
  await pay();
  expect([alertText(), posts()]).toEqual(['Payment failed', []]);
});

describe('the Stripe page', () => {
  async function payWith(result: object) {
    // The least of Stripe's element that the page touches; `result` decides whether a token or an
    // error comes back.
    const card = { on: vi.fn(), mount: vi.fn(), destroy: vi.fn() };
    const stripe = { elements: () => ({ create: () => card }), createToken: async () => result };
    // Stubbed before the page opens, as the field is mounted during `ngOnInit`.
    vi.stubGlobal('Stripe', () => stripe);
    await open('stripe-creditcard');
    await pay();
  }

  it('posts the token once, however often it is pressed, and goes on', async () => {
    await payWith({ token: { id: 'tok_1' } });
    // The first post is still unanswered, so `stage` is 'posting' and this press must add nothing.
    await pay();
    const charge = { id: 1, gateway: 'stripe', method: 'creditcard', token: 'tok_1' };
    // An exact comparison: the `key` of the configuration would make it fail.
    expect(await answer({ paid: true })).toEqual({ ...FEE, charge });
    expect(address()).toBe('/done');
  });

  it('does not load anew when Enter in the card element submits its form', async () => {
    await payWith({});
    // Without `cancelable`, `defaultPrevented` would stay false whatever the page did.
    const submit = new Event('submit', { cancelable: true });
    document.querySelector('#payment-form')?.dispatchEvent(submit);
    expect(submit.defaultPrevented).toBe(true);
  });

  it('shows what is wrong with the card', async () => {
    await payWith({ error: { message: 'Too short' } });
    expect([texts('#card-errors .grow'), posts()]).toEqual([['Too short'], []]);
  });

  it.each([
    [{ paid: false }, 'Payment failed'],
    [406, '406: Declined'],
  ])('tells of the answer %j, and can be tried again', async (outcome, alert) => {
    await payWith({ token: { id: 'tok_1' } });
    await answer(outcome);
    expect(alertText()).toBe(alert);
    await pay();
    // `answer` has taken the first post away, so this one is the second attempt.
    expect(posts()).toHaveLength(1);
  });
});

describe('the Mastercard page', () => {
  type Callbacks = { initialized(): void; formSessionUpdate(update: object): void };
  // The form in which the gateway hands over an issuer's page, nested as `issuerPageOf` receives
  // it in the charge.
  const authenticationRedirect = { simple: { htmlBodyContent: '<p>Your code</p>' } };
  const SECURE = { paymentInfo: { secure: { '3DSecure': { authenticationRedirect } } } };

  async function payByCard() {
    await open('mpgs-creditcard');
    let page: Callbacks;
    // The address is built from the configuration's host and merchant and the page's session
    // version, so a change in any of them leaves the load event undelivered.
    await scriptArrives('cards.test/form/version/48/merchant/M1/session.js', 'PaymentSession', {
      // Keeps the callbacks for later and reports readiness at once, which lets the set-up finish.
      configure: ({ callbacks }: { callbacks: Callbacks }) => (page = callbacks).initialized(),
      // Answers through the callback, not by a return value; the id 'S1' comes out again as
      // `mpgsSession`.
      updateSessionFromForm: () => page.formSessionUpdate({ status: 'ok', session: { id: 'S1' } }),
    });
    await pay();
  }

  it('shows whose fee it is, and posts the session', async () => {
    await payByCard();
    expect(texts('h1, app-member-details > *')).toEqual([
      'Activate membership',
      'Mei Chan',
      '+852 55120101',
      'mei@moon',
    ]);
    // Unlike Stripe, the whole configuration is posted, with the session and the closing pages
    // added.
    expect((await answer({ paid: false })).charge).toEqual({
      ...MPGS,
      mpgsSession: 'S1',
      tokenize: true,
      returnUrl: `${API}/api/v1/asset/close/success.html?v=445`,
      cancelUrl: `${API}/api/v1/asset/close/failed.html?v=445`,
    });
    expect(alertText()).toBe('Payment failed');
  });

  it.each([
    ['success', '/done', null],
    [
      'failed',
      '/payment/',
      'Payment Failed: Please try again or use another card or payment method.',
    ],
  ])('ends 3-D Secure with "%s", without another post', async (data, endsAt, alert) => {
    await payByCard();
    // Unpaid but with an issuer's page, so a dialog opens where the test above gets an alert.
    await answer({ paid: false, charge: SECURE });
    await draw();
    // Plays the part of the issuer's frame, which reports its verdict as a window message from the
    // API's origin.
    window.dispatchEvent(new MessageEvent('message', { data, origin: API }));
    await draw();
    // The empty list shows that neither verdict posts the order again; after 'failed' the address
    // is still that of the page.
    expect([address(), alertText(), posts()]).toEqual([expect.stringContaining(endsAt), alert, []]);
  });
});

describe('the Apple Pay page', () => {
  async function payInSheet(paymentData: string) {
    const externalService = {
      requestApplePay: vi.fn((_: object, done: (result: object) => void) => done({ paymentData })),
      completeApplePay: vi.fn(),
    };
    // The host answers within the call, so one `pay` runs from the sheet to the post.
    await open('mpgs-apple', { app: { externalService } });
    await pay();
    return externalService;
  }

  it.each([
    [{ paid: true }, 'success', null],
    [{ paid: false }, 'failure', expect.stringMatching(/^Payment failed: /)],
    [500, 'failure', expect.stringMatching(/^Payment failed \(500\): /)],
  ])('ends the sheet after the answer %j with "%s"', async (outcome, status, alert) => {
    // The host hands over base64 of JSON: this text decodes to `{ data: 'x' }`, which the charge
    // must hold as an object.
    const host = await payInSheet(btoa('{"data":"x"}'));
    expect(host.requestApplePay.mock.lastCall?.[0]).toMatchObject({
      items: [{ label: 'Demo', amount: 80 }],
      merchantIdentifier: 'moon',
      currencyCode: 'HKD',
    });
    const session = { token: { paymentData: { data: 'x' } } };
    expect((await answer(outcome)).charge).toMatchObject({ ...APPLE, session });
    // One call with one argument: the sheet must be closed exactly once for each outcome, a
    // refused post included, or it would stay open over the page.
    expect([host.completeApplePay.mock.calls, alertText()]).toEqual([[[status]], alert]);
  });

  it('posts nothing for a result that cannot be read', async () => {
    // Question marks are not base64, so decoding fails before there is a charge.
    await payInSheet('???');
    expect(posts()).toEqual([]);
  });
});

describe('the Google Pay page', () => {
  // Imitates the client's `createButton`, which returns an element around the button; the page's
  // handler sits on the inner one, where `pay` clicks.
  class PaymentsClient {
    createButton = ({ onClick }: { onClick(): void }) => {
      const place = document.createElement('div');
      place.appendChild(document.createElement('button')).onclick = onClick;
      return place;
    };
  }

  async function openWith(result: boolean) {
    const externalService = {
      isGooglePayable: (_: object, done: (answer: object) => void) => done({ result }),
      requestGooglePay: vi.fn((_: object, done: (answer: object) => void) =>
        done({ tokenizationData: { token: '{"signature":"s"}' } }),
      ),
    };
    const { context } = await open('mpgs-google', { app: { externalService } });
    // The client comes from the script, so the button exists only after this step.
    await scriptArrives('google-pay', 'google', { payments: { api: { PaymentsClient } } });
    return { context, request: externalService.requestGooglePay };
  }

  it('asks for the usual cards where the configuration names none, and posts the token', async () => {
    const { request } = await openWith(true);
    await pay();
    // `GOOGLE` has an empty list of networks, and the page fills in these two.
    const parameters = { allowedCardNetworks: ['MASTERCARD', 'VISA'] };
    const asked = { total: 80, merchantId: 'M1', allowedPaymentMethods: [{ parameters }] };
    expect(request.mock.lastCall?.[0]).toMatchObject(asked);
    // The token arrives as a JSON string and is posted as the object it describes.
    expect((await answer({ paid: true })).charge).toMatchObject({ session: { signature: 's' } });
    expect(address()).toBe('/done');
  });

  it('asks the host nothing without a currency', async () => {
    const { context, request } = await openWith(true);
    // Taken away after the page has opened, so the currency has to be checked at the time of
    // paying.
    context.currency = null;
    await pay();
    expect([alertText(), request.mock.calls]).toEqual(['Error: Incorrect currency', []]);
  });

  it('says when the phone cannot pay', async () => {
    await openWith(false);
    expect(alertText()).toBe('Payment Error: GPay is not available or cards not supported.');
  });
});

describe('the wallet page', () => {
  it('posts the ways back, and leaves for the wallet', async () => {
    await open(EFT_PAGE);
    await pay();
    // A hash keeps the test's document in place while still showing that the page went to the
    // address.
    const { charge } = await answer({ charge: { paymentUrl: '#wallet' } });
    expect(charge).toMatchObject({
      ...EFT,
      wallet: 'HK',
      subject: 'Food_Charge',
      returnUrl: `${location.origin}/crm/brand/1/payment/status/success?redirect=true`,
      cancelUrl: `${location.origin}/crm/brand/1/payment/status/failed?redirect=true`,
    });
    expect(location.hash).toBe('#wallet');
    // The location outlives the test, so the next one would find the old hash.
    location.hash = '';
  });

  // A missing address and one with a script scheme must both end in the failure alert.
  it.each([undefined, 'javascript:steal()'])('fails on the address %s', async (paymentUrl) => {
    await open(EFT_PAGE);
    await pay();
    await answer({ charge: { paymentUrl } });
    expect(alertText()).toMatch(/^Payment failed/);
  });

  it('follows the way back into the app to the result, and then stops listening', async () => {
    // The 7 is the handle of the subscription, and must come back in `unsubscribe`.
    const appListenerService = { setAppLinkListener: vi.fn((_) => 7), unsubscribe: vi.fn() };
    await open(EFT_PAGE, { app: { appListenerService } });
    // Spied on after the page has opened, so that the calls counted below belong to the payment
    // alone.
    const overlay = vi.spyOn(TestBed.inject(DialogService), 'superloading');
    await pay();
    await answer({ charge: { paymentUrl: '#wallet' } });
    location.hash = '';
    const [listener] = appListenerService.setAppLinkListener.mock.calls[0];
    // The app's address keeps its path but is routed under '/crm': `brand/1/payment/status/failed`
    // becomes `/crm/brand/1/payment/status/failed`.
    listener.onAppLinkChanged('moon://app/brand/1/payment/status/failed?redirect=true');
    // The listener's navigation is not awaited by anyone, hence the polling.
    await vi.waitFor(() => expect(address()).toContain('/crm/brand/1/payment/status/failed'));
    expect(appListenerService.unsubscribe).toHaveBeenCalledExactlyOnceWith(7);
    // On for the post and off at its answer; coming back must not touch the overlay again.
    expect(overlay.mock.calls).toEqual([[true], [false]]);
  });
});

// An unknown status, as in the misspelt third case, shows neither a verdict nor a button, so it
// cannot pass for a paid fee.
it.each([
  ['success', ['Thank you, your fee is paid', 'Go to my membership']],
  ['failed', ['The payment did not go through', 'Go to my membership']],
  ['faild', []],
])('the result page for "%s" shows %j', async (status, shown) => {
  await open(`status/${status}`);
  expect(texts('h1, button')).toEqual(shown);
});
