import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogNameDirective } from '../directives/dialog-name.directive';
import { IconComponent } from '../pictures/icon.component';
import { MemberQrSheet } from './member-qr-sheet';
import { QrCodeComponent } from './qr-code.component';

/** The bottom sheet with the signed-in member's QR code. */
@Component({
  selector: 'app-qr-code-display',
  imports: [DialogNameDirective, IconComponent, QrCodeComponent, TranslatePipe],
  templateUrl: './membership-qr-code-display.component.html',
  styleUrl: './membership-qr-code-display.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MembershipQrCodeDisplayComponent extends MemberQrSheet {}
