// Stands in for the Mastercard gateway's hosted session. Its fields are the page's own inputs.

const ERROR_NAMES = {
  number: 'cardNumber',
  month: 'expiryMonth',
  year: 'expiryYear',
  cvc: 'securityCode',
};

/** Opening a session may fail, and only its status tells. */
async function openSession() {
  try {
    const { ok } = await fetch(`${PROVIDER}/stand-ins/cards/hosted-session`, { method: 'POST' });
    return { status: ok ? 'ok' : 'system_error' };
  } catch {
    return { status: 'request_timeout' };
  }
}

let configuration;
const field = (name) => document.querySelector(configuration.fields.card[name] ?? ':not(*)');

window.PaymentSession = {
  async configure(given) {
    configuration = given;
    const inputs = Object.keys(given.fields.card).map(field);
    field('number').maxLength = 19;
    groupDigits(field('number'), 4, ' ');
    const opened = await openSession();
    // Who can type can also pay: a press before the report would be refused.
    if (opened.status === 'ok') for (const input of inputs) input.readOnly = false;
    given.callbacks.initialized(opened);
  },

  setFocus(name) {
    field(name.replace('card.', ''))?.focus();
  },

  updateSessionFromForm() {
    const [number, month, year, cvc] = ['number', 'expiryMonth', 'expiryYear', 'securityCode'].map(
      (name) => field(name)?.value,
    );
    const faults = faultsOf({ number, month, year, cvc });
    const errors = Object.fromEntries(faults.map((part) => [ERROR_NAMES[part], 'invalid']));
    const id = `${configuration.session ?? 'SESSION'}-${tokenOf(number)}`;
    const update = faults.length
      ? { status: 'fields_in_error', errors }
      : { status: 'ok', session: { id } };
    setTimeout(() => configuration.callbacks.formSessionUpdate(update));
  },
};
