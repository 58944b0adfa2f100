import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { memberChanges } from '../../../core/context/member/member-changes';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import type { GuestValues } from './guest-form';

const PASSWORDS = ['password', 'confirm', 'memberPassword'];

export type StoredField = 'name' | 'email' | 'phone' | 'countryCode';

/** Remembers what was entered: from one payment method to the next, and a guest's on the device. */
@Injectable({ providedIn: 'root' })
export class KeptContact {
  private readonly configService = inject(ConfigService);
  private readonly orderContext = inject(OrderContext);
  private readonly memberContext = inject(MemberContext);

  constructor() {
    // Here, because members also sign out while no payment method is on the screen.
    memberChanges(this.memberContext)
      .pipe(
        filter(({ hasLeft }) => hasLeft),
        takeUntilDestroyed(),
      )
      .subscribe(() => (this.orderContext.guestInfoValues = null));
  }

  get values(): GuestValues {
    return this.orderContext.guestInfoValues ?? {};
  }

  /** A field that was never changed is not kept, so that a sign-in can still fill it. */
  keep(values: GuestValues, start: GuestValues): void {
    const kept = this.values;
    const entered = Object.entries(values).filter(
      ([name, value]) =>
        !PASSWORDS.includes(name) && (name in kept || value !== start[name as keyof GuestValues]),
    );
    // A phone under another calling code would be a stranger's.
    const { countryCode, phone } = values;
    const number = { countryCode, phone };
    const hasNumber = entered.some(([name]) => name in number);
    this.orderContext.guestInfoValues = {
      ...kept,
      ...Object.fromEntries(entered),
      ...(hasNumber && number),
    };
  }

  stored(field: StoredField): string {
    return String(this.configService.getLocal(`tessaly-guest-${field}`) ?? '');
  }

  /** A member's entries never stay on the device. */
  store(field: StoredField, text?: string | null): void {
    if (!this.memberContext.isGuest()) return;
    this.configService.setLocal(`tessaly-guest-${field}`, text ?? '');
  }
}
