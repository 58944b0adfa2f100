import { inject, Injectable } from '@angular/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import { GooglePayClient } from './google-pay-client';
import {
  type CardMethod,
  cardMethod,
  paymentRequest,
  type Transaction,
} from './google-pay-requests';

/** Google Pay under the operator's own merchant id, for the gateway of one configuration at a time. */
@Injectable({ providedIn: 'root' })
export class GooglePayRequestService {
  private readonly configService = inject(ConfigService);
  private readonly bridge = inject(ShellBridge);
  private readonly client = new GooglePayClient();

  private methods: CardMethod[] = [];

  getGooglePaymentsClient(): GooglePayClient {
    return this.client;
  }

  initGooglePayRequest(config: PaymentConfig): void {
    this.methods = [cardMethod(config)];
  }

  getAllowedPaymentMethods(): CardMethod[] {
    return this.methods;
  }

  getConfiguration(transaction: Transaction): google.payments.api.PaymentDataRequest {
    const merchantId = this.configService.get('googlePayMerchantId');
    return paymentRequest(this.methods, transaction, { merchantId });
  }

  /** In a browser. Rejects when the script does not load. */
  canUseGooglePay(): Promise<boolean> {
    return this.client.isReadyToPay(this.methods);
  }

  /** In the phone app. One that cannot tell its build counts as a production build. */
  async isAvailableGoogleSdk(): Promise<boolean> {
    const { core, googlePay } = this.bridge;
    const { isPrd } = await core.getIsProductionEnvironment().catch(() => ({ isPrd: true }));
    const question = { allowedPaymentMethods: this.methods, ENVIRONMENT_PRODUCTION: isPrd };
    const answer = await googlePay.checkNativeGooglePay(question).catch(() => undefined);
    return !!answer?.result;
  }
}
