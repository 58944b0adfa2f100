// Stands in for Stripe's script: three elements, tokens, and the confirmation of an intent.

const INVALID = {
  number: 'Your card number is incomplete.',
  month: "Your card's expiry date is invalid.",
  year: "Your card's expiry date is invalid.",
  cvc: "Your card's security code is incomplete.",
};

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
    (typeof place === 'string' ? document.querySelector(place) : place).replaceChildren(this.node);
  }

  destroy() {
    this.node.remove();
  }
}

/** Number, expiry and code in one line. The payment element brings its own box. */
class CardElement extends StripeElement {
  constructor(className) {
    super(draw('div', { className }, 'display:flex;gap:8px'));
    const input = (ariaLabel, placeholder, maxLength, css) =>
      draw('input', { ariaLabel, placeholder, maxLength, inputMode: 'numeric' }, css);
    this.number = input('Card number', 'Card number', 19, 'min-width:0');
    this.expiry = input('Expiry', 'MM/YY', 5, 'flex:0 0 3.5rem;width:3.5rem');
    this.cvc = input('Security code', 'CVC', 4, 'flex:0 0 2.5rem;width:2.5rem');
    groupDigits(this.number, 4, ' ');
    groupDigits(this.expiry, 2, '/');
    this.node.append(this.number, this.expiry, this.cvc);
    this.node.oninput = () => this.emit('change', { complete: !this.read().error });
  }

  read() {
    const number = this.number.value;
    const [month, year] = this.expiry.value.split('/');
    const [fault] = faultsOf({ number, month, year, cvc: this.cvc.value });
    if (fault) return { error: { message: INVALID[fault] } };
    return { token: { id: tokenOf(number), card: { last4: digits(number).slice(-4) } } };
  }
}

class PaymentRequest extends Emitter {
  #isShowing = false;

  constructor(options) {
    super();
    this.options = options;
  }

  canMakePayment = async () => ({ wallet: true });
  isShowing = () => this.#isShowing;
  update = (changes) => Object.assign(this.options, changes);

  /** Shows the amount as Stripe counts it. How the sheet has ended stays on the page, for tests. */
  async show() {
    this.#isShowing = true;
    const id = await walletSheet(this.options.total.amount, this.options.currency);
    this.#isShowing = false;
    const complete = (status) => (document.body.dataset.walletSheet = status);
    if (id) this.emit('token', { token: { id }, complete });
  }
}

function elements({ clientSecret } = {}) {
  return {
    clientSecret,
    create(type, { paymentRequest } = {}) {
      if (paymentRequest) {
        return new StripeElement(walletButton('Pay with your wallet', () => paymentRequest.show()));
      }
      return (this.card = new CardElement(type === 'payment' ? 'box' : ''));
    },
  };
}

const refusal = (message) => ({ error: { type: 'card_error', message } });

async function confirmIntent(secret, { token, error }, keep) {
  if (error) return { error };
  if (token.id.includes('secure')) {
    const choice = await sheet('3-D Secure', ['Approve', 'Refuse'], { isFrame: true });
    if (choice === 'Refuse') return refusal('We could not authenticate your card.');
  }
  const body = JSON.stringify({ secret, token: token.id, keep });
  try {
    const answer = await fetch(`${PROVIDER}/stand-ins/cards/confirm`, { method: 'POST', body });
    const { paymentIntent, refused } = await answer.json();
    if (paymentIntent) return { paymentIntent };
    if (refused) return refusal(refused);
  } catch {
    // Told like an answer without either: the script never throws.
  }
  return { error: { type: 'api_connection_error', message: 'We could not reach Stripe.' } };
}

window.Stripe = () => ({
  elements,
  paymentRequest: (options) => new PaymentRequest(options),
  createToken: async (card) => card.read(),
  confirmPayment: ({ elements: { clientSecret, card } }) =>
    confirmIntent(clientSecret, card.read()),
  confirmCardPayment: (secret, { payment_method: method, setup_future_usage: usage }) =>
    confirmIntent(secret, method.card?.read() ?? { token: { id: method } }, !!usage),
});
