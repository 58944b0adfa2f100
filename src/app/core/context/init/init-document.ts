import type { Discount } from '../../../model/discount/discount';
import type { Agreement } from '../../../model/member/agreement';
import type { Item } from '../../../model/menu/item';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Ad } from '../../../model/store/ad';
import type { Brand } from '../../../model/store/brand';
import type { Court } from '../../../model/store/court';
import type { Crm } from '../../../model/store/crm';
import type { Location } from '../../../model/store/location';
import type { Store } from '../../../model/store/store';
import type { FormDefinitions } from '../../../util/forms/form-definitions';
import type { HostProfile } from '../../backend/profile/host-profile';
import type { MemberRecord } from '../member/member-record';
import type { ContextConfig } from './context-config';

/** The document that makes this build one brand's application: the answer of `init.json`. */
export interface InitJson {
  /** Present in every valid document. */
  app?: {
    /** The brand's home address. */
    webUrl?: string;
    /** The brand edition that the brand router loads; "standard" when absent. */
    module?: string;
  };
  context?: ContextData;
  profile?: HostProfile;
  /** Version of the front-end build. */
  version?: string;
  preloader?: unknown;
  /** Style text that the start-up script adds to the page. */
  css?: string;
  /** Style sheets that the start-up script loads. */
  sheets?: string[];
  /** The member-area edition; "standard" when absent. */
  crm?: { module?: string };
  /** The module "miniapp" sends the account button to the mini-program member pages. */
  miniapp?: { module?: string };
  /** Contains "console" when the back office opened the application. */
  referer?: string;
  /** When set, the bare address "/" is not sent on to the domain's home. */
  aliasUrl?: string;
  manifest?: { scope?: string; start_url?: string; [member: string]: unknown };
}

/** The `context` of the init document, and the answer of `context.json`. */
export interface ContextData {
  groupId?: string | number;
  group?: BrandGroup;
  brandId?: string | number;
  brand?: Brand;
  courtId?: string | number;
  court?: Court;
  storeId?: string | number;
  store?: Store;
  /** The brand's loyalty programme. */
  crm?: Crm;
  form?: FormDefinitions;
  config?: ContextConfig;
  /** The brand's default language until the user's language replaces it. */
  language?: string;
  languages?: string[];
  userLang?: string;
  contentLang?: string;
  /** Older name of `userLang`. */
  lang?: string;
  locale?: string;
  country?: string;
  currency?: string;
  currencySign?: string;
  payments?: PaymentConfig[];
  agreements?: Agreement[];
  ads?: Ad[];
  campaigns?: Record<string, unknown>[];
  discounts?: Discount[];
  featuredItems?: Item[];
  gmapKey?: string;
  /** Options of the cloud document database; without them there are no live documents. */
  firestoreConfig?: Record<string, string>;
  domain?: BrandDomain;
  location?: Location;
  singleStore?: boolean;
  defaultStoreId?: string | number;
  defaultStoreMode?: OrderMode;
  /** Names of the optional members that this context was loaded with. */
  fields?: string[];
  fbPixel?: string;
  member?: MemberRecord | null;
  /** Stands in for the host app's deep link outside the shell. */
  deeplink?: object | string;
}

export interface BrandGroup {
  id?: string | number;
  name?: string;
  images?: Record<string, { url?: string } | undefined>;
}

/** One payment method that a brand or store accepts. Each gateway adds members of its own. */
export interface PaymentConfig {
  id?: string | number;
  gateway?: string;
  method?: string;
  sub?: string;
  name?: string;
  /** Names of sub-payments, separated by commas. */
  label?: string;
  /** Shown in place of the method's marks. */
  imageUrl?: string;
  /** "onpremise", "offpremise" or both. Without it the method is offered everywhere. */
  locations?: string[];
  /** The ways of picking up a takeaway with which the method is offered. */
  pickupMethod?: string[];
  /** Whether a member may save the card; true when absent. */
  tokenize?: boolean;

  // The aggregator's channels and saved cards
  paymentChannel?: string;
  /** The `name` is shown as it is. */
  useConfigTranslation?: boolean;
  token?: string;
  isDefault?: boolean;
  /** Masked. */
  cardNumber?: string;

  // The merchant's account
  /** Stripe's publishable key. */
  key?: string;
  publicKey?: string;
  merchantId?: string;
  /** Takes the orders whose grand total exceeds `3DSTrigger`. */
  merchantId2?: string;
  '3DSTrigger'?: number;
  merchantName?: string;
  merchantToken?: string;
  appleMerchantId?: string;
  appId?: string;
  forUserId?: string;
  storeCode?: string;
  user?: string;
  isSandbox?: boolean;

  // The provider's scripts and addresses
  APIHost?: string;
  version?: string;
  jsIntegrity?: string;
  cssIntegrity?: string;
  /** Where the hidden form is posted. */
  paymentUrl?: string;
  formPostUrl?: string;
  tokenURL?: string;

  // What the guest sees
  allowedAuthMethods?: string[];
  allowedCardNetworks?: string[];
  ewalletMethods?: string[];
  qrlogo?: string;
  /** Cash on delivery asks how much the guest will hand over. */
  showCodIntendedPayAmount?: boolean;
  intendedPayAmountOptional?: boolean;
  [member: string]: unknown;
}

export interface BrandDomain {
  /** Where the start-up script forwards "/". */
  home?: string;
  /** The brand's web domain, with or without a scheme. */
  name?: string;
  /** Per native platform, the origin that payment pages return to. */
  [scheme: `${string}Scheme`]: string | undefined;
  [link: `${string}UniversalLink`]: string | undefined;
}
