import type { MemberRecord, MembershipRecord } from '../../core/context/member/member-record';
import { Data } from '../data';
import type { Id } from '../id';

export type OrderMemberData = Pick<Member, 'firstName' | 'lastName'>;

/** Somebody who is signed in: a member of the programme, or a guest known by their device. */
export class Member extends Data {
  override class = 'Member';
  id?: Id;
  /** The member number. */
  backendId?: Id;
  sessionId?: string | null;
  sessionTimeout = 0;
  guest = false;
  admin = false;
  readOnly = false;
  /** How they signed in; "device" for a guest. */
  method?: string;
  type?: string;
  source?: string;
  storeId?: Id;
  brandId?: Id;
  groupId?: Id;

  username?: string;
  name?: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  phone?: string;
  countryCode?: string;
  gender?: string;
  birthdate?: string;
  education?: string;
  occupation?: string;
  regions?: string[];
  language?: string;
  avatarUrl?: string;
  infoCompleted?: boolean;
  verified?: boolean;
  marketing = false;
  allowereceipt?: boolean;

  membership?: MembershipRecord | null;
  tier?: Id;
  cardNo?: string;
  referralCode?: string;
  ecredit?: MemberRecord['ecredit'];
  /** The membership of the green programme. */
  gm?: MemberRecord['gm'];
  alipayId?: string;
  appleId?: string;
  kavriloId?: string;
  kavriloPoint?: number;
  extra?: MemberRecord['extra'];

  /** What an order tells of its member. */
  static toOrderMemberData({ firstName, lastName }: OrderMemberData): OrderMemberData {
    return { firstName, lastName };
  }
}
