/*
 * Sets up WeChat's JS-SDK when the component opens, and later pays the posted order with it. The
 * set-up waits a moment, loads the script, has the back end sign the page's address and configures
 * the SDK with that signature. A press on pay only checks that the script is there and starts the
 * posting. The posted order then goes to the SDK's payment sheet, or to the mini program's own
 * page. A payment made on the sheet is reported before the order's page opens, and any other
 * ending closes the order.
 */
import { Component, DestroyRef, inject, NgZone, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, finalize, type Observable, switchMap, timer } from 'rxjs';
import type { ApiAnswer } from '../../../core/backend/api-answer';
import type { ConfigService } from '../../../core/backend/profile/config.service';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { BrowserService } from '../../../platform/device/browser.service';
import { addressForOthers } from '../../../platform/navigation/query-scope';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { DELAYS } from '../../../util/delays';
import { BasePaymentComponent } from '../../framework/base/base-payment.component';
import { PAYMENT_FAILED } from '../../framework/base/finish';
import type { PaymentStarted, PostedOrderResponse } from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';
import {
  JS_API_LIST,
  miniProgramPage,
  openIdOf,
  sdkPayment,
  type WechatResult,
  type WechatSession,
} from './wechat-sdk';

/**
 * Preloading and set-up both come through here, so they ask for the same script and look for the
 * same global.
 */
const loadWechat = (configService: ConfigService) =>
  configService.loadLibrary(BUILD_SETTINGS.wechatScript, () => window.wx);

/** Pays inside WeChat's own browser, through its JS-SDK. */
@Component({ selector: 'app-wechat-web-open', template: '' })
export class WechatWebOpenComponent extends BasePaymentComponent implements OnInit {
  static override readonly row: OwnRow = {
    gateway: 'eft',
    method: 'wechat',
    sub: 'scan',
    when: ({ narrow }) => narrow,
    name: 'wechat',
    icons: ['wechat'],
    heading: 'pay.components.eft.wechat-payment',
    also: [{ gateway: 'eft-hk', sub: undefined, when: undefined, preload: true }],
  };

  private readonly browserService = inject(BrowserService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly zone = inject(NgZone);

  override paymentInfoIsValid = true;

  static override isAvailable(): boolean {
    return BrowserService.isWeChat() && !BrowserService.isAlipay();
  }

  static preloadScript_static(configService: ConfigService): void {
    loadWechat(configService).catch(console.warn);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    // The position of `catchError` matters: it swallows a failed script, and no session is
    // requested then. An error of the session request comes after it and is shown. Leaving the
    // component stops the chain at any step.
    timer(DELAYS.wechatSetUp)
      .pipe(
        // A script that does not come is told of when the guest pays.
        switchMap(() => loadWechat(this.configService)),
        catchError(() => EMPTY),
        switchMap(() => this.whileLoading(this.requestSession())),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (answer) => this.configureSdk(answer?.data ?? {}),
        error: (error: unknown) => this.dialogService.showError(error),
      });
  }

  startPayment(success: PaymentStarted): void {
    // A missing `window.wx` means that the script has not arrived. Ending here, before `success`,
    // keeps an order from being posted that could not be paid.
    if (!window.wx) {
      return this.exit.fail({ ...PAYMENT_FAILED.fail, message: 'payments.form-missing' });
    }
    // Has to be set before the configuration is copied into the charge on the next line.
    this.paymentConfig['openid'] = openIdOf(location.search);
    success({ async: false, charge: { ...this.paymentConfig } });
  }

  paymentUniqueHandle({ data: order, charge = {} }: PostedOrderResponse): void {
    // Inside a mini program its own page takes over, with the payment fields, `successUrl` and the
    // current address in its query. Neither `reportPaid` nor `closeOrder` runs on this path.
    if (this.browserService.isWeChatMiniProgramWebview()) {
      window.wx?.miniProgram.navigateTo({
        url: miniProgramPage(charge, addressForOthers(location.href)),
      });
      return;
    }
    // Failure and cancellation are treated alike. `zone.run` lets Angular notice the changes,
    // wherever the SDK calls back from.
    const notPaid = (result: WechatResult) => this.zone.run(() => this.closeOrder(order, result));
    window.wx?.chooseWXPay({
      ...sdkPayment(charge),
      success: () => this.zone.run(() => this.reportPaid(order, charge.successUrl)),
      fail: notPaid,
      cancel: notPaid,
    });
  }

  private requestSession(): Observable<ApiAnswer<WechatSession> | null> {
    // On iOS, WeChat goes on checking the signature against the address that it loaded.
    const signed = (this.browserService.ios && window.loadedAddress) || location.href;
    const [url] = signed.split('#');
    const params = { url, type: 'jsapi', storeId: this.store?.id };
    return this.dataService.getRaw('/api/v1/pay/wechatsession.json', params);
  }

  private configureSdk({ timestamp, nonceStr, signature }: WechatSession): void {
    // Its `appId` is used only when this payment's own configuration has none, or an empty one.
    const account = this.orderContext.payments?.find(
      ({ method, sub, type }) => method === 'wechat' && sub === 'open' && type === 'payment',
    );
    // Both handlers are registered before `config`, whose outcome they wait for, so loading ends
    // whether the SDK accepts the signature or not.
    const ended = () => this.dialogService.loading(false);
    window.wx?.ready(ended);
    window.wx?.error(ended);
    window.wx?.config({
      debug: !this.isPrd(),
      appId: this.paymentConfig.appId || account?.appId,
      timestamp: parseInt(String(timestamp), 10),
      nonceStr,
      signature,
      jsApiList: JS_API_LIST,
    });
  }

  /** Whatever the back end says, the money is gone: the order's page shows how the order stands. */
  private reportPaid(order: PlacedOrder, successUrl?: string): void {
    const handOver = () => this.finish({ handOver: { order } });
    // Until then the page must not take another press.
    this.dialogService.superloading(true);
    // Without an address `EMPTY` completes at once, so the hand-over needs no branch of its own.
    const report = successUrl ? this.dataService.getRaw(successUrl) : EMPTY;
    // Listens for the end and not for a value: whatever the answer holds, `handOver` runs once.
    report.subscribe({ complete: handOver, error: handOver });
  }

  /**
   * Shows the SDK's text as it came, such as 'chooseWXPay:cancel', then asks the back end to close
   * the unpaid order. The order's id goes in the body, its session in the parameters. An error of
   * that request is dropped.
   */
  private closeOrder({ id: orderId, session }: PlacedOrder, { errMsg }: WechatResult): void {
    this.dialogService.showAlert('', errMsg);
    const request = this.dataService.postWithBody(
      '/api/v1/menu/close.json',
      { orderId },
      { session },
    );
    this.whileLoading(request)
      .pipe(catchError(() => EMPTY))
      .subscribe();
  }

  /**
   * Loading starts at the call, not at the subscription, so the result must be subscribed to
   * straight away. `finalize` ends it on completion, on error and when the subscriber leaves.
   */
  private whileLoading<T>(request: Observable<T>): Observable<T> {
    this.dialogService.loading(true);
    return request.pipe(finalize(() => this.dialogService.loading(false)));
  }
}
