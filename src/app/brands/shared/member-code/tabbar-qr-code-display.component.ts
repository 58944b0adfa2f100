import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberCodeComponent } from '../../../shared/qr/member-code.component';
import { MemberQrSheet } from '../../../shared/qr/member-qr-sheet';

/** The member's QR code, as a tab shows it. */
@Component({
  selector: 'app-qr-code-display',
  imports: [MemberCodeComponent, TranslatePipe],
  template: `
    <app-member-code [code]="getMembershipCode()" (closed)="closeSheet()">
      <button type="button" class="button secondary wide" (click)="closeSheet()">
        {{ 'buttons.done' | translate }}
      </button>
    </app-member-code>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TabbarQrCodeDisplayComponent extends MemberQrSheet {}
