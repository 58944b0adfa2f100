// Stands in for a wallet that hosts the page as its mini program. `PROVIDER` is the wallet's name.

const RESULTS = {
  Pay: { resultCode: '9000' },
  Decline: { resultCode: '4000', message: 'The wallet has declined.' },
  Cancel: { resultCode: '6001', message: 'You have cancelled.' },
};

/**
 * The path is the same for every method of the wallet; `METHODS` gives the last part and the verb.
 */
const ask = async (name, method) => (await fetch(`/stand-ins/wallets/${name}`, { method })).json();

const METHODS = {
  getMember: () => ask('member', 'GET'),
  getAuthCode: () => ask('auth-code', 'POST'),
  getSystemInfo: () => ({ miniContainer: PROVIDER }),
  async tradePay({ orderStr, paymentUrl }) {
    // The order string `trade=42` names charge 42. Without a `trade` the id is the last part of
    // `paymentUrl`, so a path that ends in `/42` gives the same.
    const chargeId = new URLSearchParams(orderStr).get('trade') ?? paymentUrl.split('/').at(-1);
    const choice = await sheet('Wallet', Object.keys(RESULTS));
    // Awaited, so the back end has answered before the page hears of `9000`.
    if (choice === 'Pay') await fetch(`/stand-ins/wallets/pay/${chargeId}`, { method: 'POST' });
    return RESULTS[choice];
  },
};

window.my = {
  async postMessage({ callbackId, method, params }) {
    // A method that is not in the table answers undefined, and the page still gets its
    // `callbackId` back.
    const response = await METHODS[method]?.(...params);
    window.my.onMessage({ callbackId, response });
  },
  alert({ content }) {
    const box = draw('dialog', { role: 'alertdialog', textContent: content, ariaLabel: content });
    box.append(draw('button', { textContent: 'OK', onclick: () => box.remove() }));
    document.body.appendChild(box).showModal();
  },
};
