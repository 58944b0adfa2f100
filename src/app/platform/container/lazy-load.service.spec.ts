import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { setUpApp, settle } from '@test/pages/app';
import { PlatformService } from '../../core/shell/platform.service';
import { LAZY_MODULE_LOADERS, LazyLoadService } from './lazy-load.service';
import { LazyService } from './lazy.service';
import { NativeModule } from './native/native.module';

function forgetModules(): void {
  LazyService.loadedModules.clear();
  LazyService.loadedServices = {};
}

describe('LazyLoadService', () => {
  const native = vi.fn(async () => NativeModule);
  let loader: LazyLoadService;

  beforeEach(() => {
    forgetModules();
    native.mockClear();
    const loaders = { provide: LAZY_MODULE_LOADERS, useValue: { native } };
    setUpApp({ providers: [loaders, new FakePhone().provider] });
    loader = TestBed.inject(LazyLoadService);
  });
  afterEach(forgetModules);

  it('shares one load, and calls back when the services are registered', async () => {
    const found: unknown[] = [];
    const look = () => found.push(loader.lazyService.getService('PlatformService'));
    loader.lazyLoad('native', look);
    loader.lazyLoad('native', look);
    expect(found).toEqual([]);
    await settle();
    loader.lazyLoad('native', look);

    const platform = TestBed.inject(PlatformService);
    expect(found.map((service) => service === platform)).toEqual([true, true, true]);
    expect(native).toHaveBeenCalledOnce();
  });

  it('calls nothing for a module without a loader', async () => {
    const callback = vi.fn();
    loader.lazyLoad('crm', callback);
    await settle();
    expect(callback).not.toHaveBeenCalled();
  });

  it("registers the host app's storage, which removes a key for an empty value", async () => {
    await new Promise((resolve) => loader.lazyLoad('native', resolve));
    const shared = loader.lazyService.getService('CommunicateAppSdkService')!;
    const key = shared.getPreOrderKey(7);
    await shared.setStorage(key, { storeId: 5 });
    expect(await shared.getStorage('pre-order-context-key-7')).toEqual({ storeId: 5 });
    await shared.setStorage(key, '');
    expect(await shared.getStorageKeys()).not.toContain(key);
  });
});
