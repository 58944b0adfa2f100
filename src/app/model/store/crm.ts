import type { TierPolicy } from '../../core/context/member/member-record';
import { Data } from '../data';
import { type HasFeatures, listsFeature } from '../features';
import type { Id } from '../id';
import type { OrderMode } from '../order/order-mode';

/** What the store that sells top-ups allows. */
export interface EcreditPolicy {
  /** Members may top up by any amount. */
  allowFreeInput?: boolean;
}

/** A brand's loyalty programme. */
export class Crm extends Data {
  override class = 'Crm';
  id?: Id;
  brandId?: Id;
  name?: string;
  type?: string;
  source?: string;
  features?: string[];
  disabled?: boolean;
  /** What identifies a member; the phone when absent. */
  verificationType?: 'phone' | 'email';
  /** "tessaly" for a password, "otp" for a code, "oauth" for an outside programme. */
  loginChannels?: string[];
  /** `otpLength`: the digits of a one-time code; 6 when missing or 0. */
  extra?: { otpLength?: number };
  /** Pages of the programme's own: "forgetpw" sets a new password. */
  links?: Record<string, { url?: string } | undefined>;
  /** Set, a deletion signs out as well, unless it is "userEmailClient". */
  accountDeleteType?: string;
  googleClientId?: string;
  facebookClientId?: string;
  /** The ordering modes in which members can sign in; all when empty. */
  modes?: OrderMode[];
  /** Takes new members, between the two days if both are set. */
  recruitable?: boolean;
  recruitStart?: string | number;
  recruitEnd?: string | number;
  pointIcon?: { url?: string };
  /** The tiers, from the lowest up. */
  memberTierPolicies?: TierPolicy[];
  /** How many months before the end of a tier it can be bought again. */
  earliestRenewablePeriod?: number;
  /** What a member sends to a friend: the title, and a text with "%s" for the member's code. */
  referralMsgTemplate?: { name?: string; template?: string };
  showMemberQr?: boolean;
  /** Orders earn points. */
  addPoints?: boolean;
  pointToMoneyRatio?: number;
  pointRatio?: number;
  redeemPointFactor?: number;
  redeemPointMin?: number;
  smallestPointsUnit?: number;
  /** The store without a kitchen that sells top-ups of the e-wallet. */
  ecreditStoreId?: Id;
  ecreditPolicy?: EcreditPolicy;

  static hasFeature(crm: HasFeatures | null | undefined, feature: string): boolean {
    return listsFeature(crm, feature);
  }

  static getPointIcon(crm?: Pick<Crm, 'pointIcon'> | null): string | undefined {
    return crm?.pointIcon?.url;
  }
}
