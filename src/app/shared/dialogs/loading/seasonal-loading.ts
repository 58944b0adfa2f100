import { inject } from '@angular/core';
import { AdService } from '../../../core/ads/ad.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { cssUrl } from '../../../util/page/css-url';
import { globalContext } from '../../../util/tessaly';

/** The base of the busy indicators that show the season's picture in an `app-loading-picture`. */
export abstract class SeasonalLoading {
  readonly adService = inject(AdService, { optional: true });
  readonly context = inject(SubscribeService, { optional: true });

  get currentLang(): string | undefined {
    return this.context?.userLang || this.context?.lang || globalContext().userLang;
  }

  /** The season's picture as a background value; nothing when the brand has none. */
  get seasonalLoadingUrl(): string | undefined {
    const ads = this.context?.ads ?? globalContext().ads;
    const address = this.adService?.getSeasonalAdImageUrl(
      ads,
      'app-seasonal-loading',
      this.currentLang,
    );
    return address && cssUrl(address);
  }
}
