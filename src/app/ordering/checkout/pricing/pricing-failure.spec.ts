/*
 * Checks which failure, if any, `pricingFailure` makes of an answer. Each row of the table holds a
 * name, an answer and the part of the failure that matters. The first two rows pass through
 * `refusalOf` first, so they cover both functions together.
 */
import type { PriceAnswer } from './price-answer';
import { pricingFailure, refusalOf } from './pricing-failure';

/**
 * Builds an answer that has `data`, so the failure is read from the exception and not from
 * `message` or `errorCode`.
 */
const failed = (exception: object): PriceAnswer => ({ data: { status: 'failed', exception } });
/**
 * Expected for status 0 and for an Error as the body: `refusalOf` turns both into an empty object,
 * which has neither message nor key.
 */
const OFFLINE = {
  key: 'global.network-error',
  canRetry: true,
  isUnanswered: true,
  reaction: 'retry',
};

describe('pricingFailure', () => {
  it('finds nothing wrong with a price', () => {
    expect(pricingFailure({ data: { total: 5 } })).toBeNull();
  });

  it.each<[string, PriceAnswer, object]>([
    ['no connection', refusalOf({ status: 0, error: new TypeError('Failed to fetch') }), OFFLINE],
    ['an unreadable body', refusalOf({ status: 200, error: new SyntaxError('JSON') }), OFFLINE],
    ['a full slot', { message: 'Full', errorKey: 'TIMESLOT_FULL' }, { reaction: 'changeTime' }],
    ['its key as the message', { message: 'TIMESLOT_FULL' }, { reaction: 'retry' }],
    ['too small an order', { errorKey: 'MINIMUM_ORDER_SIZE' }, { reaction: 'goBack' }],
    ['an unknown code', { message: 'No', errorCode: '464' }, { reaction: 'dropCode' }],
    ['a server error', { message: 'Oops', errorCode: 500 }, { text: 'Oops', canRetry: true }],
    ['another refusal', { message: 'No', errorCode: 409 }, { canRetry: false, reaction: 'retry' }],
    [
      'a key inside a result',
      failed({ key: 'STORE_CLOSED', needRetry: true }),
      { text: 'STORE_CLOSED', canRetry: true, reaction: 'retry' },
    ],
    [
      'a delivery below a minimum that is not named',
      failed({ code: 492 }),
      { key: 'byod.pages.checkout-page.price-no-satisfy-wo-amount' },
    ],
  ])('%s', (_, answer, failure) => {
    // Only the properties named in a row are compared: 'a full slot' checks its reaction, but not
    // its `text` or `canRetry`.
    expect(pricingFailure(answer)).toMatchObject(failure);
  });
});
