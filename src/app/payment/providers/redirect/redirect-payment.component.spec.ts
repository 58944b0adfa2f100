import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { settle } from '@test/pages/app';
import { openPayingPage } from '@test/pages/paying-page';
import { openBistro } from '@test/records/bistro';
import { HostTakeover } from '../../../platform/container/host-takeover';
import { rowsOf } from '../../framework/methods/payment-row';
import { PAYMENT_ROWS } from '../payment-rows';
import { RedirectPaymentComponent } from './redirect-payment.component';
import type { RedirectRow } from './redirect-row';
import { byUniversalLink } from './ways-back';

const ORDER = '/order/store/5/order/@orderId?clearOrder=true';
const context = { domain: { iosScheme: 'halfmoon://app' } };

it.each([
  ['web', false, location.origin],
  ['ios', false, 'halfmoon://app'],
  ['ios', true, location.origin],
  ['android', false, location.origin],
] as const)('GCash on %s (in a host app: %s) leads back to %s', async (platform, isSDK, origin) => {
  vi.stubGlobal('isSDK', isSDK);
  const { store } = openBistro({ context, providers: [new FakePhone(platform).provider] });
  store.name = 'Bistro';
  const page = openPayingPage();
  await page.choose({ id: 2, gateway: 'gcash', method: 'gcash' });
  expect(await page.pay()).toMatchObject({
    id: 2,
    returnUrl: origin + ORDER,
    cancelUrl: expect.stringMatching(`^${origin}/.*cancel=true$`),
    goodsSubject: 'Bistro-Charge',
  });
});

@Component({ template: '' })
class WalletComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'wallet',
    name: 'wallet',
    icons: [],
    walletApp: () => ({ ios: 'wallet://', android: 'test.wallet', missing: 'No wallet' }),
    wayBack: byUniversalLink,
    hasPendingUrl: true,
    additions: () => ({ method: 'other' }),
    ownCopy: true,
  };
}

it.each([
  ['installed', { install: true }, true, 'https://host.test/?redirect='],
  ['missing', { install: false }, false, 'https://host.test/?redirect='],
  ['beyond the shell', () => Promise.reject(new Error('Unknown')), true, ''],
])('a provider whose app is %s', async (_, answer, isValid, link) => {
  vi.stubGlobal('isSDK', true);
  const phone = new FakePhone('ios').answer('core.isInstalledApp', answer);
  const table = { provide: PAYMENT_ROWS, useValue: rowsOf(WalletComponent) };
  const { alert } = openBistro({ providers: [phone.provider, table] });
  TestBed.inject(HostTakeover).deeplinkMember = { universalLink: 'https://host.test/' };
  const config = { gateway: 'wallet', method: 'app' };
  const page = openPayingPage();
  const wallet = await page.choose(config);
  await settle();

  expect(phone.callsOf('core.isInstalledApp')).toEqual([{ key: 'wallet://' }]);
  expect(wallet.isValid()).toBe(isValid);
  expect(alert.mock.calls).toEqual(isValid ? [] : [['', 'No wallet']]);
  const web = location.origin + ORDER;
  expect(await page.pay()).toMatchObject({
    returnUrl: link + web,
    pendingUrl: web,
    method: 'other',
  });
  expect(config).toEqual({ gateway: 'wallet', method: 'app' });
});
