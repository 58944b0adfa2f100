/** The few calls of WeChat's JS-SDK that a payment needs, and what they are given. */
import type { PostedCharge } from '../../framework/methods/payment-records';

/** How a call has ended, such as "chooseWXPay:cancel". */
export interface WechatResult {
  errMsg?: string;
}

/** The back end's signature for one address. */
export interface WechatSession {
  timestamp?: string | number;
  nonceStr?: string;
  signature?: string;
}

type Endings = Record<'success' | 'fail' | 'cancel', (result: WechatResult) => void>;

declare global {
  interface Window {
    wx?: {
      ready(handler: () => void): void;
      error(handler: () => void): void;
      config(
        options: WechatSession & { debug: boolean; appId?: string; jsApiList: string[] },
      ): void;
      chooseWXPay(payment: ReturnType<typeof sdkPayment> & Endings): void;
      miniProgram: { navigateTo(target: { url: string }): void };
    };
  }
}

// prettier-ignore
export const JS_API_LIST = [
  'getNetworkType', 'openLocation', 'getLocation', 'hideOptionMenu', 'showOptionMenu',
  'hideMenuItems', 'showMenuItems', 'hideAllNonBaseMenuItem', 'showAllNonBaseMenuItem',
  'closeWindow', 'scanQRCode', 'chooseWXPay', 'openProductSpecificView', 'addCard', 'chooseCard',
  'openCard',
];

/** The guest's id at WeChat, as it stands in the page's query: not decoded. */
export function openIdOf(query: string): string {
  const piece = query.split('&').find((pair) => pair.includes('openId'));
  return piece?.split('=')[1] ?? '';
}

export function sdkPayment(charge: PostedCharge) {
  const fields = paymentFields(charge);
  return { ...fields, timestamp: parseInt(fields.timestamp, 10) };
}

/** The mini program's own page, which pays in the web view's place. */
export function miniProgramPage(charge: PostedCharge, currentHref: string): string {
  const { package: packageValue, ...fields } = paymentFields(charge);
  const values = { ...fields, packageValue, successUrl: charge.successUrl ?? '', currentHref };
  const pairs = Object.entries(values).map(([name, text]) => `${name}=${encodeURIComponent(text)}`);
  return `/pages/payment/payment?${pairs.join('&')}`;
}

function paymentFields({ paymentInfo }: PostedCharge) {
  const field = (name: string) => String(paymentInfo?.[name] ?? '');
  return {
    appId: field('appId'),
    timestamp: field('timestamp'),
    nonceStr: field('nonceStr'),
    package: field('package'),
    signType: field('signType'),
    paySign: field('paySign'),
  };
}
