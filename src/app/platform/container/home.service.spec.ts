import { inject, NgModule } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { OrderContext } from '../../core/context/order/order-context';
import { HomeService } from './home.service';
import { LAZY_MODULE_LOADERS } from './lazy-load.service';
import { LazyService } from './lazy.service';

@NgModule()
class OrderingModule {
  constructor() {
    inject(LazyService).setService('OrderContext', inject(OrderContext));
  }
}

it('loads the ordering module once, and hands its services to everybody who has asked', async () => {
  const byod = vi.fn(async () => OrderingModule);
  setUpApp({ providers: [{ provide: LAZY_MODULE_LOADERS, useValue: { byod } }] });
  const ask = () =>
    new Promise((done) => TestBed.inject(HomeService).lazyload((home) => done(home.orderContext)));

  for (const handed of await Promise.all([ask(), ask()])) {
    expect(handed).toBe(TestBed.inject(OrderContext));
  }
  expect(byod).toHaveBeenCalledOnce();
});
