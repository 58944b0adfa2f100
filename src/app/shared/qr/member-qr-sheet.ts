import { Directive, inject } from '@angular/core';
import { MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { BasePage } from '../../core/ui/base-page';

/** The base of the bottom sheets in which a member shows the code for scanning in a store. */
@Directive()
export abstract class MemberQrSheet extends BasePage {
  readonly _bottomSheetRef = inject(MatBottomSheetRef);

  closeSheet(): void {
    this._bottomSheetRef.dismiss();
  }

  /** What staff can type in when the scan fails: the card number, else the best id there is. */
  getMembershipCode(): string {
    const { member, membership } = this.memberContext;
    if (member?.cardNo) return member.cardNo;
    // A refresh may have reached only one of the two stores.
    if (!membership && !this.context.membership) return '';
    return String(membership?.backendId || membership?.id || member?.id || '');
  }
}
