import type {
  GreenMembership,
  MemberRecord,
  MembershipRecord,
} from '../../core/context/member/member-record';

/** Where a one-time code goes, and what an account is known by. */
export type ContactType = 'phone' | 'email';

/** Names an account: by calling code and number, or by address. */
export interface Identity {
  phone?: string | null;
  countryCode?: string | null;
  email?: string | null;
}

/** What the back end knows of an account. */
export interface AccountCheck {
  /** The steps that it asks for, such as "login,fillprofile". */
  flow?: string;
  exist?: { membership?: boolean; phone?: boolean; email?: boolean; code?: boolean };
  gm?: GreenMembership | null;
}

/** The answer to a correct one-time code. */
export interface Verification {
  /** Serves once, for the next step. */
  token?: string;
  /** What is known of the account already. */
  member?: MemberRecord;
}

export interface JoinAnswer {
  membership?: MembershipRecord;
}

/** A device guest's session is no sign-in, nor is an answer without an account. */
export function isSignIn(answer: MemberRecord | null | undefined): answer is MemberRecord {
  return !!answer?.sessionId && !!answer.id && !answer.guest;
}
