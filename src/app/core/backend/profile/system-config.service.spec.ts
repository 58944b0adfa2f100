import { TestBed } from '@angular/core/testing';
import { publishDocument, setUpApp } from '@test/pages/app';
import { SystemConfigService } from './system-config.service';

describe('SystemConfigService', () => {
  it.each([
    ['getSystemBrandConfig', 'brandId'],
    ['getSystemStoreConfig', 'storeId'],
    ['getSystemCourtConfig', 'courtId'],
  ] as const)('%s keeps the last that it could fetch', (operation, name) => {
    const { http } = setUpApp();
    const service = TestBed.inject(SystemConfigService);
    const answers: unknown[] = [];
    const ask = (id: number) => {
      service[operation](id, (config) => answers.push(config.data?.maxCharName));
      return http.match(({ params }) => params.get(name) === `${id}`).at(0);
    };

    ask(7)?.flush({ data: { data: { maxCharName: 7 } } });
    expect(ask(7)).toBeUndefined();
    ask(9)?.flush('', { status: 500, statusText: 'Failed' });
    expect(ask(7)).toBeUndefined();
    ask(9)?.flush({ data: { data: { maxCharName: 9 } } });
    expect(answers).toEqual([7, 7, undefined, 7, 9]);
  });

  it('follows the switches of a document that comes after it was made', () => {
    setUpApp({ started: false });
    const service = TestBed.inject(SystemConfigService);
    const flags = () => [service.crmShowCouponId, service.crmMaxFetchStore];
    expect(flags()).toEqual([false, 10]);

    const crm = { showCouponId: true, maxFetchStore: 0 };
    publishDocument({ settings: { crm } });
    expect(flags()).toEqual([true, 10]);
  });
});
