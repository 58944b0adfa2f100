import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { Data } from '../../model/data';
import { Brand } from '../../model/store/brand';
import { Store } from '../../model/store/store';
import { ContextSwitch } from './context-switch';
import { MainContext } from './main-context';

it.each([
  { brand: { id: 1, groupId: 1 }, store: { id: 5, brandId: '1' }, turned: true },
  { brand: { id: 2, groupId: 1 }, store: { id: 5, brandId: 2 }, turned: false },
  { brand: { id: 1, groupId: 9 }, store: { id: 5, brandId: 1 }, turned: false },
])('turns the context to $store of $brand: $turned', ({ brand, store, turned }) => {
  setUpApp({ context: { store: { id: 4 }, storeId: 4 } });
  const context = TestBed.inject(MainContext);
  const before = context.brand;
  const next = Data.toData(Brand, brand);
  TestBed.inject(ContextSwitch).switchStore(next, Data.toData(Store, store));
  expect([context.store?.id, context.storeId]).toEqual(turned ? [5, 5] : [4, 4]);
  expect(context.brand).toBe(turned ? next : before);
});
