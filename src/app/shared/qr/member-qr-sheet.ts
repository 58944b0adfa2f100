import { Directive, inject } from '@angular/core';
import { MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { BasePage } from '../../ui/base-page';

/** The base of what shows a member's code for scanning in a store: a bottom sheet, or a page. */
@Directive()
export abstract class MemberQrSheet extends BasePage {
  readonly _bottomSheetRef = inject(MatBottomSheetRef, { optional: true });

  closeSheet(): void {
    if (this._bottomSheetRef) this._bottomSheetRef.dismiss();
    else this.routingService.back();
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
