import { inject, Injectable } from '@angular/core';
import type { PlacedOrder } from '../../engine/models/order/placed-order';
import { MemberContext } from '../context/member/member-context';
import { MemberContextManager } from '../context/member/member-context-manager';
import type { MemberRecord } from '../context/member/member-record';
import { injectLater } from '../inject-later';

/** The part of the e-wallet that ordering needs: its balance. Top-ups and cards are not offered. */
@Injectable({ providedIn: 'root' })
export class EwalletService {
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = injectLater(MemberContextManager);

  get ecredit(): MemberRecord['ecredit'] {
    const { member, membership } = this.memberContext;
    return member?.ecredit ?? membership?.member?.ecredit;
  }

  getMemberEwallectTotal(): number {
    return this.ecredit?.balance ?? 0;
  }

  getMemberEwallectCurrency(): string {
    return this.ecredit?.currency || 'HKD';
  }

  getMemberEwallectCurrencySign(): string {
    return this.ecredit?.currencySign || '$';
  }

  /** Takes the balance that is left after an order was paid from the wallet. */
  handleEwallet({ afterEcredit }: Pick<PlacedOrder, 'afterEcredit'>): void {
    const { member } = this.memberContext;
    if (!member) return;
    if (member.ecredit) member.ecredit.balance = afterEcredit;
    this.memberContextManager().setMemberData(member);
  }
}
