import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type {
  PaymentRequest,
  PaymentRequestOptions,
  Stripe,
  StripeConstructorOptions,
} from '@stripe/stripe-js';
import { loadStripe } from '@stripe/stripe-js/pure';
import { ConfigService } from '../../../core/backend/profile/config.service';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { BUILD_SETTINGS } from '../../../util/build-settings';

type StripeLocale = NonNullable<StripeConstructorOptions['locale']>;

const LOCALES: Partial<Record<string, StripeLocale>> = { zh: 'zh-TW', 'zh-cn': 'zh' };
/** Only asks whether the device has a wallet; nobody ever sees or pays it. */
const PROBE = { country: 'HK', currency: 'hkd', total: { label: 'Tessaly', amount: 400 } };

/** An instance works on the account of its key, so each key has its own, in each language. */
@Injectable({ providedIn: 'root' })
export class StripeService {
  private readonly translate = inject(TranslateService);
  private readonly configService = inject(ConfigService);
  private readonly instances = new Map<string, Promise<Stripe>>();

  /** Rejects without a key, and when the script does not load; the next call tries again. */
  async stripe({ key }: PaymentConfig): Promise<Stripe> {
    if (!key) throw new Error('The Stripe configuration has no key');
    const locale = this.locale();
    const name = `${key} ${locale}`;
    return this.instances.get(name) ?? this.setStripe(name, this.load(key, locale));
  }

  /** Whether the browser has a wallet that can pay on this account. */
  async canMakePayment(config: PaymentConfig): Promise<boolean> {
    const stripe = await this.stripe(config);
    return !!(await this.paymentRequest(stripe, PROBE).canMakePayment());
  }

  /**
   * Of the browser's wallet alone: Stripe's own and the browser's cards would take its button. Stripe
   * serves the stores of some countries, and yet refuses those countries here.
   */
  paymentRequest(stripe: Stripe, options: PaymentRequestOptions): PaymentRequest {
    const request: PaymentRequestOptions = {
      ...options,
      disableWallets: ['link', 'browserCard'],
    };
    try {
      return stripe.paymentRequest(request);
    } catch {
      return stripe.paymentRequest({ ...request, country: PROBE.country });
    }
  }

  private setStripe(name: string, instance: Promise<Stripe>): Promise<Stripe> {
    this.instances.set(name, instance);
    instance.catch(() => this.instances.delete(name));
    return instance;
  }

  private locale(): StripeLocale {
    const language = this.translate.getCurrentLang();
    return language ? (LOCALES[language] ?? (language as StripeLocale)) : 'auto';
  }

  private async load(key: string, locale: StripeLocale): Promise<Stripe> {
    const script = BUILD_SETTINGS.stripeScript;
    if (script && !window.Stripe) await this.configService.loadLibrary(script, () => window.Stripe);
    const stripe = await (window.Stripe ?? loadStripe)(key, { locale });
    if (!stripe) throw new Error('Stripe did not load');
    return stripe;
  }
}
