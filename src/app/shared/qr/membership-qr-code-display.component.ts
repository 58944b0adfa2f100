import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MemberCodeComponent } from './member-code.component';
import { MemberQrSheet } from './member-qr-sheet';

/** The bottom sheet with the signed-in member's QR code. */
@Component({
  selector: 'app-qr-code-display',
  imports: [MemberCodeComponent],
  template: `
    <app-member-code [code]="getMembershipCode()" (closed)="closeSheet()">
      <button type="button" class="button primary wide" (click)="closeSheet()">Done</button>
    </app-member-code>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MembershipQrCodeDisplayComponent extends MemberQrSheet {}
