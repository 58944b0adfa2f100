/*
 * Checks which cache key ends a menu's address, for the first fetch of a store and for the next.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { HostTakeover } from '../../../platform/container/host-takeover';
import { MenuRequests } from './menu-requests';

it.each([
  [false, true, '&t=2027-03-04'],
  [true, false, '&t=NOW'],
  [true, true, '&nocache=true&t=NOW'],
])('fresh menus %s, switch %s: the first fetch gets %s', (fresh, addClearCacheToUrl, key) => {
  const { http } = setUpApp({ settings: { app: { addClearCacheToUrl } } });
  // Half past midnight local time, when the UTC date may still be the day before: the key must
  // carry the local date.
  vi.setSystemTime(new Date(2027, 2, 4, 0, 30));
  TestBed.inject(HostTakeover).isClearCache = fresh;
  const fetchMenu = () => {
    TestBed.inject(MenuRequests).forBrowsing(5, 'takeaway', 'en').subscribe();
    return http.expectOne(({ url }) => url.includes('/store/5.json')).request.urlWithParams;
  };

  expect(fetchMenu()).toContain(key.replace('NOW', String(Date.now())));
  // The same service remembers store 5, so even a host that wants fresh menus gets the plain date
  // now.
  expect(fetchMenu()).toContain('&t=2027-03-04');
});
