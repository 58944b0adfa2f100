import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { MainContext } from '../../../core/context/main-context';
import type { OrderMode } from '../../../model/order/order-mode';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { BizForestService } from '../../providers/aggregator/biz-forest.service';
import { EwalletComponent } from '../../providers/ewallet/ewallet.component';
import { PAYMENT_ROWS } from '../../providers/payment-rows';
import type { OwnOrder } from '../base/payment-scope';
import type { PaymentEntry } from './payment-records';
import { fitsPattern, type PaymentRow } from './payment-row';
import { injectSituation } from './situation';

const AGGREGATOR = 'bizforest';

/** Decides which ways to pay a page offers. It imports every provider, so none may import it. */
@Injectable({ providedIn: 'root' })
export class PaymentManager {
  private readonly injector = inject(Injector);
  private readonly configService = inject(ConfigService);
  private readonly context = inject(MainContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly crmRoutingService = inject(CrmRoutingService);
  private readonly situation = injectSituation();
  private readonly rows = inject(PAYMENT_ROWS);
  readonly bizForestService = inject(BizForestService);

  /** What the guest has picked before the checkout, which takes it once. */
  preSelectPayment: { config: PaymentEntry; subPayment?: string | null } | null = null;

  /**
   * The entries, in the order of the configurations. Never ask just in case: it starts scripts, and
   * the aggregator's request uses up the courier. Rejects when that request fails.
   */
  async getSupportedPayments(
    configs: readonly PaymentConfig[],
    mode?: OrderMode | null,
    pickupMethod?: string | null,
    voucherProductCodes?: string | string[],
    own?: OwnOrder,
  ): Promise<PaymentEntry[]> {
    const aggregator =
      this.getSpecialPayment(configs) ?? this.getSpecialPayment(this.context.payments);
    const channels = aggregator
      ? await this.bizForestService.getPaymentConfig(
          aggregator,
          mode,
          this.directoryContext,
          voucherProductCodes,
          own,
        )
      : [];

    const entries: PaymentEntry[] = [];
    for (const config of [
      ...configs.filter(({ gateway }) => gateway !== AGGREGATOR),
      ...channels,
    ]) {
      if (!this.checkPaymentWithPM(config, pickupMethod, mode) || !this.fitsPlace(config)) continue;
      // One at a time: a probe loads a script, and the next one may need the same.
      const entry = await this.config2Component(config);
      if (entry) entries.push({ ...entry, ...config });
    }
    return entries;
  }

  /** Null when no row fits, and when a test fails: the other methods are still offered. */
  async config2Component(config: PaymentConfig): Promise<PaymentEntry | null> {
    if (this.situation().inGooglePayMini && config.method !== 'google') return null;
    try {
      for (const row of this.rows) {
        if (fitsPattern(config, row) && (await this.passes(row, config))) {
          if (row.preload) void this.preload(row, config);
          return entryOf(row, config);
        }
      }
    } catch (error) {
      console.warn(`Not offered: ${config.gateway} ${config.method}`, error);
    }
    return null;
  }

  /** A takeaway's configuration may be meant for some ways of picking up only. */
  checkPaymentWithPM(
    config: PaymentConfig,
    pickupMethod?: string | null,
    mode?: OrderMode | null,
  ): boolean {
    if (mode !== 'takeaway' || !pickupMethod) return true;
    return config.pickupMethod?.includes(pickupMethod) ?? true;
  }

  getSpecialPayment(
    configs: readonly PaymentConfig[] | null | undefined,
    gateway = AGGREGATOR,
  ): PaymentConfig | undefined {
    return configs?.find((config) => config.gateway === gateway);
  }

  /** The entry of the member's e-wallet, which no configuration stands behind. */
  initEwalletPayment(): PaymentEntry {
    return {
      component: EwalletComponent,
      name: 'ewallet',
      iconName: ['ewallet'],
      button: true,
      paymentDesc1: 'ewallet.ewallet-desc1',
      paymentDesc2: 'ewallet.ewallet-desc2',
      btnName: 'ewallet.ewallet-top-up',
      btnCallback: () => this.crmRoutingService.goEwalletTopUpPage(),
    };
  }

  private fitsPlace({ locations }: PaymentConfig): boolean {
    return locations?.includes(this.situation().onPremise ? 'onpremise' : 'offpremise') ?? true;
  }

  private async passes({ component, when }: PaymentRow, config: PaymentConfig): Promise<boolean> {
    if (!(await this.withInjector(() => component.isAvailable(config)))) return false;
    return !when || this.withInjector(() => when(this.situation(), config));
  }

  private async preload({ component }: PaymentRow, config: PaymentConfig): Promise<void> {
    try {
      await this.withInjector(() => component.preloadScript_static?.(this.configService, config));
    } catch (error) {
      // The component tries again when it is chosen.
      console.warn(`No script yet for ${config.gateway}`, error);
    }
  }

  private withInjector<T>(work: () => T): T {
    return runInInjectionContext(this.injector, work);
  }
}

function entryOf({ component, name, icons }: PaymentRow, config: PaymentConfig): PaymentEntry {
  return {
    component,
    config,
    name: typeof name === 'function' ? name(config) : name,
    iconName: typeof icons === 'function' ? icons(config) : icons,
  };
}
