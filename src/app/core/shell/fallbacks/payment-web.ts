import { WebPlugin } from '@capacitor/core';
import type { ApplepayPlugin, GooglePayPlugin, PaymentPlugin } from '../plugin-contract';

const NOT_IMPLEMENTED = 'web not implemented';

/**
 * The wallets of the phone cannot be reached from a browser: no payment is made. A request may hold
 * keys and signatures, so only its names are logged.
 */
abstract class PaymentWeb extends WebPlugin implements PaymentPlugin {
  async echo<T>(value: T): Promise<T> {
    console.log('ECHO', value);
    return value;
  }

  async makePaymentRequest(options: object): Promise<object> {
    console.warn(NOT_IMPLEMENTED, Object.keys(options));
    return {};
  }
}

export class GooglePayWeb extends PaymentWeb implements GooglePayPlugin {
  async checkNativeGooglePay(options: object) {
    console.warn(NOT_IMPLEMENTED, Object.keys(options));
    return { result: false };
  }
}

export class ApplepayWeb extends PaymentWeb implements ApplepayPlugin {
  isAvailable(): { result?: boolean } {
    console.warn(NOT_IMPLEMENTED);
    return {};
  }

  async completeLastTransaction(): Promise<void> {
    console.warn(NOT_IMPLEMENTED);
  }
}

export class WechatHKWeb extends PaymentWeb {}
