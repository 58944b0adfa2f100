/*
 * Pins the exact address built for each combination of options, so a change in the order of the
 * branches or in the encoding shows as a different string.
 */
import type { SdkBrowserOptions } from '../../container/native/sdk-records';
import { orderingAppUrl } from './ordering-app-url';

describe('orderingAppUrl', () => {
  // prettier-ignore
  it.each<[SdkBrowserOptions, string]>([
    [{ storeId: 1, toBrandDirectory: true, mode: 'delivery', addressId: 'a/b' },
      '/crm/brand/7/directory?brandId=7&mode=delivery&addressId=a%2Fb'],
    [{ storeId: 1, toHomeStore: true, resetTime: true }, '/home/store/1?brandId=7&resetTime=true'],
    [{ storeId: 1, toDineinSpot: true }, '/order/store/1/mode/dinein?brandId=7&spot=&key=0'],
    [{ storeId: 1, mode: 'pickup' }, '/store/1/mode/pickup?brandId=7&mode=pickup'],
    [{ storeId: 1 }, '/crm/brand/7/directory?brandId=7'],
    [{ storeId: 1, toDineinSpot: true, spot: '3#', key: 'k&9' },
      '/order/store/1/mode/dinein?brandId=7&spot=3%23&key=k%269'],
    [{ storeId: '1/..', mode: 'a?b', spot: '1&sessionId=X' },
      '/order/store/1%2F../mode/a%3Fb?brandId=7&mode=a%3Fb&spot=1%26sessionId%3DX&key=0'],
  ])('%j', (options, path) => {
    // The whole string is compared, so the order of the query's pairs counts too. Row one names
    // store 1 but still gets the directory, because brand 7 and toBrandDirectory win over a store.
    expect(orderingAppUrl('https://o.example', { brandId: 7, ...options })).toBe(`https://o.example${path}`);
  });

  // With neither id the path is empty, and resetTime must not turn it into an address.
  it('is empty without a brand or a store', () => {
    expect(orderingAppUrl('https://o.example', { resetTime: true })).toBe('');
  });
});
