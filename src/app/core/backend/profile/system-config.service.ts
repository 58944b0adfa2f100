import { inject, Injectable, Injector } from '@angular/core';
import { type Id, sameId } from '../../../model/id';
import type { ContextConfig } from '../../context/init/context-config';
import { MainContext } from '../../context/main-context';
import type { ApiAnswer } from '../api-answer';
import { ApiRequest } from '../api-request';

type ConfigCallback = (config: ContextConfig) => void;

/** Where the service keeps each kind of configuration, and the id that it was fetched for. */
const KINDS = {
  brandId: { config: 'systemBrandConfig', id: 'configBrandId' },
  storeId: { config: 'systemConfig', id: 'configStoreId' },
  courtId: { config: 'systemCourtConfig', id: 'configCourtId' },
} as const;

/** The system configuration of a brand, store or food court, and the loyalty display switches. */
@Injectable({ providedIn: 'root' })
export class SystemConfigService {
  private readonly context = inject(MainContext);
  private readonly aq = new ApiRequest(inject(Injector));

  /** The store's. */
  systemConfig: ContextConfig = {};
  systemBrandConfig: ContextConfig = this.context.config ?? {};
  systemCourtConfig: ContextConfig = {};
  configStoreId?: Id;
  configBrandId?: Id;
  configCourtId?: Id;

  getSystemBrandConfig(brandId: Id | null | undefined, callback: ConfigCallback): void {
    this.getConfig('brandId', brandId, callback, { ts: Date.now() });
  }

  getSystemStoreConfig(storeId: Id | null | undefined, callback: ConfigCallback): void {
    this.getConfig('storeId', storeId, callback);
  }

  getSystemCourtConfig(courtId: Id | null | undefined, callback: ConfigCallback): void {
    this.getConfig('courtId', courtId, callback);
  }

  get systemConfigIsEmpty(): boolean {
    return isEmpty(this.systemConfig);
  }

  get systemBrandConfigIsEmpty(): boolean {
    return isEmpty(this.systemBrandConfig);
  }

  get systemCourtConfigIsEmpty(): boolean {
    return isEmpty(this.systemCourtConfig);
  }

  /** Read at each use: this service is older than the first init document. */
  get systemCrmConfig(): Record<string, unknown> {
    return this.context.config?.data?.crm ?? {};
  }

  get crmInitLoginType(): string {
    return String(this.systemCrmConfig['initLoginType'] || 'email');
  }

  get crmMaxFetchStore(): number {
    return Number(this.systemCrmConfig['maxFetchStore']) || 10;
  }

  get crmHideRedemption(): boolean {
    return !!this.systemCrmConfig['hideRedemption'];
  }

  get crmHideTransaction(): boolean {
    return !!this.systemCrmConfig['hideTransaction'];
  }

  get crmHideExpiryDate(): boolean {
    return !!this.systemCrmConfig['hideExpiryDate'];
  }

  get crmHideUseInMobileBtn(): boolean {
    return !!this.systemCrmConfig['hideUseInMobileBtn'];
  }

  get crmSelectStoreFromHome(): boolean {
    return !!this.systemCrmConfig['selectStoreFromHome'];
  }

  get crmShowCouponId(): boolean {
    return !!this.systemCrmConfig['showCouponId'];
  }

  get crmHideStoresBeforeSelectFilter(): boolean {
    return !!this.systemCrmConfig['hideStoresBeforeSelectFilter'];
  }

  get crmHideLoginTabbar(): boolean {
    return !!this.systemCrmConfig['hideLoginTabbar'];
  }

  get crmStoreListTwoStepsFiltering(): boolean {
    return !!this.systemCrmConfig['storeListTwoStepsFiltering'];
  }

  get crmHomePageSmallBtnMode(): boolean {
    return !!this.systemCrmConfig['homePageSmallBtnMode'];
  }

  get crmShowStoreFilterPopup(): boolean {
    return !!this.systemCrmConfig['showStoreFilterPopup'];
  }

  get crmShowNotActiveRewards(): boolean {
    return !!this.systemCrmConfig['showNotActiveRewards'];
  }

  get crmHideCrmHomeRegHint(): boolean {
    return !!this.systemCrmConfig['hideCrmHomeRegHint'];
  }

  get crmShowScanButton(): boolean {
    return !!this.systemCrmConfig['showScanButton'];
  }

  get crmHideOrderingInCrm(): boolean {
    return !!this.systemCrmConfig['hideOrderingInCrm'];
  }

  get crmSkipByodSplashPage(): boolean {
    return !!this.systemCrmConfig['skipByodSplashPage'];
  }

  get crmTransactionHistoryShowYear(): boolean {
    return !!this.systemCrmConfig['transactionHistoryShowYear'];
  }

  get crmInputPageUsePrimaryColorBackground(): boolean {
    return !!this.systemCrmConfig['inputPageUsePrimaryColorBackground'];
  }

  /** Answers the kept configuration, else fetches it. A failure answers an empty one. */
  private getConfig(
    kind: keyof typeof KINDS,
    id: Id | null | undefined,
    callback: ConfigCallback,
    moreParams: object = {},
  ): void {
    if (!id) return;
    const kept = KINDS[kind];
    if (!isEmpty(this[kept.config]) && sameId(this[kept.id], id)) {
      return callback(this[kept.config]);
    }
    this.aq.url = '/api/v1/store/config.json';
    this.aq.params = { type: 'app', [kind]: id, ...moreParams };
    this.aq.getJson<ApiAnswer<ContextConfig> | null>().subscribe({
      next: (answer) => {
        this[kept.id] = id;
        this[kept.config] = answer?.data ?? {};
        callback(this[kept.config]);
      },
      error: () => callback({}),
    });
  }
}

function isEmpty(record: object): boolean {
  return Object.keys(record).length === 0;
}
