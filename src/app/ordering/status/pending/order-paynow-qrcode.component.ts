/*
 * Puts a card with three translated steps under the plain order code, and leaves the drawing of
 * the code to `OrderQrcodeComponent`.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderQrcodeComponent } from './order-qrcode.component';

/** A PayNow code, with the steps of paying it from the same phone. */
@Component({
  selector: 'app-order-paynow-qrcode',
  imports: [OrderQrcodeComponent, TranslatePipe],
  template: `
    <app-order-qrcode [qrData]="qrData" [title]="title" [qrCodeLogo]="qrCodeLogo" />
    <section class="page-card">
      <ol class="how-to">
        <li>{{ 'pay.components.dbsmax.paynow-qrcode-component.step-one' | translate }}</li>
        <li>{{ 'pay.components.dbsmax.paynow-qrcode-component.step-two' | translate }}</li>
        <li>{{ 'pay.components.dbsmax.paynow-qrcode-component.step-three' | translate }}</li>
      </ol>
    </section>
  `,
  styleUrl: './code-card.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderPaynowQrcodeComponent {
  /**
   * All three inputs go unchanged to the inner component. Without a title it leaves out its
   * heading.
   */
  @Input() qrData?: string;
  @Input() title?: string;
  @Input() qrCodeLogo?: string;
}
