import { inject, Injectable } from '@angular/core';
import type { ImageEntry } from '../../model/image-url';
import type { Ad } from '../../model/store/ad';
import { globalContext } from '../../util/tessaly';
import { LocalStorageService } from '../backend/storage/local-storage.service';
import { SubscribeService } from '../context/bus/subscribe.service';
import { PlatformService } from '../shell/platform.service';
import { localizedImageUrl, pictureOfVariant } from './ad-pictures';
import { type AdFilterOptions, compareAds, hasTrigger, isAdMeantFor, isAdOpen } from './ad-rules';

/** The ids of the ads that have been seen. */
type SeenMap = Record<string, boolean | undefined>;

/** Chooses the ads of a placement (its "trigger"), and remembers which ones have been seen. */
@Injectable({ providedIn: 'root' })
export class AdService {
  readonly context = inject(SubscribeService);
  readonly platformService = inject(PlatformService);

  private marks?: { brand: string; once: SeenMap; session: SeenMap };

  get onceSeenMap(): SeenMap {
    return this.marksOfBrand().once;
  }

  get sessionSeenMap(): SeenMap {
    return this.marksOfBrand().session;
  }

  /** The ads to show now at that placement, in display order, as a new list. */
  filterAds(
    ads: readonly Ad[] | null | undefined,
    trigger: string,
    options: AdFilterOptions = {},
  ): Ad[] {
    const now = new Date();
    const shown = (ads ?? []).filter(
      (ad) =>
        isAdMeantFor(ad, trigger, this.platformService.platform, options) &&
        isAdOpen(ad, now) &&
        (!options.checkFreq || this.checkAdFreq(ad)),
    );
    return this.sortAds(shown);
  }

  /** Whether the ad's frequency lets it show again. */
  checkAdFreq({ id, frequency }: Ad): boolean {
    if (!frequency || frequency === 'always') return true;
    return !(frequency === 'session' ? this.sessionSeenMap : this.onceSeenMap)[id];
  }

  /** Marks the ads and stores all marks. */
  markAdsAsSeen(ads: readonly Ad[]): void {
    for (const ad of ads) this.makeAdAsSeen(ad);
    const { brand, once, session } = this.marksOfBrand();
    LocalStorageService.setLocal(onceKey(brand), once);
    LocalStorageService.setSessionStorage(sessionKey(brand), session);
  }

  /** Marks one ad, in memory only. */
  makeAdAsSeen({ id, frequency }: Ad): void {
    if (frequency === 'session') this.sessionSeenMap[id] = true;
    if (frequency === 'once') this.onceSeenMap[id] = true;
  }

  /** Sorts the list itself into display order. */
  sortAds(ads: Ad[]): Ad[] {
    return ads.sort(compareAds);
  }

  getLocalizedImageUrl(
    image: ImageEntry | null | undefined,
    language?: string | null,
  ): string | undefined {
    return localizedImageUrl(image, language);
  }

  /** The picture of a seasonal placement. When no ad passes the filter, the placement's first serves. */
  getSeasonalAdImageUrl(
    ads: readonly Ad[] | null | undefined,
    trigger: string,
    language?: string | null,
    variant?: string,
  ): string | undefined {
    const ad =
      this.filterAds(ads, trigger, { isSignIn: true }).at(0) ??
      ads?.find((candidate) => hasTrigger(candidate, trigger));
    const { userLang, lang } = this.context;
    return localizedImageUrl(
      pictureOfVariant(ad?.images, variant),
      language || userLang || lang || globalContext().userLang || globalContext().lang,
    );
  }

  /** Read on use: the service may be older than the init document that names the brand. */
  private marksOfBrand() {
    const brand = String(this.context.brandId);
    if (this.marks?.brand !== brand) {
      const once = asSeenMap(LocalStorageService.getLocal(onceKey(brand)));
      const session = asSeenMap(LocalStorageService.getSessionStorage(sessionKey(brand)));
      this.marks = { brand, once, session };
    }
    return this.marks;
  }
}

function onceKey(brand: string): string {
  return `${brand}-freq-once-ad`;
}

function sessionKey(brand: string): string {
  return `${brand}-freq-session-ad`;
}

function asSeenMap(stored: unknown): SeenMap {
  return typeof stored === 'object' ? { ...stored } : {};
}
