/** Paid on the provider's page, which an address or a form leads to, or in a wallet's app. */
import { PROVIDER_ORIGIN } from '../provider-origin.ts';
import type { Config, Gateway } from '../records.ts';
import { FORM_TARGET, WECHAT_CONFIRMATION } from '../redirect-providers.ts';

type Start = Gateway['start'];

const FORM_ADDRESS = PROVIDER_ORIGIN + FORM_TARGET;

/** The answer's charge has this `type`, and leads to the provider's page. */
export const onPage =
  (type: string, subtype?: string): Start =>
  ({ page }) => ({ charge: { type, subtype, paymentUrl: page } });

/** The configuration says where the form goes; `paymentUrl` holds its fields. */
const byForm =
  (type: string): Start =>
  ({ charge }) => ({ charge: { type, paymentUrl: JSON.stringify({ chargeId: charge.id }) } });

const iPay88: Start = ({ charge, providerOrigin }) => ({
  charge: { type: 'creditcard', subtype: 'ipay88', paymentUrl: providerOrigin + FORM_TARGET },
  order: { payInfo: { charge: { chargeId: charge.id } } },
});

const eNets: Start = ({ charge }) => ({
  charge: { type: 'netspay', paymentInfo: { txnReq: charge.id, apikey: 'demo', hmac: 'signed' } },
});

/** A phone app with the bridge pays by the token, any other by the address. */
const oePay: Start = ({ charge, page }) => ({
  charge: { type: 'octopus', paymentUrl: page, token: charge.id },
});

/** The page for a PC, whose query is at the same time the request for the phone app's plugin. */
const weChatApp: Start = ({ charge, page, origin }) => {
  const query = new URLSearchParams({
    merchantid: 'demo',
    ordernum: String(charge.order.id),
    amt: String(charge.order.chargeAmount),
    hash: 'signed',
    returnurl: `${origin}${WECHAT_CONFIRMATION}/${charge.id}.json`,
  });
  return { charge: { type: 'wechat', paymentUrl: `${page}?${query}` } };
};

/** `key` is gateway, method and perhaps sub. */
function row(key: string, start: Start, more?: Partial<Config>): Gateway {
  const [gateway, method, sub] = key.split('/');
  return { config: { gateway, method, ...(sub && { sub }), ...more }, start };
}

export const REDIRECTS: Gateway[] = [
  row('gcash/gcash', onPage('gcash')),
  row('eft-cn/alipay', onPage('alipay-cn')),
  row('eft-hk/alipay', onPage('alipay-hk')),
  row('mpay-cn/alipay', onPage('alipay-cn')),
  row('mpay-hk/alipay', onPage('alipay-hk')),
  row('icbc/alipay', onPage('icbc')),
  row('icbc/alipay-hk', onPage('icbc')),
  row('midTrans/gopay', onPage('midTrans')),
  row('ksher/ksher/redirect', onPage('ksher')),
  row('xendit/xendit/ewallet', onPage('Xendit', 'eWallet'), {
    ewalletMethods: ['OVO', 'DANA', 'LINKAJA', 'SHOPEEPAY'],
  }),

  row('mpay/visa', onPage('mpay')),
  {
    ...row('mpay/master', onPage('mpay')),
    accepts: ({ gateway, method }) => gateway === 'mpay' && method === 'mastercard',
  },
  row('c2pV2/creditcard', onPage('c2pV2')),
  row('paymaya/creditcard/redirect', onPage('creditcard')),
  row('maya/creditcard', onPage('creditcard')),

  row('asiapay/creditcard', byForm('creditcard'), { formPostUrl: FORM_ADDRESS }),
  row('c2p/creditcard', byForm('creditcard'), { paymentUrl: FORM_ADDRESS }),
  row('merchantwarrior/creditcard', byForm('creditcard'), { paymentUrl: FORM_ADDRESS }),
  row('razer/razer', byForm('razer'), { paymentUrl: FORM_ADDRESS }),
  ...['alipay', 'creditcard', 'unionpay', 'wechat', 'fps'].map((method) =>
    row(`paymentasia/${method}`, byForm(method), {
      paymentUrl: `${FORM_ADDRESS}/`,
      merchantToken: 'half-moon',
    }),
  ),
  row('ipay88/creditcard', iPay88),
  row('nets/netspay', eNets),

  row('octopus/octopus', onPage('octopus')),
  row('mpay/oepay', onPage('octopus')),
  row('oepay/oepay', oePay),
  row('eft/oepay', oePay),
  row('payme/payme', onPage('payme')),
  row('eft/wechat/h5', onPage('wechat')),
  row('eft-hk/wechat/h5', onPage('wechat')),
  row('icbc/wechat', onPage('wechat')),
  row('mpay/wechat/web', onPage('wechat')),
  row('mpay/wechat-app', weChatApp),
];
