import { Directive, inject } from '@angular/core';
import {
  MiniAppService,
  type PayableOrder,
  type TradePayResult,
} from '../../../platform/container/mini-app.service';
import { BrowserService } from '../../../platform/device/browser.service';
import { BasePaymentComponent } from '../../framework/base/base-payment.component';
import type { PaymentFailed, PaymentStarted } from '../../framework/methods/payment-records';
import { type TradeOutcome, tradeOutcome } from './trade-result';

interface TradeEndings extends Record<TradeOutcome, (result: TradePayResult) => void> {
  /** Comes first, and also for a result that is neither. */
  ended?(): void;
}

/** Whether the page runs in the mini program of the wallet that goes by one of these names. */
export async function runsInWallet(app: string, miniContainer = app): Promise<boolean> {
  if (!BrowserService.isAliMiniApp()) return false;
  const system = await MiniAppService.getSystemInfoStatic();
  return system?.app === app || system?.miniContainer === miniContainer;
}

/** A wallet that hosts the page as its mini program, and pays a posted order on a sheet of its own. */
@Directive()
export abstract class BaseTradePayComponent extends BasePaymentComponent {
  protected readonly miniAppService = inject(MiniAppService);

  override paymentInfoIsValid = true;

  startPayment(success: PaymentStarted, _fail: PaymentFailed): void {
    success({ async: false, charge: { ...this.paymentConfig } });
  }

  protected tradePay(answer: PayableOrder, then: TradeEndings): void {
    this.miniAppService.tradePay(answer, (result) => {
      then.ended?.();
      const outcome = tradeOutcome(result);
      if (result && outcome) then[outcome](result);
    });
  }
}
