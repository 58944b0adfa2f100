import type { ApiError } from '../../../core/backend/api-answer';
import { isObject } from '../../../util/is-object';
import type { PriceAnswer } from './price-answer';

export interface PricingFailure {
  /** The back end's own words, or else the `key` of one of ours. */
  text?: string;
  key?: string;
  /** The least total that is delivered. */
  min?: number;
  canRetry: boolean;
  /** Nobody has judged the order, nor the code that was added to it: the connection broke, for one. */
  isUnanswered?: boolean;
  /** What the guest is offered. A refused code needs nothing but to be dropped. */
  reaction: 'dropCode' | 'changePlace' | 'changeTime' | 'goBack' | 'retry';
}

/** Stands for the price where the guest's address is no longer known to the back end. */
export const ADDRESS_LOST: PriceAnswer = { errorKey: 'ADDRESS_LOST' };

const UNKNOWN_CODE = 464;
const BELOW_DELIVERY_MINIMUM = 492;

const REACTIONS: Record<string, PricingFailure['reaction'] | undefined> = {
  INVALID_PICKUPTIME: 'changeTime',
  TIMESLOT_FULL: 'changeTime',
  STORE_CLOSED: 'changeTime',
  INVALID_ADVANCE_ORDER: 'changeTime',
  INVALID_PARTY_ORDER: 'changeTime',
  MINIMUM_ORDER_SIZE: 'goBack',
};

/** What is wrong with a price; null when it stands. */
export function pricingFailure(answer: PriceAnswer): PricingFailure | null {
  const { data, message, errorKey = '', errorCode } = answer;
  if (data) return data.status === 'failed' && data.exception ? ofException(data.exception) : null;
  if (answer === ADDRESS_LOST) {
    const key = 'byod.pages.checkout-page.address-lost';
    return { key, canRetry: false, isUnanswered: true, reaction: 'changePlace' };
  }
  if (!message && !errorKey) {
    const key = 'global.network-error';
    return { key, canRetry: true, isUnanswered: true, reaction: 'retry' };
  }
  const code = Number(errorCode);
  const reaction = code === UNKNOWN_CODE ? 'dropCode' : (REACTIONS[errorKey] ?? 'retry');
  return { text: message, canRetry: code === 500, reaction };
}

/** The body of a failed request. The browser's own errors have a `message` too, but it is not ours. */
export function refusalOf({ status, error }: ApiError): PriceAnswer {
  return status && isObject(error) && !(error instanceof Error) ? error : {};
}

function ofException(exception: NonNullable<PriceAnswer['data']>['exception']): PricingFailure {
  const { key, code, needRetry = false, extras } = exception ?? {};
  const offer = {
    canRetry: needRetry,
    reaction: code === UNKNOWN_CODE ? 'dropCode' : 'retry',
  } as const;
  if (code !== BELOW_DELIVERY_MINIMUM) return { text: key, ...offer };
  const min = extras?.minDeliveryTotal;
  return min
    ? { key: 'byod.pages.checkout-page.price-no-satisfy', min, ...offer }
    : { key: 'byod.pages.checkout-page.price-no-satisfy-wo-amount', ...offer };
}
