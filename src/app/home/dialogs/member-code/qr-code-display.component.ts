/*
 * Puts up to two buttons inside the shared member code, each shown only while the member context
 * holds what it needs: a qrcode for the way to the membership, a deferredPrompt for installing.
 * The code itself and the closing of the sheet come from MemberQrSheet.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { MemberCodeComponent } from '../../../shared/qr/member-code.component';
import { MemberQrSheet } from '../../../shared/qr/member-qr-sheet';

/** The member's code as an edition's home opens it: with the way to the membership. */
@Component({
  selector: 'app-qr-code-display',
  imports: [IconComponent, MemberCodeComponent, TranslatePipe],
  template: `
    <app-member-code [code]="getMembershipCode()" (closed)="closeSheet()">
      @if (memberContext.membership?.qrcode) {
        <button type="button" class="button primary wide" (click)="viewProfile()">
          {{ 'crm.home.home-page.view-profile' | translate }}
        </button>
      }
      @if (memberContext.deferredPrompt) {
        <button type="button" class="button text wide" (click)="addToHomeClicked()">
          <app-icon name="bookmark" source="mat" size="20" />
          {{ 'crm.home.home-page.add-to-home-screen' | translate }}
        </button>
      }
    </app-member-code>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QrCodeDisplayComponent extends MemberQrSheet {
  private readonly crmRoutingService = inject(CrmRoutingService);

  viewProfile(): void {
    // The sheet lies over the page and is not closed by this navigation call alone, so closeSheet
    // follows it.
    this.crmRoutingService.goMembership({ back: true });
    this.closeSheet();
  }

  /** The browser asks whether to install the application. */
  addToHomeClicked(): void {
    // The optional calls make a tap do nothing when there is no event or it has no prompt. The
    // sheet stays open.
    this.memberContext.deferredPrompt?.prompt?.();
  }
}
