/*
 * Checks two pure functions by tables: which methods and stored cards remain at a given place, and
 * which environments follow from the configuration and the build. Each row of the first table
 * overrides a plain browser outside the edition, so it names just what differs.
 */
import { type DropInPlace, dropInSettings, offeredMethods } from './drop-in-setup';

const TYPES = ['scheme', 'paywithgoogle', 'applepay', 'alipay', 'alipay_wap', 'grabpay'];
const METHODS = { paymentMethods: TYPES.map((type) => ({ type })), storedPaymentMethods: [{}] };
const BROWSER = { container: null, inMiniProgram: false, android: false, isEdition: false };

// A non-empty list replaces the edition's default of dropping Alipay, so a list of Google Pay and
// cards lets Alipay through. GrabPay stays even when listed, because its type has no list name.
it.each<[Partial<DropInPlace>, string, number]>([
  [{ container: 'alipay-cn', inMiniProgram: true }, 'alipay alipay_wap', 0],
  [{ unwanted: ['scheme'] }, 'scheme paywithgoogle applepay grabpay', 1],
  [{ isEdition: true, inMiniProgram: true }, 'scheme paywithgoogle applepay grabpay', 1],
  [{ isEdition: true, unwanted: [] }, 'scheme applepay grabpay', 1],
  [{ isEdition: true, android: true }, 'scheme paywithgoogle grabpay', 1],
  [{ isEdition: true, unwanted: ['alipay', 'grabpay'] }, 'scheme applepay grabpay', 1],
  [
    { isEdition: true, android: true, unwanted: ['googlepay', 'scheme'] },
    'alipay alipay_wap grabpay',
    1,
  ],
])('at %j the drop-in offers %s, and %d stored cards', (place, types, stored) => {
  const offered = offeredMethods(METHODS, { ...BROWSER, ...place });
  expect(offered.paymentMethods?.map(({ type }) => type).join(' ')).toBe(types);
  expect(offered.storedPaymentMethods).toHaveLength(stored);
});

// The configuration's own `isPrd` outranks the build's, but Google Pay runs in production when
// either is true, as the last row shows.
it.each([
  [{}, false, 'test', 'TEST'],
  [{}, true, 'live', 'PRODUCTION'],
  [{ isPrd: true }, false, 'live', 'PRODUCTION'],
  [{ isPrd: false }, true, 'test', 'PRODUCTION'],
])(
  'with %j, in production: %s, it runs as %s and Google Pay as %s',
  (config, isPrd, own, google) => {
    expect(dropInSettings({}, config, { language: 'jp', isPrd })).toMatchObject({
      locale: 'ja-JP',
      environment: own,
      paymentMethodsConfiguration: { paywithgoogle: { environment: google } },
    });
  },
);
