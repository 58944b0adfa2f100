import type { Id } from '../../../model/id';

/** What the ordering web app hands back to the host app when the container closes. */
export interface ClosedData {
  /** Show the order named by `orderId` and `storeId` in the host app. */
  toAppDetailPage?: boolean;
  /** "true": show the host app's home. */
  toHomePage?: string;
  orderId?: Id;
  storeId?: Id;
  /** The JSON text of the member who signed in inside the container. */
  byodMemberStr?: string;
  guestEmail?: string;
  guestPhone?: string;
  /** The member's session has expired: the host app signs him out. */
  logout?: boolean;
}

export interface FinishData {
  closedData?: ClosedData;
}

/** The host app's member, as it is handed to the container. */
export interface SdkMember {
  name?: string;
  email?: string;
  phone?: string;
  sessionId?: string;
  language?: string;
  deviceId?: string;
  /** The link that leads back into the host app. */
  universalLink?: string;
  isGuest?: boolean;
  /** Fetch each store's menu past every cache once. */
  clearCache?: boolean;
  /** The JSON text of a `ClosedData` template, to be filled when an order is done. */
  closedData?: string;
  preorderStoreId?: Id;
  /** The host app's own Apple Pay merchant, which goes before the store's. */
  appleMerchantId?: string;
}

/** The host app's member, as the ordering web app holds him. */
export interface DeeplinkMember extends Omit<SdkMember, 'closedData'> {
  guest?: boolean;
  isSdkMember?: boolean;
  closedData?: ClosedData | string;
}

/** What the ordering web app should put into the order. Lists are comma-separated. */
export interface SdkDeeplink {
  addItemId?: Id;
  addOfferId?: Id;
  addDiscountCode?: Id;
  /** An order, or its JSON text. */
  addReorder?: string | object;
  addReorderId?: Id;
  /** An order item, or its JSON text. */
  addOrderItem?: string | object;
}

/** Which page of the ordering web app to open in the container, and for whom. */
export interface SdkBrowserOptions {
  /** A finished address, used as it is. */
  url?: string;
  brandId?: Id | null;
  storeId?: Id | null;
  mode?: string | null;
  spot?: string | null;
  key?: string | null;
  toBrandDirectory?: boolean;
  toHomeStore?: boolean;
  toDineinSpot?: boolean;
  toHomeBrand?: boolean;
  skipDirectory?: string | boolean;
  addressId?: Id;
  resetTime?: string | boolean;
  deeplink?: SdkDeeplink;
  /** Members given here win over those of the signed-in member. */
  member?: SdkMember;
  debug?: boolean;
  /** Address schemes that the container hands to other apps. */
  externalProtocols?: string[];
  addPaddingProtocols?: string[];
  /** Parts of addresses at which the container closes. */
  exitUniversalLinks?: string[];
}
