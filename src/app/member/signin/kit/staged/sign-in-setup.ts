import type { ContactType, Verification } from '../../../../engine/login/login-records';

/** In what the flows of the loyalty programmes differ. */
export interface SignInSetup {
  /** Where a sign-in is posted. */
  loginAddress: string;
  /** The kinds of contact in the order of their tabs, the first of which is open. */
  tabs: readonly ContactType[];
  /** The types of programme that sign in without a check of the account. */
  directTypes: readonly string[];
}

/** The code of the last check, which registration need not ask for again. */
export interface VerifiedContact extends Verification {
  verificationCode?: string | null;
  otpType?: ContactType;
}
