/** Where one back end is, and what kind it is. */
export interface HostProfile {
  /** Scheme and host of the API. */
  api?: string;
  /** The API host on the mainland-China network. */
  api2?: string;
  /** The image host on the mainland-China network. */
  imgHost2?: string;
  /** Where live documents come as server-sent events. Without it they come from Firestore. */
  liveDocuments?: string;
  name?: string;
  production?: boolean;
  dev?: boolean | number;
  /** The address that validates the merchant for Apple Pay. */
  applePay?: string;
  applePayMerchantId?: string;
  googlePayMerchantId?: string;
}

/** Host profiles by name; "default" serves where no other is picked. */
export type RegionTable = Record<string, HostProfile | undefined>;

declare global {
  interface Window {
    /** Given by a hosting page. `domains` names the profile for each host name of the page. */
    appConfig?: RegionTable & { domains?: Record<string, string> };
  }
}
