import type { TradePayResult } from '../../../platform/container/mini-app.service';

export type TradeOutcome = 'paid' | 'failed';

/** The result codes of `tradePay`. While the wallet is not sure, the guest must not pay again. */
const OUTCOMES: Partial<Record<string, TradeOutcome>> = {
  9000: 'paid',
  8000: 'paid', // still being processed
  6004: 'paid', // not known yet
  4000: 'failed',
  6001: 'failed', // cancelled
  6002: 'failed', // no network
  99: 'failed', // password forgotten
};

/** Nothing for any other code, and where no container has answered. */
export function tradeOutcome(result: TradePayResult | null): TradeOutcome | undefined {
  return OUTCOMES[result?.resultCode ?? ''];
}
