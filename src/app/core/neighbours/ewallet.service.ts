import { inject, Injectable } from '@angular/core';
import { MemberContext } from '../context/member/member-context';

/** The part of the e-wallet that ordering needs: its balance. Top-ups and cards are not offered. */
@Injectable({ providedIn: 'root' })
export class EwalletService {
  private readonly memberContext = inject(MemberContext);

  getMemberEwallectTotal(): number {
    const { member, membership } = this.memberContext;
    return (member?.ecredit ?? membership?.member?.ecredit)?.balance ?? 0;
  }
}
