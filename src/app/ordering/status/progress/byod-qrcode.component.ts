/*
 * Draws the order's QR code with a line of text under it: the locker's code if the pickup has one,
 * else the order number after a #. Two buttons may follow, one that copies a link to the page and
 * one that saves the code as an image. The download takes its image from the rendered element and
 * not from the order, so it depends on what the template has drawn.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { addressForOthers } from '../../../platform/navigation/query-scope';
import { Copier } from '../../../shared/dialogs/copier';
import { QrCodeComponent } from '../../../shared/qr/qr-code.component';
import { BaseComponent } from '../../../ui/base.component';

/** The code that the guest shows to the staff, or to a locker. */
@Component({
  selector: 'app-byod-qrcode',
  imports: [QrCodeComponent, TranslatePipe],
  template: `
    <div class="scan-code">
      <h2 class="card-title">
        {{ 'byod.pages.byod-qrcode-dialog.qr-code-title-only' | translate }}
      </h2>
      @if (order.qrcode) {
        <app-qr-code id="orderQrcode" [value]="order.qrcode" width="250" level="M" />
      }
      @if (order.pickupInfo?.qrcode; as lockerCode) {
        <b>{{ lockerCode }}</b>
      } @else if (order.orderNo) {
        <b>#{{ order.orderNo }}</b>
      }
      @if (offersCopy || offersDownload) {
        <div class="side-by-side">
          @if (offersCopy) {
            <button type="button" class="button quiet small" (click)="copyLink()">
              {{ 'byod.pages.byod-qrcode-dialog.copy-link' | translate }}
            </button>
          }
          @if (offersDownload) {
            <button type="button" class="button quiet small" (click)="download()">
              {{ 'byod.pages.byod-qrcode-dialog.download-qrcode' | translate }}
            </button>
          }
        </div>
      }
    </div>
  `,
  styles: ':host { display: block; } .card-title { margin: 0; } b { font: var(--type-title); }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ByodQrcodeComponent extends BaseComponent {
  private readonly copier = inject(Copier);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @Input({ required: true }) order!: PlacedOrder;

  /**
   * Both offers are settled when the component is created, so a setting that changes later does
   * not reach this instance.
   */
  protected readonly offersCopy = this.settingManager.get('showCopyLocationHrefBtn');
  protected readonly offersDownload =
    this.settingManager.get('showDownloadQrcodeBtn') && !this.platformService.isNative();

  protected copyLink(): void {
    this.copier.copy(addressForOthers(location.href));
  }

  protected download(): void {
    // Takes the first img inside this component's own element. Another image placed before the QR
    // code in the template would be saved in its place.
    const href = this.host.querySelector('img')?.src;
    // An order without a qrcode draws no image, and then the press does nothing.
    if (!href) return;
    const { orderNo } = this.order;
    const stamp = dayjs().format('YYYY-MM-DD-hhmmss');
    // Order 42 gives a name that starts with #42-, and an order without a number one that starts
    // with orderQrcode-.
    const download = `${orderNo ? `#${orderNo}` : 'orderQrcode'}-${stamp}.png`;
    // The link need not be part of the page: its download attribute names the file, and the click
    // starts the saving.
    Object.assign(document.createElement('a'), { href, download }).click();
  }
}
