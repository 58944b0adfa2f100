import { inject, Injectable } from '@angular/core';
import { MemberContext } from '../../../../core/context/member/member-context';

/** Where sign-in leads back to, with the dialog that was open there. */
@Injectable({ providedIn: 'root' })
export class ReturnAddress {
  private readonly memberContext = inject(MemberContext);

  /** Whether a guard, or a submit, has left an address. */
  get isStored(): boolean {
    return !!this.memberContext.returnUrl;
  }

  /** Keeps the page under the dialog, unless an address is stored already. */
  remember(): void {}

  /** Forgets the address: sign-in is left without success. */
  forget(): void {}

  /** Goes to the named address, else the stored one, else the page under the dialog. */
  return(_named?: string | null): void {}
}
