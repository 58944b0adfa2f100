/*
 * Checks which links lead back to an address within the app and which give undefined.
 */
import { returnAddress } from './return-link';

it.each([
  [
    'moon://app/order/store/5/order/7?a=%26&clearOrder=true',
    '/order/store/5/order/7?a=%26&clearOrder=true',
  ],
  ['moon://app/order/brand/1/order/7', '/order/brand/1/order/7'],
  ['moon://app/crm/brand/1/ewallet/top-up?cancel=true', '/crm/brand/1/ewallet/top-up?cancel=true'],
  ['moon://app/order/store/5/mode/byod?spot=1&key=K', undefined],
  ['moon://app//evil.example/order/order/7', undefined],
  ['moon://app/..//evil.example/?cancel=true', undefined],
  ['moon://apple/order/store/5/order/7', undefined],
  ['moon://app', undefined],
  ['sun://app/order/store/5/order/7', undefined],
])('%s sends the guest back to %s', (link, address) => {
  expect(returnAddress(link, 'moon://app')).toBe(address);
});
