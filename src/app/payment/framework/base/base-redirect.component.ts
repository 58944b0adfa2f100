import { Directive, type OnInit } from '@angular/core';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { redirectAddresses, type WayBack } from '../methods/payment-addresses';
import type {
  Charge,
  PaymentStarted,
  PostedCharge,
  PostedOrderResponse,
} from '../methods/payment-records';
import { BasePaymentComponent } from './base-payment.component';
import { finishByType } from './finish';

/** A method that ends on a page of the provider, or in its app, and leads back from there. */
@Directive()
export abstract class BaseRedirectComponent extends BasePaymentComponent implements OnInit {
  override paymentInfoIsValid = true;

  /** Made once, from the order and the page as they are when the guest chooses the method. */
  protected wayBack: WayBack = redirectAddresses(this.order, location.href, this.scope.endsCart);
  protected pendingUrl: string | null = null;

  override ngOnInit(): void {
    super.ngOnInit(false);
  }

  startPayment(success: PaymentStarted): void {
    const { paymentConfig: config, pendingUrl, newCardOrSavedCard: card } = this;
    const openid = this.platformService.getQueryParam('openId');
    if (openid) config['openid'] = openid;
    const subject = chargeSubject(config, this.store?.name);
    Object.assign(config, { goodsSubject: subject, goodsBody: subject, subject, body: subject });

    const charge: Charge = { ...config, ...this.wayBack, ...(pendingUrl && { pendingUrl }) };
    if (config.gateway === 'bizforest' && card !== 'new') charge.token = card.value;
    success({ async: false, charge });
  }

  paymentUniqueHandle({ data, charge = {} }: PostedOrderResponse): void {
    this.redirectHandle(data, charge);
  }

  protected redirectHandle(order: PlacedOrder, charge: PostedCharge): void {
    this.finish(finishByType(this.posted(order, charge)));
  }
}

/** What the provider's page calls the purchase. */
function chargeSubject({ gateway, storeCode, user }: PaymentConfig, storeName?: string): string {
  if (gateway?.startsWith('techtrans') && storeCode && user) return `${storeCode}|${user}线上支付`;
  return storeName ? `${storeName}-Charge` : 'Food_Charge';
}
