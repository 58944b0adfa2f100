import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { QrCodeComponent } from '../../../shared/qr/qr-code.component';

/** A provider's payment link as a plain code. */
@Component({
  selector: 'app-order-qrcode',
  imports: [QrCodeComponent],
  template: `
    <section class="page-card scan-code">
      @if (title) {
        <h2>{{ title }}</h2>
      }
      <app-qr-code width="220" level="M" [value]="qrData" [centerImage]="qrCodeLogo" />
    </section>
  `,
  styleUrl: './code-card.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderQrcodeComponent {
  @Input() qrData?: string;
  @Input() title?: string;
  /** The address of a picture for the middle of the code. */
  @Input() qrCodeLogo?: string;
}
