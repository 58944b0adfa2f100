import { ChangeDetectionStrategy, Component, inject, ViewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { PaymentConfig } from '../../src/app/core/context/init/init-document';
import { type PayingPage, PaymentHost } from '../../src/app/payment/framework/host/payment-host';
import { PaymentMethodHostDirective } from '../../src/app/payment/framework/host/payment-method-host.directive';
import { PaymentManager } from '../../src/app/payment/framework/methods/payment-manager';
import type {
  Charge,
  PostedCharge,
  PostedOrderResponse,
} from '../../src/app/payment/framework/methods/payment-records';
import { render } from '../render';
import { settle } from './app';

@Component({
  imports: [PaymentMethodHostDirective],
  providers: [PaymentHost],
  template: '<ng-template paymentMethodHost />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
class PayingPageComponent {
  readonly host = inject(PaymentHost);
  @ViewChild(PaymentMethodHostDirective, { static: true }) place!: PaymentMethodHostDirective;
}

/**
 * The least page that takes a payment, in the TestBed that is set up. Give that a route for every
 * address, and `address()` tells where the guest was led.
 *
 *     const page = openPayingPage();
 *     await page.choose({ gateway: 'cash', method: 'cash' });
 *     await page.comesBackUnpaid();
 */
export function openPayingPage(own: Partial<PayingPage> = {}) {
  const view = render(PayingPageComponent);
  const { host, place } = view.component;
  const page = {
    payClickCallback: vi.fn(),
    placedCallback: vi.fn(),
    preStartPaymentCallback: vi.fn(),
    ...own,
  };
  host.start(page);

  return {
    ...view,
    ...page,
    host,
    address: () => TestBed.inject(Router).url,
    /** Makes the component that the manager names for the configuration. */
    async choose(config: PaymentConfig) {
      const entry = await TestBed.inject(PaymentManager).config2Component(config);
      if (!entry) throw new Error(`Not offered: ${JSON.stringify(config)}`);
      return host.load(entry, place.viewContainerRef);
    },
    /** The charge that a press on the page's button would post. */
    pay: () =>
      new Promise<Charge | null>((resolve, reject) =>
        host.paymentInstance?.startPayment(({ charge }) => resolve(charge), reject),
      ),
    /** Order 7 of store 5 was posted, and is not paid yet. */
    async comesBackUnpaid(charge: PostedCharge = {}, order: object = {}) {
      const data = { id: 7, storeId: 5, type: 'takeaway' as const, paid: false, ...order };
      const answer: PostedOrderResponse = { data, charge };
      host.publishAnswer(answer);
      await settle();
      await settle();
      return answer;
    },
  };
}
