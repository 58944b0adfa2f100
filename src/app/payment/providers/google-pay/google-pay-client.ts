import { inject, NgZone } from '@angular/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { type CardMethod, readinessRequest } from './google-pay-requests';

type PaymentRequest = google.payments.api.PaymentDataRequest;

/** In a phone app with a handler of its own, the token comes in the older form. */
type PaymentData = Partial<google.payments.api.PaymentData> & {
  paymentMethodToken?: { token?: string };
};

/** Rejects when the script does not load, or breaks off. */
export const loadGooglePay = (configService: ConfigService): Promise<typeof google.payments> =>
  configService.loadLibrary(BUILD_SETTINGS.googlePayScript, () => globalThis.google?.payments);

/** Google Pay in the browser. Make it where `inject()` works; its script is fetched on first use. */
export class GooglePayClient {
  private readonly configService = inject(ConfigService);
  private readonly zone = inject(NgZone);
  private client?: google.payments.api.PaymentsClient;

  constructor(private readonly environment: google.payments.api.Environment = 'PRODUCTION') {}

  /** Rejects when the script does not load. Nothing else works before this has ended. */
  async load(): Promise<void> {
    const { api } = await loadGooglePay(this.configService);
    this.client ??= new api.PaymentsClient({ environment: this.environment });
  }

  async isReadyToPay(methods: CardMethod[]): Promise<boolean> {
    await this.load();
    return !!(await this.client?.isReadyToPay(readinessRequest(methods)))?.result;
  }

  /** Makes Google's button all that the place holds. */
  drawButton(place: Element, onClick: (click: Event) => void): void {
    const button = this.client?.createButton({
      buttonSizeMode: 'fill',
      onClick: (click) => this.zone.run(() => onClick(click)),
    });
    if (!button) return;
    button.style.height = 'var(--control)';
    place.replaceChildren(button);
  }

  prefetch(request: PaymentRequest): void {
    this.client?.prefetchPaymentData(request);
  }

  /** Opens the sheet. Without a token the guest has closed it, or it has said what is wrong. */
  async askForToken(request: PaymentRequest): Promise<string | undefined> {
    try {
      const data: PaymentData | undefined = await this.client?.loadPaymentData(request);
      return data?.paymentMethodToken?.token ?? data?.paymentMethodData?.tokenizationData.token;
    } catch (error) {
      console.warn('Google Pay gave no token', error);
      return undefined;
    }
  }
}
