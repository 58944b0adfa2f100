/*
 * Connects the payment framework with Adyen's drop-in. Choosing the method fills in the return
 * addresses and loads the scripts; starting the payment opens the dialog; the back end's answer
 * then either ends the payment, goes to the container's own wallet or returns to the drop-in as an
 * action. `AdyenService` carries the state between this component and the dialog, so it is reset
 * at the start and cleared when a payment ends here.
 */
import { Component, inject, type OnInit } from '@angular/core';
import { LocalStorageService } from '../../../core/backend/storage/local-storage.service';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { runsScript } from '../../../core/shell/outside-links';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { MiniAppService } from '../../../platform/container/mini-app.service';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { DELAYS } from '../../../util/delays';
import { BasePaymentComponent } from '../../framework/base/base-payment.component';
import { PAYMENT_FAILED } from '../../framework/base/finish';
import { OrderPages } from '../../framework/host/order-pages';
import { redirectAddresses } from '../../framework/methods/payment-addresses';
import type { PaymentStarted, PostedOrderResponse } from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';
import { loadGooglePay } from '../google-pay/google-pay-client';
import { tradeOutcome } from '../wallets/trade-result';
import { type AdyenAction, AdyenService } from './adyen.service';
import type { DropInInput } from './drop-in';

/** The container of the mainland's Alipay. */
const CHINA_WALLET = 'alipay-cn';

const DEFAULT_VERSION = '3.10.1';

/** Loads Adyen's drop-in, opens the dialog in which it takes the payment, and feeds it what comes next. */
@Component({ selector: 'app-adyen-credit-card', template: '' })
export class AdyenCreditCardComponent extends BasePaymentComponent implements OnInit {
  static override readonly row: OwnRow = {
    gateway: 'adyen',
    method: 'adyen',
    when: ({ container }) => container === CHINA_WALLET,
    name: 'alipay',
    icons: ['alipay'],
    also: [{ when: undefined, name: 'adyen-creditcard', icons: ['creditcard'] }],
  };

  private readonly adyenService = inject(AdyenService);
  private readonly miniAppService = inject(MiniAppService);
  private readonly pages = inject(OrderPages);

  /**
   * The card details are entered in the dialog, so there is nothing to fill in before the payment
   * starts.
   */
  override paymentInfoIsValid = true;

  static override isAvailable(): boolean {
    return LocalStorageService.getText('miniContainer') !== 'chope';
  }

  private get inChinaWallet(): boolean {
    return this.situation().container === CHINA_WALLET;
  }

  override ngOnInit(): void {
    super.ngOnInit(false);
    const cancelUrl = this.getRedirectPrefix();
    const { returnUrl } = redirectAddresses(this.order, location.href, this.scope.endsCart);
    const device = this.situation().ios ? 'ios' : 'android';
    // Writes into the existing configuration object, because `startPayment` later hands that same
    // object to the dialog. The device's channel is used only inside the China wallet; elsewhere
    // it is `web`, even on a phone.
    Object.assign(this.paymentConfig, {
      returnUrl,
      cancelUrl,
      pendingUrl: returnUrl,
      channel: this.inChinaWallet ? device : 'web',
    });
    this.preloadScript(this.paymentConfig);
  }

  startPayment(postOrder: PaymentStarted): void {
    const { paymentConfig, dialogService, scope, adyenService } = this;
    // Must come before the dialog opens, since it drops the last payment's verify address and
    // shows the way back again.
    adyenService.beginPayment();
    // The first try may have failed.
    if (!adyenService.startInitAdyenForm$.value) this.preloadScript(paymentConfig);
    const input: DropInInput = { paymentConfig, postOrder, dialogService, scope };
    // A page that pays in a dialog of its own would lose its place to this one.
    const open = this.routingService.isAux() ? 'navigateBottomPopup' : 'navigateModal';
    this.routingService[open]('order/dialog/adyen-payment', input, {
      queryParams: { disableClose: true },
    });
  }

  /**
   * Three ways on: no action ends the payment on the order's detail, an Alipay redirect inside the
   * China wallet is paid by the container, and any other action goes to the drop-in.
   */
  paymentUniqueHandle(answer: PostedOrderResponse): void {
    const { adyenService } = this;
    const verifyUrl = answer.charge?.['verifyUrl'];
    // Joined with `&`, so the address must already have a query: `/verify?charge=1` becomes
    // `/verify?charge=1&shouldRedirect=false`.
    if (verifyUrl) adyenService.setVerifyUrl(`${verifyUrl}&shouldRedirect=false`);

    // `Object(undefined)` is an empty object, so an answer without payment info reads as having no
    // action instead of throwing.
    const { action }: { action?: AdyenAction } = Object(answer.data.payInfo?.['payments']);
    if (!action) {
      adyenService.clear();
      this.goDetailHandle(answer.data);
    } else if (this.isPaidInContainer(action)) {
      // The drop-in has no further part in this payment, so its dialog closes before the wallet
      // takes over.
      this.routingService.navigateCloseAllModal();
      this.payInContainer(answer);
    } else {
      // Hides the way back before the drop-in starts on the action.
      adyenService.adyenShowBackIcon = false;
      adyenService.updateFormStatus(action);
    }
  }

  /**
   * A redirect of type `alipay_wap` passes inside the China wallet; in a browser the same action
   * is left to the drop-in.
   */
  private isPaidInContainer({ type, paymentMethodType }: AdyenAction): boolean {
    return type === 'redirect' && !!paymentMethodType?.startsWith('alipay') && this.inChinaWallet;
  }

  /** Gives the start signal when all has come. The dialog tells the guest when it does not. */
  private preloadScript({ version, jsIntegrity, cssIntegrity }: PaymentConfig): void {
    const { configService } = this;
    const files = `${BUILD_SETTINGS.adyenHost}/checkoutshopper/sdk/${version || DEFAULT_VERSION}`;
    const styles = `${files}/adyen.css`;
    // All parts must arrive before the signal is given. If one fails, there is only a warning and
    // the signal stays as it was, which lets `startPayment` try again. Styles already noted as
    // loaded, and Google Pay inside the China wallet, count as done at once.
    Promise.all([
      configService.loadLibrary(
        `${files}/adyen.js`,
        () => window.AdyenCheckout,
        checkedBy(jsIntegrity),
      ),
      configService.loaded[styles] ||
        new Promise<void>((loaded) =>
          configService.loadCSS(styles, loaded, checkedBy(cssIntegrity)),
        ),
      this.inChinaWallet || loadGooglePay(configService),
    ]).then(() => this.adyenService.setStartInitAdyenForm(true), console.warn);
  }

  private payInContainer(answer: PostedOrderResponse): void {
    MiniAppService.myMiniLoading(true);
    this.miniAppService.tradePay(answer, (result) => {
      const outcome = tradeOutcome(result);
      // Without an outcome the posted order is kept and only the loading sign goes. Both `paid`
      // and `failed` go on to clear it.
      if (!outcome) return MiniAppService.myMiniLoading(false);
      this.orderContext.clearResponsePostedOrderJson();
      if (outcome === 'paid') this.leavePaid(answer.data, returnAddress(answer));
      if (outcome === 'failed') setTimeout(() => this.tellFailure(), DELAYS.walletFailure);
    });
  }

  private leavePaid(order: PlacedOrder, address?: string): void {
    this.adyenService.clear();
    // With no usable address the order is handed over to the app's own ending. Otherwise the guest
    // leaves for the address, and the loading sign isn't taken down here.
    if (!address || runsScript(address)) {
      MiniAppService.myMiniLoading(false);
      return this.finish({ handOver: { order } });
    }
    // Recorded before leaving, because `finish` gets only the address on this way and not the
    // order.
    this.orderContext.completedOrder = order;
    this.pages.forgetMenu(order);
    this.finish({ goTo: address });
  }

  private tellFailure(): void {
    MiniAppService.myMiniLoading(false);
    MiniAppService.myMiniAlert({ title: '', content: this.t.instant(PAYMENT_FAILED.fail.title) });
  }
}

/**
 * The `integrity` key is left out altogether when the configuration has no value for it.
 */
function checkedBy(integrity?: string): Record<string, string> {
  return { crossorigin: 'anonymous', ...(integrity && { integrity }) };
}

/** It stands in the wallet's order string, encoded twice. */
function returnAddress({ charge }: PostedOrderResponse): string | undefined {
  // `URLSearchParams` undoes the first encoding and `decodeURIComponent` the second: `%252Fback`,
  // `%2Fback`, `/back`.
  const query = new URLSearchParams(String(charge?.paymentInfo?.['orderStr'] ?? ''));
  try {
    return decodeURIComponent(query.get('return_url') ?? '');
  } catch {
    // A malformed percent sequence makes the decoding throw. The order then counts as having no
    // return address.
    return undefined;
  }
}
