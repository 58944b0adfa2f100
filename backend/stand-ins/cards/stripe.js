// Stands in for Stripe's script: three elements, tokens, and the confirmation of an intent. Its release
// is the last that draws wallet buttons.

const INVALID = {
  number: 'Your card number is incomplete.',
  month: "Your card's expiry date is invalid.",
  year: "Your card's expiry date is invalid.",
  cvc: "Your card's security code is incomplete.",
};

const UNSERVED_COUNTRIES = ['MO'];

/**
 * Keeps one listener for an event: a second `on` for the same event replaces the first, and an
 * event without a listener is dropped.
 */
class Emitter {
  #listeners = {};

  on(event, listener) {
    this.#listeners[event] = listener;
  }

  emit(event, detail) {
    this.#listeners[event]?.(detail);
  }
}

class StripeElement extends Emitter {
  constructor(node) {
    super();
    this.node = node;
  }

  mount(place) {
    // Takes a selector or the element itself, and whatever the place held before gives way to the
    // node.
    (typeof place === 'string' ? document.querySelector(place) : place).replaceChildren(this.node);
  }

  destroy() {
    this.node.remove();
  }
}

/** Number, expiry and code in one line. */
class CardElement extends StripeElement {
  constructor(className = '') {
    super(draw('div', { className }, 'display:flex;gap:8px'));
    const input = (ariaLabel, placeholder, maxLength, css) =>
      draw('input', { ariaLabel, placeholder, maxLength, inputMode: 'numeric' }, css);
    // The 19 characters are sixteen digits and the three spaces that `groupDigits` sets between
    // them.
    this.number = input('Card number', 'Card number', 19, 'min-width:0');
    this.expiry = input('Expiry', 'MM/YY', 5, 'flex:0 0 3.5rem;width:3.5rem');
    this.cvc = input('Security code', 'CVC', 4, 'flex:0 0 2.5rem;width:2.5rem');
    groupDigits(this.number, 4, ' ');
    groupDigits(this.expiry, 2, '/');
    this.node.append(this.number, this.expiry, this.cvc);
    // Typing bubbles up from the inputs, after their own listeners have regrouped the digits, so
    // `read` sees the finished text. A subclass's `read` counts here too: ticking the bank box of
    // a payment element makes it complete without a card. `empty` looks at the number alone.
    this.node.oninput = () =>
      this.emit('change', { complete: !this.read().error, empty: !this.number.value });
  }

  focus() {
    this.number.focus();
  }

  read() {
    const number = this.number.value;
    // '12/27' gives month '12' and year '27'. With '12' alone the year is undefined, which
    // `faultsOf` counts as wrong.
    const [month, year] = this.expiry.value.split('/');
    const [fault] = faultsOf({ number, month, year, cvc: this.cvc.value });
    if (fault) return { error: { message: INVALID[fault] } };
    return { token: { id: tokenOf(number), card: { last4: digits(number).slice(-4) } } };
  }
}

/** It brings its own box, and a method that is paid for at a bank's page. */
class PaymentElement extends CardElement {
  constructor(hasApplePay) {
    super('box');
    this.bank = draw('input', { type: 'checkbox' }, 'width:auto;margin-inline-end:8px');
    const label = draw('label', { textContent: 'Online banking' }, 'width:100%');
    this.node.style.flexWrap = 'wrap';
    this.number.style.flex = '1';
    label.prepend(this.bank);
    this.node.append(label);
    if (hasApplePay) this.node.append(walletButton('Apple Pay'));
  }

  read() {
    // With the bank chosen, the card inputs are not checked. The empty answer has no error, so
    // `submit` passes, but it has no token either, which is why `confirmPayment` asks the box
    // before it reads the card.
    return this.bank.checked ? {} : super.read();
  }
}

class PaymentRequest extends Emitter {
  #isShowing = false;

  constructor(options) {
    super();
    this.options = options;
  }

  /** Stripe's own wallet and the browser's cards take the button too, unless they are left out. */
  get others() {
    const { disableWallets = [] } = this.options;
    return ['link', 'browserCard'].filter((wallet) => !disableWallets.includes(wallet));
  }

  /**
   * Names the first wallet that was not left out: without `disableWallets` the answer is `{ link:
   * true }`, and with both left out it is `{ phone: true }`.
   */
  canMakePayment = async () => ({ [this.others[0] ?? 'phone']: true });
  isShowing = () => this.#isShowing;
  /**
   * Writes into the same options that `show` reads, so an amount changed before the press is the
   * one on the sheet.
   */
  update = (changes) => Object.assign(this.options, changes);

  /** Shows the amount as Stripe counts it. How the sheet has ended stays on the page, for tests. */
  async show() {
    // A browser that does not know `userActivation` gives undefined here, not false, and goes on.
    if (navigator.userActivation?.isActive === false) throw new Error('show() needs a press.');
    // Another wallet has taken the button: its sheet can be closed but not paid with, and no token
    // is emitted.
    if (this.others.length) return sheet(this.others[0], ['Cancel']);
    this.#isShowing = true;
    const id = await walletSheet(this.options.total.amount, this.options.currency);
    this.#isShowing = false;
    const complete = (status) => (document.body.dataset.walletSheet = status);
    // Cancelling gives no id, so the page hears nothing. Otherwise the listener has to call
    // `complete` with its result, which lands in the body's `data-wallet-sheet`.
    if (id) this.emit('token', { token: { id }, complete });
  }
}

/** A page can keep the press from opening the sheet, in the very task of the press. */
function requestButton(paymentRequest) {
  const element = new StripeElement(
    walletButton('Pay with your wallet', () => {
      let isPrevented = false;
      // `emit` runs the listener before it returns, so the flag is settled when the next line
      // reads it. A `preventDefault` that comes after an `await` is too late.
      element.emit('click', { preventDefault: () => (isPrevented = true) });
      if (!isPrevented) paymentRequest.show();
    }),
  );
  return element;
}

function paymentRequest(options) {
  if (UNSERVED_COUNTRIES.includes(options.country)) {
    throw new Error(`paymentRequest() takes no country ${options.country}.`);
  }
  return new PaymentRequest(options);
}

function elements({ clientSecret } = {}) {
  return {
    clientSecret,
    async submit() {
      const { error } = this.card.read();
      return { error };
    },
    create(type, { paymentRequest, wallets } = {}) {
      // A wallet button is handed out without being kept as `card`, so it does not replace the
      // card that `submit` and `confirmPayment` read. Those two need an earlier `create` of a card
      // or payment element.
      if (paymentRequest) return requestButton(paymentRequest);
      const hasApplePay = !!window.ApplePaySession && wallets?.applePay !== 'never';
      this.card = type === 'payment' ? new PaymentElement(hasApplePay) : new CardElement();
      return this.card;
    },
  };
}

const refusal = (message) => ({ error: { type: 'card_error', message } });

/**
 * Takes what an element's `read` answers and passes its error straight on. The token's own name
 * steers the rest: `tok_secure_3220` asks for approval before anything is sent, `tok_good_4242`
 * does not.
 */
async function confirmIntent(secret, { token, error }, keep) {
  if (error) return { error };
  if (token.id.includes('secure')) {
    const choice = await sheet('3-D Secure', ['Approve', 'Refuse'], { isFrame: true });
    if (choice === 'Refuse') return refusal('We could not authenticate your card.');
  }
  // `confirmPayment` gives no `keep`, and `JSON.stringify` leaves an undefined member out of the
  // body.
  const body = JSON.stringify({ secret, token: token.id, keep });
  try {
    const answer = await fetch(`${PROVIDER}/stand-ins/cards/confirm`, { method: 'POST', body });
    const { paymentIntent, refused, error } = await answer.json();
    if (paymentIntent) return { paymentIntent };
    if (error) return { error };
    if (refused) return refusal(refused);
  } catch {
    // Told like an answer without either: the script never throws.
  }
  return { error: { type: 'api_connection_error', message: 'We could not reach Stripe.' } };
}

/** The browser leaves, so nobody hears an answer. */
function confirmAtBank(secret, returnUrl) {
  // `returnUrl` must be a full address, since `URL` throws on a relative one when it has no base.
  const query = new URLSearchParams({ secret, back: new URL(returnUrl).href });
  location.assign(`${PROVIDER}/stand-ins/cards/bank?${query}`);
  return new Promise(() => {});
}

window.Stripe = () => ({
  elements,
  paymentRequest,
  createToken: async (card) => card.read(),
  confirmPayment: ({ elements: { clientSecret, card }, confirmParams }) =>
    card.bank.checked
      ? confirmAtBank(clientSecret, confirmParams.return_url)
      : confirmIntent(clientSecret, card.read()),
  // `method` is either an object whose `card` is an element to read, or the id of a saved method.
  // A string has no `card`, so the id itself then serves as the token.
  confirmCardPayment: (secret, { payment_method: method, setup_future_usage: usage }) =>
    confirmIntent(secret, method.card?.read() ?? { token: { id: method } }, !!usage),
});
