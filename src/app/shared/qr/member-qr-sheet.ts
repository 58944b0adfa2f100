import { Directive, inject } from '@angular/core';
import { MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { membershipCode } from '../../core/context/member/membership-code';
import { BasePage } from '../../ui/base-page';

/** The base of what shows a member's code for scanning in a store: a bottom sheet, or a page. */
@Directive()
export abstract class MemberQrSheet extends BasePage {
  readonly _bottomSheetRef = inject(MatBottomSheetRef, { optional: true });

  closeSheet(): void {
    if (this._bottomSheetRef) this._bottomSheetRef.dismiss();
    else this.routingService.back();
  }

  getMembershipCode(): string {
    return membershipCode(this.memberContext.member, this.memberContext.membership);
  }
}
