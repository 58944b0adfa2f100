/*
 * Pairs gateways and methods with the components that pay them, as one list of rows. A row may
 * also carry a condition, `when`, that depends on the guest's situation. Whether the page runs
 * inside the right app is not decided here but by each component's `isAvailable`.
 */
import type { PaymentRow } from '../../framework/methods/payment-row';
import { notInWeChat } from '../../framework/methods/situation';
import { AlipayHkMiniComponent } from './alipay-hk-mini.component';
import { ChopeMiniComponent } from './chope-mini.component';
import { GCASH_MINI, GcashMiniComponent } from './gcash-mini.component';
import { STRIPE_GOOGLE, StripeGpayminiComponent } from './stripe-gpaymini.component';
import { WechatWebOpenComponent } from './wechat-web-open.component';

/**
 * Shared by two rows that differ in gateway: 'eft' is limited to narrow screens, while 'eft-hk'
 * has no condition and asks for preloading.
 */
const WECHAT = {
  method: 'wechat',
  component: WechatWebOpenComponent,
  name: 'wechat',
  icons: ['wechat'],
};

/** Each component knows the app inside which it works. */
export const WALLET_ROWS: PaymentRow[] = [
  {
    gateway: 'eft-hk',
    method: 'alipay-hk',
    sub: 'mini',
    when: notInWeChat,
    component: AlipayHkMiniComponent,
    name: 'alipayHK',
    icons: ['alipayHK'],
  },
  {
    gateway: 'chope',
    method: 'chope',
    component: ChopeMiniComponent,
    name: 'chope',
    icons: ['creditcard'],
  },
  { ...GCASH_MINI, component: GcashMiniComponent, name: 'gcashmini', icons: ['gcash'] },
  { ...STRIPE_GOOGLE, component: StripeGpayminiComponent, name: 'googlepay', icons: ['googlepay'] },
  { ...WECHAT, gateway: 'eft', sub: 'scan', when: ({ narrow }) => narrow },
  { ...WECHAT, gateway: 'eft-hk', preload: true },
];
