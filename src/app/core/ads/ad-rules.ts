import type { OrderMode } from '../../model/order/order-mode';
import type { Ad } from '../../model/store/ad';

export interface AdFilterOptions {
  /** Leave out the "once" and "session" ads that have been seen. */
  checkFreq?: boolean;
  /** Keep only the ads whose `brandOnly` agrees with `isBrandOnly`. */
  checkBrandOnly?: boolean;
  isBrandOnly?: boolean;
  /** Leave out ads without a banner picture. */
  checkBanner?: boolean;
  /** Without this and the next two, an ad that is limited by them is left out. */
  orderMode?: OrderMode | null;
  isSignIn?: boolean;
  storeId?: string | null;
  /** Accepted, but without effect: `isSignIn` alone decides. */
  checkSignIn?: boolean;
}

/** Whether the ad's opening window holds the moment, by the device's clock. */
export function isAdOpen({ openings }: Ad, now: Date): boolean {
  if (!openings || openings.always) return true;
  const today = openings.weekdays?.[now.getDay()];
  if (!today) return false;
  const { startTime = '', endTime = '', type } = today;
  const clock = now.toTimeString().slice(0, 'HH:MM'.length);
  const within = startTime <= clock && clock <= endTime;
  return type === 'open' ? within : !within;
}

/** Whether the ad is meant for this place, this user and this device class. */
export function isAdMeantFor(
  ad: Ad,
  trigger: string,
  device: string,
  options: AdFilterOptions,
): boolean {
  const { checkBrandOnly, isBrandOnly, checkBanner, orderMode, isSignIn, storeId } = options;
  return (
    (!checkBrandOnly || !!ad.brandOnly === !!isBrandOnly) &&
    (!checkBanner || !!ad.images?.['banner']) &&
    hasTrigger(ad, trigger) &&
    allows(ad.modes, orderMode) &&
    allows(ad.users, userGroup(isSignIn)) &&
    allows(ad.storeIds?.map(String), storeId) &&
    allows(ad.devices, device)
  );
}

export function hasTrigger(ad: Ad, trigger: string): boolean {
  return Array.isArray(ad.trigger) && ad.trigger.includes(trigger);
}

/** Higher priority first, then featured ads, then the later start. */
export function compareAds(a: Ad, b: Ad): number {
  return (
    (b.priority ?? 0) - (a.priority ?? 0) ||
    Number(!!b.featured) - Number(!!a.featured) ||
    startOf(b) - startOf(a)
  );
}

/** An empty or missing list sets no limit. */
function allows(limit: string[] | undefined, value: string | null | undefined): boolean {
  return !limit?.length || (value != null && limit.includes(value));
}

function userGroup(isSignIn: boolean | undefined): string | undefined {
  if (typeof isSignIn !== 'boolean') return undefined;
  return isSignIn ? 'member' : 'guest';
}

function startOf({ start }: Ad): number {
  const time = new Date(start ?? NaN).getTime();
  return Number.isNaN(time) ? Number.MIN_SAFE_INTEGER : time;
}
