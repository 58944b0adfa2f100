/*
 * Lists the methods that are paid after the order is posted, each with its component, name and
 * icons. The rows differ by gateway, method and, for Xendit, by sub.
 */
import type { PaymentRow } from '../../framework/methods/payment-row';
import { CashPaymentComponent, PosCashPaymentComponent } from './cash.components';
import { CodCashComponent } from './cod-cash.component';
import {
  PayNowQrcodePaymentComponent,
  XenditQrcodePaymentComponent,
  XenditVirtualAccountPaymentComponent,
} from './pending.components';

/**
 * Spread at the start of a row, so that a later key wins: the cod row ends up with the name 'cod'
 * but keeps the cash icon.
 */
const CASH = { name: 'cash', icons: ['cash'] };
const XENDIT = {
  gateway: 'xendit',
  method: 'xendit',
  // Takes both Xendit rows away inside a mini program.
  when: ({ inMiniProgram }) => !inMiniProgram,
} satisfies Partial<PaymentRow>;

export const OFFLINE_ROWS: PaymentRow[] = [
  { ...CASH, gateway: 'cash', method: 'cash', component: CashPaymentComponent },
  { ...CASH, gateway: 'cash', method: 'cod', component: CodCashComponent, name: 'cod' },
  { ...CASH, gateway: 'pos', method: 'cash', component: PosCashPaymentComponent },
  {
    gateway: 'dbsmax',
    method: 'paynow',
    component: PayNowQrcodePaymentComponent,
    name: 'dbmax-payNow',
    icons: ['paynow'],
  },
  {
    ...XENDIT,
    sub: 'qrcode',
    component: XenditQrcodePaymentComponent,
    name: 'xendit-qrcode',
    icons: ['qris'],
  },
  {
    ...XENDIT,
    sub: 'virtualaccount',
    component: XenditVirtualAccountPaymentComponent,
    name: 'xendit-virtual-account',
    icons: ['virtualaccount'],
  },
];
