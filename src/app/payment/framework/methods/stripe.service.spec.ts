/*
 * Checks how `StripeService` shares its instances. A stub stands in for `window.Stripe`, so no
 * script is loaded and an instance shows its key and locale.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { setUpApp } from '@test/pages/app';
import { StripeService } from './stripe.service';

it('keeps one Stripe for each key and language, and none without a key', async () => {
  vi.stubGlobal('Stripe', (key: string, options: object) => ({ key, ...options }));
  setUpApp();
  const service = TestBed.inject(StripeService);
  const first = await service.stripe({ key: 'pk_a' });
  expect(await service.stripe({ key: 'pk_b' })).toEqual({ key: 'pk_b', locale: 'en' });
  // The stub makes a new object at each call, so identity proves the sharing.
  expect(await service.stripe({ key: 'pk_a' })).toBe(first);

  // The language is part of the map's key, so 'pk_a' gets a second instance.
  TestBed.inject(TranslateService).use('zh');
  expect(await service.stripe({ key: 'pk_a' })).toEqual({ key: 'pk_a', locale: 'zh-TW' });
  await expect(service.canMakePayment({})).rejects.toThrow('no key');
});
