import { inject, Injectable, Injector } from '@angular/core';
import { type Id, sameId } from '../../../model/id';
import type { ContextConfig } from '../../context/init/context-config';
import { MainContext } from '../../context/main-context';
import type { CrmSettings } from '../../context/settings';
import type { ApiAnswer } from '../api-answer';
import { ApiRequest } from '../api-request';

type ConfigCallback = (config: ContextConfig) => void;

/** Where each kind of configuration is kept, with the id that it was fetched for. */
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

  systemBrandConfig: ContextConfig = this.context.config ?? {};
  /** The store's. */
  systemConfig: ContextConfig = {};
  systemCourtConfig: ContextConfig = {};
  configBrandId?: Id;
  configStoreId?: Id;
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

  /** Read at each use: this service is older than the first init document. */
  get systemCrmConfig(): CrmSettings {
    return this.context.config?.data?.crm ?? {};
  }

  get crmMaxFetchStore(): number {
    return Number(this.systemCrmConfig.maxFetchStore) || 10;
  }

  get crmHideUseInMobileBtn(): boolean {
    return !!this.systemCrmConfig.hideUseInMobileBtn;
  }

  get crmSelectStoreFromHome(): boolean {
    return !!this.systemCrmConfig.selectStoreFromHome;
  }

  get crmShowCouponId(): boolean {
    return !!this.systemCrmConfig.showCouponId;
  }

  get crmHideStoresBeforeSelectFilter(): boolean {
    return !!this.systemCrmConfig.hideStoresBeforeSelectFilter;
  }

  get crmHomePageSmallBtnMode(): boolean {
    return !!this.systemCrmConfig.homePageSmallBtnMode;
  }

  get crmShowStoreFilterPopup(): boolean {
    return !!this.systemCrmConfig.showStoreFilterPopup;
  }

  get crmShowNotActiveRewards(): boolean {
    return !!this.systemCrmConfig.showNotActiveRewards;
  }

  get crmHideCrmHomeRegHint(): boolean {
    return !!this.systemCrmConfig.hideCrmHomeRegHint;
  }

  get crmShowScanButton(): boolean {
    return !!this.systemCrmConfig.showScanButton;
  }

  get crmTransactionHistoryShowYear(): boolean {
    return !!this.systemCrmConfig.transactionHistoryShowYear;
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
    const isKept = Object.keys(this[kept.config]).length > 0 && sameId(this[kept.id], id);
    if (isKept) return callback(this[kept.config]);
    this.aq.url = '/api/v1/store/config.json';
    this.aq.params = { type: 'app', [kind]: id, ...moreParams };
    this.aq.getJson<ApiAnswer<ContextConfig> | null>().subscribe({
      next: (answer) => {
        const config = answer?.data ?? {};
        this[kept.id] = id;
        this[kept.config] = config;
        callback(config);
      },
      error: () => callback({}),
    });
  }
}
