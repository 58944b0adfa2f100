// Stands in for WeChat's JS-SDK. As there, nothing can be paid before it is configured, and the
// signature is for one address: on iOS that with which the page was loaded, else the present one.

const isOnPhoneOfApple = /iPhone|iPad/.test(navigator.userAgent);
const [loaded] = performance.getEntriesByType?.('navigation') ?? [];

let isConfigured = false;
let onReady;
let onError;

function isSigned(signature) {
  const [address] = ((isOnPhoneOfApple && loaded?.name) || location.href).split('#');
  return signature === `signed ${address}`;
}

window.wx = {
  ready: (handler) => (onReady = handler),
  error: (handler) => (onError = handler),
  config({ signature, jsApiList }) {
    isConfigured = isSigned(signature) && jsApiList.includes('chooseWXPay');
    if (isConfigured) onReady?.();
    else onError?.({ errMsg: 'config:invalid signature' });
  },
  async chooseWXPay({ package: prepay, success, fail, cancel }) {
    if (!isConfigured) return fail({ errMsg: 'chooseWXPay:permission denied' });
    const choice = await sheet('WeChat Pay', ['Pay', 'Decline', 'Cancel']);
    if (choice === 'Decline') return fail({ errMsg: 'chooseWXPay:fail' });
    if (choice === 'Cancel') return cancel({ errMsg: 'chooseWXPay:cancel' });
    await fetch(`/stand-ins/wallets/pay/${prepay.split('=')[1]}`, { method: 'POST' });
    success({ errMsg: 'chooseWXPay:ok' });
  },
};
