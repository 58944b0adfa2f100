// Stands in for Adyen's drop-in: a row for each method, of which one is open. `PROVIDER` is the
// script's version.

function field(label, members, className = 'dropin-field') {
  // The members come last so that a caller can override the numeric keyboard or, as for the
  // checkbox, set another type.
  const input = draw('input', { inputMode: 'numeric', ...members });
  const element = draw('label', { className, textContent: label });
  element.append(input);
  return { element, input };
}

/** A method's fields, and how its payload is read. A faulty one gives a sentence instead. */
function cardForm() {
  // The maximum lengths count the separators: 16 digits and 3 spaces make 19, and four digits with
  // a slash make 5.
  const number = field('Card number', { placeholder: '1234 5678 9012 3456', maxLength: 19 });
  const half = 'dropin-field dropin-half';
  const expiry = field('Expiry', { placeholder: 'MM/YY', maxLength: 5 }, half);
  const cvc = field('Security code', { placeholder: '3 or 4 digits', maxLength: 4 }, half);
  const keep = field('Save this card', { type: 'checkbox' }, 'dropin-choice');
  groupDigits(number.input, 4, ' ');
  groupDigits(expiry.input, 2, '/');
  return {
    fields: [number, expiry, cvc, keep].map(({ element }) => element),
    read() {
      const [month, year] = expiry.input.value.split('/');
      // Just the first fault is reported. An expiry without a slash leaves `year` undefined.
      const [fault] = faultsOf({ number: number.input.value, month, year, cvc: cvc.input.value });
      if (fault) return `Please check the card's ${fault}.`;
      // The number leaves the form as a token; expiry and security code are checked but are not
      // part of the payload.
      const paymentMethod = { type: 'scheme', encryptedCardNumber: tokenOf(number.input.value) };
      return { paymentMethod, storePaymentMethod: keep.input.checked };
    },
  };
}

function methodRow({ type, name, id }, submit) {
  // Only a new card needs fields. A stored card has an id and, like the other methods, can be
  // submitted at once.
  const { fields = [], read } =
    type === 'scheme' && !id
      ? cardForm()
      : { read: () => ({ paymentMethod: { type, storedPaymentMethodId: id } }) };
  const fault = draw('p', { role: 'alert' });
  const form = draw('form', {
    onsubmit(event) {
      event.preventDefault();
      const data = read();
      // A string from `read` is a fault to show, an object is data to submit. Setting the text
      // each time also clears an earlier message.
      fault.textContent = typeof data === 'string' ? data : '';
      if (!fault.textContent) submit(data);
    },
  });
  form.append(...fields, fault, draw('button', { textContent: 'Pay' }));
  // Browsers keep at most one `details` of the same name open, which makes the rows close each
  // other.
  const row = draw('details', { name: 'dropin-method' });
  row.append(draw('summary', { textContent: name }), form);
  return row;
}

function dropIn({ paymentMethodsResponse: offer, onSubmit, onAdditionalDetails }) {
  const box = draw('fieldset', { className: 'dropin' });
  const component = {
    mount(selector) {
      const methods = [...offer.storedPaymentMethods, ...offer.paymentMethods];
      // The page gets the component along with the data, so that it can answer through `setStatus`
      // or `handleAction`.
      const submit = (data) => onSubmit({ data }, component);
      box.append(...methods.map((method) => methodRow(method, submit)));
      box.firstChild.open = methods.length === 1;
      document.querySelector(selector).append(box);
      return component;
    },
    // Disabling the fieldset disables the inputs and buttons in it; any status but `loading`
    // enables them again.
    setStatus: (status) => (box.disabled = status === 'loading'),
    async handleAction({ type, url }) {
      // A redirect leaves the page, so `onAdditionalDetails` is called just for the other actions,
      // once the sheet is answered.
      if (type === 'redirect') return location.assign(url);
      const result = await sheet('3-D Secure', ['Approve', 'Refuse']);
      onAdditionalDetails({ data: { details: { result } } }, component);
    },
  };
  return component;
}

class Checkout {
  constructor(configuration) {
    this.create = () => dropIn(configuration);
  }
}

/** It is made with `new` up to version 4, then awaited, and from version 6 on it has another name. */
const major = parseInt(PROVIDER, 10);
/**
 * An arrow function can't be called with `new`, so a page that treats version 5 like version 4
 * fails here too.
 */
const begin = async (configuration) => new Checkout(configuration);
if (major < 5) window.AdyenCheckout = Checkout;
else if (major < 6) window.AdyenCheckout = begin;
else window.AdyenWeb = { AdyenCheckout: begin };
