/*
 * Shows a placed order's number above its QR code, in a dialog frame that offers a way back but no
 * close button. The order is taken from the input of the auxiliary route, and the template draws
 * each part only if the order holds it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { QrCodeComponent } from '../../../shared/qr/qr-code.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';

/** An order's number and its code, large enough for the staff's scanner. */
@Component({
  selector: 'app-byod-qrcode-dialog',
  imports: [DialogFrameComponent, QrCodeComponent, TranslatePipe],
  hostDirectives: [UsesPatterns],
  template: `
    @let heading = 'byod.pages.byod-qrcode-dialog.qr-code-title' | translate;
    <app-dialog-frame back [close]="false" [label]="heading">
      <header class="result-head">
        <h1>{{ heading }}</h1>
      </header>
      <div class="scan-code">
        @if (order?.orderNo; as orderNo) {
          <p class="big-figure">#{{ orderNo }}</p>
        }
        @if (order?.qrcode; as code) {
          <app-qr-code width="300" level="M" [value]="code" />
        }
      </div>
    </app-dialog-frame>
  `,
  styles: '.scan-code { padding-bottom: var(--gap-wide); }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ByodQrcodeDialogComponent {
  /**
   * Read once on creation, so a later change of the route's input is not picked up. The cast
   * checks nothing at run time; without an order only the heading is drawn.
   */
  protected readonly order = inject(RoutingService).getAuxInput()['order'] as
    PlacedOrder | undefined;
}
