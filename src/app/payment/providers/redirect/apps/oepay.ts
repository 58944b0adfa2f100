/*
 * Two gateways, oepay and eft, share one way of going on after the order is posted. The abstract
 * class picks between the native payment and the address, and each component adds just its row.
 */
import { Component, Directive, inject } from '@angular/core';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import { finishAtAddress } from '../../../framework/base/finish';
import type { PostedCharge } from '../../../framework/methods/payment-records';
import { notInWallet } from '../../../framework/methods/situation';
import { NativeOEPayService } from '../../../framework/native/native-bridge.service';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

/**
 * The name is left to the rows, since the eft one goes by 'octopus' and not by 'oepay'.
 */
const OEPAY = {
  method: 'oepay',
  when: notInWallet,
  icons: ['octopus'],
  heading: 'pay.components.oepay.title',
};

/** Pays through the phone app's own Octopus payment where there is one, else at the address. */
@Directive()
abstract class OepayPaymentComponent extends RedirectPaymentComponent {
  private readonly sdkNativeOepayService = inject(NativeOEPayService);

  protected override redirectHandle(order: PlacedOrder, charge: PostedCharge): void {
    // The native payment is asked for by token, so a charge without one goes to the address even
    // where the app could pay.
    if (!charge.token || !this.sdkNativeOepayService.isAvailable()) {
      return this.finish(finishAtAddress(this.posted(order, charge)));
    }
    // The callback receives no result, so this side cannot tell whether the guest has paid. The
    // order is handed over as in doubt instead of paid or failed.
    this.sdkNativeOepayService.requestPay({ octopustoken: charge.token }, () =>
      this.finish({ handOver: { order, isInDoubt: true } }),
    );
  }
}

@Component({ selector: 'app-oepay-redirect', template: '' })
export class OepayRedirectComponent extends OepayPaymentComponent {
  static override readonly row: RedirectRow = { ...OEPAY, gateway: 'oepay', name: 'oepay' };
}

@Component({ selector: 'app-eft-oepay-redirect', template: '' })
export class EftOepayRedirectComponent extends OepayPaymentComponent {
  static override readonly row: RedirectRow = { ...OEPAY, gateway: 'eft', name: 'octopus' };
}
