import type { Id } from '../../../model/id';
import type { Offer } from '../../../model/order/offer';
import type { ClosedData } from '../../../platform/container/native/sdk-records';
import type { DeliveryAddress } from '../directory/directory-state';

/** A member of the loyalty programme or a device guest, as the back end sends it. */
export interface MemberRecord {
  id?: string | number;
  /** The member number. */
  backendId?: string | number;
  sessionId?: string | null;
  /** `memberOf` asks for it. */
  guest?: boolean | number;
  /** How the member signed in; "device" for a device guest. */
  method?: string;
  /** The host app has handed the member over. */
  isSdkMember?: boolean;
  name?: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  phone?: string;
  countryCode?: string;
  gender?: string;
  birthdate?: string;
  avatarUrl?: string;
  images?: Record<string, { url?: string } | undefined>;
  cardNo?: string;
  infoCompleted?: boolean;
  verified?: boolean;
  marketing?: boolean;
  tier?: string | number;
  /** The e-wallet. */
  ecredit?: { balance?: number; currency?: string; currencySign?: string };
  /** Membership of the green programme. */
  gm?: GreenMembership | null;
  source?: string;
  alipayId?: string;
  appleId?: string;
  /** Points of the partner coalition programme. */
  kavriloPoint?: number;
  extra?: {
    /** A point-of-sale session, which hides rewards. */
    isWebPos?: boolean;
    kavriloCardNo?: string;
    isKavriloLogin?: boolean;
  };
  membership?: MembershipRecord | null;
  /** Where the delivery that the member is about to order goes. */
  address?: DeliveryAddress;
}

/** The member who is here: not the device's guest, who has a record and a session as well. */
export function memberOf(record: MemberRecord | null | undefined): MemberRecord | null {
  return record && !record.guest ? record : null;
}

/**
 * Whether it is known who is here. A host app hands its member over without an id, which the order
 * session brings a moment later: until then he is nobody new.
 */
export function isNamed(record: MemberRecord | null | undefined): boolean {
  return !memberOf(record) || record?.id != null;
}

/** The brand whose loyalty programme serves the guest; a page may know the programme alone. */
export function programmeBrand({ brandId, crm }: ProgrammeContext): Id | undefined {
  return brandId ?? crm?.brandId;
}

interface ProgrammeContext {
  brandId?: Id | null;
  crm?: { brandId?: Id } | null;
}

/** The member as the host app's ordering browser hands it over. */
export interface SdkMemberRecord extends MemberRecord {
  deviceId?: string;
  language?: string;
  isGuest?: boolean;
  isSdkMember?: boolean;
  clearCache?: boolean;
  /** The container has had him before, and its page was only loaded anew. */
  isBack?: boolean;
  /** Stays a text when the host app sent one that is not JSON. */
  closedData?: ClosedData | string;
}

export interface GreenMembership {
  id?: string | number;
  programs?: unknown[];
}

/** A member's standing in one brand's programme. */
export interface MembershipRecord {
  id?: string | number;
  backendId?: string | number;
  /** "active" for a valid membership. */
  status?: string;
  points?: number;
  usablePoints?: number;
  pointsExpire?: string | number;
  tier?: string | number;
  tierName?: string;
  tierPoints?: number;
  memberTierPolicy?: TierPolicy;
  /** This and the next three fall back to the programme's own values. */
  pointToMoneyRatio?: number;
  pointRatio?: number;
  redeemPointFactor?: number;
  smallestPointsUnit?: number;
  qrcode?: string;
  stampCards?: unknown[];
  offers?: Offer[];
  referralCode?: string;
  expire?: string | number;
  bmonth?: number;
  bday?: number;
  marketing?: boolean;
  extra?: { referralUserId?: string | number };
  member?: MemberRecord;
}

export interface TierPolicy {
  id?: string | number;
  name?: string;
  /** The tier as prices name it, or the record of that tier. */
  tier?: string | number | { name?: string };
  /** What the member still has to spend, and what one has to spend in all. */
  pointsToNextTier?: number;
  pointsToAdvance?: number;
  nextTierPolicy?: TierPolicy;
  showProgressBar?: boolean;
  description?: string;
  /** What it costs, and the tiers from which it can be bought. */
  activateFee?: number;
  purchasableForTierIds?: (string | number)[];
}

/** What is kept of the member between runs. */
export interface SavedMember {
  member?: MemberRecord | null;
  membership?: MembershipRecord | null;
  isFromWallet?: boolean;
  userLang?: string | null;
  contentLang?: string;
  availableRewards?: Offer[];
  loginFlow?: string[];
  session?: string | null;
}
