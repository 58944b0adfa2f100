import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { API, settle, setUpApp } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { CrmAddressService } from './crm-address.service';
import { CrmDataService } from './crm-data.service';
import { CrmStoreService } from './crm-store.service';

function start(status = 'active') {
  const stores = [{ id: 5, modes: ['byod', 'takeaway', 'delivery'] }];
  const { http } = setUpApp({ brand: { stores }, routes: [{ path: '**', children: [] }] });
  signInMei({ id: 7, membership: { status } });
  const service = TestBed.inject(CrmStoreService);
  expect(service.isValidStore('5')).toBe(true);
  return { http, service };
}

type Visit = Parameters<CrmStoreService['openByod']>;

describe('opening the menu on the web', () => {
  it.each<[Visit, number | undefined, string]>([
    [['', '12', 'K1'], undefined, '/order/store/5/mode/byod?spot=12&locale=en&key=K1'],
    [['takeaway'], 9, '/order/store/5/mode/takeaway?locale=en'],
    [['delivery'], 9, '/order/store/5/mode/delivery?locale=en&addressId=9'],
    [['delivery'], undefined, '/home?spot=3'],
    [['pickup'], 9, '/home?spot=3'],
  ])('with %j and the address %s ends at %s', async (visit, id, address) => {
    const { service } = start();
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/home?spot=3');
    TestBed.inject(CrmAddressService).setSelectAdress({ id });
    service.openByod(...visit);
    await settle();
    expect(router.url).toBe(address);
  });

  it('hands a promotion over once, and leaves no session in the history', async () => {
    const { service } = start();
    service.setByodPromoItem('coupon', 4);
    service.openByod('takeaway');
    await settle();
    const state = TestBed.inject(Location).getState();
    expect(state).toMatchObject({ promoType: 'coupon', promoId: 4, member: { id: 7 } });
    expect(JSON.stringify(state)).not.toContain('MEI');
    expect(service.promoId).toBeUndefined();
  });
});

describe('opening the menu in a native container', () => {
  const SCAN = `${API}/scan?store=5&page=byod&locale=en`;
  const externalService = { isNative: () => true };

  it.each<[string, Visit, string]>([
    ['active', ['byod', '1&2', 'K=1'], `${SCAN}&spot=1%262&key=K%3D1&session=MEI`],
    ['pending', ['takeaway'], `${SCAN}&mode=takeaway`],
  ])('a membership that is %s, with %j, opens %s', (status, visit, address) => {
    const { service } = start(status);
    const openUrl = vi.fn();
    service.context.app = { externalService, platewiseService: { openUrl } };
    service.openByod(...visit);
    expect(openUrl.mock.lastCall?.[0]).toBe(address);
  });

  it('takes a new window when the container fails', () => {
    const { service } = start('pending');
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const openUrl = vi.fn().mockImplementation(() => {
      throw new Error('No browser');
    });
    service.context.app = { externalService, platewiseService: { openUrl } };
    service.openByod();
    expect(open.mock.lastCall?.[0]).toBe(SCAN);
  });
});

it('forgets the current store when it is asked for one that the brand lacks', () => {
  const { service } = start();
  expect([service.isValidStore(6), service.currentStore]).toEqual([false, undefined]);
});

it('loads the context only while it lacks a field, and calls back with nothing on a failure', () => {
  const { http } = start();
  const service = TestBed.inject(CrmDataService);
  const call = () => http.expectOne(({ url }) => url.includes('store/context.json'));
  const callback = vi.fn();

  service.autoContext(['stores'], callback);
  call().flush('', { status: 500, statusText: 'Down' });
  service.autoContext(['stores'], callback);
  call().flush({ data: { brand: { id: 2 }, language: 'th', fields: ['stores'] } });
  service.autoContext(['stores'], callback);

  expect(callback.mock.calls.map(([context]) => context?.brandId)).toEqual([undefined, 2, 2]);
  expect(service.context.contentLang).toBe('th');
});
