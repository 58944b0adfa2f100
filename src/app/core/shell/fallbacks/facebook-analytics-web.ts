/*
 * Resolves the analytics calls on the spot: the shared `asText` returns the record it is given as
 * JSON, `logEvent` returns just the event's name, and `initSdk` has nothing to load.
 */
import { WebPlugin } from '@capacitor/core';
import type { FacebookAnalyticsPlugin } from '../plugin-contract';

const asText = async (record: object) => JSON.stringify(record);

/** Sends nothing: every operation answers with what it was given. */
export class FacebookAnalyticsWeb extends WebPlugin implements FacebookAnalyticsPlugin {
  readonly logPurchase = asText;
  readonly logAddPaymentInfo = asText;
  readonly logAddToCart = asText;
  readonly logCompleteRegistration = asText;
  readonly logInitiatedCheckout = asText;

  initSdk(): Promise<void> {
    return Promise.resolve();
  }

  async logEvent({ eventName }: { eventName: string }): Promise<string> {
    return eventName;
  }
}
