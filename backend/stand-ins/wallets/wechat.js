// Stands in for WeChat's JS-SDK. As there, nothing can be paid before it is configured.

let isConfigured = false;
let onReady;

window.wx = {
  ready: (handler) => (onReady = handler),
  error() {},
  config({ signature, jsApiList }) {
    isConfigured = !!signature && jsApiList.includes('chooseWXPay');
    onReady?.();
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
