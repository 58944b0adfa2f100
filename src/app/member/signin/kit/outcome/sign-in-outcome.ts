import { inject, Injectable } from '@angular/core';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import type { Id } from '../../../../engine/models/id';
import { ReturnAddress } from './return-address';

export interface Joining {
  /** The brand's id, or that of a group without one. */
  ownerId: Id | null | undefined;
  marketing: boolean;
  referral?: string | null;
}

/** What follows the answer to a sign-in or a registration. A flow calls the steps that it wants. */
@Injectable({ providedIn: 'root' })
export class SignInOutcome {
  readonly returnAddress = inject(ReturnAddress);

  /** Signs the member in. Any other answer shows the login-failed alert and changes nothing. */
  accept(_answer: MemberRecord | null | undefined): boolean {
    return false;
  }

  /** Joins the programme, and puts the membership on the member. Rejects when the call fails. */
  async join(_joining: Joining): Promise<void> {}

  /** Registers the push token that the phone app has left. Its outcome does not matter. */
  registerPushToken(): void {}

  /** Asks a limited member for the rest of the profile. True when that page opens. */
  async offerProfile(): Promise<boolean> {
    return false;
  }

  /** Lets the other parts of the application know, and goes back to where sign-in was opened. */
  finish(_returnUrl?: string | null): void {}
}
