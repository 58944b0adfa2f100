/*
 * Makes the payment rows of the aggregator: one for saved cards, one for each channel known here,
 * and one for whatever other channel the back end names. Each takes over its component's own row
 * and adds which `sub` it serves and when it is offered. The token splits them: a configuration
 * with one belongs to the first row, and the others refuse it.
 */
import type { PaymentRow } from '../../framework/methods/payment-row';
import { notInWallet, type Situation } from '../../framework/methods/situation';
import { canOpenWeChat } from '../redirect/apps/wallet-apps';
import {
  BizforestCardTokenRedirectComponent,
  BizforestMpgsCreditcardComponent,
  BizforestOctopusRedirectComponent,
  BizforestPaymeRedirectComponent,
  BizforestRedirectComponent,
  BizforestWechatRedirectComponent,
} from './channels.components';

type Channel = [
  component: typeof BizforestRedirectComponent,
  isOffered?: (situation: Situation) => boolean,
];

/** By `sub`, which is the channel's name in lower case. */
const CHANNELS: Record<string, Channel> = {
  mpgs: [BizforestMpgsCreditcardComponent],
  wechatpayhk: [BizforestWechatRedirectComponent, canOpenWeChat],
  octopus: [BizforestOctopusRedirectComponent, notInWallet],
  hsbcpayme: [BizforestPaymeRedirectComponent, notInWallet],
  hsbcpaymeforprotest: [BizforestPaymeRedirectComponent, notInWallet],
  applepay: [BizforestRedirectComponent, ({ ios }) => ios],
  googlepay: [BizforestRedirectComponent, ({ android, inHostApp }) => android || inHostApp],
};

/**
 * A channel without a test of its own is offered in every situation.
 */
function channelRow(sub: PaymentRow['sub'], [component, isOffered]: Channel): PaymentRow {
  const when: PaymentRow['when'] = (situation, { token }) =>
    !token && (isOffered?.(situation) ?? true);
  return { ...component.row, sub, when, component };
}

/**
 * "token2" also fits the `sub` of the last row, as it is no known channel, but `when` refuses it
 * there for its token.
 */
export const AGGREGATOR_ROWS: PaymentRow[] = [
  {
    ...BizforestCardTokenRedirectComponent.row,
    sub: (sub) => sub.includes('token'),
    when: (_, { token }) => !!token,
    component: BizforestCardTokenRedirectComponent,
  },
  ...Object.entries(CHANNELS).map(([sub, channel]) => channelRow(sub, channel)),
  channelRow((sub) => !Object.hasOwn(CHANNELS, sub), [BizforestRedirectComponent]),
];
