import { inject, Injectable, Injector } from '@angular/core';
import { type Id, sameId } from '../../../model/id';
import type { ContextConfig } from '../../context/init/context-config';
import { MainContext } from '../../context/main-context';
import type { ApiAnswer } from '../api-answer';
import { ApiRequest } from '../api-request';

type ConfigCallback = (config: ContextConfig) => void;

/** The system configuration of a brand, and the loyalty display switches. */
@Injectable({ providedIn: 'root' })
export class SystemConfigService {
  private readonly context = inject(MainContext);
  private readonly aq = new ApiRequest(inject(Injector));

  private brandConfig: ContextConfig = this.context.config ?? {};
  /** The brand whose configuration was fetched last. */
  private brandId?: Id;

  /** Answers the kept configuration, else fetches it. A failure answers an empty one. */
  getSystemBrandConfig(brandId: Id | null | undefined, callback: ConfigCallback): void {
    if (!brandId) return;
    const isKept = Object.keys(this.brandConfig).length > 0 && sameId(this.brandId, brandId);
    if (isKept) return callback(this.brandConfig);
    this.aq.url = '/api/v1/store/config.json';
    this.aq.params = { type: 'app', brandId, ts: Date.now() };
    this.aq.getJson<ApiAnswer<ContextConfig> | null>().subscribe({
      next: (answer) => {
        this.brandId = brandId;
        this.brandConfig = answer?.data ?? {};
        callback(this.brandConfig);
      },
      error: () => callback({}),
    });
  }

  /** Read at each use: this service is older than the first init document. */
  get systemCrmConfig(): Record<string, unknown> {
    return this.context.config?.data?.crm ?? {};
  }

  get crmMaxFetchStore(): number {
    return Number(this.systemCrmConfig['maxFetchStore']) || 10;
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

  get crmTransactionHistoryShowYear(): boolean {
    return !!this.systemCrmConfig['transactionHistoryShowYear'];
  }
}
