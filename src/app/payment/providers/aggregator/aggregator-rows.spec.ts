/*
 * Follows a curbside takeaway order from the brand's configurations to the posted charge. The
 * aggregator's answer widens one configuration into several entries, the selector groups them, and
 * the last of them is paid. The steps depend on each other: the request must be out before it can
 * be answered, and the rows and the payment use the entries that come of it.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { openPayingPage } from '@test/pages/paying-page';
import { openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { PaymentManager } from '../../framework/methods/payment-manager';
import { PaymentSelectorComponent } from '../../framework/selector/payment-selector.component';

it('offers a card and the channels for a curbside pickup, with the saved card set apart', async () => {
  openBistro();
  const configs = [
    { id: 1, gateway: 'mpgs', method: 'creditcard' },
    { id: 2, gateway: 'pos', method: 'cash', locations: ['onpremise'] },
    { id: 3, gateway: 'eft-hk', method: 'alipay', pickupMethod: ['counter'] },
    { id: 4, gateway: 'bizforest', method: 'bizforest' },
  ];
  // Not awaited yet, because it only ends once the request below is answered.
  const asking = TestBed.inject(PaymentManager).getSupportedPayments(
    configs,
    'takeaway',
    'curbside',
  );
  await settle();
  const paymentMethods = [
    { paymentChannel: 'OCTOPUS', name: 'Octopus' },
    { paymentChannel: 'MPGS', name: 'New card' },
    { paymentChannel: 'Visa', token: 'T1', cardNumber: '•••• 4242' },
  ];
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.includes('pay/config.json'))
    .flush({ data: { paymentMethods } });
  const entries = await asking;
  // Cash is kept to "onpremise" and Alipay to "counter", so both drop out. The saved card is at
  // position 2 of the answer, hence "token2".
  expect(entries.map(({ sub }) => sub)).toEqual([undefined, 'octopus', 'mpgs', 'token2']);

  const { all } = render(PaymentSelectorComponent, { supportedConfigs: entries });
  const groups = all('[role=radiogroup]').map((group) =>
    [...group.querySelectorAll('[role=radio]')].map((row) => row.querySelector('b')?.textContent),
  );
  expect(groups).toEqual([['•••• 4242'], ['Credit card', 'Octopus', 'New card']]);

  const page = openPayingPage();
  // The fourth entry is the saved card. Its channel "Visa" has become "MPGS", while the token
  // stays.
  await page.choose(entries[3].config ?? {});
  expect(await page.pay()).toMatchObject({ token: 'T1', sub: 'token2', paymentChannel: 'MPGS' });
});
