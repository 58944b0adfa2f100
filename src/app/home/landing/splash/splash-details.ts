/** What the block tells of the place, and which buttons it offers. */
export type SplashDetail =
  | 'name'
  | 'location'
  | 'fullPhone'
  | 'openingHours'
  | 'logo'
  | 'restaurantMenu'
  | 'spot'
  | 'lineBreak'
  | 'storeFront'
  | 'payNow'
  | 'orderNow'
  | 'orderHistory';

export type SplashLayout = 'store' | 'court' | 'brand';

const PLACE: SplashDetail[] = ['logo', 'name', 'location', 'openingHours'];
const BUTTONS: SplashDetail[] = ['orderNow', 'orderHistory'];
const TABLE: SplashDetail[] = ['restaurantMenu', 'spot', 'lineBreak', 'payNow'];

/** On a wide screen, the pictures of a food court or a brand speak for themselves. */
const DETAILS: Record<SplashLayout, { narrow: SplashDetail[]; wide: SplashDetail[] }> = {
  store: {
    narrow: [...PLACE, 'fullPhone', ...TABLE, ...BUTTONS],
    wide: [...PLACE, 'fullPhone', 'storeFront', ...BUTTONS],
  },
  court: { narrow: [...PLACE, ...BUTTONS], wide: BUTTONS },
  brand: { narrow: ['name', 'logo', ...BUTTONS], wide: BUTTONS },
};

export function detailsFor(layout: SplashLayout, isWide: boolean): ReadonlySet<SplashDetail> {
  return new Set(DETAILS[layout][isWide ? 'wide' : 'narrow']);
}
