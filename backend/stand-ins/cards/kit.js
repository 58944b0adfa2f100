// What the scripts of this folder share. It is served in front of each of them.

/** Any other card pays. */
const OUTCOMES = { 4000000000000002: 'declined', 4000000000003220: 'secure' };

const digits = (text = '') => text.replace(/\D/g, '');

/** It tells the outcome and the last four digits, never the number. */
function tokenOf(number) {
  const card = digits(number);
  return `tok_${OUTCOMES[card] ?? 'good'}_${card.slice(-4)}`;
}

/** The names of a card's wrong parts. */
function faultsOf({ number, month, year, cvc = '000' }) {
  const isRight = {
    number: /^\d{15,16}$/.test(digits(number)),
    month: month >= 1 && month <= 12,
    year: /^(20)?[2-9]\d$/.test(year),
    cvc: /^\d{3,4}$/.test(cvc),
  };
  return Object.keys(isRight).filter((part) => !isRight[part]);
}

function draw(tag, members = {}, css = '') {
  const element = Object.assign(document.createElement(tag), members);
  element.style.cssText = css;
  return element;
}

function groupDigits(input, size, separator) {
  const group = new RegExp(`(\\d{${size}})(?=\\d)`, 'g');
  input.addEventListener('input', () => {
    input.value = digits(input.value).replace(group, `$1${separator}`);
  });
}

function walletButton(text, onclick) {
  const css =
    'width:100%;height:48px;border-radius:12px;background:#000;color:#fff;text-align:center';
  return draw('button', { type: 'button', textContent: text, onclick }, css);
}

/**
 * It answers the text of the button that was pressed. A wallet's sheet is the browser's, and above
 * everything; a frame that a script lays over the page has only its `z-index`.
 */
function sheet(title, choices, { isFrame = false } = {}) {
  const css =
    'position:fixed;inset:0;z-index:2147483647;box-shadow:0 0 0 100vmax #0006;' +
    'margin:auto;width:18rem;padding:1.5rem;border:0;border-radius:1rem;font:16px system-ui';
  const dialog = draw('dialog', { ariaLabel: title }, css);
  return new Promise((resolve) => {
    const choose = (choice) => {
      dialog.remove();
      resolve(choice);
    };
    const buttons = choices.map((choice) =>
      draw(
        'button',
        { textContent: choice, onclick: () => choose(choice) },
        'width:100%;margin-top:.5rem;padding:.75rem;border:1px solid;border-radius:.5rem',
      ),
    );
    dialog.oncancel = () => choose(choices.at(-1));
    dialog.append(draw('h2', { textContent: title }), ...buttons);
    document.body.append(dialog);
    if (isFrame) dialog.show?.();
    else dialog.showModal?.();
  });
}

/** A wallet's sheet. It answers a token, or nothing when the guest cancels. */
async function walletSheet(amount, currency) {
  const choice = await sheet(`${currency.toUpperCase()} ${amount}`, ['Pay', 'Decline', 'Cancel']);
  return { Pay: 'tok_good_4242', Decline: 'tok_declined_0002' }[choice];
}

/** Google Pay's sheet opens only for an amount with two decimals, or none. */
async function googleSheet({ totalPrice, currencyCode }) {
  if (!/^\d+(\.\d\d)?$/.test(totalPrice)) throw { statusCode: 'DEVELOPER_ERROR' };
  return walletSheet(totalPrice, currencyCode);
}
